import type {ImageStyle, TextStyle, ViewStyle} from 'react-native';
import type {SPACING} from '../theme/baseTheme';
import type {colorDescriptors} from '../theme/colorDescriptors';
import type {buildDeviceMetrics} from '../theme/device';
import type {Palette} from '../theme/palettes';
import type {CssGradient} from './linearGradient';
import type {TextTypes} from './textSizes';

/** One text type: what a text needs to have the right face and size. */
export interface TextType {
  fontFamily: string;
  fontSize: number;
  lineHeight: number;
}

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

type StyleLeaves = {
  align: string;
  textAlign: 'left' | 'center' | 'right';
  color: string;
  fill: string;
  fontFamily: string;
  fontSize: number;
  backgroundUrl: string;
  gradients: CssGradient;
  width: number;
  height: number;
  gap: number;
  rowGap: number;
  columnGap: number;
  opacity: number;
  elevation: number;
  shadowOpacity: number;
  horizontalSpacing: number;
  bottomPadding: number;
  innerMargin: number;
} & {[key: `${string}Color`]: string} & {[key: `padding${string}`]: number} & {
  [key: `margin${string}`]: number;
} & {[key: `${string}Radius`]: number} & {[key: `${string}Width`]: number} & {
  [key: `${string}Height`]: number;
};

interface StyleGroups {
  [key: string]: StyleNode;
}

/** A branch of the style tree: it can be read further down, or taken as a style. A brand may leave leaves without a default unset. */
export type StyleNode = StyleLeaves & StyleGroups;

export type Colors = Palette & ReturnType<typeof colorDescriptors>;
export type Metrics = ReturnType<typeof buildDeviceMetrics> & typeof SPACING;

/** Everything that a styles function may read. */
export interface StyleVariables {
  colors: Colors;
  styles: StyleNode;
  textTypes: TextTypes;
  metrics: Metrics;
  fonts: FontTables;
  modules: Record<string, Record<string, unknown>>;
  images: Record<string, unknown>;
}

type PlainStyle = ViewStyle | TextStyle | ImageStyle;

/** A style, with what holds on one platform only. */
export type KitStyle = PlainStyle & {ios?: PlainStyle; android?: PlainStyle};
