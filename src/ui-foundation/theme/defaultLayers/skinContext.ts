import {Appearance} from '../../../core/appearance';
import {isClassicSkin} from '../../../core/skins';
import {unscaledTextTypes} from '../../kit/styles/fonts';
import type {FontNames, TextType, ThemeVariables} from '../../kit/styles/styleTypes';
import {getHoverColor, getLegibleTextColor, isColorDark} from '../colors';

/** What the styles of all elements are made from. */
export interface SkinContext {
  colors: ThemeVariables['colors'];
  fontNames: FontNames;
  textTypes: ThemeVariables['textTypes'];
  /** For texts and icons on the primary colour. */
  onPrimary: string;
  primaryHover: string;
  isPrimaryDark: boolean;
  bySkin<Value>(classic: Value, modern: Value): Value;
  /** For the theme mode in which the styles were built. */
  byMode<Value>(light: Value, dark: Value): Value;
  /** A text type at its usual size, with the family by which it grows when a view reads it. */
  scaledText(name: keyof ThemeVariables['textTypes']): TextType & {__textType__: string};
}

export interface SkinOptions {
  skin?: string;
  fontScalingEnabled?: boolean;
}

export function buildSkinContext(
  variables: ThemeVariables,
  {skin, fontScalingEnabled}: SkinOptions,
): SkinContext {
  const {colors, textTypes, fonts} = variables;
  const unscaled = fontScalingEnabled ? unscaledTextTypes(fonts) : textTypes;
  const isDark = byMode(false, true);
  return {
    colors,
    fontNames: fonts.fontNames,
    textTypes,
    get onPrimary() {
      return getLegibleTextColor(colors.primary, colors.textWhite, colors.textCharcoal);
    },
    get primaryHover() {
      return getHoverColor(colors.buttonBackgroundPrimary);
    },
    get isPrimaryDark() {
      return isColorDark(colors.primary);
    },
    bySkin: (classic, modern) => (isClassicSkin(skin) ? classic : modern),
    byMode: (light, dark) => (isDark ? dark : light),
    scaledText: name => ({...unscaled[name], __textType__: name.split('_', 1)[0]}),
  };
}

/** The value for the theme mode in use. */
export const byMode = <Value>(light: Value, dark: Value): Value =>
  Appearance.select({DEFAULT: light, DARK: dark}) ?? light;

export const paddings = (top: number, right = top, bottom = top, left = right) => ({
  paddingTop: top,
  paddingRight: right,
  paddingBottom: bottom,
  paddingLeft: left,
});

export const margins = (top: number, right = top, bottom = top, left = right) => ({
  marginTop: top,
  marginRight: right,
  marginBottom: bottom,
  marginLeft: left,
});

export const size = (width: number, height = width) => ({width, height});
