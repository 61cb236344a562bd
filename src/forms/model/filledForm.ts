import type {LooseRecord} from '../../core/records';
import {ownValue} from '../../state/ownValue';
import type {DetailsByField, FieldValues, FormField} from './types';

interface FilledItem {
  value: unknown;
  manuallyCreated?: boolean;
}

/** A text counts as the list of its letters; a number, or true and false, as nothing. */
function itemsOf(value: unknown): unknown[] {
  if (typeof value === 'string') return [...value];
  return typeof value === 'object' && value !== null ? Object.values(value) : [];
}

/** The values as the chat server reads them in its requests about a form. */
export function adaptedFilledForm(
  values: FieldValues,
  additional: DetailsByField,
): Record<string, FilledItem[]> {
  const adapt = ([fieldName, value]: [string, unknown]) => {
    const selected = ownValue(additional, fieldName)?.selectedValues;
    const items = itemsOf(value).map((item): FilledItem => {
      const option = selected?.find(({value: chosen}) => chosen === item);
      return option ? {value: item, manuallyCreated: Boolean(option.manuallyCreated)} : {value: item};
    });
    return [fieldName, items];
  };
  return Object.fromEntries(Object.entries(values).map(adapt));
}

export interface FormIdentity {
  formId?: string;
  fields: readonly FormField[];
  /** What is entered is for another server. The chat server gets to know its own lookup fields alone. */
  isSecure?: boolean;
}

/** What every request about a form says of it. */
export function describeForm(
  {formId, fields, isSecure}: FormIdentity,
  values: FieldValues,
  additional: DetailsByField = {},
): {form: LooseRecord; filledForm: Record<string, FilledItem[]>} {
  const isShared = (name: string) => {
    const named = fields.filter(({fieldName}) => fieldName === name);
    return named.length > 0 && named.every(({lookupType}) => lookupType);
  };
  const shared = isSecure
    ? Object.fromEntries(Object.entries(values).filter(([fieldName]) => isShared(fieldName)))
    : values;
  return {form: {...(formId && {formId}), fields}, filledForm: adaptedFilledForm(shared, additional)};
}
