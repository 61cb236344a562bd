/*
 * Collects the forms that can be sent as messages: two that are written here and those of three
 * neighbouring modules. A form is a list of `field` records with a submit button, and
 * `templatePayload` wraps it into a message. The contact form is a function of its title, because
 * it is needed both inside such a message and as a bare attachment. For the second use it names
 * its own `type` and `templateType`, which in the first use merely repeat what the wrapper sets.
 */
import type {Attachment} from '../../../../src/core/records';
import {submitButton} from './buttons';
import {cities, field, options} from './fields';
import {longForms} from './longForms';
import {type MakePayload, templatePayload} from './making';
import {ratings} from './ratings';
import {secureForms} from './secureForms';

/** For a message that the bot sends and for the one that the client shows before a conversation exists. */
export const contactDetailsForm = (formTitle: string): Attachment => ({
  type: 'CONTACT_DETAILS_FORM',
  templateType: true,
  form: {
    formId: 'contact-details',
    formTitle,
    fields: [
      field('FIRST_NAME', 'First name', 'TEXT', {mandatory: true}),
      field('EMAIL', 'E-mail', 'EMAIL', {mandatory: true, placeholder: 'you@example.com'}),
      field('PHONE_NO', 'Phone', 'PHONE', {format: 'WITH_DIAL_CODE'}),
    ],
  },
  submit: submitButton('Send', 'CONTACT_DETAILS_POST_BACK'),
  postSubmitTitle: 'Thank you, we have your details',
});

/**
 * In the long form, the choice of cities hangs on the field named `country`. `options` turns the
 * label "Scotland" into the value `scotland`, and the cities list that same value under
 * `controllingFieldValues`, so a renamed country or field would lose its cities. The groups spread
 * in at the end replace entries with an equal name.
 */
export const forms: Record<string, MakePayload> = {
  'contact form': () => templatePayload('CONTACT_DETAILS_FORM', contactDetailsForm('How can we reach you?')),
  'long form': () =>
    templatePayload('CONTACT_DETAILS_FORM', {
      form: {
        formId: 'workshop-booking',
        formTitle: '<b>Book a workshop</b>',
        fields: [
          field('name', 'Name', 'TEXT', {mandatory: true}),
          field('guests', 'How many are you?', 'NUMBER', {defaultValue: '2'}),
          field('date', 'Which day?', 'DATE', {format: 'DD/MM/YYYY', placeholder: 'DD/MM/YYYY'}),
          field('country', 'Country', 'PICKLIST', {picklistValues: options('Scotland', 'England', 'Wales')}),
          field('city', 'City', 'PICKLIST', cities),
          field('course', 'Course', 'PICKLIST', {
            mandatory: true,
            lookupType: 'COURSES',
            lookupKey: 'course',
          }),
          field('likes', 'What do you drink?', 'MULTI_PICKLIST_OPEN', {
            picklistValues: options('Tea', 'Coffee', 'Water'),
          }),
          field('diet', 'Anything we should know?', 'CHECKBOX_GROUP', {
            picklistValues: options('Vegetarian', 'Vegan', 'No gluten'),
          }),
          field('notes', 'A word to the teacher', 'TEXT_AREA'),
          field('photos', 'You may take photos of me', 'CHECKBOX'),
        ],
      },
      submit: submitButton('Book', 'CONTACT_DETAILS_POST_BACK'),
      postSubmitTitle: 'You are booked in',
    }),
  ...longForms,
  ...secureForms,
  ...ratings,
};
