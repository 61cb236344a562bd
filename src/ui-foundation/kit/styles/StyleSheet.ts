import {StyleSheet as NativeStyleSheet, type TextStyle} from 'react-native';
import {mergeDeep, mergeLazily} from '../../../core/utils/objects';
import {platform} from '../../../platform/platform';
import {withFontFace} from '../../../platform/screen/fontFace';
import {layoutDirection} from '../../../platform/screen/layoutDirection';
import {mirrorStyle} from './rtl';
import type {KitStyle, StyleVariables, TextType} from './styleTypes';

type StyleBase = Partial<Pick<StyleVariables, 'images' | 'fonts'>> & {
  colors?: Record<string, string>;
  metrics?: Record<string, number>;
};

interface Descriptors {
  fontDescriptors?: (variables: StyleVariables) => Record<string, TextType>;
  colorDescriptors?: (variables: StyleVariables) => Record<string, string | undefined>;
}

type StyleLayer = (variables: StyleVariables) => Record<string, unknown>;
type ModuleBuilder = (variables: StyleVariables) => Record<string, unknown>;

const moduleBuilders = new Map<string, ModuleBuilder>();

let variables = emptyVariables();
let build = 0;
let buildFirst: (() => void) | undefined;

function emptyVariables(): StyleVariables {
  return {
    colors: {} as StyleVariables['colors'],
    styles: {} as StyleVariables['styles'],
    on: {} as StyleVariables['on'],
    textTypes: {} as StyleVariables['textTypes'],
    metrics: {} as StyleVariables['metrics'],
    fonts: {
      fontNames: {},
      sizes: {},
      multiplier: {},
      lineHeightMultiplier: {},
    } as unknown as StyleVariables['fonts'],
    images: {},
    get modules() {
      return Object.fromEntries([...moduleBuilders].map(([name, compute]) => [name, compute(this)]));
    },
  };
}

/**
 * Replaces all variables. A later base lies over the earlier ones, a later style layer over the earlier layers at
 * every depth. A colour of the bases that has a descriptor's name wins over the descriptor.
 */
function buildGlobalVariables(
  bases: readonly StyleBase[],
  descriptors: readonly Descriptors[] = [],
  layers: readonly StyleLayer[] = [],
  buildSurfaces?: (variables: StyleVariables) => StyleVariables['on'],
): void {
  const next = emptyVariables();
  for (const base of bases) {
    Object.assign(next.colors, base.colors);
    Object.assign(next.metrics, base.metrics);
    Object.assign(next.images, base.images);
    if (base.fonts) next.fonts = mergeDeep(next.fonts, base.fonts);
  }
  const ownColors = {...next.colors};
  for (const {fontDescriptors, colorDescriptors} of descriptors) {
    Object.assign(next.textTypes, fontDescriptors?.(next));
    Object.assign(next.colors, colorDescriptors?.(next), ownColors);
  }
  next.styles = mergeLazily(...layers.map(layer => layer(next))) as StyleVariables['styles'];
  if (buildSurfaces) next.on = buildSurfaces(next);
  variables = next;
  build += 1;
}

/** A record that is computed when it is read, and anew after each build of the variables or turn of the layout. */
function followVariables<Result extends object>(compute: (variables: StyleVariables) => Result): Result {
  let known: {result: Result; build: number; isRTL: boolean} | undefined;
  const read = (): Result => {
    if (build === 0) buildFirst?.();
    const isRTL = layoutDirection.isRTLNow();
    if (known?.build !== build || known.isRTL !== isRTL) {
      known = {result: compute(variables), build, isRTL};
    }
    return known.result;
  };
  return new Proxy({} as Result, {
    get: (_, key) => Reflect.get(read(), key),
    has: (_, key) => Reflect.has(read(), key),
    ownKeys: () => Reflect.ownKeys(read()),
    getOwnPropertyDescriptor: (_, key) => {
      const value = Reflect.getOwnPropertyDescriptor(read(), key);
      return value && {...value, configurable: true};
    },
  });
}

function finishStyle({ios, android, ...style}: KitStyle & {__textType__?: unknown}): object {
  const own = withFontFace<TextStyle & {__textType__?: unknown}>({
    ...(style as TextStyle),
    ...(platform.os === 'ios' ? ios : android),
  });
  delete own.__textType__;
  return layoutDirection.mustMirrorStyles() ? mirrorStyle(own) : own;
}

function generate<Styles extends {[Name in keyof Styles]: KitStyle}>(
  compute: (variables: StyleVariables) => Styles,
): Styles {
  return followVariables(current => {
    const styles = Object.entries<KitStyle>(compute(current));
    return Object.fromEntries(styles.map(([name, style]) => [name, finishStyle(style)])) as Styles;
  });
}

/**
 * Styles of the messenger. What `generate` and `generateVariables` give is read while drawing and always belongs to
 * the theme in use; a value copied out of it when a file is imported would keep an old theme.
 */
export const StyleSheet = {
  generate,
  generateVariables: followVariables,
  create: <Styles extends {[Name in keyof Styles]: KitStyle}>(styles: Styles): Styles =>
    generate(() => styles),
  buildGlobalVariables,
  /** Builds the variables when the first view is drawn, unless that has been done by then. */
  buildWhenRead(buildVariables: () => void): void {
    buildFirst = buildVariables;
  },
  /** Variables of one module, for readers outside the messenger's own views: `variables.modules[name]`. */
  createModule(name: string, compute: ModuleBuilder): void {
    moduleBuilders.set(name, compute);
  },
  flatten: NativeStyleSheet.flatten,
  hairlineWidth: NativeStyleSheet.hairlineWidth,
  absoluteFill: {position: 'absolute', top: 0, right: 0, bottom: 0, left: 0} as const,
};
