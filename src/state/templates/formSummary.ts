import type {FormField, LooseRecord, PicklistOption} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {getRandomValueInRange} from '../../ui-foundation/kit/kitUtils';
import {ownValue} from '../ownValue';
import {getVisibleForm} from './visibleForm';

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

/** Each has its look in `forms/fields/fieldViews.ts`, its values in `forms/model/fieldTypes.ts` and its text here. */
export type FormFieldType = keyof typeof FORM_FIELD_TYPES;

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

const formatDate: FormatValue = (value, {format = ''}, {formattedDate}) => {
  if (formattedDate) return formattedDate;
  const text = String(value);
  if (!format || text.includes('/')) return text;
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

interface SummaryOfType {
  /** How the value reads; as it was entered where nothing is said. */
  format?: FormatValue;
  /** Secrets never become the text of a message, which every reader of the conversation sees and the server keeps. */
  mask?: (field: FormField) => string;
  /** The box says nothing without the text beside it. */
  isLeftOut?: boolean;
}

const summaryByType: Readonly<Record<FormFieldType, SummaryOfType>> = {
  TEXT: {},
  TEXT_AREA: {},
  NUMBER: {},
  EMAIL: {},
  PHONE: {},
  DATE: {format: formatDate},
  PASSWORD: {mask: () => 'XXXXXXXX'},
  CHECKBOX: {isLeftOut: true},
  CHECKBOX_GROUP: {format: formatOptions},
  PICKLIST: {format: formatOption},
  MULTI_PICKLIST: {format: formatOptions},
  PICKLIST_OPEN: {format: formatOption},
  MULTI_PICKLIST_OPEN: {format: formatOptions},
  CREDIT_CARD: {mask: () => 'XXXX XXXX XXXX XXXX'},
  CREDIT_CARD_EXPIRY_DATE: {mask: maskExpiryDate},
  CVV: {mask: () => 'XXX'},
};

const summaryOf = ({type}: FormField): SummaryOfType => ownValue<SummaryOfType>(summaryByType, type) ?? {};

/** A phone field that was left alone says "+". */
const isUnanswered = (value: unknown, {type}: FormField): boolean =>
  value == null ||
  value === '' ||
  (Array.isArray(value) && value.length === 0) ||
  (type === FORM_FIELD_TYPES.PHONE && value === '+');

/** What was entered, as it reads. */
export const describeValue = (value: unknown, field: FormField, details: FieldDetails = {}): string =>
  summaryOf(field).format?.(value, field, details) ?? String(value);

/** Lists what was answered below the names of the fields. `write` also ends the answer. */
export function summarise(
  values: FormValues,
  fields: readonly FormField[] | undefined,
  write: (value: unknown, field: FormField) => string,
): string {
  const entries = (fields ?? []).flatMap(field => {
    const value = ownValue(values, field.fieldName);
    return isUnanswered(value, field) ? [] : [`${textOf(field.name)}\n${write(value, field)}`];
  });
  return entries.join('').trimEnd();
}

/** The text that stands in the conversation for a submitted form: what the user has seen of it. */
export function createFormSummary(
  values: FormValues,
  fields: FormField[] | undefined,
  additional?: FormDetails,
): string {
  const {fields: visible} = getVisibleForm({fields: fields ?? [], valuesMap: values ?? {}});
  const shown = visible.filter(field => !summaryOf(field).isLeftOut);
  return summarise(values, shown, (value, field) => {
    const details = ownValue(additional, field.fieldName) as FieldDetails | undefined;
    return `${summaryOf(field).mask?.(field) ?? describeValue(value, field, details)}\n\n`;
  });
}

/** The values of a form that was sent, as it shows them from then on. */
export function maskSecrets(values: LooseRecord, fields: readonly FormField[]): LooseRecord {
  const masks = fields.flatMap(field => {
    const mask = summaryOf(field).mask?.(field);
    return mask && !isUnanswered(ownValue(values, field.fieldName), field) ? [[field.fieldName, mask]] : [];
  });
  return {...values, ...Object.fromEntries(masks)};
}

/** Stands for a value. Its length tells nothing of it. */
export function maskValue(field: FormField): string {
  if (field.type === 'TEXT' || field.type === 'NUMBER')
    return 'X'.repeat(Math.floor(getRandomValueInRange(5, 9)));
  return summaryOf(field).mask?.(field) ?? 'XXXXX';
}

/** The same list with nothing but masks. */
export const createMaskedSummary = (values: FormValues, fields: FormField[] | undefined): string =>
  summarise(values, fields, (_, field) => `${maskValue(field)}\n\n`);
