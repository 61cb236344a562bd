/*
 * Checks the way from a message descriptor to the text on screen, and the helpers that clean or
 * compare texts. The tables pair an input with the exact text expected, mostly at the edges: empty
 * translations, absent values, broken tags and inherited property names. All functions under test
 * are pure, so the cases share nothing but the one descriptor and can run in any order.
 */
import {describe, expect, test} from 'vitest';
import {defineMessages, formatIntlMessage, formatString} from './formatMessage';
import {stripHtml} from './stripHtml';
import {getParsedMessage, parseLineBreaks} from './text';

/**
 * The key becomes the id, so a table overrides this text under `unread`.
 */
const {unread} = defineMessages({unread: '{count} Unread Messages'});

describe('formatIntlMessage', () => {
  test.each([
    ['the default text where the language has none', {}, {count: 3}, '3 Unread Messages'],
    ['the text of the language', {unread: '{count} ungelesen'}, {count: 0}, '0 ungelesen'],
    ['an empty text of the language', {unread: ''}, {count: 3}, ''],
    ['the placeholder when no values are given', {}, undefined, '{count} Unread Messages'],
  ])('shows %s', (_, messages, values, shown) => {
    expect(formatIntlMessage(unread, values, messages)).toBe(shown);
  });

  // Every plain object inherits `constructor`, so a lookup without the own-property check would
  // find a function here.
  test('looks up what the table itself holds, whatever the id', () => {
    expect(formatIntlMessage({id: 'constructor', defaultMessage: 'Builder'}, undefined, {})).toBe('Builder');
  });

  test('refuses a descriptor without an id', () => {
    expect(() => formatIntlMessage({id: '', defaultMessage: 'Hello'})).toThrow(/formatMessage.*Hello/);
  });
});

// Names are taken with their blanks, so "{ a }" needs the key " a ". "$&" and "$'" have a meaning
// in a replacement string; they survive because `formatString` replaces through a function.
test.each([
  ['{a} and {b}', {a: 1}, '1 and {b}'],
  ['{a}{a}', {a: 'x'}, 'xx'],
  ['{a} or { a }', {' a ': 'y', a: null}, '{a} or y'],
  ['Pay {sum}', {sum: "$& or $'"}, "Pay $& or $'"],
  ['{toString}', {a: 1}, '{toString}'],
])('formatString puts values into "%s"', (text, values, filled) => {
  expect(formatString(text, values)).toBe(filled);
});

// A "<" before a blank is text, while the unclosed "<b" takes the rest with it.
test.each([
  ['<b>Bold</b> move', 'Bold move'],
  ['<a\nhref="x">link</a>', 'link'],
  ['<b>two</b> < three <b', 'two < three '],
  ['Fish &amp; Chips &lt;3 &#39;n&#x27; caf&eacute; &unknown;', "Fish & Chips <3 'n' café &unknown;"],
  ['&amp;lt;', '&lt;'],
  [42, ''],
])('stripHtml leaves the readable text of %j', (html, text) => {
  expect(stripHtml(html)).toBe(text);
});

test('texts are compared without blanks, case and punctuation', () => {
  expect(getParsedMessage('United States (US)')).toBe('unitedstatesus');
});

// "\r\n" has to match as a pair, or "a" and "b" would end up two blanks apart.
test('every kind of line break is replaced once', () => {
  expect(parseLineBreaks('a\r\nb\nc\rd', ' ')).toBe('a b c d');
});
