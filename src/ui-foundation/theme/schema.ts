import {valueAt} from '../valueAt';
import {getLegibleTextColor, getLuminance, isColor, toPlainColor} from './colors';
import {BASE_COLORS} from './palettes';
import {isGroup, type Sanitizer, type StyleTree} from './sanitizeStyles';

const STYLE_TYPES_TO_VALIDATOR = {
  STRING: (value: unknown) => typeof value === 'string',
  NUMBER: (value: unknown) => typeof value === 'number',
  ARRAY: Array.isArray,
  PERCENTAGE_STRING: (value: unknown) =>
    typeof value === 'string' && value.endsWith('%') && !Number.isNaN(Number(value.slice(0, -1))),
};

type StyleType = keyof typeof STYLE_TYPES_TO_VALIDATOR;

const isValidStyleType = (value: unknown, types: readonly StyleType[]): boolean =>
  types.some(type => STYLE_TYPES_TO_VALIDATOR[type](value));

const BUTTON_SIZES = ['lg', 'md', 'xs'].map(size => `button.standard.${size}`);

const PERCENTAGES = [
  ...BUTTON_SIZES.flatMap(size =>
    ['minHeight', 'minWidth', 'icon.height', 'icon.width'].map(leaf => `${size}.${leaf}`),
  ),
  'chatMessage.sender.width',
  'chatMessage.attachment.carousel.arrow.height',
  'chatMessage.attachment.carousel.arrow.width',
  'chatMessage.attachment.quickSelect.button.minWidth',
  'header.minHeight',
  'header.logo.width',
];

/** The leaves to which a brand can also give a value of another type than the skin does, like "50%". */
const STYLE_TYPES_SCHEMA = new Map<string, readonly StyleType[]>([
  ...PERCENTAGES.map(path => [path, ['NUMBER', 'PERCENTAGE_STRING']] as const),
  ['header.gradients', ['STRING', 'ARRAY']],
  ['header.lg.gradients', ['STRING', 'ARRAY']],
]);

function isAllowed(path: string, value: unknown, standard: unknown): boolean {
  const types = STYLE_TYPES_SCHEMA.get(path);
  if (types) return isValidStyleType(value, types);
  return standard === undefined || typeof value === typeof standard;
}

/** A leaf of a brand must have the type of the skin's own. What the skin doesn't have, and a whole map, may be anything. */
export const getTypesSanitizer =
  (skinStyles: object): Sanitizer =>
  (style, key, value, path) => {
    const fullPath = [...path, key].join('.');
    if (!isAllowed(fullPath, value, valueAt(skinStyles, fullPath))) delete style[key];
  };

const COLOR_KEY = /^(color|fill)$|Color$/;

const childOf = (node: unknown, key: string): unknown =>
  isGroup(node) && Object.hasOwn(node, key) ? node[key] : undefined;

/** Whether the views can draw with a value: some would end in an error. */
function isReadable(key: string, value: unknown, standard: unknown): boolean {
  if (isGroup(standard)) return isGroup(value);
  if (COLOR_KEY.test(key)) return isColor(value);
  if (key === 'gradients' && Array.isArray(value)) return value.every(color => !color || isColor(color));
  return key !== 'fontFamily' || typeof value === 'string';
}

const {white, charcoal} = BASE_COLORS;

/** The colour in place of the usual one, where that can't be told from a background of the brand's. */
function getColorOn(background: string, usual: unknown): string | undefined {
  if (!isColor(usual)) return undefined;
  const legible = getLegibleTextColor(background, white, charcoal);
  const distance = getLuminance(usual) - getLuminance(background);
  const isReadable = legible === white ? distance > 0 : distance < 0;
  return isReadable ? undefined : legible;
}

/** A brand's styles without those that would break a view, wherever they come from. The default shows in their place. */
export function keepReadableStyles(styles: StyleTree, defaults: unknown): StyleTree {
  // Without a prototype, so that no key from outside can reach one.
  const readable: StyleTree = Object.create(null);
  for (const [key, value] of Object.entries(styles)) {
    const standard = childOf(defaults, key);
    if (!isReadable(key, value, standard)) continue;
    if (isGroup(value)) readable[key] = keepReadableStyles(value, standard);
    else readable[key] = COLOR_KEY.test(key) ? toPlainColor(value as string) : value;
  }
  const {backgroundColor} = readable;
  for (const key of ['color', 'fill']) {
    if (typeof backgroundColor !== 'string' || key in readable) continue;
    readable[key] = getColorOn(backgroundColor, childOf(defaults, key));
  }
  return readable;
}
