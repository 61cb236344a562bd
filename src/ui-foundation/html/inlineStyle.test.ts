import {expect, test} from 'vitest';
import {parseInlineStyle} from './inlineStyle';

test.each([
  ['font-size:600px;line-height:1px', {fontSize: 40, lineHeight: 12}],
  ['font-size:0', {fontSize: 1}],
  ['width:5000px;max-width:4000px', {width: 4000, maxWidth: '100%'}],
  ['width:900%;height:100000%;margin:-9px;border-width:1e3px', {width: '100%', margin: 0}],
  [
    'letter-spacing:-60px;line-height:9999px;padding:9999px',
    {letterSpacing: -1, lineHeight: 80, padding: 40},
  ],
  ['font-size:18px;line-height:24px;width:50%', {fontSize: 18, lineHeight: 24, width: '50%'}],
])('a text with %s stays within its message', (style, expected) => {
  expect(parseInlineStyle(style)).toEqual(expected);
});
