/*
 * Draws a name with several boxes below it, where the value of the field is the array of the
 * ticked options' values. A press on a box hands the form a whole new array, which comes back
 * through `value`. While there is an error, the ref goes to one place: to the first option that
 * the error lists as unfilled, or to the name if no such option is there.
 */
import {memo} from 'react';
import {View} from 'react-native';
import {A11Y_MESSAGES} from '../../../ui-foundation/a11y/messages';
import {useIntl} from '../../../ui-foundation/intl/IntlProvider';
import {stripHtml} from '../../../ui-foundation/intl/stripHtml';
import {Accessibility} from '../../../ui-foundation/kit/accessible/Accessibility';
import {StyleSheet} from '../../../ui-foundation/kit/styles/StyleSheet';
import {stylePickers} from '../../../ui-foundation/theme/stylePickers';
import {getErrorLabel} from '../../validation/validationErrors';
import {FieldName} from '../FieldName';
import type {FieldProps} from '../fieldProps';
import {formStyles} from '../formStyles';
import {Checkbox} from './Checkbox';

/**
 * Drops sizes of 0, so that they don't replace the paddings spread before them: {paddingTop: 0,
 * paddingLeft: 12} leaves {paddingLeft: 12}, and the 8 above the boxes stays.
 */
const notZero = (paddings: object) => Object.fromEntries(Object.entries(paddings).filter(([, size]) => size));

const styles = StyleSheet.generate(({styles: theme}) => {
  const {checkboxGroup: group, default: input} = theme.input;
  return {
    options: {
      // Its boxes stand below the texts of the other fields.
      paddingHorizontal: input.paddingLeft,
      paddingVertical: 8,
      ...notZero(stylePickers.padding(group)),
      borderRadius: input.borderRadius,
      gap: group.checkboxesGutterWidth,
      backgroundColor: group.backgroundColor,
    },
  };
});

/** Several boxes to tick under one name. */
export const CheckboxGroupField = memo(function CheckboxGroupField({
  fieldName,
  name = '',
  value,
  picklistValues = [],
  mandatory,
  error,
  disabled,
  fieldStyle,
  onChange,
  setAccessibilityRef,
}: FieldProps) {
  const intl = useIntl();
  // A value that is not an array, such as that of a field nobody has touched, counts as nothing
  // ticked.
  const ticked = Array.isArray(value) ? (value as unknown[]) : [];
  // With a container style from the form's owner, the boxes take the colours for a message instead
  // of those made for the group's own background.
  const ground = fieldStyle?.checkboxGroupContainer;
  const label = stripHtml(name);
  const message = getErrorLabel({error, intl});
  const spokenError = message && `. ${intl.formatMessage(A11Y_MESSAGES.a11y_errorMessage, {message})}`;
  const wanted = error?.additional?.unfilledMandatoryValues;
  // The first in the order of the options, not of the error's list. It is undefined without an
  // error, without such a list, or when none of the listed values is among the options.
  const missing = picklistValues.find(({value}) => wanted?.includes(value));

  // Builds a new array and leaves the old one as it is. With ['a', 'b'], ticking 'c' gives ['a',
  // 'b', 'c'] and unticking 'a' gives ['b'], so the values stand in the order in which they were
  // ticked.
  const toggle = (option: unknown, isTicked: boolean) =>
    onChange(fieldName, isTicked ? [...ticked, option] : ticked.filter(other => other !== option));

  return (
    <View>
      <Accessibility.View
        ref={error && !missing ? setAccessibilityRef : undefined}
        accessibilityConfig={{
          accessible: true,
          accessibilityLabel:
            intl.formatMessage(A11Y_MESSAGES.a11y_comboboxLabel, {label}) + (spokenError ?? ''),
        }}
        style={formStyles.labelBox}
      >
        <FieldName
          name={name}
          mandatory={mandatory}
          textStyle={[formStyles.label, Boolean(error) && formStyles.wrongLabel]}
        />
      </Accessibility.View>
      <View style={[styles.options, ground]}>
        {picklistValues.map(option => {
          const isMissing = option === missing;
          return (
            <Checkbox
              key={String(option.value)}
              value={option.label}
              selected={ticked.includes(option.value)}
              mandatory={mandatory}
              disabled={disabled}
              groupLabel={label}
              surface={ground ? 'template' : 'checkboxGroup'}
              // In place of the name above, so that the focus goes to the box that has to be ticked.
              error={isMissing ? error : undefined}
              setAccessibilityRef={isMissing ? setAccessibilityRef : undefined}
              onChange={(_, isTicked) => toggle(option.value, isTicked)}
            />
          );
        })}
      </View>
    </View>
  );
});
