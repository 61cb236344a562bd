import Color, {type ColorInstance} from 'color';
import {BASE_COLORS} from './palettes';

const WHITE = '#FFFFFF';
const BLACK = '#000000';

/** Reading could take for ever with anything longer, and no colour is. */
const LONGEST_COLOR = 60;

/** Colours come from brands and servers, so each reader says what happens to one that is no colour. */
function parse(color: string): ColorInstance | undefined {
  if (String(color).length > LONGEST_COLOR) return undefined;
  try {
    return Color(color);
  } catch {
    return undefined;
  }
}

export const isColor = (value: unknown): value is string =>
  typeof value === 'string' && parse(value) !== undefined;

const change = (color: string, changed: (parsed: ColorInstance) => ColorInstance): string => {
  const parsed = parse(color);
  return parsed ? changed(parsed).hex() : color;
};

/** The colour with an opacity in place of its own. */
export const withOpacity = (color: string, alpha: number): string =>
  parse(color)?.alpha(alpha).rgb().string() ?? color;

/** From 0 to 1, by contrast and not by eye. */
export const getLuminance = (color: string): number => parse(color)?.luminosity() ?? 0;

export const isColorDark = (color: string): boolean => getLuminance(color) <= 0.179;

/** The text colour with the higher contrast against the background; the light one when both are alike. */
export function getLegibleTextColor(background: string, light: string, dark: string): string {
  const sameContrast = Math.sqrt((getLuminance(dark) + 0.05) * (getLuminance(light) + 0.05)) - 0.05;
  return getLuminance(background) > sameContrast ? dark : light;
}

/** The share of the second colour goes from 0 to 1. */
export const getMixedColor = (color: string, other: string, share: number): string =>
  change(color, parsed => parsed.mix(parse(other) ?? parsed, share));

/** What shows of a colour that lets something else shine through. */
export function getSolidColor(color: string, beneath: string): string {
  const alpha = parse(color)?.alpha() ?? 1;
  return alpha < 1 ? getMixedColor(beneath, withOpacity(color, 1), alpha) : color;
}

/** How a colour looks while it is pressed or pointed at. */
export function getHoverColor(color: string): string {
  return change(color, parsed => {
    if (parsed.lightness() < 10) return parsed.mix(Color(WHITE), 0.15);
    return parsed.darken(isColorDark(color) ? 0.15 : 0.08);
  });
}

/** Three colours from light to dark, the given one among them. */
export function getGradientValues(color: string): [string, string, string] {
  const lightness = parse(color)?.lightness() ?? 100;
  return lightness < 62
    ? [getMixedColor(color, WHITE, 0.3), color, getMixedColor(color, BLACK, 0.2)]
    : [color, change(color, parsed => parsed.darken(0.1)), change(color, parsed => parsed.darken(0.2))];
}

/** Below it small texts are hard to read. */
export const READABLE_CONTRAST = 4.5;

export const getContrast = (color: string, other: string): number =>
  parse(color)?.contrast(parse(other) ?? Color(color)) ?? 1;

/** The usual colour, or white or black where that can't be read on this background. */
export const getColorOn = (background: string, usual: string, leastContrast = READABLE_CONTRAST): string =>
  getContrast(background, usual) < leastContrast
    ? getLegibleTextColor(background, BASE_COLORS.white, BASE_COLORS.charcoal)
    : usual;

const PLAIN_COLOR = /^(?:#(?:[\da-f]{3}){1,2}$|rgba?\()/i;

/** The colour as a hexadecimal or rgb() text, which is what the rest of the messenger can tint. */
export function toPlainColor(color: string): string {
  const parsed = PLAIN_COLOR.test(color) ? undefined : parse(color);
  if (!parsed) return color;
  return parsed.alpha() < 1 ? parsed.rgb().string() : parsed.hex();
}
