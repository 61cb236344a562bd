import {valueAt} from '../valueAt';
import {getColorOn, getHoverColor, getSolidColor, isColor, toPlainColor} from './colors';
import {isGroup, isTokenName, type Sanitizer, type StyleTree} from './sanitizeStyles';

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

/** A leaf of a brand must have the type of the default. What has no default, and a whole map, may be anything. */
export const getTypesSanitizer =
  (defaults: object): Sanitizer =>
  (style, key, value, path) => {
    const fullPath = [...path, key].join('.');
    if (!isAllowed(fullPath, value, valueAt(defaults, fullPath))) delete style[key];
  };

/** What large surfaces stand on. */
const BENEATH: Readonly<Record<string, string>> = {
  card: 'body',
  header: 'body',
  'header.lg': 'body',
  confirmationBox: 'body',
  'chatConversation.body': 'body',
  'chatConversation.dateBubble': 'chatConversation.body',
  'chatConversation.footer.chatMessageComposer': 'chatConversation.body',
  'chatMessage.primary': 'chatConversation.body',
  'chatMessage.secondary': 'chatConversation.body',
};

/**
 * Surfaces that a brand lets shine through become solid, in the colour that shows: what would lie below, such as the
 * header's gradient or the app itself, leaves no colour of text readable. With a brand's picture or gradient they stay as
 * they are.
 */
export function getSurfaceSanitizer(styles: StyleTree, defaults: object, page: string): Sanitizer {
  const colorOf = (surface: string | undefined): string => {
    if (!surface) return page;
    const path = `${surface}.backgroundColor`;
    const color = [valueAt(styles, path), valueAt(defaults, path)].find(isColor);
    return getSolidColor(color ?? 'transparent', colorOf(BENEATH[surface]));
  };
  const isPictured = (surface: string) =>
    valueAt(styles, `${surface}.gradients`) || valueAt(styles, `${BENEATH[surface]}.backgroundUrl`);
  return (style, key, value, path) => {
    const surface = path.join('.');
    const isSurface = surface === 'body' || Object.hasOwn(BENEATH, surface);
    if (key !== 'backgroundColor' || !isSurface || !isColor(value) || isPictured(surface)) return;
    style[key] = colorOf(surface);
  };
}

const COLOR_KEY = /^(color|fill)$|Color$/;
/** Of what stands on a background. */
const INK_KEY = /^(color|fill|placeholderColor)$/;

/** Units that only a browser's own styles know. "em" also catches names that end so, as "System". */
const CSS_UNIT = /(px|rem|em|vh|vw)$/;

const isUnusable = (value: unknown): boolean =>
  value == null || isTokenName(value) || (typeof value === 'string' && CSS_UNIT.test(value));

const childOf = (node: unknown, key: string): unknown =>
  isGroup(node) && Object.hasOwn(node, key) ? node[key] : undefined;

/** Whether the views can draw with a value: some would end in an error. */
function isReadable(key: string, value: unknown, standard: unknown): boolean {
  if (isUnusable(value)) return false;
  if (isGroup(standard)) return isGroup(value);
  if (COLOR_KEY.test(key)) return isColor(value);
  if (key === 'gradients' && Array.isArray(value)) return value.every(color => !color || isColor(color));
  // Android ends the app over a text without any size.
  if (key === 'fontSize') return typeof value !== 'object' && Number(value) > 0;
  return key !== 'fontFamily' || typeof value === 'string';
}

/** What becomes of a background while something is pressed or can't be used. */
const CHANGED_BACKGROUNDS: Readonly<Record<string, (background: string) => string>> = {
  hoverStyles: getHoverColor,
  ':hover': getHoverColor,
  disabledStyles: background => background,
  ':disabled': background => background,
};

/** What stands in a group is drawn on its background, unless it brings one of its own. */
function followBackground(background: string, styles: StyleTree, defaults: unknown): void {
  if (!isGroup(defaults)) return;
  for (const [key, usual] of Object.entries(defaults)) {
    const own = styles[key];
    if (isGroup(usual)) {
      const group: StyleTree = isGroup(own) ? own : Object.create(null);
      const change = Object.hasOwn(CHANGED_BACKGROUNDS, key) && CHANGED_BACKGROUNDS[key];
      if (change && !('backgroundColor' in group)) {
        const changed = change(background);
        group.backgroundColor = changed;
        followBackground(changed, group, usual);
      } else if (!('backgroundColor' in usual || 'backgroundColor' in group))
        followBackground(background, group, usual);
      if (Object.keys(group).length > 0) styles[key] = group;
    } else if (INK_KEY.test(key) && own === undefined && isColor(usual)) {
      const legible = getColorOn(background, usual);
      if (legible !== usual) styles[key] = legible;
    }
  }
}

/** A brand's styles without those that would break a view, wherever they come from. The default shows in their place. */
export function keepReadableStyles(
  styles: StyleTree,
  defaults: unknown,
  page: string,
  path: readonly string[] = [],
): StyleTree {
  // Without a prototype, so that no key from outside can reach one.
  const readable: StyleTree = Object.create(null);
  for (const [key, value] of Object.entries(styles)) {
    const standard = childOf(defaults, key);
    if (!isReadable(key, value, standard)) continue;
    if (isGroup(value)) readable[key] = keepReadableStyles(value, standard, page, [...path, key]);
    else readable[key] = COLOR_KEY.test(key) ? toPlainColor(value as string) : value;
  }
  const {backgroundColor} = readable;
  // Anywhere else no view draws it, and texts in its colours would stand on another.
  const isDrawn = childOf(defaults, 'backgroundColor') || Object.hasOwn(BENEATH, path.join('.'));
  if (typeof backgroundColor === 'string' && isDrawn)
    followBackground(getSolidColor(backgroundColor, page), readable, defaults);
  return readable;
}
