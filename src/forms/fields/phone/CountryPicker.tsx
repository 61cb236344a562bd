import {memo, useCallback, useMemo, useState} from 'react';
import {ownValue} from '../../../state/ownValue';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import type {Country, CountryTable} from '../../countries/countries';
import type {Option} from '../../model/types';
import {formStyles} from '../formStyles';
import {Chevron, SelectBox} from '../select/SelectBox';
import {roleOfBox} from '../select/SelectBoxOption';
import {CountryCodeOption} from './CountryCodeOption';
import {Flag} from './Flag';

interface CountryPickerProps {
  countries: CountryTable;
  selected: string;
  disabled?: boolean;
  isWrong?: boolean;
  /** The number beside it is being edited. */
  isFocused?: boolean;
  onChange: (countryCode: string) => void;
  onOpenChange: (isOpen: boolean) => void;
}

const messages = defineMessages({countryPickerTitle: 'Select Country Code'});

const FLAG_SCALE = 0.8;

const styles = StyleSheet.generate(({styles: theme}) => {
  const {width, backgroundColor, hoverStyles, focusStyles, selectedStyles} =
    theme.input.phoneInput.countrySelectBox;
  return {
    box: {
      minWidth: width,
      minHeight: 32,
      flexDirection: 'row',
      alignItems: 'center',
      justifyContent: 'space-between',
      paddingHorizontal: 4,
      borderColor: theme.input.default.borderColor,
      borderEndWidth: StyleSheet.hairlineWidth,
      backgroundColor,
    },
    focusedBox: {backgroundColor: focusStyles.backgroundColor},
    openBox: {backgroundColor: selectedStyles.backgroundColor},
    pressedBox: {backgroundColor: hoverStyles.backgroundColor},
  };
});

const toOption = ({name, countryCode}: Country): Option => ({label: name, value: countryCode});

/** "Cote" finds "Côte d'Ivoire". */
const toSearched = (text: string): string =>
  text
    .normalize('NFD')
    .replace(/[\u0300-\u036f]/g, '')
    .toLowerCase();

/** The countries with this text in their names or dial codes. */
export function searchCountries(countries: CountryTable, searchText: string): Country[] {
  const wanted = toSearched(searchText.trim().replace(/^\+/, ''));
  return Object.values(countries).filter(
    ({name, dialCode}) => toSearched(name).includes(wanted) || dialCode.includes(wanted),
  );
}

/** A flag that opens the list of countries. */
export const CountryPicker = memo(function CountryPicker({
  countries,
  selected,
  disabled,
  isWrong,
  isFocused,
  onChange,
  onOpenChange,
}: CountryPickerProps) {
  const {formatMessage} = useIntl();
  const [searchText, setSearchText] = useState('');
  const [isOpen, setOpen] = useState(false);
  const country = ownValue(countries, selected);
  const options = useMemo(
    () => searchCountries(countries, searchText).map(toOption),
    [countries, searchText],
  );
  const setOpenState = useCallback(
    (isOpen: boolean) => {
      setOpen(isOpen);
      onOpenChange(isOpen);
      if (!isOpen) setSearchText('');
    },
    [onOpenChange],
  );

  const name = formatMessage(A11Y_MESSAGES.a11y_countryCode);
  const selectedValues = country && `${country.name}, +${country.dialCode}`;
  return (
    <SelectBox
      name={formatMessage(messages.countryPickerTitle)}
      options={options}
      value={country ? [toOption(country)] : []}
      OptionRow={CountryCodeOption}
      onSearchTextChange={setSearchText}
      onMenuOpen={() => setOpenState(true)}
      onMenuClose={() => setOpenState(false)}
      onChange={([picked]) => picked && onChange(String(picked.value))}
      renderValues={({onPress, setRef}) => (
        <Accessibility.Pressable
          ref={setRef}
          disabled={disabled}
          onPress={onPress}
          accessibilityConfig={{
            accessibilityRole: roleOfBox(),
            accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_singleSelectCombobox, {name}),
            accessibilityHint:
              selectedValues && formatMessage(A11Y_MESSAGES.a11y_selectedOptions, {selectedValues}),
            accessibilityState: {disabled},
          }}
          style={({pressed}) => [
            styles.box,
            isWrong && formStyles.wrongInput,
            isFocused && [formStyles.focusedInput, styles.focusedBox],
            isOpen && styles.openBox,
            pressed && styles.pressedBox,
          ]}
        >
          {({pressed}) => (
            <>
              {country && <Flag country={country} scale={FLAG_SCALE} />}
              <Chevron isPressed={pressed} />
            </>
          )}
        </Accessibility.Pressable>
      )}
    />
  );
});
