/*
 * Serves a picklist from the options in the field's own props, so the sheet searches them itself.
 * Values become options on the way to the box, and a selection becomes bare values on the way to
 * the form.
 */
import {useMemo} from 'react';
import type {ChangeDetails, Option} from '../../model/types';
import {getOptionsFromValues} from './options';
import {PicklistBox, type PicklistSelectProps} from './PicklistBox';

/**
 * One shared array, because a new `[]` at each render would defeat the memo on `options`.
 */
const NO_OPTIONS: Option[] = [];

/** Chooses among the options that the form itself brings. */
export function PicklistSelect(field: PicklistSelectProps) {
  const {fieldName, value, picklistValues: options = NO_OPTIONS, onChange} = field;
  const selected = useMemo(
    () => getOptionsFromValues(value as readonly unknown[] | undefined, options),
    [value, options],
  );
  const select = (selection: readonly Option[], details?: ChangeDetails) => {
    const values = selection.map(option => option.value);
    // `details` is spread last, so a `selectedValues` of its own takes precedence over the
    // selection.
    onChange(fieldName, values, {selectedValues: selection, ...details});
  };
  return (
    <PicklistBox
      field={field}
      options={options}
      selected={selected}
      select={select}
      onMenuOpen={field.onMenuOpen}
      onMenuClose={field.onMenuClose}
    />
  );
}
