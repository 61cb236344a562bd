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
  ['a date without a mask', (text, before) => formatDateMask(text, before), '1', '12', '12'],
  ['a blank in a phone number', phoneNumberFormatter, '+44 7700', '+44 7700 ', '+44 7700'],
  ['a pasted phone number', phoneNumberFormatter, '', '+44 (0)7700 900-123', '+44 7700 900-123'],
  ['the last digit taken away', phoneNumberFormatter, '+4', '+', ''],
])('%s', (_, format, before, text, shown) => {
  expect(format(text, before)).toBe(shown);
});

test('digits of Arabic and Persian keyboards are read', () => {
  expect(toLatinDigits('٠٧٧ ۱۹')).toBe('077 19');
});
