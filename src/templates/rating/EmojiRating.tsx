/*
 * Draws the faces of the rating scale and, through EmojiRatingIcon, a single face for use
 * elsewhere. The row holds no state: the chosen value comes in as a prop, and a tap reports its
 * number through onPress. Numbers start at 1 while the pictures are indexed from 0, and both
 * components convert between the two.
 */
import {View} from 'react-native';
import {ratingPictures} from '../../lib/assets/pictures';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {NetworkImage} from '../../ui-foundation/kit/images/NetworkImage';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import type {RatingProps} from './ratingTypes';

/**
 * A border of 1 on each side leaves 32 inside the circle, enough for a face of the default size,
 * 28.
 */
const SIZE = 34;

/**
 * Every circle has a border, transparent until it is chosen. Choosing one changes just the colour,
 * so no face moves.
 */
const styles = StyleSheet.generate(({colors}) => ({
  row: {flexDirection: 'row', justifyContent: 'space-between', width: '100%'},
  disabled: {opacity: 0.5},
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    borderColor: 'transparent',
    alignItems: 'center',
    justifyContent: 'center',
  },
  chosen: {borderColor: colors.borderPrimary},
}));

interface EmojiRatingIconProps {
  /** From 1 to 5; any other number has no face. */
  rating: number | undefined;
  size?: number;
  isOutline?: boolean;
}

export function EmojiRatingIcon({rating = 0, size = 28, isOutline}: EmojiRatingIconProps) {
  // Rating 1 reads index 0 and rating 5 index 4. A missing rating defaults to 0 and reads index
  // -1, which is undefined, so nothing is drawn.
  const picture = ratingPictures[rating - 1];
  return (
    picture && (
      <NetworkImage
        source={isOutline ? picture.unfilled : picture.filled}
        resizeMode="contain"
        style={{width: size, height: size}}
      />
    )
  );
}

/** Five faces, from angry to delighted. */
export function EmojiRating({satisfactionValue, disabled, onPress}: RatingProps) {
  const {formatMessage} = useIntl();
  return (
    <View style={[styles.row, disabled && styles.disabled]}>
      {ratingPictures.map((_, index) => {
        const rating = index + 1;
        // With 4 chosen, face 4 is filled and the others are outlines. With nothing chosen, all
        // are filled, since outlines depend on there being a value.
        const isSelected = rating === satisfactionValue;
        return (
          <Accessibility.Button
            key={rating}
            id={testConstants.feedbackEmojiIcon}
            data={{satisfactionValue: rating}}
            disabled={disabled}
            onPress={onPress}
            accessibilityConfig={{
              accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_rating, {rating}),
              accessibilityState: {disabled: Boolean(disabled), selected: isSelected},
            }}
            style={[styles.circle, isSelected && styles.chosen]}
          >
            <EmojiRatingIcon rating={rating} isOutline={satisfactionValue !== undefined && !isSelected} />
          </Accessibility.Button>
        );
      })}
    </View>
  );
}
