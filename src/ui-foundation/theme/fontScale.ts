import {windowSize} from '../../platform/screen/windowSize';
import {StylesManager} from './StylesManager';

export const dynamicFontScales = {
  xsmall: 'xsmall',
  small: 'small',
  medium: 'medium',
  large: 'large',
  xlarge: 'xlarge',
  xxlarge: 'xxlarge',
  xxxlarge: 'xxxlarge',
} as const;

export type DynamicFontScale = keyof typeof dynamicFontScales;

/** The scales at which layouts make room for larger texts. */
export const SCALED_FONTS: readonly DynamicFontScale[] = ['xlarge', 'xxlarge', 'xxxlarge'];

/** The step of the system's font scale; "large" is its usual size. */
export function getDynamicFontScale(): DynamicFontScale {
  const {fontScale} = windowSize.get();
  if (fontScale <= 0.823) return 'xsmall';
  if (fontScale < 1) return 'small';
  if (fontScale < 1.059) return 'large';
  if (fontScale <= 1.118) return 'xlarge';
  return fontScale <= 1.353 ? 'xxlarge' : 'xxxlarge';
}

export const fontScalingConfig = {
  isFontScalingEnabled: (): boolean => StylesManager.getInstance().isFontScalingEnabled(),
};

/** The text style with a line height in proportion to its size. */
export const withLineHeightMultiplier = <Style extends {fontSize?: number}>(
  style: Style,
  multiplier = 1.2,
) => ({
  ...style,
  lineHeight: (style.fontSize || 12) * multiplier,
});
