/*
 * Makes three forms that try the messenger's form engine: one with a great variety of fields, one
 * in Arabic, and a short one that asks for its submitted content to be shown. Fields refer to each
 * other by `fieldName`, and to choices by the values that `options` derives from the labels, so a
 * renamed field or label has to be followed up wherever it is mentioned. The two long lists are
 * built once at load and shared by all messages made from them; changing a list through one
 * message would show in the next.
 */
import {submitButton} from './buttons';
import {cities, field, options} from './fields';
import {type MakePayload, templatePayload} from './making';

/**
 * Wraps one constraint into the list that a field expects, to be passed as `more` or spread into
 * it. Two spread results would not add up, since the second `constraints` replaces the first. The
 * house rules show how values must agree: `options` makes `no-shoes` out of "No shoes", and
 * `CONTAINS_ALL` names exactly that value, together with `be-kind` but without `no-phones`.
 */
const constraint = (type: string, more: object) => ({constraints: [{type, ...more}]});

/** Every type of field, every kind of constraint, and names as long as they get. */
const everyField = [
  field('name', 'Vor- und Nachname der teilnehmenden Person, wie im Ausweis', 'TEXT', {
    mandatory: true,
    placeholder: 'Bitte in Druckbuchstaben und ohne Titel eintragen',
  }),
  field('email', 'E-mail', 'EMAIL', {mandatory: true, placeholder: 'you@example.com'}),
  field('emailAgain', 'E-mail, once more', 'EMAIL', constraint('EQUALITY', {fieldName: 'email'})),
  field('password', 'Password', 'PASSWORD'),
  field('guests', 'How many are you?', 'NUMBER', {defaultValue: '2'}),
  field('birthday', 'Birthday', 'DATE', {format: 'DD/MM/YYYY', placeholder: 'DD/MM/YYYY'}),
  field('phone', 'Mobile phone', 'PHONE', {
    format: 'WITH_DIAL_CODE',
    additional: {excludeCountries: ['AQ', 'KP', 'fr']},
  }),
  field('office', 'Phone at work', 'PHONE'),
  field('country', 'Country', 'PICKLIST', {
    mandatory: true,
    picklistValues: options('Scotland', 'England', 'Wales'),
  }),
  field('city', 'City', 'PICKLIST_OPEN', cities),
  field('ferry', 'Which ferry do you take?', 'TEXT', {
    additional: {visibilityCriteria: {country: ['scotland']}},
  }),
  field('course', 'Course', 'PICKLIST', {
    lookupType: 'COURSES',
    lookupKey: 'course',
    defaultValue: '"felt-for-beginners"',
  }),
  field('room', 'Room', 'TEXT', {placeholder: 'Goes with the course'}),
  field('crafts', 'Crafts that you know', 'MULTI_PICKLIST', {
    picklistValues: options('Pottery', 'Weaving', 'Felt', 'Dyeing', 'Baskets'),
    defaultValue: '["felt"]',
  }),
  field('drinks', 'What do you drink?', 'MULTI_PICKLIST_OPEN', {
    picklistValues: options('Tea', 'Coffee', 'Water'),
  }),
  field('rules', 'The house rules', 'CHECKBOX_GROUP', {
    picklistValues: options('No shoes', 'No phones', 'Be kind'),
    ...constraint('CONTAINS_ALL', {values: ['no-shoes', 'be-kind']}),
  }),
  field(
    'code',
    'Voucher: two letters, four digits',
    'TEXT',
    constraint('REGEX', {regex: '^[A-Z]{2}[0-9]{4}$'}),
  ),
  field('odd', 'Anything (its pattern is broken)', 'TEXT', constraint('REGEX', {regex: '(['})),
  field('card', 'Card number', 'CREDIT_CARD'),
  field('expires', 'Expires', 'CREDIT_CARD_EXPIRY_DATE', {format: 'MM/YY'}),
  field('cvv', 'Security code', 'CVV', {controllingField: 'card'}),
  field('notes', 'A word to the <i>teacher</i>', 'TEXT_AREA', {placeholder: 'Allergies, for example'}),
  field('terms', 'I agree to the <a href="https://example.com/terms">terms</a>', 'CHECKBOX', {
    mandatory: true,
  }),
  field('future', 'Not known yet', 'HOLOGRAM'),
];

/**
 * Arabic has no upper and lower case, so `options` changes nothing but the spaces here. The
 * one-word cities get a value equal to their label, while the two-word rules get a hyphen in
 * theirs. The field names stay in Latin letters, as in the other forms.
 */
const arabicFields = [
  field('FIRST_NAME', 'الاسم الأول', 'TEXT', {mandatory: true, placeholder: 'كما في جواز السفر'}),
  field('PHONE_NO', 'رقم الهاتف', 'PHONE', {format: 'WITH_DIAL_CODE'}),
  field('date', 'التاريخ', 'DATE', {format: 'DD/MM/YYYY'}),
  field('card', 'رقم البطاقة', 'CREDIT_CARD'),
  field('city', 'المدينة', 'PICKLIST', {picklistValues: options('القاهرة', 'بيروت', 'الرباط')}),
  field('rules', 'القواعد', 'CHECKBOX_GROUP', {picklistValues: options('بدون أحذية', 'كن لطيفا')}),
];

/**
 * Fixes the handler for the forms below, so that they differ in the title of the button alone; its
 * id is `submit` each time.
 */
const send = (title: string) => submitButton(title, 'CONTACT_DETAILS_POST_BACK');

/**
 * Each form has a `formId` of its own. The last one builds its fields afresh on every call, unlike
 * the other two, which hand out the shared lists.
 */
export const longForms: Record<string, MakePayload> = {
  'form with every field': () =>
    templatePayload('CONTACT_DETAILS_FORM', {
      form: {formId: 'every-field', formTitle: 'Summer school', fields: everyField},
      submit: send('Apply'),
    }),
  'Arabic form': () =>
    templatePayload('CONTACT_DETAILS_FORM', {
      form: {formId: 'arabic', formTitle: 'كيف يمكننا الوصول إليك؟', fields: arabicFields},
      submit: send('إرسال'),
      postSubmitTitle: 'شكرا لك',
    }),
  'form that shows what was sent': () =>
    templatePayload('CONTACT_DETAILS_FORM', {
      form: {
        formId: 'stays',
        formTitle: 'Where shall we send it?',
        fields: [
          field('street', 'Street', 'TEXT', {mandatory: true}),
          field('country', 'Country', 'PICKLIST', {picklistValues: options('Scotland', 'England', 'Wales')}),
          field('gift', 'It is a present', 'CHECKBOX'),
        ],
      },
      showSubmittedContent: true,
      submit: send('Send'),
    }),
};
