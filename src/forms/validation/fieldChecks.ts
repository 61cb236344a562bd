/*
 * Finds the first thing that is wrong with each value of a form. The fields are put into a map by
 * name, and for each of them the checks run in a fixed order until one returns an error. All
 * checks receive the same record with the field, its value and the whole form, so that a value can
 * be compared with another one or depend on it. An empty value passes the checks of its type, but
 * not necessarily those for mandatory fields, equality or required options. Nothing is kept from
 * one run to the next.
 */
import {cvv, expirationDate, number} from 'card-validator';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {isSameContent} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';
import {FORM_FIELD_TYPES, type FormFieldType} from '../../state/templates/formSummary';
import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {getValidCountries} from '../countries/countries';
import {getCountryCodeFromPhoneNumber, getDialCodeMap} from '../countries/phoneNumbers';
import {WITH_DIAL_CODE} from '../model/fieldTypes';
import type {FieldValues, FormField} from '../model/types';
import {isFieldEmpty} from './emptiness';
import {trimEmail} from './formatters';
import {matchesInLinearTime} from './matchesInLinearTime';
import {type FieldError, VALIDATION_ERRORS} from './validationErrors';

type FieldsByName = ReadonlyMap<string | undefined, FormField>;

/**
 * The values and fields of the whole form are here for equality, which needs the other field's
 * value and name, and for the security code, which needs the card number.
 */
interface Checked {
  field: FormField;
  value: unknown;
  values: FieldValues;
  fields: FieldsByName;
}

/** Nothing when the value passes. */
type Check = (checked: Checked) => FieldError | undefined;

const TYPES = FORM_FIELD_TYPES;
/**
 * Holds as long as the card number is missing or does not tell the kind of card.
 */
const USUAL_CVV_LENGTH = 3;
const EMAIL = /^[^\s@,;]+@[^\s@,;.]+(?:\.[^\s@,;.]+)+$/;
/** Copied numbers bring along signs of every kind, some of them unseen. Only the digits are sent. */
const isPhoneNumber = (text: string) => !/\p{L}/u.test(text) && /^\d{4,15}$/.test(text.replace(/\D/g, ''));

const failIf = (isWrong: boolean, descriptor: FieldError['descriptor']) =>
  isWrong ? {descriptor} : undefined;

/**
 * The first constraint of a type counts, except for equality, where the last one does.
 */
const constraintOf = ({constraints}: FormField, type: string) =>
  constraints?.find(constraint => constraint.type === type);

const checkMandatory: Check = ({field, value}) => {
  const errorByType = new Map<string | undefined, FieldError['descriptor']>([
    [TYPES.CHECKBOX_GROUP, VALIDATION_ERRORS.CHECKBOX_GROUP_MANDATORY],
    [TYPES.CHECKBOX, VALIDATION_ERRORS.CHECKBOX_MANDATORY],
  ]);
  // A lone dial code such as +44 and an unticked checkbox count as missing too.
  const isMissing = Boolean(field.mandatory) && isFieldEmpty(field, value);
  return failIf(isMissing, errorByType.get(field.type) ?? VALIDATION_ERRORS.MANDATORY);
};

const checkEquality: Check = ({field, value, values, fields}) => {
  const constraint = field.constraints?.findLast(({type}) => type === 'EQUALITY');
  if (!constraint) return undefined;
  const other = fields.get(constraint.fieldName);
  // A field that was emptied holds the same as one that was never filled.
  const entered = (held: unknown) => trimEmail(field, held) || undefined;
  // Both values are trimmed by the type of this field, not of the other one, and compared by
  // content, so lists can be equal as well.
  const isEqual = isSameContent(entered(value), entered(ownValue(values, constraint.fieldName)));
  return failIf(!isEqual, VALIDATION_ERRORS.UNEQUAL_FIELDS(stripHtml(other?.name)));
};

function checkDialCodeNumber({field, value}: Checked): FieldError | undefined {
  // Excluded countries are left out before the dial code is looked up, so a number from one of
  // them fails as if its code did not exist.
  const countries = getValidCountries({excludedCountries: field.additional?.excludeCountries});
  const text = String(value);
  const {dialCode, countryCode} = getCountryCodeFromPhoneNumber(text, getDialCodeMap(countries));
  if (!dialCode) return {descriptor: VALIDATION_ERRORS.INVALID_COUNTRY_CODE};

  const lengths = countries[countryCode].phoneNumberLength;
  // Only digits count: +44 7700900123 has 12, less 2 for the dial code makes 10.
  const length = text.replace(/\D/g, '').length - dialCode.length;
  // A country without known lengths accepts any number. This has to come first: the minimum of an
  // empty list is Infinity, and each number would be too short.
  if (lengths.length === 0 || lengths.includes(length)) return undefined;
  if (length < Math.min(...lengths)) return {descriptor: VALIDATION_ERRORS.SHORT_PHONE_NUMBER};
  if (length > Math.max(...lengths)) return {descriptor: VALIDATION_ERRORS.LONG_PHONE_NUMBER};
  // Neither too short nor too long, but of a length in between that the country does not use.
  return {descriptor: VALIDATION_ERRORS.INVALID_PHONE_NUMBER};
}

/** How many digits the security code of the entered card has. */
function cvvLength({field, values}: Checked): number {
  // Without a controlling field or a value in it, an empty text is looked up, which leads to the
  // usual length.
  const cardNumber = String(ownValue(values, field.controllingField) ?? '');
  return number(cardNumber).card?.code.size ?? USUAL_CVV_LENGTH;
}

