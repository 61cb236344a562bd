import {useMemo} from 'react';
import type {Option} from '../../model/types';
import type {FieldProps} from '../fieldProps';
import {formStyles} from '../formStyles';
import {getOptionsFromValues} from './options';
import {SelectBox} from './SelectBox';
import {useAddOptionFooter} from './useAddOptionFooter';

/** What a picklist field hands to the select that it chooses. */
export interface PicklistSelectProps extends FieldProps {
  isMulti: boolean;
  isCreatable: boolean;
  /** What is wrong with it, in words. */
  errorText?: string;
  onMenuOpen: () => void;
  onMenuClose: () => void;
}

const NO_OPTIONS: Option[] = [];

/** Chooses among the options that the form itself brings. */
export function PicklistSelect({
  fieldName,
  name,
  value,
  picklistValues: options = NO_OPTIONS,
  isMulti,
  isCreatable,
  mandatory,
  errorText,
  disabled,
  onChange,
  onMenuOpen,
  onMenuClose,
  setAccessibilityRef,
}: PicklistSelectProps) {
  const selected = useMemo(
    () => getOptionsFromValues(value as readonly unknown[] | undefined, options),
    [value, options],
  );
  const report = (selection: readonly Option[], details?: object) =>
    onChange(
      fieldName,
      selection.map(option => option.value),
      {selectedValues: selection, ...details},
    );
  const renderFooter = useAddOptionFooter({options, value: selected, onChange: report, isCreatable});

  return (
    <SelectBox
      name={name}
      isMulti={isMulti}
      mandatory={mandatory}
      error={errorText}
      isDisabled={disabled}
      options={options}
      value={selected}
      onChange={report}
      onMenuOpen={onMenuOpen}
      onMenuClose={onMenuClose}
      renderFooter={renderFooter}
      setAccessibilityRef={setAccessibilityRef}
      containerStyles={[disabled && formStyles.disabledInput, Boolean(errorText) && formStyles.wrongInput]}
    />
  );
}
