import {expect, test} from 'vitest';
import {parseInlineStyle} from './inlineStyle';

test.each([
  ['font-size:600px;line-height:1px', {fontSize: 40, lineHeight: 12}],
  ['width:5000px;max-width:4000px', {width: 4000, maxWidth: '100%'}],
  ['font-size:18px;line-height:24px;width:50%', {fontSize: 18, lineHeight: 24, width: '50%'}],
])('a text with %s stays within its message', (style, expected) => {
  expect(parseInlineStyle(style)).toEqual(expected);
});
