/*
 * Fits a single Checkbox to what the form hands to a field: the name becomes the label, a truthy
 * value counts as ticked, and a change is reported as true or false under the field's name.
 */
import {memo} from 'react';
import type {FieldProps} from '../fieldProps';
import {Checkbox} from './Checkbox';

type CheckboxFieldProps = Pick<
  FieldProps,
  'fieldName' | 'name' | 'value' | 'error' | 'disabled' | 'onChange' | 'setAccessibilityRef'
>;

/** A single box to tick, in a form or by itself. */
export const CheckboxField = memo(function CheckboxField({
  fieldName,
  name,
  value,
  error,
  disabled,
  onChange,
  setAccessibilityRef,
}: CheckboxFieldProps) {
  return (
    <Checkbox
      id={fieldName}
      value={name}
      selected={Boolean(value)}
      error={error}
      disabled={disabled}
      onChange={(_, isSelected) => onChange(fieldName, isSelected)}
      setAccessibilityRef={setAccessibilityRef}
    />
  );
});
