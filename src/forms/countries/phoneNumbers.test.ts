/*
 * Checks how a phone field reads what is typed, pasted or deleted, and which country it then
 * shows. The first table makes one change to a field; the second types a whole number, feeding
 * each result into the next entry as a field would. The remaining tests cover a mended digit, a
 * change of country and the country that shows at first. They run on the real table of countries,
 * so a change to its rows can change what is expected here.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';
import {phoneNumberFormatter} from '../validation/formatters';
import {COUNTRIES_DATA, getDefaultCountryCode, getValidCountries} from './countries';
import {enterPhoneNumber, formatPhoneNumber, getDialCodeMap, type NewNumber} from './phoneNumbers';

// The last table replaces methods of the shared `LocalisationManager`, which would otherwise stay
// replaced for later tests.
afterEach(() => vi.restoreAllMocks());

const dialCodes = getDialCodeMap(COUNTRIES_DATA);

/**
 * One change to the field: `typed` is its whole new text, not just the added part, and goes
 * through the formatter first. Without `newNumber` the entry is judged by its text alone.
 */
function enter(selected: string, before: string, typed: string, newNumber?: NewNumber) {
  const text = phoneNumberFormatter(typed, before);
  return enterPhoneNumber({text, before, selected, countries: COUNTRIES_DATA, dialCodes}, newNumber);
}

// Columns: name, country selected, text before, text after, then the expected country and value.
// After "+4", "+49" begins with a dial code that isn't that of gb, so the flag moves to de; "+14"
// leaves ca selected, since its own dial code is 1 as well.
test.each([
  ['a typed digit', 'gb', '+44', '+447', 'gb', '+44 7'],
  ['a digit after a dial code that many share', 'ca', '+1', '+14', 'ca', '+1 4'],
  ['another dial code', 'gb', '+4', '+49', 'de', '+49'],
  ['a shared dial code, typed anew', 'gb', '', '1', 'us', '+1'],
  ['the start of a dial code', 'gb', '+44', '+4', 'gb', '+4'],
  ['everything deleted', 'gb', '+4', '+', 'gb', ''],
  ['a written number', 'de', '+49', '+44 (0)7700 900-123', 'gb', '+44 7700900123'],
  ['a number pasted behind the dial code', 'de', '+49', '+49+44 7700 900123', 'gb', '+44 7700900123'],
  ['a national number filled in by the phone', 'gb', '+44', '07700 900123', 'gb', '+44 7700900123'],
  ['one that looks like a dial code', 'us', '+1', '(415) 555-0123', 'us', '+1 4155550123'],
  ['the same behind the dial code', 'gb', '+44', '+4407700 900123', 'gb', '+44 7700900123'],
  ['a number that keeps its 0', 'it', '+39', '06 1234 5678', 'it', '+39 0612345678'],
  ['an international prefix', 'gb', '', '0049 151 23456789', 'de', '+49 15123456789'],
  ['a part of a number in place of the dial code', 'gb', '+44', '2079 460', 'gb', '+44 2079460'],
  [
    'a dial code without its plus in place of another',
    'gb',
    '+44',
    '49 151 23456789',
    'de',
    '+49 15123456789',
  ],
  ['the first digit deleted', 'gb', '+44 2079460958', '+44 079460958', 'gb', '+44 079460958'],
])('%s', (_, selected, before, typed, countryCode, value) => {
  expect(enter(selected, before, typed)).toMatchObject({countryCode, value});
});

// `shown` is the field's text before the first digit, and `kept` what is left of it when that
// digit goes in: empty means that the digit replaces everything. "5015550100" begins with 501, but
// at ten digits it has the length of a number in the USA, so it ends under +1.
test.each([
  ['behind the dial code, with its 0', 'de', '+49', '+49', '015123456789', 'de', '+49 15123456789'],
  ['behind the dial code, with an international prefix', 'gb', '+44', '+44', '0049151', 'de', '+49 151'],
  ['in place of the dial code', 'gb', '+44', '', '2079460958', 'gb', '+44 2079460958'],
  ['in place of a dial code that ends alike', 'de', '+49', '', '91112345', 'de', '+49 91112345'],
  ['in place of the dial code, with the same one', 'gb', '+44', '', '447700900123', 'gb', '+44 7700900123'],
  ['in an empty field, with its 0', 'gb', '', '', '07700900123', 'gb', '+44 7700900123'],
  [
    'that begins like its dial code, and a digit too many',
    'in',
    '+91',
    '+91',
    '91234567890',
    'in',
    '+91 91234567890',
  ],
  ['in an empty field, like one of Belize', 'us', '', '', '5015550100', 'us', '+1 5015550100'],
  ['in an empty field, with the plus sign of Belize', 'us', '', '', '+5015550100', 'bz', '+501 5550100'],
  [
    'in an empty field, with a dial code that only its end tells',
    'us',
    '',
    '',
    '4915123456789',
    'de',
    '+49 15123456789',
  ],
  ['in an empty field, with its own dial code', 'us', '', '', '15015550100', 'us', '+1 5015550100'],
  ['with a 1 in front', 'us', '+1', '+1', '14155550123', 'us', '+1 4155550123'],
])('a number typed digit by digit %s', (_, selected, shown, kept, digits, countryCode, value) => {
  const [first, ...others] = digits;
  const start = enter(selected, shown, kept + first);
  // Country, value and `newNumber` must all be passed on: without the last, the digits could no
  // longer be read as one whole.
  const typed = others.reduce(
    (last, digit) => enter(last.countryCode, last.value, last.value + digit, last.newNumber),
    start,
  );
  expect(typed).toMatchObject({countryCode, value});
});

// Deleting the 6 must also take it from the remembered digits: "501556" becomes "50155", and with
// "50100" behind it "5015550100".
test('a digit that is mended in a new number does not move it to another country', () => {
  const type = (last: ReturnType<typeof enter>, text: string) =>
    enter(last.countryCode, last.value, text, last.newNumber);
  let number: ReturnType<typeof enter> = {countryCode: 'us', value: ''};
  for (const digit of '501556') number = type(number, number.value + digit);
  number = type(number, number.value.slice(0, -1));
  for (const digit of '50100') number = type(number, number.value + digit);
  expect(number).toMatchObject({countryCode: 'us', value: '+1 5015550100'});
});

// The 44 is cut off and 49 put in front; the digits 7700900 stay as they are.
test('another country takes the number over under its dial code', () => {
  const shown = {dialCodeMap: dialCodes, countriesData: COUNTRIES_DATA};
  expect(formatPhoneNumber({...shown, countryCode: 'de', phoneNumber: '+44 7700900'})).toBe('+49 7700900');
});

// Unknown "xx" falls back to the region of the language. In "zh-Hans-CN" the script is skipped,
// and in "de-u-co-phonebk" the "co" is no region, so the first country of the table is taken.
test.each([
  ['fr', 'en-GB', 'fr'],
  ['xx', 'en-GB', 'gb'],
  [undefined, 'zh-Hans-CN', 'cn'],
  [undefined, 'de-u-co-phonebk', 'af'],
  [undefined, 'en', 'af'],
])('with the host in %s and the language %s the country is %s', (hostCountry, locale, countryCode) => {
  // In capitals, so that the lookup has to bring the code into lower case.
  vi.spyOn(LocalisationManager, 'getCountryCode').mockReturnValue(hostCountry?.toUpperCase());
  vi.spyOn(LocalisationManager, 'getDeviceLocale').mockReturnValue(locale);
  expect(getDefaultCountryCode(getValidCountries())).toBe(countryCode);
});
