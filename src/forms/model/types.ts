import type {FormField as FieldRecord, LooseRecord, PicklistOption} from '../../core/records';

/** An option of a choice field. */
export interface Option extends PicklistOption {
  label?: string;
  value?: unknown;
  /** The values of the controlling field under which it is offered. */
  controllingFieldValues?: readonly unknown[];
  /** The user has added it. */
  manuallyCreated?: boolean;
}

export interface Constraint extends LooseRecord {
  type?: string;
  fieldName?: string;
  regex?: unknown;
  values?: unknown;
}

/** A field as the chat server describes it. */
export interface FormField extends FieldRecord {
  fieldName: string;
  mandatory?: boolean;
  /** JSON, but for a plain text. */
  defaultValue?: string;
  placeholder?: string;
  mask?: string;
  constraints?: readonly Constraint[];
  picklistValues?: Option[];
  /** The choice that narrows this one; for a security code, the field of its card number. */
  controllingField?: string;
  lookupKey?: string;
  /** The server knows the options, and checks the form when this field changes. */
  lookupType?: string;
  additional?: {
    visibilityCriteria?: Readonly<Record<string, unknown>>;
    excludeCountries?: readonly string[];
  } & LooseRecord;
}

export type FieldValues = Readonly<Record<string, unknown>>;

/** What a field tells of a change beyond the new value. */
export interface ChangeDetails extends LooseRecord {
  selectedValues?: readonly Option[];
  action?: string;
  addedOption?: Option;
  /** The list of options is still open. */
  isPartialUpdate?: boolean;
}

export type DetailsByField = Readonly<Record<string, ChangeDetails | undefined>>;

export const VALIDATION_STATUS = {VALIDATING: 'VALIDATING', VALIDATED: 'VALIDATED', ERROR: 'ERROR'} as const;

/** Everything that a form knows of its fields while the user fills it in. */
export interface FormState {
  optionsMap: Readonly<Record<string, Option[] | undefined>>;
  valuesMap: FieldValues;
  additionalMap: DetailsByField;
  /** How far the server's last check has come. */
  asyncValidationStatus: keyof typeof VALIDATION_STATUS;
  lastAsyncValidatedFieldName: string;
  /** What the lookup field that is being edited held before; absent when no edit is under way. */
  valueBeforePartialUpdate?: readonly unknown[];
  /** The fields that the last check has changed. */
  dirtyFieldNames: readonly string[];
  /** The labels of the values that lookup fields start with are on their way. */
  initialising: boolean;
  /** The fields that the user has changed. */
  touchedFieldNames: readonly string[];
  /** The server's own, sent back with the next check. */
  extraParams: LooseRecord;
}

/** What a sent form hands to its owner: the pressed button, and what was entered. */
export interface FormSubmitPayload {
  type: string | undefined;
  payload: {values: LooseRecord; additional: DetailsByField};
}

export type ChangeField = (fieldName: string, value: unknown, details?: ChangeDetails) => void;
