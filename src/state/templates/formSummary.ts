import type {FormField, LooseRecord, PicklistOption} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {ownValue} from '../ownValue';

export const FORM_FIELD_TYPES = namesOf(
  'TEXT',
  'TEXT_AREA',
  'NUMBER',
  'EMAIL',
  'PHONE',
  'DATE',
  'PASSWORD',
  'CHECKBOX',
  'CHECKBOX_GROUP',
  'PICKLIST',
  'MULTI_PICKLIST',
  'PICKLIST_OPEN',
  'MULTI_PICKLIST_OPEN',
  'CREDIT_CARD',
  'CREDIT_CARD_EXPIRY_DATE',
  'CVV',
);

/** What the form's view knows of a field beyond its value. */
interface FieldDetails extends LooseRecord {
  formattedDate?: string;
  selectedValues?: PicklistOption[];
}

type FormValues = LooseRecord | undefined;
type FormDetails = LooseRecord | undefined;
type FormatValue = (value: unknown, field: FormField, details: FieldDetails) => string;

const BULLET = '\u2022';

const maskExpiryDate = ({format}: FormField) => (format ? format.replace(/[A-Za-z]/g, 'X') : 'XX/XX');

/** Secrets never become the text of a message, which every reader of the conversation sees and the server keeps. */
const secretMasks = new Map<string | undefined, (field: FormField) => string>([
  ['PASSWORD', () => 'XXXXXXXX'],
  ['CREDIT_CARD', () => 'XXXX XXXX XXXX XXXX'],
  ['CVV', () => 'XXX'],
  ['CREDIT_CARD_EXPIRY_DATE', maskExpiryDate],
]);

const formatDate: FormatValue = (value, {format = ''}, {formattedDate}) => {
  if (formattedDate) return formattedDate;
  if (!format) return String(value);
  const text = String(value).replaceAll('/', '');
  let end = 0;
  const pieces = format.split('/').map(({length}) => {
    const start = end;
    end += length;
    return text.slice(start, end);
  });
  return pieces.join('/');
};

/** Names of fields and options may come as numbers. */
const textOf = (name: unknown): string => stripHtml(String(name ?? ''));

const formatOption: FormatValue = (value, field, {selectedValues}) => {
  // Another field can have changed the choice since the user made it.
  const options = [...(selectedValues ?? []), ...(field.picklistValues ?? [])];
  return textOf(options.find(option => option.value === value)?.label);
};

const formatOptions: FormatValue = (values, field, details) =>
  (Array.isArray(values) ? values : [values])
    .map(value => `${BULLET}  ${formatOption(value, field, details)}`)
    .join('\n');

const formatByType = new Map<string | undefined, FormatValue>([
  ['DATE', formatDate],
  ['CHECKBOX_GROUP', formatOptions],
  ['MULTI_PICKLIST', formatOptions],
  ['MULTI_PICKLIST_OPEN', formatOptions],
  ['PICKLIST', formatOption],
  ['PICKLIST_OPEN', formatOption],
]);

/** A phone field that was left alone says "+". */
const isUnanswered = (value: unknown, {type}: FormField): boolean =>
  value == null ||
  value === '' ||
  (Array.isArray(value) && value.length === 0) ||
  (type === FORM_FIELD_TYPES.PHONE && value === '+');

function summarise(
  values: FormValues,
  fields: FormField[] | undefined,
  format: (value: unknown, field: FormField) => string,
) {
  const entries = (fields ?? []).flatMap(field => {
    const value = ownValue(values, field.fieldName);
    return isUnanswered(value, field) ? [] : [`${textOf(field.name)}\n${format(value, field)}\n\n`];
  });
  return entries.join('').trimEnd();
}

/** The text that stands in the conversation for a submitted form. */
export function createFormSummary(
  values: FormValues,
  fields: FormField[] | undefined,
  additional?: FormDetails,
): string {
  const shown = fields?.filter(({type}) => type !== FORM_FIELD_TYPES.CHECKBOX);
  return summarise(values, shown, (value, field) => {
    const mask = secretMasks.get(field.type);
    if (mask) return mask(field);
    const details = (ownValue(additional, field.fieldName) ?? {}) as FieldDetails;
    return formatByType.get(field.type)?.(value, field, details) ?? String(value);
  });
}

/** Stands for a value. Its length tells nothing of it. */
export function maskValue(field: FormField): string {
  if (field.type === 'TEXT' || field.type === 'NUMBER') return 'X'.repeat(5 + Math.floor(Math.random() * 4));
  return secretMasks.get(field.type)?.(field) ?? 'XXXXX';
}

/** The same list with nothing but masks. */
export const createMaskedSummary = (values: FormValues, fields: FormField[] | undefined): string =>
  summarise(values, fields, (_, field) => maskValue(field));
