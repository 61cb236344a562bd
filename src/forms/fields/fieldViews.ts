import type {ComponentType} from 'react';
import {FORM_FIELD_TYPES} from '../../state/templates/formSummary';
import {formatCardNumber, formatDateMask, formatExpiryDate} from '../validation/formatters';
import {CheckboxField} from './CheckboxField';
import type {FieldProps, TextEntryProps} from './fieldProps';
import {TextInputField} from './TextInputField';

export interface FieldView {
  View: ComponentType<FieldProps & TextEntryProps>;
  /** What the type adds to what the view gets. */
  entry?: TextEntryProps;
}

const textField = (entry?: TextEntryProps): FieldView => ({View: TextInputField, entry});
const numberField = (entry?: TextEntryProps) => textField({keyboardType: 'numeric', ...entry});

const {TEXT, TEXT_AREA, PASSWORD, EMAIL, NUMBER, DATE} = FORM_FIELD_TYPES;
const {CREDIT_CARD, CREDIT_CARD_EXPIRY_DATE, CVV, CHECKBOX} = FORM_FIELD_TYPES;

const fieldViews = new Map<string | undefined, FieldView>([
  [TEXT, textField()],
  [TEXT_AREA, textField({multiline: true})],
  [PASSWORD, textField({secureTextEntry: true})],
  [EMAIL, textField({keyboardType: 'email-address', autoComplete: 'email'})],
  [NUMBER, numberField()],
  [DATE, numberField({formatText: formatDateMask})],
  [CREDIT_CARD, numberField({formatText: formatCardNumber, autoComplete: 'cc-number'})],
  [CREDIT_CARD_EXPIRY_DATE, numberField({formatText: formatExpiryDate, autoComplete: 'cc-exp'})],
  [CVV, numberField({autoComplete: 'cc-csc'})],
  [CHECKBOX, {View: CheckboxField}],
]);

/** How a type of field is drawn. A field of any other type has no place in a form. */
export const getFormFieldComponent = (type: string | undefined): FieldView | undefined =>
  fieldViews.get(type);
