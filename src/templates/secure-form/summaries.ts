import type {FormField, LooseRecord} from '../../core/records';
import {base64, encryptWithFreshKey} from '../../platform/security/crypto';
import {encryptForKeyHolder} from '../../platform/security/publicKey';
import {ownValue} from '../../state/ownValue';
import {FORM_FIELD_TYPES, maskValue} from '../../state/templates/formSummary';
import {toPlainText} from '../../ui-foundation/intl/plainText';

type WriteValue = (value: string, field: FormField) => string;

const BULLET = '\u2022';

/** An option that the form did not come with is written as it is. */
const optionLabel = (value: unknown, {picklistValues = []}: FormField): string => {
  const option = picklistValues.find(each => each.value === value);
  return option ? toPlainText(String(option.label ?? '')) : String(value);
};

/** A phone field that was left alone says "+". */
const isUnanswered = (value: unknown, {type}: FormField): boolean =>
  !value ||
  (Array.isArray(value) && value.length === 0) ||
  (type === FORM_FIELD_TYPES.PHONE && value === '+');

function describe(value: unknown, field: FormField, write: WriteValue): string {
  switch (field.type) {
    case FORM_FIELD_TYPES.CHECKBOX_GROUP: {
      const chosen = [value].flat().map(each => `${BULLET}  ${optionLabel(each, field)}\n`);
      return `${write(chosen.join(''), field)}\n`;
    }
    case FORM_FIELD_TYPES.PICKLIST:
      return `${write(optionLabel(value, field), field)}\n\n`;
    default:
      return `${write(String(value), field)}\n\n`;
  }
}

/** Gives the function that lists what was answered, each answer below the name of its field. */
export const makeSummaryBuilder =
  (write: WriteValue) =>
  (values: LooseRecord | undefined, fields: readonly FormField[]): string =>
    fields
      .map(field => {
        const value = ownValue(values, field.fieldName);
        return isUnanswered(value, field)
          ? ''
          : `${toPlainText(String(field.name ?? ''))}\n${describe(value, field, write)}`;
      })
      .join('')
      .trimEnd();

/** What the conversation may show of a secure form. */
export const createMaskedSummary = makeSummaryBuilder((_, field) =>
  field.type === FORM_FIELD_TYPES.PASSWORD ? 'XXXXX' : maskValue(field),
);

const createPlainSummary = makeSummaryBuilder(value => value);

/** What goes to the form's own server, in a form that only the holder of the private key can read. */
export interface SecureData {
  data: string;
  eKey: string;
}

/** Nothing without a key that can be used. */
export function createSecureSummary(
  values: LooseRecord | undefined,
  fields: readonly FormField[],
  publicKey: string | undefined,
): SecureData | undefined {
  const {key, data} = encryptWithFreshKey(createPlainSummary(values, fields));
  const eKey = encryptForKeyHolder(base64.encode(key), publicKey);
  return eKey ? {data: base64.encode(data), eKey} : undefined;
}
