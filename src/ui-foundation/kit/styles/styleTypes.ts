import type {ImageStyle, TextStyle, ViewStyle} from 'react-native';
import type {SPACING} from '../../theme/baseTheme';
import type {colorDescriptors} from '../../theme/colorDescriptors';
import type {buildDeviceMetrics} from '../../theme/device';
import type {Palette} from '../../theme/palettes';
import type {Surfaces} from '../../theme/surfaces';
import type {ThemeStyles} from '../../theme/themeStyles';
import type {TextTypes} from './textSizes';

/** One text type: what a text needs to have the right face and size. */
export type TextType = {
  fontFamily: string;
  fontSize: number;
  lineHeight: number;
};

export type FontWeightName =
  'light' | 'regular' | 'medium' | 'semibold' | 'bold' | 'regularItalic' | 'boldItalic';

export type FontNames = Record<FontWeightName, string>;

export interface FontTables {
  fontNames: FontNames;
  sizes: Record<string, number>;
  /** From a text family to its factor at each step of the system's font scale. */
  multiplier: Record<string, Record<string, number>>;
  lineHeightMultiplier: Record<string, number>;
}

type Choices = Pick<
  TextStyle,
  'alignItems' | 'alignSelf' | 'flexDirection' | 'justifyContent' | 'overflow' | 'position' | 'textAlign'
> &
  Pick<ImageStyle, 'resizeMode'>;

/** A branch of the theme, as its layers write it: a style, and the branches below it. */
export type StyleBranch = Choices & {
  [name: string]: StyleBranch | string | number | readonly string[] | undefined;
};

export type Colors = Palette & ReturnType<typeof colorDescriptors>;
export type Metrics = ReturnType<typeof buildDeviceMetrics> & typeof SPACING;

/** What the theme's own layers are made from. */
export interface ThemeVariables {
  colors: Colors;
  textTypes: TextTypes;
  metrics: Metrics;
  fonts: FontTables;
  modules: Record<string, Record<string, unknown>>;
  images: Record<string, unknown>;
}

/** Everything that a styles function may read. */
export interface StyleVariables extends ThemeVariables {
  styles: ThemeStyles;
  /** `on.card(colors.textLink)`: the colour as it can be read on a card, whatever colour a brand gives that. */
  on: Surfaces;
}

type PlainStyle = ViewStyle | TextStyle | ImageStyle;

/** A style, with what holds on one platform only. */
export type KitStyle = PlainStyle & {ios?: PlainStyle; android?: PlainStyle};
