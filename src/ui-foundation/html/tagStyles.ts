import type {TextStyle, ViewStyle} from 'react-native';
import {type InlineStyle, LARGEST_TEXT} from './inlineStyle';

export const BLOCK_SPACING = 8;

const SPACED = new Set('blockquote dl figure h1 h2 h3 h4 h5 h6 hr img ol p pre table ul video'.split(' '));

export const isSpacedTag = (tag: string): boolean => SPACED.has(tag);

const BOLD: InlineStyle = {fontWeight: 'bold'};
const ITALIC: InlineStyle = {fontStyle: 'italic'};
const UNDERLINED: InlineStyle = {textDecorationLine: 'underline'};
const STRUCK: InlineStyle = {textDecorationLine: 'line-through'};
/**
 * Columns share the width evenly. A message would be no wider than cells ask for: phones go by the basis, browsers by the
 * width.
 */
const CELL: InlineStyle = {flexGrow: 1, flexShrink: 1, flexBasis: 100, width: 100, padding: 6};

const STYLES: Record<string, InlineStyle> = {
  b: BOLD,
  strong: BOLD,
  th: {...CELL, ...BOLD},
  td: CELL,
  tr: {flexDirection: 'row'},
  i: ITALIC,
  em: ITALIC,
  cite: ITALIC,
  u: UNDERLINED,
  ins: UNDERLINED,
  s: STRUCK,
  strike: STRUCK,
  del: STRUCK,
  mark: {backgroundColor: '#ffe9a8', color: '#0a0a14'},
  hr: {height: 1, backgroundColor: '#a0a0a8', opacity: 0.5},
  blockquote: {borderStartWidth: 3, borderColor: '#a0a0a8', paddingStart: 10},
  pre: {fontFamily: 'monospace'},
  code: {fontFamily: 'monospace'},
  dd: {paddingStart: 16},
  center: {textAlign: 'center'},
};

/** How much larger or smaller than the text around it. */
const SCALES: Record<string, number> = {
  h1: 1.5,
  h2: 1.35,
  h3: 1.2,
  h4: 1.1,
  big: 1.2,
  small: 0.85,
  sub: 0.75,
  sup: 0.75,
};

/** How a tag looks of itself, in a text of the given size. */
export function defaultStyleOf(tag: string, fontSize: number): InlineStyle {
  const style = Object.hasOwn(STYLES, tag) ? STYLES[tag] : {};
  const scale = Object.hasOwn(SCALES, tag) ? SCALES[tag] : undefined;
  // A heading in another one, and so on, would outgrow the screen.
  const scaled = scale && {fontSize: Math.min(fontSize * scale, LARGEST_TEXT)};
  return {...style, ...(/^h\d$/.test(tag) ? BOLD : {}), ...scaled};
}

const TEXT_PROPERTY = /^(color|font|letter|line|text)/;

const LARGEST_GAP = 200;

/** A style's part for the box, which grows with what it holds, and the part that the texts inside take over. */
export function splitStyle({height, ...style}: InlineStyle): [ViewStyle, TextStyle] {
  const entries = Object.entries(style);
  const box: ViewStyle = Object.fromEntries(entries.filter(([name]) => !TEXT_PROPERTY.test(name)));
  return [
    height === undefined ? box : {...box, minHeight: Math.min(Number(height), LARGEST_GAP)},
    Object.fromEntries(entries.filter(([name]) => TEXT_PROPERTY.test(name))),
  ];
}
