/*
 * Draws the card that leads to a new conversation: a title, faces, a waving hand or some space,
 * and the start button. What it shows comes from the card's configuration, while skin and kind
 * pick the styles through composed keys such as "agents.MODERN.large". A press goes through
 * StartConversationButton to the caller's onAction. The card itself keeps no state.
 */
import {memo} from 'react';
import {type ImageStyle, type StyleProp, type TextStyle, View} from 'react-native';
import {isClassicSkin} from '../../core/skins';
import {hiddenFromScreenReader} from '../../platform/accessibility/accessibility';
import {useIfLandscape} from '../../shell/contexts/landscape';
import {useSkin} from '../../shell/contexts/skin';
import {Emoji} from '../../shell/loading/Emoji';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {RichText} from '../../ui-foundation/html/RichText';
import {useFormattedDynamicMessage} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {isHTML} from '../../ui-foundation/kit/htmlText';
import {type ImageSource, NetworkImage, toImageSource} from '../../ui-foundation/kit/images/NetworkImage';
import {useThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {cardVariables} from '../cards/cardStyles';
import type {ConversationCardConfig} from '../cards/cardTypes';
import {useGetHomeScreenCards} from '../cards/homeCards';
import {getAgentProfileImages} from './agentPictures';
import {cleanCardTitle} from './cardTitle';
import type {HandleHomeConversationAction} from './homeConversationActions';
import {cardStyles as styles} from './newConversationCardStyles';
import {StartConversationButton} from './StartConversationButton';

/** Large where the user has nothing else on the home screen. */
export const CARD_KIND = {LARGE: 'large', SMALL: 'small'} as const;

/**
 * The values, not the keys: 'large' or 'small'. They are part of the style names, so a new kind
 * needs its own entries in the card's styles.
 */
type CardKind = (typeof CARD_KIND)[keyof typeof CARD_KIND];

/**
 * Keeps pictures inside a title with markup from shrinking to nothing. It stands outside the
 * component so that it is the same object at each drawing.
 */
const SMALLEST_PICTURE = {img: {minWidth: 56, minHeight: 56}};

function Title({text, style}: {text: string; style: StyleProp<TextStyle>}) {
  // A title without markup needs no HTML renderer. Both branches carry the same test id, so tests
  // find the title either way.
  if (!isHTML(text)) {
    return (
      <Accessibility.Text id={testConstants.homeTitle} style={style}>
        {text}
      </Accessibility.Text>
    );
  }
  // Fonts are taken out of the markup first; otherwise they would win over the card's own title
  // style.
  return (
    <RichText
      id={testConstants.homeTitle}
      richText={cleanCardTitle(text)}
      textStyle={style}
      linkColor={cardVariables.linkColor}
      richTextStyleSheet={SMALLEST_PICTURE}
    />
  );
}

type Picture = ImageSource | string;

/** Faces of those who answer. */
function Agents({agents, kind}: {agents: NonNullable<ConversationCardConfig['agents']>; kind: CardKind}) {
  const skin = useSkin();
  // The configured pictures may differ by theme, so the list is resolved before the faces are
  // chosen from it.
  const images = useThemedMediaUrl()(agents, 'images') as unknown as Picture[] | undefined;
  // The choice yields three entries, and the filter comes after it. A source without an address is
  // dropped and not replaced, so fewer than three may show. A number is a picture bundled with the
  // app and has no uri to test.
  const faces = getAgentProfileImages(images)
    .map(toImageSource)
    .filter(source => typeof source === 'number' || source.uri);
  // The faces are decoration and would only be noise when read aloud.
  return (
    <View style={[styles.agents, styles[`agents.${skin}.${kind}`]]} {...hiddenFromScreenReader(true)}>
      {faces.map((source, index) => (
        // biome-ignore lint/suspicious/noArrayIndexKey: a short list repeats its pictures
        <NetworkImage key={index} source={source} style={styles[`avatar.${skin}.${kind}`] as ImageStyle} />
      ))}
    </View>
  );
}

interface NewConversationCardProps {
  kind: CardKind;
  onAction: HandleHomeConversationAction;
  hasConversations?: boolean;
}

/** Invites the user to start a conversation. */
export const NewConversationCard = memo(function NewConversationCard({
  kind,
  onAction,
  hasConversations = false,
}: NewConversationCardProps) {
  // The skin decides between two layouts: the hand belongs to the classic one, the spacer and the
  // landscape button to the other.
  const isClassic = isClassicSkin(useSkin());
  const {ifLandscape} = useIfLandscape();
  const getText = useFormattedDynamicMessage();
  const {conversationCard, hasHomeScreenCards} = useGetHomeScreenCards();
  const {agents, hideWavingHandIcon} = conversationCard;
  const title = getText(conversationCard, 'title');

  const hasHand = isClassic && kind === CARD_KIND.LARGE && !hideWavingHandIcon;
  // With neither conversations nor other cards on the screen, the spacer sets the button apart
  // from what stands above it.
  const isAlone = !isClassic && !hasConversations && !hasHomeScreenCards;
  // Later styles win, so modernSmallCard turns the small card's left alignment into a centred one
  // and lets it grow. In the classic skin the button gets false for a style, which React Native
  // ignores, and keeps its own margin.
  return (
    <View style={[styles[`card.${kind}`], !isClassic && kind === CARD_KIND.SMALL && styles.modernSmallCard]}>
      {title && (
        <View style={styles[`titleBox.${kind}`]}>
          <Title text={title} style={styles[`title.${kind}`]} />
        </View>
      )}
      {agents?.shouldShow && <Agents agents={agents} kind={kind} />}
      {hasHand && <Emoji containerStyle={styles.hand} />}
      {isAlone && <View style={styles.spacer} />}
      <StartConversationButton
        onAction={onAction}
        buttonContainerStyle={!isClassic && ifLandscape(styles.buttonInLandscape, styles.button)}
      />
    </View>
  );
});
