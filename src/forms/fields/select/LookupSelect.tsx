import {useEffect, useMemo} from 'react';
import {ownValue} from '../../../state/ownValue';
import {VALIDATION_STATUS} from '../../model/types';
import {useFieldsStateContext} from '../contexts';
import {formStyles} from '../formStyles';
import {getOptionsFromValues} from './options';
import type {PicklistSelectProps} from './PicklistSelect';
import {SelectBox} from './SelectBox';
import {useAddOptionFooter} from './useAddOptionFooter';
import {useLookupOptions} from './useLookupOptions';

/** Chooses among options that the server looks up. They may depend on everything else in the form. */
export function LookupSelect({
  fieldName,
  name,
  value,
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
  const {asyncValidationStatus, lastAsyncValidatedFieldName, dirtyFieldNames, initialising, additionalMap} =
    useFieldsStateContext();
  const {list, paginate, search, select, open, close} = useLookupOptions({
    fieldName,
    onChange: (values, details) => onChange(fieldName, values, details),
  });

  const known = ownValue(additionalMap, fieldName)?.selectedValues;
  const selected = useMemo(
    () =>
      initialising
        ? []
        : getOptionsFromValues(value as readonly unknown[] | undefined, [...(known ?? []), ...list.options]),
    [initialising, value, known, list.options],
  );

  const isOwnCheck = lastAsyncValidatedFieldName === fieldName;
  const mustReload =
    !initialising &&
    asyncValidationStatus === VALIDATION_STATUS.VALIDATED &&
    (!isOwnCheck || dirtyFieldNames.length > 1);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each check may allow other options
  useEffect(() => {
    if (mustReload) paginate(0, selected);
  }, [mustReload, dirtyFieldNames, value, paginate]);

  const renderFooter = useAddOptionFooter({
    options: list.options,
    value: selected,
    onChange: select,
    isCreatable,
  });
  const isOtherBeingChecked = asyncValidationStatus === VALIDATION_STATUS.VALIDATING && !isOwnCheck;

  return (
    <SelectBox
      name={name}
      isMulti={isMulti}
      mandatory={mandatory}
      error={errorText}
      isDisabled={disabled || initialising || isOtherBeingChecked}
      options={list.options}
      loadingState={list.state}
      value={selected}
      onChange={select}
      onSearchTextChange={search}
      handleScrollToBottom={() => list.hasMore && paginate()}
      onMenuOpen={() => {
        open(selected);
        onMenuOpen();
      }}
      onMenuClose={() => {
        close();
        onMenuClose();
      }}
      renderFooter={renderFooter}
      setAccessibilityRef={setAccessibilityRef}
      containerStyles={[disabled && formStyles.disabledInput, Boolean(errorText) && formStyles.wrongInput]}
    />
  );
}
