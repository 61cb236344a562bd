/*
 * Provides the bottom layer of the style build: base colours, font names and sizes, device metrics
 * and spacing. The layers with the app's and the brand's colours are handed to the style sheet
 * after it. The two multiplier tables are passed on as data; no size is multiplied here.
 */
import {platform} from '../../platform/platform';
import {FONT_SIZES} from '../kit/styles/textSizes';
import {buildDeviceMetrics} from './device';
import {type BrandFonts, getFontNames} from './fontNames';
import {BASE_COLORS} from './palettes';

/** By how much a text family grows or shrinks at each step of the system's font scale. */
const FONT_MULTIPLIER = {
  title: {
    xsmall: 25 / 28,
    small: 26 / 28,
    medium: 27 / 28,
    large: 1,
    xlarge: 1.2,
    xxlarge: 1.3,
    xxxlarge: 1.4,
  },
  subtitle: {
    xsmall: 19 / 22,
    small: 20 / 22,
    medium: 21 / 22,
    large: 1,
    xlarge: 1.18,
    xxlarge: 1.26,
    xxxlarge: 1.36,
  },
  headline: {
    xsmall: 14 / 17,
    small: 15 / 17,
    medium: 16 / 17,
    large: 1,
    xlarge: 1.25,
    xxlarge: 1.4,
    xxxlarge: 1.54,
  },
  subheadline: {
    xsmall: 12 / 15,
    small: 13 / 15,
    medium: 14 / 15,
    large: 1,
    xlarge: 1.23,
    xxlarge: 1.36,
    xxxlarge: 1.5,
  },
  body: {
    xsmall: 14 / 17,
    small: 15 / 17,
    medium: 16 / 17,
    large: 1,
    xlarge: 1.23,
    xxlarge: 1.36,
    xxxlarge: 1.5,
  },
  caption: {
    xsmall: 11 / 12,
    small: 11 / 12,
    medium: 11 / 12,
    large: 1,
    xlarge: 1.28,
    xxlarge: 1.36,
    xxxlarge: 1.5,
  },
};

/**
 * Has the same six families as FONT_MULTIPLIER, but one factor for each, whatever the font scale.
 */
const LINE_HEIGHT_MULTIPLIER = {
  title: 1.27,
  subtitle: 1.2,
  headline: 1.29,
  subheadline: 1.29,
  body: 1.3,
  caption: 1.1,
};

/**
 * Spread after the device metrics in buildBaseTheme, so a name that both hold takes its value from
 * here.
 */
export const SPACING = {
  avatar: 40,
  icon: 24,
  standardXLPadding: 24,
  standardPadding: 16,
  marginXSmall: 4,
  marginSmall: 8,
  marginMedium: 12,
  marginLarge: 16,
};

/** The lowest layer of the style variables: what no skin and no theme mode changes. */
export function buildBaseTheme({fonts}: {fonts?: BrandFonts} = {}) {
  // The outer object is new on each call, but BASE_COLORS and the multiplier tables are shared by
  // reference: a change made to them in a built theme would reach the next build too.
  return {
    colors: BASE_COLORS,
    fonts: {
      fontNames: getFontNames(fonts),
      sizes: {...FONT_SIZES, title: platform.isIOS ? 16 : 20},
      multiplier: FONT_MULTIPLIER,
      lineHeightMultiplier: LINE_HEIGHT_MULTIPLIER,
    },
    metrics: {...buildDeviceMetrics(), ...SPACING},
    images: {},
  };
}
