/*
 * Draws a row of star buttons and hands the value of the pressed one to onPress. The row keeps no
 * state of its own: the caller's satisfactionValue decides which stars are filled, so a press
 * shows after the caller has passed the new value back in.
 */
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {Icon} from '../../ui-foundation/icons/Icon';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {isColor} from '../../ui-foundation/theme/colors';
import {CSAT_FEEDBACK_RATINGS_COUNT, type RatingColours, type RatingProps} from './ratingTypes';

const ICON_SIZE = 30;
const GOLD = '#ecad00';
const GREY = '#dbdbdb';

/**
 * Growing from a zero basis gives the stars equal widths, up to 42 each. In a row 300 wide, five
 * stars take 210 and the centring leaves 45 at either side.
 */
const styles = StyleSheet.create({
  row: {flexDirection: 'row', justifyContent: 'center', width: '100%'},
  disabled: {opacity: 0.5},
  /** Five of them share a narrow bubble. */
  star: {flexGrow: 1, flexShrink: 1, flexBasis: 0, maxWidth: 42, height: 34, alignItems: 'center'},
  icon: {justifyContent: 'center', height: 34},
});

/**
 * A configured colour counts if isColor accepts it; otherwise the star falls back to gold or grey.
 * The two states fall back separately, so a config may set just one of them.
 */
export function StarRatingIcon({isSelected, uiConfig}: {isSelected: boolean; uiConfig?: RatingColours}) {
  const own = isSelected ? uiConfig?.selectedBackgroundColour : uiConfig?.unselectedOutlineColour;
  return (
    <View style={styles.icon}>
      <Icon
        name={isSelected ? 'solidstar' : 'star'}
        size={ICON_SIZE}
        color={isColor(own) ? own : isSelected ? GOLD : GREY}
      />
    </View>
  );
}

/** From one star to five. */
export function StarRating({
  satisfactionValue = 0,
  disabled,
  uiConfig,
  ratingsCount = CSAT_FEEDBACK_RATINGS_COUNT,
  onPress,
}: RatingProps & {uiConfig?: RatingColours; ratingsCount?: number}) {
  const {formatMessage} = useIntl();
  // Values start at 1, so the default satisfactionValue of 0 fills no star and selects none.
  const values = Array.from({length: ratingsCount}, (_, index) => index + 1);
  // Filled and selected differ: at satisfactionValue 3, stars 1 to 3 are filled, but only the
  // third is marked as selected for a screen reader.
  return (
    <View style={[styles.row, disabled && styles.disabled]}>
      {values.map(value => (
        <Accessibility.Button
          key={value}
          id={testConstants.feedbackStarIcon}
          data={{satisfactionValue: value}}
          onPress={onPress}
          accessibilityConfig={{
            accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_starRating, {number: value}),
            accessibilityState: {disabled: Boolean(disabled), selected: value === satisfactionValue},
          }}
          style={styles.star}
        >
          <StarRatingIcon isSelected={value <= satisfactionValue} uiConfig={uiConfig} />
        </Accessibility.Button>
      ))}
    </View>
  );
}
