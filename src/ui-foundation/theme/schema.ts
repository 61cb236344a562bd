import {valueAt} from '../valueAt';
import {isGroup, type Sanitizer} from './sanitizeStyles';

const isPercentage = (value: unknown): boolean =>
  typeof value === 'string' && value.endsWith('%') && !Number.isNaN(Number(value.slice(0, -1)));

const BUTTON_SIZES = ['lg', 'md', 'xs'].map(size => `button.standard.${size}`);

/** Measures that a brand can also give as a share, like "50%". */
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

const GRADIENTS = new Set(['header.gradients', 'header.lg.gradients']);

/** Leaves without a default of their own. */
const TEXTS = new Set(['header.button.hoverStyles.backgroundColor']);

function isAllowed(path: string, value: unknown, standard: unknown): boolean {
  if (GRADIENTS.has(path)) return typeof value === 'string' || Array.isArray(value);
  if (TEXTS.has(path)) return typeof value === 'string';
  if (standard === undefined) return true;
  if (PERCENTAGES.has(path) && isPercentage(value)) return true;
  return !isGroup(standard) && typeof value === typeof standard;
}

/**
 * A leaf of a brand must have the type of the default that it replaces. Where the skin has no default, anything goes.
 */
export const getTypesSanitizer =
  (skinStyles: object): Sanitizer =>
  (style, key, value, path) => {
    const fullPath = [...path, key].join('.');
    if (value !== undefined && !isAllowed(fullPath, value, valueAt(skinStyles, fullPath))) delete style[key];
  };

/** One value never takes the place of a whole group of styles: views read on inside it. */
export const getGroupsSanitizer =
  (standardStyles: object): Sanitizer =>
  (style, key, _value, path) => {
    if (!isGroup(style[key]) && isGroup(valueAt(standardStyles, [...path, key].join('.')))) delete style[key];
  };
