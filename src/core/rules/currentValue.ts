import type {VisibilityFilter} from '../types';
import {FILTER_FIELDS} from './filterTables';

/** The current values by key. An entry may be a function that finds the value for a filter. */
export type ValueMap = Record<string, unknown>;

const PROFILE_FIELD = /PROFILE\.(\w+)/;

export const getProfileCustomFieldName = (field: string | undefined): string =>
  PROFILE_FIELD.exec(field ?? '')?.[1] ?? '';

export const isProfileCustomField = (field: string | undefined): boolean =>
  getProfileCustomFieldName(field) !== '';

/** The fields come from the server, so only the map's own entries count. */
export const entryOf = (values: ValueMap, key: string): unknown =>
  Object.hasOwn(values, key) ? values[key] : undefined;

export function getValueFromCurrentValueMap({
  currentValueMap,
  filter,
}: {
  currentValueMap: ValueMap;
  filter: VisibilityFilter;
}): unknown {
  const {field = ''} = filter;
  if (isProfileCustomField(field)) {
    const findField = entryOf(currentValueMap, FILTER_FIELDS.PROFILE_CUSTOM_FIELD);
    return typeof findField === 'function' ? findField(filter) : undefined;
  }
  const entry = entryOf(currentValueMap, field);
  return typeof entry === 'function' ? entry(filter) : entry;
}
