import {isPlainRecord} from '../../core/utils/objects';
import type {FormField} from './types';

/** An option called 2 may come as a number. */
const asText = (value: unknown): string | undefined =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

const asRecords = <Item extends object>(list: readonly Item[] | undefined): Item[] | undefined =>
  Array.isArray(list) ? list.filter(isPlainRecord as (item: Item) => boolean) : undefined;

/** A field as its view expects it: one wrong value would take the whole form from the screen. */
function readField(field: FormField): FormField {
  const options = asRecords(field.picklistValues);
  return {
    ...field,
    name: asText(field.name),
    placeholder: asText(field.placeholder),
    constraints: asRecords(field.constraints),
    picklistValues: options?.map(option => ({...option, label: asText(option.label)})),
  };
}

export const readFields = (fields: readonly FormField[]): FormField[] => fields.map(readField);