interface ChecksOfType {
  /** Before the field is compared with another one. */
  shape?: Check;
  /**
   * Runs after the comparison, so an unequal card number is reported as unequal before it is
   * reported as invalid.
   */
  card?: Check;
}

/** For values that are not empty. */
const checksByType: Readonly<Partial<Record<FormFieldType, ChecksOfType>>> = {
  EMAIL: {
    // Trimmed first, so a space after the address is no mistake.
    shape: ({field, value}) =>
      failIf(!EMAIL.test(String(trimEmail(field, value))), VALIDATION_ERRORS.INVALID_EMAIL),
  },
  PHONE: {
    shape: checked =>
      checked.field.format === WITH_DIAL_CODE
        ? checkDialCodeNumber(checked)
        : failIf(!isPhoneNumber(String(checked.value)), VALIDATION_ERRORS.INVALID_PHONE_NUMBER),
  },
  CREDIT_CARD: {
    card: ({value}) => failIf(!number(String(value)).isValid, VALIDATION_ERRORS.INVALID_CREDIT_CARD),
  },
  CREDIT_CARD_EXPIRY_DATE: {
    // Any run of white space becomes a single space before the date is read.
    card: ({value}) =>
      failIf(
        !expirationDate(String(value).replace(/\s+/g, ' ')).isValid,
        VALIDATION_ERRORS.INVALID_CREDIT_CARD_EXPIRY,
      ),
  },
  CVV: {
    card: checked =>
      failIf(
        !cvv(String(checked.value), cvvLength(checked)).isValid,
        VALIDATION_ERRORS.INVALID_CREDIT_CARD_CVV,
      ),
  },
};

const checkByType =
  (name: keyof ChecksOfType): Check =>
  checked => {
    const {field, value} = checked;
    // Leaves empty values to the check for mandatory fields; an optional field may stay empty
    // whatever its type.
    if (isFieldEmpty(field, value)) return undefined;
    return ownValue<ChecksOfType>(checksByType, field.type)?.[name]?.(checked);
  };

const shouldValidateWithCustomRegex = (field: FormField): boolean =>
  typeof constraintOf(field, 'REGEX')?.regex === 'string';

const checkPattern: Check = ({field, value}) => {
  // A pattern applies to text only, so numbers, lists and ticks pass, as does an empty text.
  if (!shouldValidateWithCustomRegex(field) || typeof value !== 'string' || value === '') return undefined;
  try {
    // The pattern may match anywhere unless it has anchors: [0-9] accepts "room 5", ^[0-9]+$ does
    // not.
    const regex = String(constraintOf(field, 'REGEX')?.regex);
    return failIf(!matchesInLinearTime(regex, value), VALIDATION_ERRORS.INVALID_INPUT);
  } catch (error) {
    // The server checks it too.
    Logger.error(
      LOG_GROUPS.CONVERSATION_MESSAGES,
      `The pattern of the field ${field.fieldName} cannot be checked`,
      error,
    );
    // A pattern that fails to run must not keep the user from sending the form, so the value
    // passes and the next check follows.
    return undefined;
  }
};

/** The options that have to be among the chosen ones. */
const getContainsValidationValue = (field: FormField) => constraintOf(field, 'CONTAINS_ALL')?.values;

/**
 * Applies to a field that is not mandatory too: with nothing ticked, all wanted options are
 * missing.
 */
const checkContainsAll: Check = ({field, value}) => {
  const wanted = getContainsValidationValue(field);
  if (!Array.isArray(wanted)) return undefined;
  const chosen: unknown[] = Array.isArray(value) ? value : [];
  const unfilledMandatoryValues = wanted.filter(option => !chosen.includes(option));
  if (unfilledMandatoryValues.length === 0) return undefined;
  // Names the missing options, so that they can be pointed out one by one.
  return {type: VALIDATION_ERRORS.CHECKBOX_GROUP_UNFILLED, additional: {unfilledMandatoryValues}};
};

/** The first one that fails decides. */
const CHECKS: readonly Check[] = [
  checkMandatory,
  checkByType('shape'),
  checkEquality,
  checkByType('card'),
  checkPattern,
  checkContainsAll,
];

/** What tells, from all values of a form, what is wrong with the one of this field. */
export function getFormFieldValidator(
  fields: FieldsByName,
  fieldName: string,
): (values: FieldValues) => FieldError | undefined {
  // Looked up once, when the validator is made. For a name that is not in the map, the validator
  // passes everything.
  const field = fields.get(fieldName);
  return values => {
    if (!field) return undefined;
    const checked = {field, fields, values, value: ownValue(values, fieldName)};
    // The order decides which message shows: an empty mandatory field is reported as missing, even
    // if it also differs from the field it should equal.
    for (const check of CHECKS) {
      const error = check(checked);
      if (error) return error;
    }
    return undefined;
  };
}

/**
 * Holds only the fields that failed, so an empty map means that the form passes.
 */
export type FieldErrors = ReadonlyMap<string, FieldError>;

/** What is wrong with the values of a form, by field and in the order of the fields. */
export function validateFields(fields: readonly FormField[], values: FieldValues): FieldErrors {
  // Of two fields with the same name, the later one is checked, in the place of the earlier one.
  const byName = new Map(fields.map(field => [field.fieldName, field]));
  const errors = new Map<string, FieldError>();
  for (const fieldName of byName.keys()) {
    const error = getFormFieldValidator(byName, fieldName)(values);
    if (error) errors.set(fieldName, error);
  }
  return errors;
}
