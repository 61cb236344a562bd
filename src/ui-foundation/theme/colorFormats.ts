/*
 * Checks and converts colours written as hexadecimal, rgb or rgba text. Patterns settle the form,
 * a range check settles the channels, and the color library does the converting. Names such as red
 * are no colours here.
 */
import Color from 'color';

interface RgbValue {
  r: number;
  g: number;
  b: number;
}

/**
 * The # is optional here, but isColorTypeHex demands it: ABC can be converted, yet is no valid
 * colour.
 */
const HEX = /^#?(?:[\da-f]{3}){1,2}$/i;
const RGB = /^rgb\(\s*(\d{1,3})\s*,\s*(\d{1,3})\s*,\s*(\d{1,3})\s*\)$/;
/**
 * The alpha is not captured, so isOfType checks the three channels alone; the pattern itself keeps
 * alpha between 0 and 1.
 */
const RGBA = /^rgba\(\s*(\d{1,3})\s*,\s*(\d{1,3})\s*,\s*(\d{1,3})\s*,\s*(?:0|1|0?\.\d+|1\.0+)\s*\)$/;

const readHex = (hex: string) => (HEX.test(hex) ? Color(hex.replace(/^#?/, '#')) : undefined);

export const isColorTypeHex = (color: string): boolean => color.startsWith('#') && HEX.test(color);

/** An empty record for anything but 3 or 6 hexadecimal digits. */
export const hexToRgbValue = (hex: string): Partial<RgbValue> =>
  ({...readHex(hex)?.object()}) as Partial<RgbValue>;

export const hexToRgb = (hex: string): string | undefined => readHex(hex)?.rgb().string();

export const rgbToHex = ({r, g, b}: RgbValue): string => Color.rgb(r, g, b).hex().toLowerCase();

/** Reads the first three numbers of a colour that is not hexadecimal. */
export function getHEXFromRGB(color = ''): string {
  if (isColorTypeHex(color)) return color;
  // Missing numbers count as 0, so a text without digits gives black.
  const [r = 0, g = 0, b = 0] = color.match(/\d+/g)?.map(Number) ?? [];
  return rgbToHex({r, g, b});
}

/** To the eye, from 0 to 255; 0 for anything but a hexadecimal colour. */
export function getBrightness(color: string): number {
  const {r = 0, g = 0, b = 0} = isColorTypeHex(color) ? hexToRgbValue(color) : {};
  // The weights add up to 1000, so white gives 255.
  return (299 * r + 587 * g + 114 * b) / 1000;
}

export const isLightColor = (color: string, threshold = 128): boolean => getBrightness(color) >= threshold;

export const isValidRGBValue = (value: number): boolean => value >= 0 && value <= 255;

/**
 * Without a match the result is false.
 */
const isOfType =
  (type: RegExp) =>
  (color = ''): boolean =>
    type
      .exec(color)
      ?.slice(1)
      .every(component => isValidRGBValue(Number(component))) ?? false;

export const isColorTypeRGB = isOfType(RGB);
export const isColorTypeRGBA = isOfType(RGBA);

export const isValidColor = (color: string): boolean =>
  isColorTypeRGB(color) || isColorTypeRGBA(color) || isColorTypeHex(color);
