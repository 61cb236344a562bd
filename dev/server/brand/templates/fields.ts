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

/** For a choice of cities beside a field `country`. */
export const cities: LooseRecord = {
  controllingField: 'country',
  picklistValues: [
    {label: 'Edinburgh', value: 'edinburgh', controllingFieldValues: ['scotland']},
    {label: 'Glasgow', value: 'glasgow', controllingFieldValues: ['scotland']},
    {label: 'London', value: 'london', controllingFieldValues: ['england']},
    {label: 'Cardiff', value: 'cardiff', controllingFieldValues: ['wales']},
  ],
};
