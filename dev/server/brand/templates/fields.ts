import type {LooseRecord} from '../../../../src/core/records';

/** One field, under the names that the profile and the form engine each know it by. */
export const field = (
  fieldName: string,
  name: string,
  type: string,
  more: LooseRecord = {},
): LooseRecord => ({
  id: fieldName,
  fieldName,
  name,
  type,
  ...more,
});

export const options = (...labels: string[]) =>
  labels.map(label => ({label, value: label.toLowerCase().replaceAll(' ', '-')}));
