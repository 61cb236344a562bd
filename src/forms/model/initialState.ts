import {safelyParseJSON} from '../../core/utils/json';
import {asText} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import {presentPhoneNumber} from '../countries/phoneNumbers';
import {addSelectedOptionIntoOptionList} from '../fields/select/options';
import {isFieldValueEmpty} from '../validation/emptiness';
import {narrowControlledFields} from './controlledFields';
import {FIELD_WITH_PICKLIST_VALUES, readDefaultValue, WITH_DIAL_CODE} from './fieldTypes';
import {type FieldValues, type FormField, type FormState, VALIDATION_STATUS} from './types';

interface InitialContent {
  fields: readonly FormField[];
  initialValues?: FieldValues;
  /** A form that was sent shows its values as they are, also where it has none. */
  isSubmitted?: boolean;
  /** What the user has changed in it stays. In a form that was sent, only the names of options do. */
  previous?: FormState;
}

/** A default value is JSON text, but for a plain text. What can't be read is no value. */
function defaultValueOf({type, defaultValue}: FormField): unknown {
  if (type === FORM_FIELD_TYPES.TEXT) return defaultValue;
  const value =
    typeof defaultValue === 'string' ? safelyParseJSON<unknown>(defaultValue, null) : defaultValue;
  return readDefaultValue(type, value);
}

/** A default of 7 means the option "7". */
function toOptionValues({picklistValues = []}: FormField, values: readonly unknown[]): unknown[] {
  const offered = new Map(picklistValues.map(({value}) => [asText(value), value]));
  return values.map(value => {
    const text = asText(value);
    return text === undefined ? value : (offered.get(text) ?? text);
  });
}

/** A value from outside in the shape that the field's view knows; nothing when it has none. */
export function toFieldValue(field: FormField, value: unknown): unknown {
  const {type, format} = field;
  if (value == null) return undefined;
  if (FIELD_WITH_PICKLIST_VALUES.has(type)) {
    const chosen = [value].flat().filter(item => item != null && item !== '');
    return toOptionValues(field, chosen);
  }
  if (type === FORM_FIELD_TYPES.CHECKBOX) return value !== 'false' && !isFieldValueEmpty(value);
  if (typeof value === 'object') return undefined;
  const isPhoneNumber = type === FORM_FIELD_TYPES.PHONE && format === WITH_DIAL_CODE;
  return isPhoneNumber ? presentPhoneNumber(String(value)) || undefined : String(value);
}

/** What a field comes with: the brand's or the profile's word, else its own default. */
export function getStartingValue(field: FormField, initialValues: FieldValues | undefined): unknown {
  const given = ownValue(initialValues, field.fieldName);
  return toFieldValue(field, isFieldValueEmpty(given) ? defaultValueOf(field) : given);
}

/** Whether the server alone knows how a chosen option of its own is called. */
const isLabelMissing = (
  {valuesMap, additionalMap}: FormState,
  {fieldName, lookupType}: FormField,
): boolean => {
  const named = new Set(ownValue(additionalMap, fieldName)?.selectedValues?.map(option => option.value));
  const values = [ownValue(valuesMap, fieldName) ?? []].flat();
  return Boolean(lookupType) && values.some(value => !named.has(value));
};

export function getInitialState({
  fields,
  initialValues,
  isSubmitted = false,
  previous,
}: InitialContent): FormState {
  const names = new Set(fields.map(({fieldName}) => fieldName));
  const touchedFieldNames = isSubmitted
    ? []
    : (previous?.touchedFieldNames.filter(name => names.has(name)) ?? []);
  const touched = new Set(touchedFieldNames);
  const withOptions = fields.filter(({type}) => FIELD_WITH_PICKLIST_VALUES.has(type));
  const startingValue = (field: FormField) => {
    if (isSubmitted) return toFieldValue(field, ownValue(initialValues, field.fieldName));
    return touched.has(field.fieldName)
      ? ownValue(previous?.valuesMap, field.fieldName)
      : getStartingValue(field, initialValues);
  };
  const optionsOf = ({fieldName, picklistValues}: FormField) => {
    const added = ownValue(previous?.optionsMap, fieldName)?.filter(option => option.manuallyCreated);
    return added?.length ? addSelectedOptionIntoOptionList(picklistValues ?? [], added) : picklistValues;
  };
  const state: FormState = {
    optionsMap: Object.fromEntries(withOptions.map(field => [field.fieldName, optionsOf(field)])),
    valuesMap: Object.fromEntries(fields.map(field => [field.fieldName, startingValue(field)])),
    additionalMap: Object.fromEntries(
      (isSubmitted ? [...names] : touchedFieldNames).map(name => [
        name,
        ownValue(previous?.additionalMap, name),
      ]),
    ),
    asyncValidationStatus: VALIDATION_STATUS.VALIDATED,
    lastAsyncValidatedFieldName: '',
    dirtyFieldNames: [],
    touchedFieldNames,
    initialising: false,
    extraParams: {},
  };
  const narrow = (current: FormState, {fieldName}: FormField) =>
    ownValue(current.valuesMap, fieldName) ? narrowControlledFields(current, fields, fieldName) : current;
  const narrowed = isSubmitted ? state : fields.reduce(narrow, state);
  return {...narrowed, initialising: fields.some(field => isLabelMissing(narrowed, field))};
}
