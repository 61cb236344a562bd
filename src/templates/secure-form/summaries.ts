import type {FormField, LooseRecord} from '../../core/records';
import {base64, encryptWithFreshKey} from '../../platform/security/crypto';
import {encryptForKeyHolder} from '../../platform/security/publicKey';
import {describeValue, FORM_FIELD_TYPES, maskValue, summarise} from '../../state/templates/formSummary';

type WriteValue = (value: string, field: FormField) => string;

/** An option that the form did not come with is written as it is. */
const withUnknownOptions = (field: FormField, value: unknown): FormField => {
  const chosen = [value].flat().map(each => ({value: each, label: String(each)}));
  return {...field, picklistValues: [...(field.picklistValues ?? []), ...chosen]};
};

/** Gives the function that lists what was answered, each answer below the name of its field. */
export const makeSummaryBuilder =
  (write: WriteValue) =>
  (values: LooseRecord = {}, fields: readonly FormField[]): string => {
    const answers = Object.fromEntries(Object.entries(values).filter(([, value]) => value));
    return summarise(answers, fields, (value, field) => {
      const text = describeValue(value, withUnknownOptions(field, value));
      // The end of its last line belongs to a list, and goes with it when it is masked.
      return field.type === FORM_FIELD_TYPES.CHECKBOX_GROUP
        ? `${write(`${text}\n`, field)}\n`
        : `${write(text, field)}\n\n`;
    });
  };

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
