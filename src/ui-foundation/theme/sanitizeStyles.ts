import type {FontNames} from '../kit/styles/styleTypes';
import {getFontFamilyFromWeight, toWeight} from './fontNames';

export type StyleTree = Record<string, unknown>;

/** Mends or removes one leaf in the style that is being made. */
export type Sanitizer = (style: StyleTree, key: string, value: unknown, path: readonly string[]) => void;

export const isGroup = (value: unknown): value is StyleTree =>
  typeof value === 'object' && value !== null && !Array.isArray(value);

/** A copy of a brand's styles, with each leaf mended. */
export function sanitizeStyles(
  tree: StyleTree | undefined,
  sanitizers: readonly Sanitizer[],
  path: readonly string[] = [],
): StyleTree | undefined {
  if (!isGroup(tree)) return undefined;
  // Without a prototype, so that no key from outside can reach one.
  const style: StyleTree = Object.create(null);
  for (const [key, given] of Object.entries(tree)) {
    if (isGroup(given)) {
      style[key] = sanitizeStyles(given, sanitizers, [...path, key]);
      continue;
    }
    style[key] = given;
    for (const sanitize of sanitizers) sanitize(style, key, style[key], path);
  }
  return style;
}

/** What is still one when the styles are drawn stands for nothing. */
export const isTokenName = (value: unknown): value is string =>
  typeof value === 'string' && value.startsWith('--');

/** Puts a design token in the place of its name. A token that is a map of styles adds its entries as they stand. */
export const getTokensSanitizer =
  (tokens: StyleTree): Sanitizer =>
  (style, key, value) => {
    if (!isTokenName(value) || !Object.hasOwn(tokens, value)) return;
    delete style[key];
    const token = tokens[value];
    if (isGroup(token)) Object.assign(style, token);
    else style[key] = token;
  };

/** The messenger's fonts have a family for each weight. */
export const getFontWeightSanitizer =
  (fontNames: FontNames): Sanitizer =>
  (style, key, value) => {
    if (key !== 'fontWeight' || Number.isNaN(toWeight(value))) return;
    style.fontFamily = getFontFamilyFromWeight(value, fontNames);
    delete style.fontWeight;
  };
