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

function withoutTrunkPrefix(number: string, {trunkPrefix, phoneNumberLength}: Country): string {
  const isDialled = trunkPrefix !== '' && number.startsWith(trunkPrefix);
  const isPartOfNumber = !trunkPrefix.startsWith('0') && phoneNumberLength.includes(number.length);
  return isDialled && !isPartOfNumber ? number.slice(trunkPrefix.length) : number;
}

/** A number as people write it, or a phone fills it in, with the dial code that it means: "07700 900123", "0044…". */
function readWrittenNumber(text: string, country: Country | undefined, dialCodes: DialCodeMap): string {
  const international = text.includes('+') ? text.slice(text.lastIndexOf('+')) : text.replace(/^\D*00/, '+');
  const digits = digitsOf(international);
  const {dialCode} = getCountryCodeFromPhoneNumber(digits, dialCodes);
  const hasLength = (number: string) => country?.phoneNumberLength.includes(number.length);

  const isNational =
    country &&
    !international.startsWith('+') &&
    hasLength(withoutTrunkPrefix(digits, country)) &&
    !(dialCode === country.dialCode && hasLength(digits.slice(dialCode.length)));
  return isNational ? country.dialCode + withoutTrunkPrefix(digits, country) : digits;
}

interface Entry {
  text: string;
  before: string;
  /** The country whose flag shows. */
  selected: string;
  countries: CountryTable;
  dialCodes: DialCodeMap;
}

/** What becomes of a number that was typed, pasted, or filled in by the phone, and the country it belongs to. */
export function enterPhoneNumber({text, before, selected, countries, dialCodes}: Entry) {
  const isWritten = insertedText(text, before).length > 1;
  const entered = isWritten ? readWrittenNumber(text, ownValue(countries, selected), dialCodes) : text;
  const countryCode = followPhoneNumber(entered, selected, countries, dialCodes);
  const country = ownValue(countries, countryCode);
  const {dialCode} = getCountryCodeFromPhoneNumber(entered, dialCodes);
  const own = digitsOf(entered).slice(dialCode.length);
  const phoneNumber =
    isWritten && country && dialCode ? dialCode + withoutTrunkPrefix(own, country) : entered;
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

/** A number from a profile or a server as the field shows it. */
export function presentPhoneNumber(text: string): string {
  const countries = COUNTRIES_DATA;
  const selected = getDefaultCountryCode(countries);
  return enterPhoneNumber({text, before: '', selected, countries, dialCodes: allDialCodes(countries)}).value;
}
