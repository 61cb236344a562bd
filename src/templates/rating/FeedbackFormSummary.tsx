/*
 * Shows a rating after it was given, with the comment and a line of thanks where there are any.
 * The summary picks a row or a column, and Rating picks the picture with the same tests, in the
 * same order, as the form does, so that the user sees the scale that was answered. The whole is
 * one accessible element, in which the picture is spoken as a label with the number.
 */
import {View} from 'react-native';
import type {TemplateProps} from '../../shell/attachments/attachmentViews';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {UNSPOKEN} from '../../ui-foundation/a11y/settings';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {useInheritingRef} from '../../ui-foundation/kit/accessible/accessibilityFocus';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {useThemeMode} from '../../ui-foundation/theme/ThemeContext';
import {EmojiRatingIcon} from './EmojiRating';
import {NPSRatingValue} from './NPSRating';
import {hasStars, isNPS, type RatingKind} from './ratingTypes';
import {StarRatingIcon} from './StarRating';

interface GivenRating extends RatingKind {
  feedbackRating?: number;
  feedbackComment?: string;
  postSubmitTitle?: string;
}

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  row: {flexDirection: 'row', alignItems: 'center', gap: 12, paddingVertical: 20, paddingHorizontal: 12},
  column: {alignItems: 'center', paddingVertical: 20, paddingHorizontal: 12},
  box: {
    width: '95%',
    alignItems: 'center',
    padding: 14,
    marginBottom: 16,
    backgroundColor: colors.backgroundPrimary,
  },
  starBox: {width: '100%', alignItems: 'center', marginBottom: 16},
  stars: {flexDirection: 'row', gap: 8},
  comment: {
    ...textTypes.body_XS_light,
    maxWidth: '100%',
    marginTop: 12,
    textAlign: 'center',
    color: on.sheet(colors.textPrimary),
  },
  darkComment: {color: on.sheet(colors.textSecondary)},
  title: {
    ...textTypes.body_S_light,
    flexShrink: 1,
    minWidth: 0,
    maxWidth: '100%',
    color: on.template(colors.textPrimary),
    textAlign: 'left',
  },
}));

/** A screen reader reads the rating, the comment and the thanks in one go. */
const AS_ONE = {accessible: true} as const;

/**
 * Serves twice: as the list of ratings that stars and faces accept, and as the source of the stars
 * to draw.
 */
const ONE_TO_FIVE = [1, 2, 3, 4, 5];

/** The rating as it was given; nothing without one. */
function Rating({feedbackRating: rating, ...kind}: GivenRating) {
  const {formatMessage} = useIntl();
  const isScale = isNPS(kind);
  // The type check turns away undefined and null but lets 0 through, which an NPS scale may show.
  // For stars and faces 0, 6 or 3.5 is not in the list, so they show nothing.
  if (typeof rating !== 'number' || (!isScale && !ONE_TO_FIVE.includes(rating))) return null;
  // Stars are drawn only up to the rating: 3 takes the values 1, 2 and 3 and shows three selected
  // stars, with no empty ones after them.
  const picture = isScale ? (
    <NPSRatingValue value={rating} isSelected />
  ) : hasStars(kind) ? (
    <View style={styles.stars}>
      {ONE_TO_FIVE.slice(0, rating).map(value => (
        <StarRatingIcon key={value} isSelected uiConfig={kind.uiConfig} />
      ))}
    </View>
  ) : (
    <EmojiRatingIcon rating={rating} size={32} />
  );
  // The outer view speaks for the picture with one label that holds the rating. The inner one is
  // marked UNSPOKEN, so that the icons do not add words of their own.
  return (
    <Accessibility.View
      accessibilityConfig={{
        accessibilityRole: 'image',
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_ratingSubmitted, {rating}),
      }}
    >
      <Accessibility.View accessibilityConfig={UNSPOKEN}>{picture}</Accessibility.View>
    </Accessibility.View>
  );
}

/** Shows what the user has said, and thanks for it. */
export function FeedbackFormSummary({attachment}: TemplateProps<GivenRating>) {
  const {feedbackComment, postSubmitTitle} = attachment;
  const isDark = useThemeMode() === 'DARK';
  // Both layouts put this ref on their outermost view. Only one of them is rendered at a time.
  const summary = useInheritingRef<View>();
  // Boolean matters for an empty title: && alone would yield the empty string, and React Native
  // takes no strings outside a text element.
  const title = Boolean(postSubmitTitle) && (
    <Accessibility.Text id={testConstants.feedbackComment} style={styles.title}>
      {postSubmitTitle}
    </Accessibility.Text>
  );

  // The row is for a face or a number without a comment; an empty comment counts as none. Stars go
  // to the column even without a comment.
  if (!feedbackComment && !hasStars(attachment))
    return (
      <Accessibility.View ref={summary} accessibilityConfig={AS_ONE} style={styles.row}>
        <Rating {...attachment} />
        {title}
      </Accessibility.View>
    );
  // With a comment, rating and text share a box with a background and padding. Stars alone get
  // starBox, which is as wide as the column and has neither.
  return (
    <Accessibility.View ref={summary} accessibilityConfig={AS_ONE} style={styles.column}>
      <View style={feedbackComment ? styles.box : styles.starBox}>
        <Rating {...attachment} />
        {Boolean(feedbackComment) && (
          <Accessibility.Text style={[styles.comment, isDark && styles.darkComment]}>
            {feedbackComment}
          </Accessibility.Text>
        )}
      </View>
      {title}
    </Accessibility.View>
  );
}
