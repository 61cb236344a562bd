/*
 * Connects a picklist to options that are fetched in portions and to the state of the form's
 * validation. The chosen values are turned into options with the help of those stored with the
 * field and those loaded so far. After a check that may have changed what can be chosen, the list
 * is loaded again silently, with its loading state hidden if a list is already there. While the
 * form initialises or another field is being checked, the box is disabled.
 */
import {useEffect, useMemo} from 'react';
import {ownValue} from '../../../state/ownValue';
import {VALIDATION_STATUS} from '../../model/types';
import {useFieldsStateContext} from '../contexts';
import {getOptionsFromValues} from './options';
import {PicklistBox, type PicklistSelectProps} from './PicklistBox';
import {useLookupOptions} from './useLookupOptions';

/** Chooses among options that the server looks up. They may depend on everything else in the form. */
export function LookupSelect(field: PicklistSelectProps) {
  const {fieldName, value} = field;
  const {asyncValidationStatus, lastAsyncValidatedFieldName, dirtyFieldNames, initialising, additionalMap} =
    useFieldsStateContext();
  const {list, isSilentLoading, onSilentLoad, ...lookup} = useLookupOptions({
    fieldName,
    onChange: (values, details) => field.onChange(fieldName, values, details),
  });

  // A chosen option need not be among those loaded so far, so the ones stored with the field are
  // searched as well.
  const known = ownValue(additionalMap, fieldName)?.selectedValues;
  const selected = useMemo(
    () =>
      initialising
        ? []
        : getOptionsFromValues(value as readonly unknown[] | undefined, [...(known ?? []), ...list.options]),
    [initialising, value, known, list.options],
  );

  const isOwnCheck = lastAsyncValidatedFieldName === fieldName;
  // After this field's own check a reload needs more than one dirty field: with one entry in
  // `dirtyFieldNames` the options stand, with two they are loaded again. After another field's
  // check one is enough.
  const mustReload =
    !initialising &&
    asyncValidationStatus === VALIDATION_STATUS.VALIDATED &&
    (!isOwnCheck || dirtyFieldNames.length > 1);
  // biome-ignore lint/correctness/useExhaustiveDependencies: each check may allow other options
  useEffect(() => {
    // `selected` is read here but is no dependency. It changes with the loaded options, so listing
    // it could make each reload set off the next.
    if (mustReload) onSilentLoad(0, selected);
  }, [mustReload, dirtyFieldNames, value, onSilentLoad]);

  const isOtherBeingChecked = asyncValidationStatus === VALIDATION_STATUS.VALIDATING && !isOwnCheck;

  return (
    <PicklistBox
      field={field}
      options={list.options}
      loadingState={isSilentLoading && list.isLoaded ? undefined : list.state}
      selected={selected}
      select={lookup.onChange}
      isWaiting={initialising || isOtherBeingChecked}
      onSearchTextChange={lookup.onInputChange}
      handleScrollToBottom={() => list.hasMore && lookup.onPaginate()}
      onMenuOpen={() => {
        lookup.onMenuOpen(selected);
        field.onMenuOpen();
      }}
      onMenuClose={() => {
        lookup.onMenuClose();
        field.onMenuClose();
      }}
    />
  );
}
