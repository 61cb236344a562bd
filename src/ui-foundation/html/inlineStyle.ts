import type {ImageStyle, TextStyle, ViewStyle} from 'react-native';
import {isColor} from '../theme/colors';

export type InlineStyle = Omit<TextStyle & ViewStyle & ImageStyle, 'transform'>;

type Reader = (value: string) => unknown;

const LENGTH = /^(-?(?:\d+(?:\.\d+)?|\.\d+))(px|pt|em|rem)?$/;
const UNIT_SIZES: Record<string, number> = {px: 1, pt: 4 / 3, em: 14, rem: 14};

const color: Reader = value => (isColor(value) ? value : undefined);

/** Nobody needs more, and nothing may be drawn over its neighbours. */
const length =
  (least: number, most: number): Reader =>
  value => {
    const [, amount, unit = 'px'] = LENGTH.exec(value) ?? [];
    return amount === undefined ? undefined : between(least, Number(amount) * UNIT_SIZES[unit], most);
  };

const between = (least: number, value: number, most: number) => Math.min(Math.max(value, least), most);

/** No share of a message: that is as wide as what it holds, and a phone would cut the text off. */
const size = length(0, Number.POSITIVE_INFINITY);
const space = length(0, 40);

export const LARGEST_TEXT = 40;
/** Android ends the app over a text without any size. */
const textSize = length(1, LARGEST_TEXT);
const textHeight = length(12, 2 * LARGEST_TEXT);
/** A bare number there is a share of the text's size. */
const lineHeight: Reader = value => (/[a-z]$/.test(value) ? textHeight(value) : undefined);

const oneOf =
  (...allowed: string[]): Reader =>
  value =>
    allowed.includes(value) ? value : undefined;

const decoration = oneOf('none', 'underline', 'line-through', 'underline line-through');

const READERS: Record<string, Reader> = {
  color,
  'background-color': color,
  'border-color': color,
  'text-decoration-color': color,
  'font-size': textSize,
  'line-height': lineHeight,
  'letter-spacing': length(-1, 10),
  'font-family': value => value.split(',', 1)[0].replace(/["']/g, '').trim(),
  'font-weight': oneOf('normal', 'bold', '100', '200', '300', '400', '500', '600', '700', '800', '900'),
  'font-style': oneOf('normal', 'italic'),
  'text-align': oneOf('left', 'right', 'center', 'justify'),
  'text-transform': oneOf('none', 'uppercase', 'lowercase', 'capitalize'),
  'text-decoration': decoration,
  'text-decoration-line': decoration,
  width: size,
  height: size,
  'max-width': size,
  'border-width': length(0, 8),
  'border-radius': space,
  ...Object.fromEntries(
    ['padding', 'margin'].flatMap(kind => [
      [kind, space],
      ...['top', 'right', 'bottom', 'left'].map(side => [`${kind}-${side}`, space]),
    ]),
  ),
};

const NAMES: Record<string, string> = {'text-decoration': 'textDecorationLine'};

const toProperty = (name: string): string =>
  NAMES[name] ?? name.replace(/-([a-z])/g, (_, letter: string) => letter.toUpperCase());

/** The declarations of a `style` attribute that the messenger follows. */
export function parseInlineStyle(text: string): InlineStyle {
  const style: Record<string, unknown> = {};
  for (const declaration of text.split(';')) {
    const colon = declaration.indexOf(':');
    const name = declaration.slice(0, colon).trim().toLowerCase();
    const read = colon > 0 && Object.hasOwn(READERS, name) ? READERS[name] : undefined;
    const value = read?.(
      declaration
        .slice(colon + 1)
        .replace('!important', '')
        .trim(),
    );
    if (value !== undefined) style[toProperty(name)] = value;
  }
  const {width, maxWidth} = style;
  if (typeof width !== 'number') return style;
  // Nor does a box reach out of its message.
  return {
    ...style,
    width: typeof maxWidth === 'number' ? Math.min(width, maxWidth) : width,
    maxWidth: '100%',
  };
}
