import {createSelectorForArgs} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {insertedText} from '../validation/insertedText';
import {COUNTRIES_DATA, type Country, type CountryTable, getDefaultCountryCode} from './countries';

/** From each dial code to the country that stands for it. */
export type DialCodeMap = ReadonlyMap<string, string>;

const LONGEST_DIAL_CODE = 3;

const digitsOf = (text: string): string => text.replace(/\D/g, '');

export function getDialCodeMap(countries: CountryTable): DialCodeMap {
  const codes = new Map<string, string>();
  for (const {dialCode, countryCode, isMain} of Object.values(countries)) {
    if (isMain || !codes.has(dialCode)) codes.set(dialCode, countryCode);
  }
  return codes;
}

/** The dial code with which a number begins, and its country; empty texts when it begins with none. */
export function getCountryCodeFromPhoneNumber(phoneNumber: string, dialCodes: DialCodeMap) {
  const digits = digitsOf(phoneNumber);
  for (let length = 1; length <= LONGEST_DIAL_CODE; length += 1) {
    const dialCode = digits.slice(0, length);
    const countryCode = dialCodes.get(dialCode);
    if (countryCode) return {dialCode, countryCode};
  }
  return {dialCode: '', countryCode: ''};
}

interface PresentedNumber {
  countryCode: string;
  dialCodeMap: DialCodeMap;
  countriesData: CountryTable;
  phoneNumber?: string;
}

/** The number under the country's dial code, whatever dial code it had before. */
export function formatPhoneNumber({
  countryCode,
  dialCodeMap,
  countriesData,
  phoneNumber = '',
}: PresentedNumber): string {
  const digits = digitsOf(phoneNumber);
  const country = ownValue(countriesData, countryCode);
  if (!country) return digits && `+${digits}`;
  const own = digits.slice(getCountryCodeFromPhoneNumber(phoneNumber, dialCodeMap).dialCode.length);
  return own ? `+${country.dialCode} ${own}` : `+${country.dialCode}`;
}

const allDialCodes = createSelectorForArgs(1, getDialCodeMap);

/** A phone field begins with a dial code: that alone is no number yet. */
export function hasOnlyDialCode(phoneNumber: string): boolean {
  const digits = digitsOf(phoneNumber);
  return digits === '' || allDialCodes(COUNTRIES_DATA).has(digits);
}

/** The picked country, as long as the number begins with its dial code, else the one that the number belongs to. */
export function followPhoneNumber(
  phoneNumber: string,
  picked: string,
  countries: CountryTable,
  dialCodes: DialCodeMap,
): string {
  const {dialCode, countryCode} = getCountryCodeFromPhoneNumber(phoneNumber, dialCodes);
  return countryCode && ownValue(countries, picked)?.dialCode !== dialCode ? countryCode : picked;
}

const ONLY_ZEROS = /^0+$/;

/**
 * The number without what is dialled before it within the country, and without a dial code that was written again. A
 * prefix that doesn't begin with 0 may also be the number's own first digits: only its length tells.
 */
function withoutPrefix(number: string, {trunkPrefix, dialCode, phoneNumberLength}: Country): string {
  const isTooLong = number.length > Math.max(...phoneNumberLength);
  const isPrefix = (digits: string) =>
    digits !== '' &&
    number.startsWith(digits) &&
    (digits.startsWith('0') || (isTooLong && phoneNumberLength.includes(number.length - digits.length)));
  const prefix = [trunkPrefix, dialCode].find(isPrefix);
  return prefix && !ONLY_ZEROS.test(number) ? number.slice(prefix.length) : number;
}

interface Entry {
  text: string;
  before: string;
  /** The country whose flag shows. */
  selected: string;
  countries: CountryTable;
  dialCodes: DialCodeMap;
}

/** Nothing is left of the text before, or it was only its plus sign that went. */
const replacesAll = ({text, before}: Entry): boolean =>
  before.startsWith('+') && text !== '' && !text.includes('+') && text !== before.slice(1);

