/*
 * Draws the flag beside a phone number and the list of countries that it opens. Whether the list
 * is open, which options it shows and what happens on a search or a choice comes from
 * useCountryPicker, whose result is part of the props. SelectBox draws the rows with
 * CountryCodeOption and calls renderValues for the closed box, handing it the press handler and
 * the ref that tie the flag to the list.
 */
import {memo} from 'react';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {defineMessages} from '../../../ui-foundation/intl/formatMessage';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import type {Country} from '../../countries/countries';
import {formStyles} from '../formStyles';
import {Chevron, SelectBox} from '../select/SelectBox';
import {roleOfBox} from '../select/SelectBoxOption';
import {CountryCodeOption} from './CountryCodeOption';
import {Flag} from './Flag';
import {toOption, type useCountryPicker} from './phoneEntry';

/**
 * Because the props extend what the hook returns, a member added there has to be handed in here as
 * well.
 */
interface CountryPickerProps extends ReturnType<typeof useCountryPicker> {
  /** The one that is selected. */
  country?: Country;
  disabled?: boolean;
  isWrong?: boolean;
  /** The number beside it is being edited. */
  isFocused?: boolean;
}

const messages = defineMessages({countryPickerTitle: 'Select Country Code'});

/**
 * Makes the flag in the box smaller than those in the list, which are drawn without a scale.
 */
const FLAG_SCALE = 0.8;

/**
 * The box's styles are applied in the order wrong, focused, open, pressed, and the later one wins:
 * a wrong number that is being edited has the focus border, and a pressed box has the pressed
 * background even while the list is open. The line is on the end side, so it changes sides in
 * languages that run from right to left.
 */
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

/** What a screen reader says of the flag. */
function useCountryPickerAccessibility() {
  const {formatMessage} = useIntl();
  // Fills the label with what the box is for; the country that is selected goes into the hint.
  const name = formatMessage(A11Y_MESSAGES.a11y_countryCode);
  return {
    getPickerAccessibilityConfig(country: Country | undefined) {
      // Gives "France, +33" for a country with that name and dial code. Without a country it stays
      // undefined, and so does the hint below.
      const selectedValues = country && `${country.name}, +${country.dialCode}`;
      return {
        accessibilityRole: roleOfBox(),
        accessibilityLabel: formatMessage(A11Y_MESSAGES.a11y_singleSelectCombobox, {name}),
        accessibilityHint:
          selectedValues && formatMessage(A11Y_MESSAGES.a11y_selectedOptions, {selectedValues}),
      };
    },
  };
}

/** A flag that opens the list of countries. */
export const CountryPicker = memo(function CountryPicker({
  country,
  disabled,
  isWrong,
  isFocused,
  isPickerOpen,
  pickerOptions,
  onSearchTextChange,
  onMenuOpen,
  onMenuClose,
  onChangePicker,
}: CountryPickerProps) {
  const {formatMessage} = useIntl();
  const {getPickerAccessibilityConfig} = useCountryPickerAccessibility();
  // SelectBox takes its selection as a list, so one country becomes an array of one, and no
  // country an empty array.
  return (
    <SelectBox
      name={formatMessage(messages.countryPickerTitle)}
      options={pickerOptions}
      value={country ? [toOption(country)] : []}
      OptionRow={CountryCodeOption}
      onSearchTextChange={onSearchTextChange}
      onMenuOpen={onMenuOpen}
      onMenuClose={onMenuClose}
      onChange={onChangePicker}
      renderValues={({onPress, setRef}) => (
        <Accessibility.Pressable
          ref={setRef}
          disabled={disabled}
          onPress={onPress}
          accessibilityConfig={{...getPickerAccessibilityConfig(country), accessibilityState: {disabled}}}
          style={({pressed}) => [
            styles.box,
            isWrong && formStyles.wrongInput,
            isFocused && [formStyles.focusedInput, styles.focusedBox],
            isPickerOpen && styles.openBox,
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
