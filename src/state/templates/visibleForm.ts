import type {FormField, LooseRecord} from '../../core/records';
import {toPlainRecord} from '../../core/utils/objects';
import {ownValue} from '../ownValue';

const asList = (value: unknown): readonly unknown[] =>
  Array.isArray(value) ? value : value == null ? [] : [value];

/** Whether any of the field's criteria holds; a field without criteria always shows. */
export function isFieldVisible(
  {additional}: FormField,
  {valuesMap}: {valuesMap: LooseRecord | undefined},
): boolean {
  const {visibilityCriteria} = toPlainRecord(additional);
  const criteria = Object.entries(toPlainRecord(visibilityCriteria));
  const holds = ([controllingName, wanted]: [string, unknown]) => {
    const current = asList(ownValue(valuesMap, controllingName));
    return asList(wanted).some(value => current.includes(value));
  };
  return criteria.length === 0 || criteria.some(holds);
}

interface VisibleForm<Field> {
  fields: readonly Field[];
  valuesMap: LooseRecord;
}

/** The form as its user sees it. What was entered in a field that is hidden counts for nothing, nor does it show others. */
export function getVisibleForm<Field extends FormField>({
  fields,
  valuesMap,
}: VisibleForm<Field>): VisibleForm<Field> {
  const visible = fields.filter(field => isFieldVisible(field, {valuesMap}));
  if (visible.length === fields.length) return {fields, valuesMap};
  const values = visible.map(({fieldName = ''}) => [fieldName, ownValue(valuesMap, fieldName)]);
  return getVisibleForm({fields: visible, valuesMap: Object.fromEntries(values)});
}
