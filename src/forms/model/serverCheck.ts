import type {LooseRecord} from '../../core/records';
import {isPlainRecord, isSameContent, toPlainRecord} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import {isFieldValueEmpty} from '../validation/emptiness';
import {narrowControlledFields} from './controlledFields';
import {toFieldValue} from './initialState';
import {
  type ChangeDetails,
  type DetailsByField,
  type FieldValues,
  type FormField,
  type FormState,
  VALIDATION_STATUS,
} from './types';

interface Change {
  fieldName: string;
  value: unknown;
  details?: ChangeDetails;
}

/** Lays new details of one field over its old ones. */
export const updateAdditionalMap = (
  {additionalMap}: Pick<FormState, 'additionalMap'>,
  fieldName: string,
  details: ChangeDetails | undefined,
): DetailsByField => ({
  ...additionalMap,
  [fieldName]: {...ownValue(additionalMap, fieldName), ...details},
});

const withValue = (state: FormState, {fieldName, value, details}: Change): FormState => ({
  ...state,
  valuesMap: {...state.valuesMap, [fieldName]: value},
  additionalMap: updateAdditionalMap(state, fieldName, details),
});

/** The user is still choosing in the open list: the choice stays on the device. */
export function applyPartialChange(state: FormState, change: Change): FormState {
  const before = ownValue(state.valuesMap, change.fieldName) as readonly unknown[] | undefined;
  return {
    ...withValue(state, change),
    valueBeforePartialUpdate: state.valueBeforePartialUpdate ?? before ?? [],
  };
}

export const startCheck = (state: FormState, change: Change): FormState => ({
  ...withValue(state, change),
  asyncValidationStatus: VALIDATION_STATUS.VALIDATING,
  lastAsyncValidatedFieldName: change.fieldName,
  dirtyFieldNames: [change.fieldName],
});

export interface Check {
  fieldName: string;
  /** The values that the server was asked about. */
  sentValues: FieldValues;
  fields: readonly FormField[];
  isSecure?: boolean;
}

const isChangedSince = (state: FormState, {sentValues}: Check, fieldName: string) =>
  !isSameContent(ownValue(state.valuesMap, fieldName), ownValue(sentValues, fieldName));

/** While the answer was on its way the user may have opened the list again: then the checked value is the one to go back to. */
const valueToGoBackTo = (state: FormState, check: Check) =>
  isChangedSince(state, check, check.fieldName)
    ? ((ownValue(check.sentValues, check.fieldName) as readonly unknown[] | undefined) ?? [])
    : undefined;

/** Takes over what the server has made of the values; what the user has changed meanwhile stays. */
export function applyCheck(state: FormState, check: Check, answer: LooseRecord): FormState {
  const {filledForm, extraParams} = answer;
  const isKept = ({fieldName, type, lookupType}: FormField) =>
    // Requests don't carry ticks, and of a secure form only its lookup fields.
    type === FORM_FIELD_TYPES.CHECKBOX ||
    (check.isSecure && !lookupType) ||
    isChangedSince(state, check, fieldName);
  const answered = (field: FormField) => {
    const held = ownValue(state.valuesMap, field.fieldName);
    if (!isPlainRecord(filledForm) || isKept(field)) return held;
    const value = toFieldValue(field, ownValue(filledForm, field.fieldName));
    return isSameContent(held, value) ? held : value;
  };

  const answers = check.fields.map(field => [field.fieldName, answered(field)]);
  const valuesMap: FieldValues = {...state.valuesMap, ...Object.fromEntries(answers)};
  const changed = Object.keys(valuesMap).filter(fieldName => {
    const held = ownValue(state.valuesMap, fieldName);
    const isStillEmpty = isFieldValueEmpty(held) && isFieldValueEmpty(valuesMap[fieldName]);
    return !isStillEmpty && !isSameContent(held, valuesMap[fieldName]);
  });
  const dirtyFieldNames = [...new Set([check.fieldName, ...changed])];
  const next: FormState = {
    ...state,
    valuesMap,
    extraParams: toPlainRecord(extraParams),
    valueBeforePartialUpdate: valueToGoBackTo(state, check),
    asyncValidationStatus: VALIDATION_STATUS.VALIDATED,
    dirtyFieldNames,
  };
  return dirtyFieldNames.reduce(
    (current, fieldName) => narrowControlledFields(current, check.fields, fieldName),
    next,
  );
}

/**
 * What the server refuses goes back to what the field held before its list was opened. A choice that could not be
 * checked stays, and does not keep the form from being sent.
 */
export function failCheck(state: FormState, check: Check, isRefused: boolean): FormState {
  const failed: FormState = {...state, asyncValidationStatus: VALIDATION_STATUS.ERROR, dirtyFieldNames: []};
  if (!isRefused) return failed;
  const isReopened = isChangedSince(state, check, check.fieldName);
  return {
    ...failed,
    ...(!isReopened && {
      valuesMap: {...state.valuesMap, [check.fieldName]: state.valueBeforePartialUpdate ?? []},
      valueBeforePartialUpdate: undefined,
    }),
    lastAsyncValidatedFieldName: '',
  };
}

const emptied = (state: FormState, fields: readonly FormField[]): FieldValues => ({
  ...state.valuesMap,
  ...Object.fromEntries(fields.map(({fieldName}) => [fieldName, undefined])),
});

export interface LabelledForm {
  fields: readonly FormField[];
  /** It keeps what was sent, whatever the server makes of it by now. */
  isSubmitted: boolean;
}

/** The answer names the labels of the values that lookup fields start with. A value without one is not known any more. */
export function applyLabels(
  state: FormState,
  {fields, isSubmitted}: LabelledForm,
  answer: LooseRecord,
): FormState {
  // What the user has chosen meanwhile has its label.
  const lookups = fields.filter(
    ({fieldName, lookupType}) => lookupType && !state.touchedFieldNames.includes(fieldName),
  );
  const labelsOf = ({fieldName}: FormField) => {
    const labels = ownValue(answer, fieldName);
    return isPlainRecord(labels) ? labels : undefined;
  };
  const isUnknown = (field: FormField) => ownValue(state.valuesMap, field.fieldName) && !labelsOf(field);
  const details = lookups.flatMap(field => {
    const labels = labelsOf(field);
    if (!labels) return [];
    const selectedValues = Object.entries(labels).map(([value, label]) => ({value, label: String(label)}));
    return [[field.fieldName, {...ownValue(state.additionalMap, field.fieldName), selectedValues}]];
  });
  return {
    ...state,
    initialising: false,
    valuesMap: isSubmitted ? state.valuesMap : emptied(state, lookups.filter(isUnknown)),
    additionalMap: {...state.additionalMap, ...Object.fromEntries(details)},
  };
}

export const failLabels = (
  state: FormState,
  {fields, isSubmitted}: LabelledForm,
  isRefused: boolean,
): FormState => ({
  ...state,
  initialising: false,
  ...(isRefused &&
    !isSubmitted && {
      valuesMap: emptied(
        state,
        fields.filter(({lookupType, defaultValue}) => lookupType && defaultValue),
      ),
    }),
});
