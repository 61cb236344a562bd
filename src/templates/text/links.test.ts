/*
 * Checks how splitAtLinks cuts a text, with each link put in square brackets so that one string
 * shows both the pieces and their kinds.
 */
import {expect, test} from 'vitest';
import {splitAtLinks} from './links';

// In the last case 500,000 letters times 250,001 exceeds the limit of 50,000,000, so the text
// comes back uncut.
test.each([
  [
    'a query is taken literally',
    'See https://a.b/c?d=(1)+2, ok',
    ['https://a.b/c?d=(1)+2'],
    'See [https://a.b/c?d=(1)+2], ok',
  ],
  ['the first of two that begin alike wins', 'a.b/c', ['a.b', 'a.b/c'], '[a.b]/c'],
  ['an entity without an address changes nothing', 'abc', [undefined, ''], 'abc'],
  ['nothing else becomes a link', 'https://a.b', [], 'https://a.b'],
  [
    'an endless search keeps nobody waiting',
    'a'.repeat(500_000),
    [`${'a'.repeat(250_000)}b`],
    'a'.repeat(500_000),
  ],
])('%s', (_, text, urls, marked) => {
  const pieces = splitAtLinks(
    text,
    urls.map(url => ({url})),
  );
  expect(pieces.map(({piece, isLink}) => (isLink ? `[${piece}]` : piece)).join('')).toBe(marked);
});
