import {platform} from '../../platform/platform';
import type {FontNames, FontWeightName} from '../kit/styles/styleTypes';

const IOS_FONT = '.AppleSystemUIFont';

const DEFAULT_FONT_NAMES: Record<'ios' | 'android', FontNames> = {
  ios: {
    light: `${IOS_FONT}Light`,
    regular: IOS_FONT,
    medium: `${IOS_FONT}Medium`,
    semibold: `${IOS_FONT}Demi`,
    bold: `${IOS_FONT}Bold`,
    regularItalic: `${IOS_FONT}Italic`,
    boldItalic: `${IOS_FONT}BoldItalic`,
  },
  android: {
    light: 'Roboto-Light',
    regular: 'Roboto-Regular',
    medium: 'Roboto-Medium',
    semibold: 'Roboto-Medium',
    bold: 'Roboto-Bold',
    regularItalic: 'Roboto-RegularItalic',
    boldItalic: 'Roboto-BoldItalic',
  },
};

/** Which of a brand's fonts stands in for a weight that it has none for, nearest first. */
const NEAREST_WEIGHTS: Record<FontWeightName, readonly FontWeightName[]> = {
  light: ['light', 'regular', 'medium', 'semibold', 'bold'],
  regular: ['regular', 'light', 'medium', 'semibold', 'bold'],
  medium: ['medium', 'regular', 'semibold', 'light', 'bold'],
  semibold: ['semibold', 'medium', 'bold', 'regular', 'light'],
  bold: ['bold', 'semibold', 'medium', 'regular', 'light'],
  regularItalic: ['regularItalic', 'boldItalic'],
  boldItalic: ['boldItalic', 'regularItalic'],
};

export type BrandFonts = Readonly<Record<string, unknown>>;

/** A font for each weight: the brand's as far as it has any, else the platform's. */
export function getFontNames(fonts: BrandFonts = {}): FontNames {
  const names = {...DEFAULT_FONT_NAMES[platform.os]};
  for (const weight of Object.keys(names) as FontWeightName[]) {
    const nearest = NEAREST_WEIGHTS[weight]
      .map(name => fonts[name])
      .find(name => name && typeof name === 'string');
    if (typeof nearest === 'string') names[weight] = nearest;
  }
  return names;
}

/** A number, or a text that reads as one; an empty text and null count as 0. */
export function toWeight(value: unknown): number {
  return typeof value === 'number' || typeof value === 'string' || value === null
    ? Number(value)
    : Number.NaN;
}

export function getFontFamilyFromWeight(value: unknown, fontNames: FontNames): string {
  const weight = toWeight(value);
  if (weight < 400) return fontNames.light;
  if (weight >= 700) return fontNames.bold;
  if (weight >= 600) return fontNames.semibold;
  return weight >= 500 ? fontNames.medium : fontNames.regular;
}
