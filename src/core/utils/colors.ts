/** Colours are texts: "#rgb", "#rrggbb", "rgb(r, g, b)" or "rgba(r, g, b, a)". */
export interface RgbValue {
  r: number;
  g: number;
  b: number;
}

/**
 * The "#" is optional here, so hexToRgbValue also reads "ff8800", while isColorTypeHex insists on
 * the sign.
 */
const HEX = /^#?([0-9a-f]{3}|[0-9a-f]{6})$/i;
const RGB = /^rgb\(\s*(\d{1,3})\s*,\s*(\d{1,3})\s*,\s*(\d{1,3})\s*\)$/;
const RGBA = /^rgba\(\s*(\d{1,3})\s*,\s*(\d{1,3})\s*,\s*(\d{1,3})\s*,\s*(0|1|0?\.\d+)\s*\)$/;

/** The colour with an opacity in place of its own. It takes hexadecimal, rgb() and rgba() colours. */
export function withOpacity(color: string, alpha: number): string {
  // Both notations must look alike before the channels are cut out: "#f00" with 0.5 becomes
  // "rgb(255, 0, 0)", then "rgba(255, 0, 0, 0.5)".
  const rgb = (isColorTypeHex(color) && hexToRgb(color)) || color;
  const [, channels = ''] = /^rgba?\(([^,]*,[^,]*,[^,)]*)/.exec(rgb) ?? [];
  return `rgba(${channels}, ${alpha})`;
}

export const isColorTypeHex = (color: string): boolean => color.startsWith('#') && HEX.test(color);

export function hexToRgbValue(hex: string): RgbValue | Partial<RgbValue> {
  const digits = HEX.exec(hex)?.[1];
  if (!digits) return {};
  const width = digits.length / 3;
  // A short digit counts twice: "#f80" is read as ff, 88 and 00, which gives 255, 136 and 0.
  const component = (index: number) => {
    const part = digits.slice(index * width, (index + 1) * width);
    return Number.parseInt(width === 1 ? part + part : part, 16);
  };
  return {r: component(0), g: component(1), b: component(2)};
}

export function hexToRgb(hex: string): string | undefined {
  const {r, g, b} = hexToRgbValue(hex);
  // Compared with undefined, because a red channel of 0 is a valid one.
  return r === undefined ? undefined : `rgb(${r}, ${g}, ${b})`;
}

export const rgbToHex = ({r, g, b}: RgbValue): string =>
  `#${[r, g, b].map(component => component.toString(16).padStart(2, '0')).join('')}`;

export function getHEXFromRGB(color?: string): string {
  if (color && isColorTypeHex(color)) return color;
  // Only the first three numbers count, so an opacity is dropped: "rgba(12, 200, 7, 0.5)" gives
  // "#0cc807". Without a colour the result is black.
  const [r = 0, g = 0, b = 0] = (color || 'rgba(0, 0, 0)').match(/\d+/g)?.map(Number) ?? [];
  return rgbToHex({r, g, b});
}

/** From 0 to 255; 0 for anything but a hexadecimal colour. */
export function getBrightness(color: string): number {
  const {r = 0, g = 0, b = 0} = isColorTypeHex(color) ? hexToRgbValue(color) : {};
  // The weights add up to 1000, so white gives 255 and pure red 76.245.
  return (299 * r + 587 * g + 114 * b) / 1000;
}

export const isLightColor = (color: string, threshold = 128): boolean => getBrightness(color) >= threshold;

export const isValidRGBValue = (value: number): boolean => value >= 0 && value <= 255;

/**
 * The patterns let through three digits such as 999, hence the range check. The slice skips the
 * whole match and the opacity.
 */
const hasValidComponents = (match: RegExpExecArray | null): boolean =>
  match?.slice(1, 4).every(component => isValidRGBValue(Number(component))) ?? false;

export const isColorTypeRGB = (color = ''): boolean => hasValidComponents(RGB.exec(color));
export const isColorTypeRGBA = (color = ''): boolean => hasValidComponents(RGBA.exec(color));

export const isValidColor = (color: string): boolean =>
  isColorTypeRGB(color) || isColorTypeRGBA(color) || isColorTypeHex(color);
