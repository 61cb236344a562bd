/*
 * Tells which component draws a type of field and which text input props the type adds. FormField
 * looks a type up here and spreads `entry` over the props from the field's record. Types that are
 * typed in as plain text share TextInputField and differ by their entry alone, while the four
 * picklist types share PicklistField and add nothing.
 */
import type {ComponentType} from 'react';
import {ownValue} from '../../state/ownValue';
import type {FormFieldType} from '../../state/templates/formSummary';
import {formatCardNumber, formatDateMask, formatExpiryDate} from '../validation/formatters';
import {CheckboxField} from './checkbox/CheckboxField';
import {CheckboxGroupField} from './checkbox/CheckboxGroupField';
import type {FieldProps, TextEntryProps} from './fieldProps';
import {PhoneField} from './phone/PhoneField';
import {PicklistField} from './select/PicklistField';
import {TextInputField} from './text/TextInputField';

export interface FieldView {
  View: ComponentType<FieldProps & TextEntryProps>;
  /** What the type adds to what the view gets. */
  entry?: TextEntryProps;
}

const textField = (entry?: TextEntryProps): FieldView => ({View: TextInputField, entry});
/**
 * The entry is spread last, so it could replace the numeric keyboard; without one, spreading
 * undefined adds nothing.
 */
const numberField = (entry?: TextEntryProps) => textField({keyboardType: 'numeric', ...entry});

/**
 * The Record type demands a view for each member of FormFieldType, so a type added there does not
 * compile until it has a line here.
 */
const fieldViews: Readonly<Record<FormFieldType, FieldView>> = {
  TEXT: textField(),
  TEXT_AREA: textField({multiline: true}),
  PASSWORD: textField({secureTextEntry: true}),
  EMAIL: textField({keyboardType: 'email-address', autoComplete: 'email'}),
  NUMBER: numberField(),
  DATE: numberField({formatText: formatDateMask}),
  CREDIT_CARD: numberField({formatText: formatCardNumber, autoComplete: 'cc-number'}),
  CREDIT_CARD_EXPIRY_DATE: numberField({formatText: formatExpiryDate, autoComplete: 'cc-exp'}),
  CVV: numberField({autoComplete: 'cc-csc'}),
  PHONE: {View: PhoneField},
  CHECKBOX: {View: CheckboxField},
  CHECKBOX_GROUP: {View: CheckboxGroupField},
  PICKLIST: {View: PicklistField},
  PICKLIST_OPEN: {View: PicklistField},
  MULTI_PICKLIST: {View: PicklistField},
  MULTI_PICKLIST_OPEN: {View: PicklistField},
};

/** How a type of field is drawn. A field of any other type has no place in a form. */
export const getFormFieldComponent = (type: string | undefined): FieldView | undefined =>
  ownValue<FieldView>(fieldViews, type);
