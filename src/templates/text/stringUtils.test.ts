// biome-ignore-all lint/suspicious/noTemplateCurlyInString: the placeholders of configured texts look like that
import {expect, test} from 'vitest';
import {abbreviateNumber, convertNumber, currencyMask} from './numbers';
import {
  capitalizeAndReplace,
  escapeString,
  formatString,
  getTrimmedLabel,
  isCharacterAnAlphabetOrNumeric,
  isUrl,
  parseTemplateString,
  removeLineBreaks,
  removeVerticalTabs,
  stringifyJSON,
  stringifyQuery,
  toTitleCase,
  trimTrailingSpaceFromHtml,
  truncateValues,
} from './stringUtils';

// The last digits become the fraction: 123456 splits into 1234 and 56, while 5 is first padded to
// 005. Separators in the input are ignored, so "€ 1.000,50" is read as 100050. Two minus signs
// cancel out, and zero never carries one.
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

// The unit is chosen after rounding to two significant digits: 99,950 becomes 1.0e+5, which is
// still thousands, and 99.95 is then written as 100K. For -0.2 the rounded "-0" must lose its
// sign.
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

const variables = {user: {name: 'Ada', tags: ['a']}, nothing: null};

// A missing last field gives undefined, but an unknown first name or a step through null gives the
// fallback. A lone placeholder returns the object itself, even with blanks around it.
// "constructor" fails because only own properties count.
test.each([
  ['${user.name}', 'Ada'],
  [' ${user} ', variables.user],
  ['${user.name} and ${user.name}', 'Ada and Ada'],
  ['Hi ${user.name} ${', 'Hi Ada ${'],
  ['${user.age}', undefined],
  ['Hi ${stranger}', 'fallback'],
  ['Hi ${nothing.name}', 'fallback'],
  ['Hi ${constructor}', 'fallback'],
  ['${alert(1)}', 'fallback'],
  ['', 'fallback'],
])('the configured text %j gives %j', (template, result) => {
  expect(parseTemplateString(template, variables, 'fallback')).toEqual(result);
});

/**
 * The span holds a zero-width space, which trimming doesn't remove, so the paragraph has to be
 * recognised by its markup.
 */
const empty = '<p dir="ltr" class="export-block__parent"><span>\u200b</span></p>';
const itself: Record<string, unknown> = {};
// The cycle makes JSON.stringify throw, which stringifyJSON turns into undefined.
itself.self = itself;

// The calls run while the table is built, so one that throws stops the whole file and not just its
// own case. The two blanks before "+1" are expected: each shown value brings its own comma and
// blank. "$&" must come out literally, not as the matched text.
test.each([
  [convertNumber('१२३ kg', 'hi'), '123 kg'],
  [convertNumber('12', 'en', 'gu'), '૧૨'],
  [convertNumber('12', 'en', 'de'), '12'],
  [capitalizeAndReplace('VIDEO_CALL'), 'Video Call'],
  [capitalizeAndReplace('Video_Call'), 'Video_Call'],
  [capitalizeAndReplace(' CALL'), ' CALL'],
  [toTitleCase("it's a TEST"), "It's A Test"],
  [truncateValues(['a', 'b', 'a value that is much too long', 'd']), 'a, b, a value that is...,  +1'],
  [truncateValues(['a', 'b']), 'a, b'],
  [getTrimmedLabel('12345678901234567'), '12345678901234…'],
  [getTrimmedLabel('1234567890123456'), '1234567890123456'],
  [escapeString('“say "hi"”'), '"say \\"hi\\""'],
  [trimTrailingSpaceFromHtml(` <p>a</p>${empty}${empty}`), '<p>a</p>'],
  [trimTrailingSpaceFromHtml(`<p>a</p>${empty} `), `<p>a</p>${empty}`],
  [trimTrailingSpaceFromHtml(empty), ''],
  [removeLineBreaks('a\r\n\tb', '$&'), 'a$&b'],
  [removeVerticalTabs('a&#xb;b\vc', ' '), 'a b c'],
  [formatString('{a} {b} {toString}', {a: '{b}', b: 1}), '{b} 1 {toString}'],
  [isUrl('see WWW.example.com'), true],
  [isUrl('https://a'), false],
  [isCharacterAnAlphabetOrNumeric('Éa'), false],
  [stringifyJSON(itself), undefined],
  [
    stringifyQuery({q: 'a&b', filter: {state: 'open', tags: ['x y'], none: {}}}),
    'q=a%26b&filter[state]=open&filter[tags][0]=x%20y',
  ],
])('%j is %j', (result, expected) => {
  expect(result).toBe(expected);
});

// Nothing is compared here; a reader whose time grew with the square of the length would run into
// the time limit of the test.
test.each([
  ['placeholders', (text: string) => parseTemplateString(text, {}), '${'],
  ['paragraphs', trimTrailingSpaceFromHtml, '<p class="export-block__parent"'],
  ['digits', (value: string) => currencyMask({value}), '1'],
])('a text of very many %s takes no longer than it is long', (_, read, part) => {
  read(part.repeat(200_000));
});
