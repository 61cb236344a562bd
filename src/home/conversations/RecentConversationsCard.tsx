/*
 * Draws the home screen's card with the first few conversations and, if there are more, a button
 * that asks for the full list. The ids it gets are cut to the recent ones for the list, and the
 * difference in length decides whether the button appears. While the ids are unknown, outlines
 * take the place of the rows. The skin decides on the title, the button's wording and the styles.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {Appearance, isDarkTheme} from '../../core/appearance';
import type {ConversationId} from '../../core/records';
import {isClassicSkin} from '../../core/skins';
import {EMPTY_ARRAY} from '../../core/utils/objects';
import {useSkin} from '../../shell/contexts/skin';
import {headingSettings} from '../../ui-foundation/a11y/heading';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {defineMessages} from '../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../ui-foundation/theme/stylePickers';
import {getDefaultCardStyles} from '../../ui-foundation/theme/tokens';
import type {HandleHomeConversationAction} from '../start/homeConversationActions';
import {ConversationList} from './ConversationList';
import {RowOutlines} from './RowOutlines';
import {getRecentConversations} from './recentConversations';

const messages = defineMessages({
  moreConversation: '+{count} more conversation',
  moreConversations: '+{count} more conversations',
  yourConversations: 'Your conversations',
  seeAllYourConversations: 'See all your conversations',
});

const styles = StyleSheet.generate(({styles, colors, on, textTypes}) => {
  const {header, seeMore, hoverStyles} = styles.card.existingConversation;
  // The same card tokens serve twice: whole for the outer frame, and as a border radius alone for
  // the clipping view inside, so that the corners of both coincide.
  const card = getDefaultCardStyles(styles, colors);
  const isDark = isDarkTheme(Appearance.getThemeMode());
  // Shared by the button texts of both skins: the secondary text colour in a dark theme, the
  // primary one otherwise.
  const moreColor = on.card(isDark ? colors.textSecondary : colors.textPrimary);
  return {
    /** The shadow needs a frame that does not clip, the pressed rows one that does. */
    frame: card,
    modern: {marginTop: 8, marginBottom: 12},
    classic: styles.existingConversationCard.container,
    clipped: {...stylePickers.borderRadius(card), overflow: 'hidden'},
    title: {
      ...textTypes.title_light,
      ...stylePickers.padding(header),
      color: header.color,
      fontFamily: header.fontFamily,
      textAlign: 'left',
    },
    seeAll: stylePickers.padding(seeMore),
    seeAllText: {...textTypes.body_S_bold, color: moreColor, textAlign: 'left'},
    more: {paddingHorizontal: 20, paddingVertical: 16, alignItems: 'center'},
    moreText: {
      ...textTypes.body_XXS_light,
      fontFamily: textTypes.body_XXS_semibold.fontFamily,
      color: moreColor,
    },
    pressed: {backgroundColor: hoverStyles.backgroundColor},
  };
});

/**
 * memo compares these props by reference, so a render is skipped only if the caller passes the
 * same array again. The home section keeps its array through shallowEqual as long as the ids are
 * equal.
 */
interface RecentConversationsCardProps {
  /** All of them, the latest first; nothing as long as they are not known. */
  conversationIds: readonly ConversationId[] | undefined;
  onAction: HandleHomeConversationAction;
}

/** The latest conversations, and the way to all others. */
export const RecentConversationsCard = memo(function RecentConversationsCard({
  conversationIds: knownIds,
  onAction,
}: RecentConversationsCardProps) {
  const intl = useIntl();
  const {formatMessage} = intl;
  const isClassic = isClassicSkin(useSkin());
  // Unknown ids count as none from here on, which gives an empty list and no button; only the
  // check of knownIds below still tells the two cases apart.
  const conversationIds = knownIds ?? EMPTY_ARRAY;
  const recent = getRecentConversations(conversationIds);
  // With five ids, three are shown and count is 2. With three or fewer, count is 0 and the button
  // is left out.
  const count = conversationIds.length - recent.length;
  // The classic skin names the number, so four ids give "+1 more conversation" and five "+2 more
  // conversations"; the modern text has no number. The result is both the visible text and the
  // accessibility label.
  const moreText = isClassic
    ? formatMessage(count > 1 ? messages.moreConversations : messages.moreConversation, {count})
    : formatMessage(messages.seeAllYourConversations);

  // The skin's style comes after the frame, so its margins win over those of the card tokens.
  return (
    <View style={[styles.frame, isClassic ? styles.classic : styles.modern]}>
      <View style={styles.clipped}>
        {!isClassic && (
          <FormattedMessage
            {...messages.yourConversations}
            accessibilityConfig={headingSettings(intl, 2)}
            style={styles.title}
          />
        )}
        {!knownIds && <RowOutlines />}
        <ConversationList
          conversationIds={recent}
          totalConversations={conversationIds.length}
          onAction={onAction}
        />
        {count > 0 && (
          <Accessibility.Pressable
            onPress={() => onAction({type: 'VIEW_ALL_CONVERSATIONS'})}
            accessibilityConfig={{accessibilityLabel: moreText}}
            style={({pressed}) => pressed && styles.pressed}
          >
            <View testID={testConstants.seeAllConversations} style={isClassic ? styles.more : styles.seeAll}>
              <Accessibility.Text style={isClassic ? styles.moreText : styles.seeAllText}>
                {moreText}
              </Accessibility.Text>
            </View>
          </Accessibility.Pressable>
        )}
      </View>
    </View>
  );
});