/** A number as people write it, or a phone fills it in, with the dial code that it means: "07700 900123", "0044…". */
function readWrittenNumber(entry: Entry): string {
  const {text, selected, countries, dialCodes} = entry;
  const country = ownValue(countries, selected);
  const international = text.includes('+') ? text.slice(text.lastIndexOf('+')) : text.replace(/^\D*00/, '+');
  const digits = digitsOf(international);
  if (!country || international.startsWith('+')) return digits;

  const {dialCode, countryCode} = getCountryCodeFromPhoneNumber(digits, dialCodes);
  const hasLengthIn = (place: Country | undefined, number: string) =>
    place?.phoneNumberLength.includes(number.length);
  const own = digits.slice(dialCode.length);
  const national = withoutPrefix(digits, country);
  const isNational =
    !(dialCode === country.dialCode && hasLengthIn(country, own)) &&
    (hasLengthIn(country, national) ||
      (replacesAll(entry) && !hasLengthIn(ownValue(countries, countryCode), own)));
  return isNational ? country.dialCode + national : digits;
}

/** The same digit by digit. No dial code begins with 0, and no number with 00. */
function readTypedNumber(entry: Entry): string {
  const {text, selected, countries, dialCodes} = entry;
  const country = ownValue(countries, selected);
  const typed = digitsOf(text);
  const digits = country && (replacesAll(entry) || typed.startsWith('0')) ? country.dialCode + typed : typed;
  const own = digits.slice(getCountryCodeFromPhoneNumber(digits, dialCodes).dialCode.length);
  return /^00\d/.test(own) ? own.slice(2) : digits;
}

function readEntry(entry: Entry) {
  const {text, before, selected, countries, dialCodes} = entry;
  const inserted = insertedText(text, before);
  const isDeletion = !inserted && !replacesAll(entry);
  const read = inserted.length > 1 ? readWrittenNumber : readTypedNumber;
  const entered = isDeletion ? digitsOf(text) : read(entry);
  const countryCode = followPhoneNumber(entered, selected, countries, dialCodes);
  const country = ownValue(countries, countryCode);
  const {dialCode} = getCountryCodeFromPhoneNumber(entered, dialCodes);
  // What a deletion leaves in front is no prefix: the digit before it is about to be typed anew.
  const phoneNumber =
    !isDeletion && country && dialCode
      ? dialCode + withoutPrefix(entered.slice(dialCode.length), country)
      : entered;
  return {
    countryCode,
    value: formatPhoneNumber({
      countryCode: dialCode && countryCode,
      dialCodeMap: dialCodes,
      countriesData: countries,
      phoneNumber,
    }),
  };
}

/** A number that is typed into an empty field, without a plus sign. */
export interface NewNumber {
  digits: string;
  /** The country whose flag showed at first. */
  selected: string;
  /** What the field shows of it. */
  value: string;
}

function followNewNumber({text, before, selected}: Entry, last?: NewNumber): NewNumber | undefined {
  if (!before) return /^[1-9]$/.test(text) ? {digits: text, selected, value: ''} : undefined;
  if (before !== last?.value) return undefined;
  if (before.startsWith(text)) {
    const removed = digitsOf(before.slice(text.length)).length;
    return {...last, digits: last.digits.slice(0, last.digits.length - removed)};
  }
  const added = text.startsWith(before) ? text.slice(before.length) : '';
  return /^\d+$/.test(added) ? {...last, digits: last.digits + added} : undefined;
}

/**
 * What becomes of a number that was typed, pasted, or filled in by the phone, and the country it belongs to. Only its
 * length tells whether a new number begins with a dial code, so that one is read as a whole with each digit: where the
 * flag of the USA shows, "5015550100" is no number in Belize.
 */
export function enterPhoneNumber(entry: Entry, last?: NewNumber) {
  const {text, before, selected} = entry;
  if (!before && text === '+') return {countryCode: selected, value: text};
  const newNumber = followNewNumber(entry, last);
  const isLonger = text.length > before.length;
  const whole = newNumber && isLonger && {text: newNumber.digits, before: '', selected: newNumber.selected};
  const entered = readEntry({...entry, ...whole});
  return {...entered, ...(newNumber && {newNumber: {...newNumber, value: entered.value}})};
}

/** A number from a profile or a server as the field shows it. */
export function presentPhoneNumber(text: string): string {
  const countries = COUNTRIES_DATA;
  const selected = getDefaultCountryCode(countries);
  return readEntry({text, before: '', selected, countries, dialCodes: allDialCodes(countries)}).value;
}
