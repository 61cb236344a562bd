/*
 * Makes the SECURE_FORM messages that `secureForms` lists by name. The factory takes a setup and
 * hands back a maker; the maker reads the key and the origin from the world it is called with, so
 * the expiry counts from the making of the message, not from the loading of the table.
 */
import type {Attachment, FormField} from '../../../../src/core/records';
import {submitButton} from './buttons';
import {field} from './fields';
import {type MakePayload, templatePayload} from './making';

/**
 * Brings a lifetime to the milliseconds of `Date.now()`: 20 adds 20000, and -1 gives a moment one
 * second in the past, which is already expired.
 */
const SECOND = 1000;

/**
 * Shared by several variants, which spread or copy these fields and leave the objects themselves
 * unchanged.
 */
const card = [
  field('holder', 'Name on the card', 'TEXT', {mandatory: true}),
  field('number', 'Card number', 'CREDIT_CARD', {mandatory: true}),
  field('expiry', 'Expires', 'CREDIT_CARD_EXPIRY_DATE', {mandatory: true, format: 'MM/YY'}),
  field('code', 'Security code', 'CVV', {mandatory: true, controllingField: 'number'}),
];

interface SecureFormSetup extends Attachment {
  formTitle?: string;
  fields?: FormField[];
  /** In seconds. */
  lifetime?: number;
}

/**
 * `more` is spread last, so a `publicKeyForEncryption` in the setup replaces the one from the
 * world.
 */
const secureForm =
  ({formTitle = 'Pay by card', fields = card, lifetime = 900, ...more}: SecureFormSetup = {}): MakePayload =>
  ({world}) =>
    templatePayload('SECURE_FORM', {
      form: {formId: 'card-details', formTitle, fields},
      submit: submitButton('Pay £78', 'SECURE_FORM_POST_BACK'),
      publicKeyForEncryption: world.vault.publicKey,
      submitResponseUrl: `${world.origin}/vault/secure-data`,
      httpHeaders: {'x-vault-form': 'card-details'},
      expiryTimestamp: Date.now() + lifetime * SECOND,
      postSubmitTitle: 'Paid. Thank you!',
      ...more,
    });

/** What they hold goes to the vault, which alone can read it. */
export const secureForms: Record<string, MakePayload> = {
  'secure form': secureForm(),
  'secure form that has expired': secureForm({lifetime: -1}),
  'secure form for 20 seconds': secureForm({lifetime: 20}),
  'secure form with a useless key': secureForm({publicKeyForEncryption: 'This is no key'}),
  'secure form with a lookup': secureForm({
    fields: [
      ...card,
      field('course', 'For which course?', 'PICKLIST', {lookupType: 'COURSES', lookupKey: 'course'}),
    ],
  }),
  'secure form that looks up the card': secureForm({
    fields: card.map(each => ({...each, lookupType: 'COURSES', lookupKey: 'course'})),
  }),
  'secure form with an odd title': secureForm({formTitle: 'A deposit &quot;for now&quot;: < £100'}),
};
