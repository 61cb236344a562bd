/*
 * Checks that cleaning a card title removes font families, with or without a closing semicolon,
 * and leaves other styles, links and pictures alone.
 */
import {expect, test} from 'vitest';
import {cleanCardTitle} from './cardTitle';

test.each([
  ['<b style="font-family: Arial">Hi</b>', '<b style="">Hi</b>'],
  ['<b style="color: red; font-family: \'Open Sans\', serif;">Hi</b>', '<b style="color: red; ">Hi</b>'],
  [
    '<a href="https://a.example/b">Go</a><img src="c.png">',
    '<a href="https://a.example/b">Go</a><img src="c.png">',
  ],
])('%s loses its fonts and nothing else', (html, cleaned) => {
  expect(cleanCardTitle(html)).toBe(cleaned);
});
