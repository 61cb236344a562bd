import type {FontWeightName, TextType} from './styleTypes';

export const FONT_SIZES = {
  display3: 28,
  display2: 22,
  display1: 20,
  headline: 24,
  subheading3: 18,
  subheading2: 16,
  subheading1: 15,
  body2: 14,
  body1: 13,
  caption2: 12,
  caption1: 11,
  button: 14,
  denseButton: 13,
};

/** Sizes by family, at the system's usual font scale. Nothing is smaller than 11: below that, text stops being legible. */
export const SIZES = {
  title: {'': 17, L: 20, XL: 21, XXL: 22, XXXL: 24, XXXXL: 28},
  subtitle: {'': 14, L: 15, XL: 17},
  headline: {'': 17, S: 16, XS: 15, XXS: 14},
  subheadline: {'': 15, S: 13, XS: 12},
  body: {'': 16, L: 17, XL: 18, S: 14, XS: 13, XXS: 12},
  caption: {'': 12, L: 13, S: 11, XS: 11},
  button: {'': 14, L: 16, S: 13},
};

/** A text type's lightest weights are drawn in the regular face, which stays readable at small sizes. */
export const FACES = {
  extralight: 'light',
  light: 'regular',
  regular: 'regular',
  medium: 'medium',
  semibold: 'semibold',
  bold: 'bold',
} as const satisfies Record<string, FontWeightName>;

type Family = keyof typeof SIZES;
type Weight = keyof typeof FACES;
type SizeName<Name extends Family> = Exclude<keyof (typeof SIZES)[Name], ''> & string;

/** A family, a size unless it is the usual one, and a weight: "body_S_light". */
type TextTypeName =
  | keyof typeof FONT_SIZES
  | 'title'
  | {[Name in Family]: `${Name}_${Weight}` | `${Name}_${SizeName<Name>}_${Weight}`}[Family];

export type TextTypes = Record<TextTypeName, TextType>;
