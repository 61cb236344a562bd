/*
 * Checks the input formatters with tables of edits: a formatter gets the new text and the one
 * before it, and its result is compared with what should be shown. The first table makes a single
 * edit per row, such as a paste or a deletion. The second types a text one character at a time and
 * feeds the shown text back in as the text before.
 */
import {expect, test} from 'vitest';
import {
  type FormatText,
  formatCardNumber,
  formatDateMask,
  formatExpiryDate,
  phoneNumberFormatter,
  toLatinDigits,
} from './formatters';

const date: FormatText = (text, before) => formatDateMask(text, before, 'DD/MM/YYYY');
const dateFromYear: FormatText = (text, before) => formatDateMask(text, before, 'YYYY/MM/DD');

// The text before decides as much as the new one: "4111" stays bare after "4111 ", as that is a
// deletion, while the same digits typed after "411" get a blank.
test.each<[string, FormatText, before: string, text: string, shown: string]>([
  ['a full group', formatCardNumber, '411', '4111', '4111 '],
  ['a deletion', formatCardNumber, '4111 ', '4111', '4111'],
  ['a digit put into the middle', formatCardNumber, '4111 2222', '40111 2222', '4011 1222 2'],
  ['a pasted card', formatCardNumber, '', '4111-1111-1111-1111-99', '4111 1111 1111 1111'],
  ['an expiry date', formatExpiryDate, '1', '12', '12/'],
  ['a filled in expiry date', formatExpiryDate, '', '05/2031', '05/31'],
  ['a date', date, '1', '12', '12/'],
  ['a date whose "/" was deleted', date, '12', '120', '12/0'],
  ['a pasted date', date, '', '12052024', '12/05/2024'],
  ['a pasted date with single digits', date, '', '1.5.2024', '01/05/2024'],
  ['a pasted date with a short year', date, '', '1.5.24', '01/05/24'],
  ['a pasted date that begins with its year', dateFromYear, '', '2024-5-1', '2024/05/01'],
  ['a digit too many in a whole date', date, '12/05/2001', '132/05/2001', '13/05/2001'],
  ['a digit in place of a deleted month', date, '12//2001', '12/0/2001', '12/0/2001'],
  ['a date without a mask', (text, before) => formatDateMask(text, before), '1', '12', '12'],
  ['a blank in a phone number', phoneNumberFormatter, '+44 7700', '+44 7700 ', '+44 7700'],
  ['a pasted phone number', phoneNumberFormatter, '', '+44 (0)7700 900-123', '+44 7700 900-123'],
  ['the last digit taken away', phoneNumberFormatter, '+4', '+', ''],
])('%s', (_, format, before, text, shown) => {
  expect(format(text, before)).toBe(shown);
});

test.each<[string, FormatText, string]>([
  ['1.5.2001', date, '01/05/2001'],
  ['12.05.2001', date, '12/05/2001'],
  ['01/5/2001', date, '01/05/2001'],
  ['12052001', date, '12/05/2001'],
  ['2001-5-12', dateFromYear, '2001/05/12'],
  ['5/29', formatExpiryDate, '05/29'],
  ['12 / 29', formatExpiryDate, '12/29'],
])('%s is read as it is meant, sign by sign', (typed, format, shown) => {
  // Separators put in by the formatter meet those that are typed: "12" turns into "12/", and the
  // "." that follows adds no second one.
  expect([...typed].reduce((before, sign) => format(before + sign, before), '')).toBe(shown);
});

test('digits of Arabic and Persian keyboards are read', () => {
  // Persian one is 0x6f1, which lies 0x91 above 0x660 and leaves 1 modulo 0x90. The blank stays.
  expect(toLatinDigits('٠٧٧ ۱۹')).toBe('077 19');
});
