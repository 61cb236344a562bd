/*
 * Shows one form in three states: open to fill in, sent, and failed with an error. The field list
 * is built once at module level and shared, so a change to it shows in more than one example.
 * Pressing a button in the first form stores the payload in state, and its values are then printed
 * under the form as JSON.
 */
import {useState} from 'react';
import {Form} from '../../../src/forms/Form';
import type {FormField, FormSubmitPayload} from '../../../src/forms/model/types';
import {Example, Sheet} from './Sheet';

/**
 * The field name is the label in lower case: "Card number" gives "card number". That is the key
 * that `controllingField` and `values` below must use, so renaming a label means changing them
 * too. `more` is spread last and can override the rest.
 */
const field = (type: string, name: string, more: Partial<FormField> = {}): FormField => ({
  fieldName: name.toLowerCase(),
  name,
  type,
  ...more,
});

const CRAFTS = ['Pottery', 'Weaving', 'Felt', 'Dyeing'].map(label => ({label, value: label}));

const FIELDS = [
  field('TEXT', 'First name', {mandatory: true, placeholder: 'As your friends call you'}),
  field('EMAIL', 'E-mail', {mandatory: true}),
  field('PASSWORD', 'Password'),
  field('NUMBER', 'Guests'),
  field('DATE', 'Day', {format: 'DD/MM/YYYY', placeholder: 'DD/MM/YYYY'}),
  field('CREDIT_CARD', 'Card number'),
  field('CREDIT_CARD_EXPIRY_DATE', 'Expires'),
  field('CVV', 'Security code', {controllingField: 'card number'}),
  field('PHONE', 'Phone', {format: 'WITH_DIAL_CODE'}),
  field('PICKLIST_OPEN', 'Craft', {picklistValues: CRAFTS}),
  field('MULTI_PICKLIST', 'Crafts', {picklistValues: CRAFTS, defaultValue: '["Pottery", "Felt", "Dyeing"]'}),
  field('CHECKBOX_GROUP', 'More crafts', {picklistValues: CRAFTS, mandatory: true}),
  field('TEXT_AREA', 'A word to the <i>teacher</i>'),
  field('CHECKBOX', 'I have read the <a href="https://example.com">terms</a>', {mandatory: true}),
];

const BUTTONS = [{id: 'send', title: 'Send'}];

export function Forms() {
  // Undefined until the first action, so the `pre` stays empty at the start.
  const [sent, setSent] = useState<FormSubmitPayload>();
  return (
    <Sheet title="Forms">
      <Example name="Form">
        <Form title="<b>Book</b> a workshop" fields={FIELDS} buttons={BUTTONS} onAction={setSent} />
        <pre>{sent && JSON.stringify(sent.payload.values, undefined, 1)}</pre>
      </Example>
      <Example name="Form, sent">
        <Form
          fields={FIELDS.slice(0, 2)}
          values={{'first name': 'Ida'}}
          buttons={BUTTONS}
          submitted
          disabled
        />
      </Example>
      <Example name="Form, expired">
        <Form fields={FIELDS} buttons={BUTTONS} error="Form has expired" />
      </Example>
    </Sheet>
  );
}
