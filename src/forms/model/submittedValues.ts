import type {LooseRecord} from '../../core/records';
import {ownValue} from '../../state/ownValue';
import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import {hasOnlyDialCode} from '../countries/phoneNumbers';
import {trimEmail} from '../validation/formatters';
import {SINGLE_PICKLISTS, WITH_DIAL_CODE} from './fieldTypes';
import {getStartingValue} from './initialState';
import type {FieldValues, FormField, FormState} from './types';

function submittedPhone({format}: FormField, value: unknown): string {
  const text = String(value ?? '');
  const isInternational = format === WITH_DIAL_CODE;
  const digits = isInternational && hasOnlyDialCode(text) ? '' : text.replace(/\D/g, '');
  return isInternational ? `+${digits}` : digits;
}

/**
 * What a field holds that doesn't show: what it came with, or what the server has made of that. What the user typed
 * before it went out of sight counts for nothing.
 */
export const getHiddenValue = (field: FormField, state: FormState, initialValues?: FieldValues): unknown =>
  state.touchedFieldNames.includes(field.fieldName)
    ? getStartingValue(field, initialValues)
    : ownValue(state.valuesMap, field.fieldName);

/** The values as they are sent: one for each of the fields. */
export function getAdaptedCurrentValues(fields: readonly FormField[], values: FieldValues): LooseRecord {
  const adapt = (field: FormField) => {
    const value = ownValue(values, field.fieldName);
    if (field.type === FORM_FIELD_TYPES.PHONE) return submittedPhone(field, value);
    return SINGLE_PICKLISTS.has(field.type) && Array.isArray(value) ? value[0] : trimEmail(field, value);
  };
  return Object.fromEntries(fields.map(field => [field.fieldName, adapt(field)]));
}
