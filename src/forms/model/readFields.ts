import {asText, recordsIn} from '../../core/utils/objects';
import type {FormField} from './types';

const asRecords = <Item extends object>(list: readonly Item[] | undefined): Item[] | undefined =>
  Array.isArray(list) ? (recordsIn(list) as Item[]) : undefined;

/** A field as its view expects it: one wrong value would take the whole form from the screen. */
function readField(field: FormField): FormField {
  const options = asRecords(field.picklistValues);
  return {
    ...field,
    name: asText(field.name),
    placeholder: asText(field.placeholder),
    constraints: asRecords(field.constraints),
    picklistValues: options?.map(({controllingFieldValues: under, ...option}) => ({
      ...option,
      label: asText(option.label),
      ...(under != null && {controllingFieldValues: [under].flat()}),
    })),
  };
}

export const readFields = (fields: readonly FormField[]): FormField[] => fields.map(readField);
