import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import {hasOnlyDialCode} from '../countries/phoneNumbers';
import {WITH_DIAL_CODE} from '../model/fieldTypes';
import type {FormField} from '../model/types';

/** Whether a value is no answer. An unticked checkbox is none, nor is the number 0. */
export const isFieldValueEmpty = (value: unknown): boolean =>
  typeof value === 'object' && value !== null ? Object.keys(value).length === 0 : !value;

/** The same for the value of a field: a phone number begins with a dial code that nobody has typed. */
export function isFieldEmpty({type, format}: FormField, value: unknown): boolean {
  const hasDialCode = type === FORM_FIELD_TYPES.PHONE && format === WITH_DIAL_CODE;
  return isFieldValueEmpty(value) || (hasDialCode && hasOnlyDialCode(String(value)));
}
