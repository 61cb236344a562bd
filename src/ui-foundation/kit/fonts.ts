import {getDynamicFontScale} from '../theme/fontScale';
import type {FontTables, FontWeightName, StyleVariables, TextType} from './styleTypes';

const DEFAULT_LINE_HEIGHT = 1.2;

/** Sizes by family, at the system's usual font scale. Nothing is smaller than 11: below that, text stops being legible. */
const SIZES: Record<string, Record<string, number>> = {
  title: {'': 17, L: 20, XL: 21, XXL: 22, XXXL: 24, XXXXL: 28},
  subtitle: {'': 14, L: 15, XL: 17},
  headline: {'': 17, S: 16, XS: 15, XXS: 14},
  subheadline: {'': 15, S: 13, XS: 12},
  body: {'': 16, L: 17, XL: 18, S: 14, XS: 13, XXS: 12},
  caption: {'': 12, L: 13, S: 11, XS: 11},
  button: {'': 14, L: 16, S: 13},
};

/** A text type's lightest weights are drawn in the regular face, which stays readable at small sizes. */
const FACES: Record<string, FontWeightName> = {
  extralight: 'light',
  light: 'regular',
  regular: 'regular',
  medium: 'medium',
  semibold: 'semibold',
  bold: 'bold',
};

/** A text style of a face and a size; what is not known stays out of it. */
export function fontMixin(
  fontFamily: string | undefined,
  size: number | undefined,
  multiplier = 1,
  lineHeightMultiplier = DEFAULT_LINE_HEIGHT,
): Partial<TextType> {
  const face = fontFamily ? {fontFamily} : {};
  if (!size) return face;
  const fontSize = size * multiplier;
  return {...face, fontSize, lineHeight: fontSize * lineHeightMultiplier};
}

function textTypesOf(fonts: FontTables, step: string): Record<string, TextType> {
  const textTypes: Record<string, TextType> = {};
  const add = (name: string, family: string, face: FontWeightName, size: number) => {
    const multiplier = fonts.multiplier[family]?.[step];
    const lineHeightMultiplier = fonts.lineHeightMultiplier[family];
    textTypes[name] = fontMixin(fonts.fontNames[face], size, multiplier, lineHeightMultiplier) as TextType;
  };

  for (const [name, size] of Object.entries(fonts.sizes)) add(name, name, 'regular', size);
  for (const [family, sizes] of Object.entries(SIZES)) {
    for (const [sizeName, size] of Object.entries(sizes)) {
      for (const [weight, face] of Object.entries(FACES)) {
        add([family, sizeName, weight].filter(Boolean).join('_'), family, face, size);
      }
    }
  }
  return textTypes;
}

/**
 * The text types ("body_S_light"): a family, a size unless it is the usual one, and a weight. With scaling on they
 * follow the system's font scale.
 */
export function fontDescriptors(isScalingEnabled: boolean) {
  return ({fonts}: StyleVariables): Record<string, TextType> =>
    textTypesOf(fonts, isScalingEnabled ? getDynamicFontScale() : 'large');
}

/** The text types before scaling, for styles that are scaled when they are read. */
export const unscaledTextTypes = (fonts: FontTables): Record<string, TextType> => textTypesOf(fonts, 'large');
