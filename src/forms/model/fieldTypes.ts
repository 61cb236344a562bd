import {ownValue} from '../../state/ownValue';
import {FORM_FIELD_TYPES, type FormFieldType} from '../../state/templates/formSummary';

/** What the values of one type of field are. */
interface ValueOfType {
  /** Chosen among options: one, several, or boxes that are ticked. */
  choice?: 'one' | 'many' | 'boxes';
  /** The user can also write an option. */
  isOpen?: boolean;
  /** From a default value, which is JSON text, but for a plain text. */
  readDefault?: (value: unknown) => unknown;
}

const valueByType: Readonly<Record<FormFieldType, ValueOfType>> = {
  TEXT: {},
  TEXT_AREA: {},
  NUMBER: {readDefault: value => (typeof value === 'number' ? String(value) : undefined)},
  EMAIL: {},
  PHONE: {},
  DATE: {},
  PASSWORD: {},
  CHECKBOX: {readDefault: Boolean},
  CHECKBOX_GROUP: {choice: 'boxes', readDefault: value => (Array.isArray(value) ? value : [])},
  PICKLIST: {choice: 'one'},
  MULTI_PICKLIST: {choice: 'many'},
  PICKLIST_OPEN: {choice: 'one', isOpen: true},
  MULTI_PICKLIST_OPEN: {choice: 'many', isOpen: true},
  CREDIT_CARD: {},
  CREDIT_CARD_EXPIRY_DATE: {},
  CVV: {},
};

type Types = ReadonlySet<string | undefined>;

const typesWith = (isOne: (value: ValueOfType) => unknown): Types =>
  new Set(Object.values(FORM_FIELD_TYPES).filter(type => isOne(valueByType[type])));

/** Another field can narrow their options. */
export const FIELD_WITH_CONTROLLING_SUPPORT = typesWith(({choice}) => choice && choice !== 'boxes');

/** Their value is a list of option values. */
export const FIELD_WITH_PICKLIST_VALUES = typesWith(({choice}) => choice);

export const SINGLE_PICKLISTS = typesWith(({choice}) => choice === 'one');
export const MULTI_PICKLISTS = typesWith(({choice}) => choice === 'many');
export const OPEN_PICKLISTS = typesWith(({isOpen}) => isOpen);

export const readDefaultValue = (type: string | undefined, value: unknown): unknown => {
  const {readDefault} = ownValue<ValueOfType>(valueByType, type) ?? {};
  return readDefault ? readDefault(value) : value;
};

/** The value of a phone field's `format` with which the number is entered with its country. */
export const WITH_DIAL_CODE = 'WITH_DIAL_CODE';
