/*
 * Holds the behaviour of a phone entry apart from its looks: prefilling a dial code, typing a
 * number and picking a country. Typing and picking both end in the same pair of calls,
 * `setSelected` for the country and `onChange` for the text, so that the two stay in step. Their
 * handlers read the entry through a ref when they are called, and so need not be made anew
 * whenever the number changes.
 */
import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {
  type Country,
  type CountryTable,
  getDefaultCountryCode,
  getValidCountries,
} from '../../countries/countries';
import {
  type DialCodeMap,
  enterPhoneNumber,
  formatPhoneNumber,
  type NewNumber,
} from '../../countries/phoneNumbers';
import type {ChangeField, Option} from '../../model/types';

interface PhoneEntry {
  countries: CountryTable;
  dialCodes: DialCodeMap;
  /** The number as it stands, and the country whose flag shows. */
  text: string;
  selected: string;
  setSelected: (countryCode: string) => void;
  onChange: (text: string) => void;
}

/**
 * Memoised on the identity of the array: a caller that builds a new one at each render also gets a
 * new table each time, and with it a new dial code map.
 */
export const useValidCountries = (excludedCountries: readonly string[] | undefined): CountryTable =>
  useMemo(() => getValidCountries({excludedCountries}), [excludedCountries]);

/** Begins a number that nobody has touched with the dial code of the user's country. */
export function useDialCodePrefill(
  isUntouched: boolean,
  {countries, dialCodes, onChange}: Pick<PhoneEntry, 'countries' | 'dialCodes' | 'onChange'>,
): void {
  useEffect(() => {
    // Once `onChange` has given the form a value the field counts as touched, and later runs of
    // the effect stop here.
    if (!isUntouched) return;
    const countryCode = getDefaultCountryCode(countries);
    const start = formatPhoneNumber({countryCode, dialCodeMap: dialCodes, countriesData: countries});
    // An empty start is not reported, or the field would count as touched without having gained
    // anything.
    if (start) onChange(start);
  }, [isUntouched, countries, dialCodes, onChange]);
}

/** The number that is typed, and the country that follows it. */
export function usePhoneNumberInput(entry: PhoneEntry) {
  const latest = useLatest(entry);
  const [isTextInputFocused, setFocused] = useState(false);
  // Carried from one change of the text to the next: each call of `enterPhoneNumber` gets what the
  // one before returned. Nothing is drawn from it, so a ref will do.
  const newNumber = useRef<NewNumber>(undefined);
  const onChangeTextInput = useCallback<ChangeField>(
    (_, typed) => {
      // `before` is the text as it stood before this change, so that the old and the new text can
      // be compared.
      const {text: before, selected, countries, dialCodes, setSelected, onChange} = latest.current;
      const entry = {text: String(typed), before, selected, countries, dialCodes};
      const entered = enterPhoneNumber(entry, newNumber.current);
      newNumber.current = entered.newNumber;
      setSelected(entered.countryCode);
      onChange(entered.value);
    },
    [latest],
  );
  return {
    isTextInputFocused,
    onFocusTextInput: () => setFocused(true),
    onBlurTextInput: () => setFocused(false),
    onChangeTextInput,
  };
}

/**
 * The value is the country code, which `onChangePicker` reads back from the option that is picked.
 */
export const toOption = ({name, countryCode}: Country): Option => ({label: name, value: countryCode});

/** "Cote" finds "Côte d'Ivoire". */
const toSearched = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

/** The countries with this text in their names or dial codes. */
function searchCountries(countries: CountryTable, searchText: string): Country[] {
  // A leading plus is cut off, so "+49" and "49" search for the same thing. An empty text is part
  // of every string, so without a search all countries are listed.
  const wanted = toSearched(searchText.trim().replace(/^\+/, ''));
  return Object.values(countries).filter(
    ({name, dialCode}) => toSearched(name).includes(wanted) || dialCode.includes(wanted),
  );
}

/** The country that is picked, and the number that follows it. */
export function useCountryPicker(entry: PhoneEntry) {
  const latest = useLatest(entry);
  const {countries} = entry;
  const [isPickerOpen, setPickerOpen] = useState(false);
  const [searchText, onSearchTextChange] = useState('');
  const pickerOptions = useMemo(
    () => searchCountries(countries, searchText).map(toOption),
    [countries, searchText],
  );
  const handlers = useMemo(
    () => ({
      onSearchTextChange,
      onMenuOpen: () => setPickerOpen(true),
      // The search is cleared as well, so that the next opening starts with the full list.
      onMenuClose() {
        setPickerOpen(false);
        onSearchTextChange('');
      },
      onChangePicker([picked]: readonly Option[]) {
        // An empty selection changes nothing: a country can be replaced by another, but not taken
        // away.
        if (!picked) return;
        // The current number goes along into the formatting, unlike in the prefill, which starts
        // from the country alone.
        const {text: phoneNumber, countries, dialCodes, setSelected, onChange} = latest.current;
        const countryCode = String(picked.value);
        setSelected(countryCode);
        onChange(
          formatPhoneNumber({countryCode, dialCodeMap: dialCodes, countriesData: countries, phoneNumber}),
        );
      },
    }),
    [latest],
  );
  return {isPickerOpen, pickerOptions, ...handlers};
}
