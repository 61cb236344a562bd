/*
 * Shows a country picker and a number input side by side, both working on one number. The text
 * comes from the form's value, while the country picked last is local state; the country that
 * shows is derived from both on each render. All of it is bundled into one entry, which the
 * prefill, the typing and the picking share, so that typing and picking can each change number and
 * country together.
 */
import {useCallback, useMemo, useState} from 'react';
import {View} from 'react-native';
import {ownValue} from '../../../state/ownValue';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {getDefaultCountryCode} from '../../countries/countries';
import {followPhoneNumber, getDialCodeMap} from '../../countries/phoneNumbers';
import {phoneNumberFormatter} from '../../validation/formatters';
import type {FieldProps} from '../fieldProps';
import {formStyles} from '../formStyles';
import {InputLabel} from '../InputLabel';
import {TextInputField} from '../text/TextInputField';
import {CountryPicker} from './CountryPicker';
import {useCountryPicker, useDialCodePrefill, usePhoneNumberInput, useValidCountries} from './phoneEntry';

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

/**
 * Keeps the text input from drawing a label of its own, since the one above the row serves picker
 * and input together.
 */
const noLabel = () => null;

/** A phone number behind its dial code, and the flag that goes with it. */
export function PhoneWithCountryCodeField({format: _, ...props}: FieldProps) {
  const {name, fieldName, value, error, disabled, mandatory, additional, onChange} = props;
  // A missing value becomes an empty text here, which is why the prefill below has to look at
  // `value` itself.
  const text = String(value ?? '');
  const countries = useValidCountries(additional?.excludeCountries);
  const dialCodes = useMemo(() => getDialCodeMap(countries), [countries]);
  // The initialiser runs on the first render only, so a later change of `countries` leaves this
  // state as it is. What shows is `selected`, which is worked out with the current countries.
  const [picked, setSelected] = useState(() => getDefaultCountryCode(countries));
  const selected = followPhoneNumber(text, picked, countries, dialCodes);
  // Binds the field's name, so that the hooks deal in plain text. It should keep its identity
  // between renders, because the effect of the prefill depends on it.
  const changeText = useCallback((text: string) => onChange(fieldName, text), [fieldName, onChange]);
  const entry = {countries, dialCodes, text, selected, setSelected, onChange: changeText};

  // A number that was deleted by hand is an empty text, and stays one.
  useDialCodePrefill(value === undefined && !disabled, entry);
  const {isTextInputFocused, onFocusTextInput, onBlurTextInput, onChangeTextInput} =
    usePhoneNumberInput(entry);
  const picker = useCountryPicker(entry);

  return (
    <View>
      <InputLabel
        name={name}
        mandatory={mandatory}
        error={error}
        focused={isTextInputFocused || picker.isPickerOpen}
      />
      <View
        style={[
          styles.row,
          Boolean(error) && formStyles.wrongInput,
          isTextInputFocused && formStyles.focusedInput,
        ]}
      >
        <CountryPicker
          country={ownValue(countries, selected)}
          disabled={disabled}
          isWrong={Boolean(error)}
          isFocused={isTextInputFocused}
          {...picker}
        />
        <TextInputField
          {...props}
          value={text}
          formatText={phoneNumberFormatter}
          keyboardType="number-pad"
          autoComplete="tel"
          onChange={onChangeTextInput}
          onFocus={onFocusTextInput}
          onBlur={onBlurTextInput}
          renderLabel={noLabel}
          fieldContainerStyle={styles.number}
          style={styles.numberInput}
        />
      </View>
    </View>
  );
}
