import {getDynamicFontScale} from '../../theme/fontScale';
import type {FontTables, FontWeightName, StyleVariables, TextType} from './styleTypes';
import {FACES, SIZES, type TextTypes} from './textSizes';

const DEFAULT_LINE_HEIGHT = 1.2;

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

function textTypesOf(fonts: FontTables, step: string): TextTypes {
  const textTypes = {} as Record<string, TextType>;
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
  return textTypes as TextTypes;
}

/**
 * The text types ("body_S_light"): a family, a size unless it is the usual one, and a weight. With scaling on they
 * follow the system's font scale.
 */
export function fontDescriptors(isScalingEnabled: boolean) {
  return ({fonts}: StyleVariables): TextTypes =>
    textTypesOf(fonts, isScalingEnabled ? getDynamicFontScale() : 'large');
}

/** The text types before scaling, for styles that are scaled when they are read. */
export const unscaledTextTypes = (fonts: FontTables): TextTypes => textTypesOf(fonts, 'large');
