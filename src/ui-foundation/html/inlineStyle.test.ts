/*
 * Checks which sizes survive from a `style` attribute and how they are limited.
 */
import {expect, test} from 'vitest';
import {parseInlineStyle} from './inlineStyle';

// A width of 5000 falls to the 4000 of `max-width`, and a margin of -9 rises to 0. Percentages and
// `1e3px` are not read as lengths.
test.each([
  ['font-size:600px;line-height:1px', {fontSize: 40, lineHeight: 12}],
  ['font-size:0', {fontSize: 1}],
  ['width:5000px;max-width:4000px', {width: 4000, maxWidth: '100%'}],
  ['width:50%;max-width:80%;height:100000%;margin:-9px;border-width:1e3px', {margin: 0}],
  [
    'letter-spacing:-60px;line-height:9999px;padding:9999px',
    {letterSpacing: -1, lineHeight: 80, padding: 40},
  ],
  ['font-size:18px;line-height:24px', {fontSize: 18, lineHeight: 24}],
])('a text with %s stays within its message', (style, expected) => {
  expect(parseInlineStyle(style)).toEqual(expected);
});
