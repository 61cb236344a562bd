// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the placeholders of configured texts look like that
import {describe, expect, test} from 'vitest';
import {abbreviateNumber, convertNumber, currencyMask} from './numbers';
import {
  capitalizeAndReplace,
  escapeString,
  getMarkdownHTML,
  parseTemplateString,
  stringifyQuery,
  trimTrailingSpaceFromHtml,
  truncateValues,
} from './stringUtils';
import {constructUrl} from './urls';

test.each([
  [{value: 123456}, 1234.56, '1,234.56'],
  [{value: 5}, 0.05, '0.05'],
  [{value: '-12', allowNegative: true}, -0.12, '-0.12'],
  [{value: '-000', allowNegative: true}, 0, '0.00'],
  [{value: '--7', allowNegative: true}, 0.07, '0.07'],
  [{value: '-5', prefix: '$', allowNegative: true}, -0.05, '-$0.05'],
  [{value: 1234567, precision: 0}, 1234567, '1,234,567'],
  [{value: '€ 1.000,50', decimalSeparator: ',', thousandSeparator: '.', suffix: ' €'}, 1000.5, '1.000,50 €'],
  [{value: ''}, 0, ''],
])('the amount %j is %d, written %s', (options, value, maskedValue) => {
  expect(currencyMask(options)).toEqual({value, maskedValue});
});

test.each([
  [950, 0, '950'],
  [999, 0, '1K'],
  [1500, 2, '1.5K'],
  [99_950, 0, '100K'],
  [999_999, 0, '1M'],
  [-1500, 1, '-1.5K'],
  [-0.2, 0, '0'],
  [0, 2, '0'],
])('%d with %d decimals is abbreviated to %s', (value, decimals, text) => {
  expect(abbreviateNumber(value, decimals)).toBe(text);
});

test('digits change their script, and nothing else does', () => {
  expect(convertNumber('१२३ kg', 'hi')).toBe('123 kg');
  expect(convertNumber('12', 'en', 'gu')).toBe('૧૨');
  expect(convertNumber('12', 'en', 'de')).toBe('12');
});

describe('a configured text', () => {
  const variables = {user: {name: 'Ada', tags: ['a']}, nothing: null};

  test.each([
    ['${user.name}', 'Ada'],
    [' ${user} ', variables.user],
    ['${user.name} and ${user.name}', 'Ada and Ada'],
    ['${user.age}', undefined],
    ['Hi ${stranger}', 'fallback'],
    ['Hi ${nothing.name}', 'fallback'],
    ['Hi ${constructor}', 'fallback'],
    ['${alert(1)}', 'fallback'],
    ['', 'fallback'],
  ])('%j gives %j', (template, result) => {
    expect(parseTemplateString(template, variables, 'fallback')).toEqual(result);
  });
});

test.each([
  ['just words, nothing else', 'just words, nothing else'],
  ['**bold**', '<p><strong>bold</strong></p>\n'],
  ['one\n\ntwo', '<p>one</p>\n<p>two</p>\n'],
  ['>'.repeat(5000), '>'.repeat(5000)],
])('the Markdown %j becomes %j', (markdown, html) => {
  expect(getMarkdownHTML(markdown)).toBe(html);
});

test.each([
  ['VIDEO_CALL', 'Video Call'],
  ['Video_Call', 'Video_Call'],
  [' CALL', ' CALL'],
])('%j reads %j', (text, readable) => {
  expect(capitalizeAndReplace(text)).toBe(readable);
});

test('texts are shortened, escaped and trimmed', () => {
  expect(truncateValues(['a', 'b', 'a value that is much too long', 'd'])).toBe(
    'a, b, a value that is..., ' + ' +1',
  );
  expect(escapeString('“say "hi"”')).toBe('"say \\"hi\\""');
  const empty = '<p class="export-block__parent"><span>\u200b</span></p>';
  expect(trimTrailingSpaceFromHtml(` <p>a</p>${empty}${empty}`)).toBe('<p>a</p>');
  expect(trimTrailingSpaceFromHtml(`<p>a</p>${empty} `)).toBe(`<p>a</p>${empty}`);
});

test('parameters are encoded, in a query of their own or after the one that is there', () => {
  expect(stringifyQuery({q: 'a&b', filter: {state: 'open', tags: ['x y'], none: {}}})).toBe(
    'q=a%26b&filter[state]=open&filter[tags][0]=x%20y',
  );
  expect(constructUrl('https://example.com/a?b=1?c', {d: {e: 1}})).toBe(
    'https://example.com/a?b=1&d=%7B%22e%22%3A1%7D',
  );
  expect(constructUrl('https://example.com/a', {b: 'ä'})).toBe('https://example.com/a?b=%C3%A4');
});
