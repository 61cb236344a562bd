/*
 * Runs validateFields on small forms and compares the outcome with what a user would read. Each
 * row of the table describes the second of two fields, its value, the expected message and, where
 * needed, the value of the first field. No message means that the value passes. The group of
 * checkboxes is tested on the error itself, since the options that are missing are part of it.
 */
import {describe, expect, test} from 'vitest';
import type {FormField} from '../model/types';
import {validateFields} from './fieldChecks';
import {getErrorLabel} from './validationErrors';

/**
 * Fills in the name of a field and leaves a message without that placeholder as it is.
 */
const intl = {
  formatMessage: ({defaultMessage}: {defaultMessage: string}, values: Record<string, unknown> = {}) =>
    defaultMessage.replace('{fieldName}', String(values.fieldName)),
};

const DIAL_CODE = {type: 'PHONE', format: 'WITH_DIAL_CODE'};
/**
 * Points at the first field, whose value a row gives as its last entry.
 */
const SAME_AS_FIRST = {constraints: [{type: 'EQUALITY', fieldName: 'first'}]};
const regex = (pattern: unknown) => ({type: 'TEXT', constraints: [{type: 'REGEX', regex: pattern}]});

// After +44, 77009 has 5 digits and is too short, 770090012345 has 12 and is too long. The 8
// digits after +376 lie between the allowed lengths without being one of them. The pattern that
// cannot be read lets its value pass, and so does the last one, although a text without an x can
// never match it.
test.each<[Partial<FormField>, unknown, string | undefined, Record<string, unknown>?]>([
  [{type: 'TEXT', mandatory: true}, '', "Hold on! This field can't be blank."],
  [{type: 'CHECKBOX', mandatory: true}, false, 'Hold on! This option has to be selected'],
  [{type: 'CHECKBOX_GROUP', mandatory: true}, [], 'Hold on! At least one option has to be selected'],
  [{type: 'EMAIL'}, undefined, undefined],
  [{type: 'EMAIL'}, 'ida@example', 'Please enter a valid e-mail'],
  [{type: 'EMAIL'}, 'ida.lund+shop@mail.example.com', undefined],
  [{type: 'PHONE'}, '(020) 7946-0018', undefined],
  [{type: 'PHONE'}, '\u202a(+44) 20 7946\u20110018\u202c', undefined],
  [{type: 'PHONE'}, 'call me 1234', 'Please enter a valid number'],
  [DIAL_CODE, '+44', undefined],
  [{...DIAL_CODE, mandatory: true}, '+44', "Hold on! This field can't be blank."],
  [DIAL_CODE, '+44 7700900123', undefined],
  [DIAL_CODE, '+44 77009', 'Entered number is too short'],
  [DIAL_CODE, '+44 770090012345', 'Entered number is too long'],
  [DIAL_CODE, '+52 5512345678', undefined],
  [DIAL_CODE, '+376 12345678', 'Please enter a valid number'],
  [DIAL_CODE, '+0 7700900123', 'Please enter a valid country dial code'],
  [
    {...DIAL_CODE, additional: {excludeCountries: ['NO', 'SJ']}},
    '+47 21234567',
    'Please enter a valid country dial code',
  ],
  [{type: 'CREDIT_CARD'}, '', undefined],
  [{type: 'CREDIT_CARD'}, '4111 1111 1111 1111', undefined],
  [{type: 'CREDIT_CARD'}, '4111 1111 1111 1112', 'Please enter a valid number'],
  [{type: 'CREDIT_CARD_EXPIRY_DATE'}, '13/40', 'Please enter a valid date'],
  [{type: 'CVV'}, '1234', 'Please enter a valid number'],
  [{type: 'CVV', controllingField: 'first'}, '1234', undefined, {first: '3782 8224 6310 005'}],
  [SAME_AS_FIRST, '', 'Entered values do not match with Your e-mail field', {first: 'a'}],
  [SAME_AS_FIRST, '', undefined],
  [{...SAME_AS_FIRST, type: 'EMAIL'}, 'ida@example.com ', undefined, {first: 'ida@example.com'}],
  [regex('[0-9]'), 'room 5', undefined],
  [regex('^[0-9]+$'), 'room 5', 'Please enter a valid input'],
  [regex('(['), 'anything', undefined],
  [regex('^(?=.*[A-Z])(?=.*\\d)(?!.*\\s)[^<>]{8,20}$'), 'Secret12', undefined],
  [regex('^(?=.*[A-Z])(?=.*\\d)(?!.*\\s)[^<>]{8,20}$'), 'secret 12', 'Please enter a valid input'],
  [regex('^[\\w.-]+@(?:[\\w-]+\\.)+[a-z]{2,4}$|^none$'), 'ida@mail.example.com', undefined],
  // These would keep the usual engine busy for years.
  [regex('^(\\w+\\s?)*$'), `${'a'.repeat(60)}!`, 'Please enter a valid input'],
  [regex('(.*)*(?=.*x){999}'), 'a'.repeat(60_000), undefined],
])('%o holding %o: %s', (field, value, label, others = {}) => {
  // The tags in this name must not show up in the message about unequal values. In the second
  // field a row can replace the type, but not the fieldName.
  const fields = [
    {fieldName: 'first', name: '<b>Your e-mail</b>', type: 'TEXT'},
    {type: 'TEXT', ...field, fieldName: 'second'},
  ];
  const error = validateFields(fields, {...others, second: value}).get('second');
  expect(getErrorLabel({error, intl})).toBe(label);
});

describe('a group with options that must all be ticked', () => {
  const group: FormField = {
    fieldName: 'terms',
    type: 'CHECKBOX_GROUP',
    constraints: [{type: 'CONTAINS_ALL', values: ['age', 'terms']}],
  };

  // What is missing comes in the order of the constraint, whatever the order of ticking. News is
  // not asked for and makes no difference; no value at all counts as nothing ticked.
  test.each([
    [['news', 'age'], ['terms']],
    [undefined, ['age', 'terms']],
    [['terms', 'age'], undefined],
  ])('with %o ticked lacks %o', (value, missing) => {
    const error = validateFields([group], {terms: value}).get('terms');
    expect(error?.additional?.unfilledMandatoryValues).toEqual(missing);
  });
});
