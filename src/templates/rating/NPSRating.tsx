import {useRef} from 'react';
import {View} from 'react-native';
import {platform} from '../../platform/platform';
import {A11Y_MESSAGES} from '../../ui-foundation/a11y/messages';
import {testConstants} from '../../ui-foundation/a11y/testIds';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../ui-foundation/kit/accessible/Accessibility';
import {QLRAccessibilityGroup} from '../../ui-foundation/kit/accessible/AccessibilityGroup';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {getColorOn, withOpacity} from '../../ui-foundation/theme/colors';
import type {RatingProps} from './ratingTypes';

/** The colour of each value, from "never" to "at once". */
const NPS_RATING_INDEX_VS_COLOR = [
  '#dc0a4b',
  '#e63f51',
  '#ec5b45',
  '#f27638',
  '#f9912b',
  '#ffad1f',
  '#d0b02c',
  '#a2b43a',
  '#74b848',
  '#45bb55',
  '#097a4b',
];

const SIZE = 22;

const styles = StyleSheet.generate(({colors, on, textTypes}) => ({
  scale: {flexDirection: 'row', width: '100%'},
  disabled: {opacity: 0.5},
  // The whole column takes the tap. Neighbours stand at different heights, since eleven circles need more than a row.
  column: {flex: 1, height: 50, alignItems: 'center'},
  high: {justifyContent: 'flex-start'},
  low: {justifyContent: 'flex-end'},
  circle: {
    width: SIZE,
    height: SIZE,
    borderRadius: SIZE / 2,
    borderWidth: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.backgroundPrimary,
  },
  /** In its ring, whose size doesn't follow the system's type. */
  number: {
    fontFamily: textTypes.caption_light.fontFamily,
    fontSize: 12,
    lineHeight: 14,
    color: on.sheet(colors.textPrimary),
  },
}));

const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

/** One value of the scale in its circle. */
export function NPSRatingValue({value, isSelected}: {value: number; isSelected: boolean}) {
  const color = NPS_RATING_INDEX_VS_COLOR[value];
  const fill = isSelected && color !== undefined ? withOpacity(color, 0.9) : undefined;
  return (
    <View style={[styles.circle, {borderColor: color}, fill !== undefined && {backgroundColor: fill}]}>
      <Accessibility.Text
        allowFontScaling={false}
        accessibilityConfig={{accessible: false}}
        style={[styles.number, fill !== undefined && {color: getColorOn(fill, variables.white)}]}
      >
        {value}
      </Accessibility.Text>
    </View>
  );
}

/** From 0 to 10. */
export function NPSRating({satisfactionValue, disabled, onPress}: RatingProps) {
  const {formatMessage} = useIntl();
  const fieldsRefs = useRef(NPS_RATING_INDEX_VS_COLOR.map(() => ({current: null as View | null}))).current;
  return (
    <QLRAccessibilityGroup fieldsRefs={fieldsRefs} style={[styles.scale, disabled && styles.disabled]}>
      {fieldsRefs.map((ref, value) => {
        const isSelected = value === satisfactionValue;
        return (
          <Accessibility.Button
            // biome-ignore lint/suspicious/noArrayIndexKey: the place on the scale is the value
            key={value}
            ref={ref}
            id={testConstants.feedbackNPSIcon}
            data={{satisfactionValue: value}}
            disabled={disabled || isSelected}
            onPress={onPress}
            accessibilityConfig={{
              // In a browser another role makes another element, and the focus would be lost with the first.
              accessibilityRole: isSelected && !platform.isWeb ? 'none' : 'button',
              accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_rating, {rating: value}),
              accessibilityState: {disabled: Boolean(disabled), selected: isSelected},
            }}
            style={[styles.column, value % 2 ? styles.low : styles.high]}
          >
            <NPSRatingValue value={value} isSelected={isSelected} />
          </Accessibility.Button>
        );
      })}
    </QLRAccessibilityGroup>
  );
}
