import {useCallback, useEffect, useMemo, useState} from 'react';
import {View} from 'react-native';
import {useLatest} from '../../../ui-foundation/contexts/hooks';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {getDefaultCountryCode, getValidCountries} from '../../countries/countries';
import {
  enterPhoneNumber,
  followPhoneNumber,
  formatPhoneNumber,
  getDialCodeMap,
} from '../../countries/phoneNumbers';
import type {ChangeField} from '../../model/types';
import {phoneNumberFormatter} from '../../validation/formatters';
import type {FieldProps} from '../fieldProps';
import {formStyles} from '../formStyles';
import {InputLabel} from '../InputLabel';
import {TextInputField} from '../text/TextInputField';
import {CountryPicker} from './CountryPicker';

const styles = StyleSheet.generate(({styles: {input}}) => ({
  row: {
    flexDirection: 'row',
    overflow: 'hidden',
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: input.default.borderColor,
    borderRadius: input.default.borderRadius,
  },
  number: {flex: 1, width: 'auto', minWidth: 0},
  numberInput: {borderWidth: 0, borderRadius: 0},
}));

const noLabel = () => null;

/** A phone number behind its dial code, and the flag that goes with it. */
export function PhoneWithCountryCodeField({format: _, ...props}: FieldProps) {
  const {name, fieldName, value, error, disabled, mandatory, additional, onChange} = props;
  const text = String(value ?? '');
  const excluded = additional?.excludeCountries;
  const countries = useMemo(() => getValidCountries({excludedCountries: excluded}), [excluded]);
  const dialCodes = useMemo(() => getDialCodeMap(countries), [countries]);
  const [picked, setPicked] = useState(() => getDefaultCountryCode(countries));
  const [isFocused, setFocused] = useState(false);
  const [isPickerOpen, setPickerOpen] = useState(false);
  const selected = followPhoneNumber(text, picked, countries, dialCodes);
  const latest = useLatest({text, selected});

  // A number that was deleted by hand is an empty text, and stays one.
  const isUntouched = value === undefined && !disabled;
  useEffect(() => {
    if (!isUntouched) return;
    const countryCode = getDefaultCountryCode(countries);
    const start = formatPhoneNumber({countryCode, dialCodeMap: dialCodes, countriesData: countries});
    if (start) onChange(fieldName, start);
  }, [isUntouched, countries, dialCodes, fieldName, onChange]);

  const enter = useCallback<ChangeField>(
    (_, typed) => {
      const {text: before, selected} = latest.current;
      const entered = enterPhoneNumber({text: String(typed), before, selected, countries, dialCodes});
      setPicked(entered.countryCode);
      onChange(fieldName, entered.value);
    },
    [countries, dialCodes, fieldName, latest, onChange],
  );
  const pick = useCallback(
    (countryCode: string) => {
      setPicked(countryCode);
      const shown = {countryCode, dialCodeMap: dialCodes, countriesData: countries};
      onChange(fieldName, formatPhoneNumber({...shown, phoneNumber: latest.current.text}));
    },
    [countries, dialCodes, fieldName, latest, onChange],
  );

  return (
    <View>
      <InputLabel name={name} mandatory={mandatory} error={error} focused={isFocused || isPickerOpen} />
      <View
        style={[styles.row, Boolean(error) && formStyles.wrongInput, isFocused && formStyles.focusedInput]}
      >
        <CountryPicker
          countries={countries}
          selected={selected}
          disabled={disabled}
          isWrong={Boolean(error)}
          isFocused={isFocused}
          onChange={pick}
          onOpenChange={setPickerOpen}
        />
        <TextInputField
          {...props}
          value={text}
          formatText={phoneNumberFormatter}
          keyboardType="number-pad"
          autoComplete="tel"
          onChange={enter}
          onFocus={() => setFocused(true)}
          onBlur={() => setFocused(false)}
          renderLabel={noLabel}
          fieldContainerStyle={styles.number}
          style={styles.numberInput}
        />
      </View>
    </View>
  );
}
