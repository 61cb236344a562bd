import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';
import rows from './countries.json';

export interface Country {
  /** In lower case, as everywhere here. */
  countryCode: string;
  name: string;
  /** Digits alone. */
  dialCode: string;
  /** How many digits its numbers have after the dial code. */
  phoneNumberLength: readonly number[];
  /** What is dialled before a number within the country, and left out after the dial code. */
  trunkPrefix: string;
  /** Stands for all countries that share its dial code. */
  isMain: boolean;
  /** Where its flag is in the picture of all flags. */
  flagIndex: number;
}

export type CountryTable = Readonly<Record<string, Country>>;

const toCountry = (row: (typeof rows)[number], flagIndex: number): Country => {
  const [countryCode, name, dialCode, phoneNumberLength, trunkPrefix, isMain = false] = row;
  return {countryCode, name, dialCode, phoneNumberLength, trunkPrefix, isMain, flagIndex} as Country;
};

/** All countries by their code, in the order of their names. */
export const COUNTRIES_DATA: CountryTable = Object.fromEntries(
  rows.map(toCountry).map(country => [country.countryCode, country]),
);

export function getValidCountries({
  excludedCountries = [],
}: {
  excludedCountries?: readonly string[];
} = {}): CountryTable {
  const excluded = new Set(
    [excludedCountries]
      .flat()
      .filter(Boolean)
      .map(code => String(code).toLowerCase()),
  );
  if (excluded.size === 0) return COUNTRIES_DATA;
  return Object.fromEntries(Object.entries(COUNTRIES_DATA).filter(([code]) => !excluded.has(code)));
}

/** "CN" of "zh-Hans-CN". */
const REGION = /^[a-z]{2,3}(?:[-_][a-z]{4})?[-_]([a-z]{2})(?![a-z])/i;

/** The host's country, else that of the device's language, else the first of the table. */
export function getDefaultCountryCode(countries: CountryTable): string {
  const hostCountry = LocalisationManager.getCountryCode()?.toLowerCase();
  if (hostCountry && Object.hasOwn(countries, hostCountry)) return hostCountry;
  const region = REGION.exec(LocalisationManager.getDeviceLocale() ?? '')?.[1];
  return region?.toLowerCase() ?? Object.keys(countries)[0] ?? '';
}
