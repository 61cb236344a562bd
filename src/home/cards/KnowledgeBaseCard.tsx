/*
 * Shows the entry to the knowledge base on the home screen, in one of two forms. With pinned
 * articles there is a link to see all beside the heading and the articles follow below; without
 * them there is a search field instead. The link and the field both lead to the same scene, so no
 * search takes place on the card itself. Texts come from the brand where it has them, and
 * otherwise from the defaults, except the description, which is simply left out.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import {headingSettings} from '../../ui-foundation/a11y/heading';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {useNavigation} from '../../ui-foundation/contexts/NavigationContext';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useFormattedDynamicMessage, useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {touchAreaOfLine} from '../../ui-foundation/kit/accessible/touchArea';
import {SearchBar} from '../../ui-foundation/kit/SearchBar';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {CardLabel} from './CardLabel';
import {cardStyles} from './cardStyles';
import type {HomeCard} from './cardTypes';
import {type PinnedKnowledgeBaseAsset, PinnedKnowledgeBaseItems} from './PinnedKnowledgeBaseItems';

const messages = defineMessages({
  browseCategories: 'Browse Categories',
  searchPlaceholderForKb: 'Search Articles',
  seeAll: 'See All',
});

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  body: {gap: 8, overflow: 'hidden'},
  upper: {gap: 12},
  texts: {gap: 4},
  header: {flexDirection: 'row', alignItems: 'center', gap: 8},
  heading: {flex: 1},
  seeAll: {...textTypes.body_XS_light, color: on.card(colors.textLink)},
  description: {
    ...textTypes.subheadline_light,
    color: on.card(colors.anchor),
    textAlign: 'left',
  },
}));

/**
 * All of these are optional, and a card with none of them still shows a default heading and the
 * search field.
 */
interface KnowledgeBaseCardProps extends HomeCard {
  heading?: string;
  searchPlaceHolder?: string;
  pinInfo?: {assets?: PinnedKnowledgeBaseAsset[]};
}

/** The way into the articles: those that the brand has pinned, else a field to search in them. */
export const KnowledgeBaseCard = memo(function KnowledgeBaseCard(card: KnowledgeBaseCardProps) {
  // Kept whole as well as taken apart, because the heading settings need the intl object itself.
  const intl = useIntl();
  const {formatMessage} = intl;
  const getText = useFormattedDynamicMessage();
  const navigation = useNavigation();
  // Serves the link as well as the field. The field calls it on focus and keeps the soft keyboard
  // down, since the user is to type in the scene that opens. Where there is no navigation, nothing
  // happens.
  const open = () => navigation?.navigate(SCENE_NAMES.KnowledgeBase);
  // A missing list counts as an empty one, so exactly one of link and field is drawn: two pinned
  // articles give the link, none gives the field.
  const pinned = card.pinInfo?.assets ?? [];
  const description = getText(card, 'description');

  return (
    <View style={cardStyles.frame}>
      <CardLabel accessibilityLabel={formatMessage(A11Y_MESSAGES.a11y_knowledgeBaseCard)} />
      <View style={[cardStyles.ends, styles.body]}>
        <View style={[cardStyles.sides, styles.upper]}>
          <View style={styles.texts}>
            <View style={styles.header}>
              <Accessibility.Text
                accessibilityConfig={headingSettings(intl, 2)}
                style={[cardStyles.title, styles.heading]}
              >
                {getText(card, 'heading') || formatMessage(messages.browseCategories)}
              </Accessibility.Text>
              {pinned.length > 0 && (
                <Accessibility.Button
                  hitSlop={touchAreaOfLine}
                  onPress={open}
                  accessibilityConfig={{accessibilityLabel: formatMessage(messages.seeAll)}}
                >
                  <Accessibility.Text style={styles.seeAll}>
                    {formatMessage(messages.seeAll)}
                  </Accessibility.Text>
                </Accessibility.Button>
              )}
            </View>
            {description && <Accessibility.Text style={styles.description}>{description}</Accessibility.Text>}
          </View>
          {pinned.length === 0 && (
            <SearchBar
              placeholder={
                getText(card, 'searchPlaceHolder') || formatMessage(messages.searchPlaceholderForKb)
              }
              onFocus={open}
              showSoftInputOnFocus={false}
            />
          )}
        </View>
        <PinnedKnowledgeBaseItems items={pinned} />
      </View>
    </View>
  );
});
