import {getLinearGradientProps} from '../kit/linearGradient';
import {isColor, toPlainColor} from './colors';
import {isGroup, type StyleTree} from './sanitizeStyles';

const isPercentage = (value: unknown): boolean =>
  typeof value === 'string' && value.endsWith('%') && !Number.isNaN(Number(value.slice(0, -1)));

const BUTTON_SIZES = ['lg', 'md', 'xs'].map(size => `button.standard.${size}`);

/** Measures of the skin that a brand can also give as a share, like "50%". */
const PERCENTAGES = new Set([
  ...BUTTON_SIZES.flatMap(size =>
    ['minHeight', 'minWidth', 'icon.height', 'icon.width'].map(leaf => `${size}.${leaf}`),
  ),
  'chatMessage.sender.width',
  'chatMessage.attachment.carousel.arrow.height',
  'chatMessage.attachment.carousel.arrow.width',
  'chatMessage.attachment.quickSelect.button.minWidth',
  'header.minHeight',
  'header.logo.width',
]);

const COLOR_KEY = /^(color|fill)$|Color$/;

/** The styles that a brand overrides: those of the skin, whose types are strict, and those that all skins share. */
interface Defaults {
  skin: unknown;
  common: unknown;
}

const childOf = (node: unknown, key: string): unknown =>
  isGroup(node) && Object.hasOwn(node, key) ? node[key] : undefined;

/** An empty one switches the default gradient off. */
function isGradient(value: unknown): boolean {
  if (Array.isArray(value)) return value.every(color => !color || isColor(color));
  if (typeof value !== 'string') return false;
  return !value || isColor(value) || getLinearGradientProps({cssGradient: value}) !== undefined;
}

function isFitting(path: string, key: string, value: unknown, {skin, common}: Defaults): boolean {
  const standard = skin ?? common;
  if (isGroup(standard)) return isGroup(value);
  if (key === 'gradients') return isGradient(value);
  if (COLOR_KEY.test(key)) return isColor(value);
  if (key === 'fontFamily') return typeof value === 'string';
  if (standard === undefined || typeof value === typeof standard) return true;
  if (typeof standard !== 'number') return false;
  return isPercentage(value) ? skin === undefined || PERCENTAGES.has(path) : value === 'auto';
}

/**
 * The brand's styles without what views could not read in the place of the default, which then shows there. Where there
 * is no default, almost anything goes.
 */
export function keepFittingStyles(
  styles: StyleTree,
  defaults: Defaults,
  path: readonly string[] = [],
): StyleTree {
  // Without a prototype, so that no key from outside can reach one.
  const fitting: StyleTree = Object.create(null);
  for (const [key, value] of Object.entries(styles)) {
    const own = [...path, key];
    const below = {skin: childOf(defaults.skin, key), common: childOf(defaults.common, key)};
    if (!isFitting(own.join('.'), key, value, below)) continue;
    if (isGroup(value)) fitting[key] = keepFittingStyles(value, below, own);
    else fitting[key] = COLOR_KEY.test(key) ? toPlainColor(value as string) : value;
  }
  return fitting;
}
