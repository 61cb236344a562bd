/*
 * Checks how the state of a form comes about and what is sent from it, by calling the model
 * functions directly on plain objects, with no component rendered. The starting state comes from
 * defaults and given values, narrowing then adjusts dependent choices, and the last tests cover
 * what is visible, what goes to the server and how raw fields are read. The country, city and
 * street fixtures form one chain of controlling fields that the narrowing tests share, so a change
 * to their options or order shifts several expectations.
 */
import {describe, expect, test, vi} from 'vitest';
import {getVisibleForm, isFieldVisible} from '../../state/templates/visibleForm';
import {LocalisationManager} from '../../ui-foundation/intl/LocalisationManager';
import {narrowControlledFields} from './controlledFields';
import {adaptedFilledForm} from './filledForm';
import {getInitialState} from './initialState';
import {readFields} from './readFields';
import {getAdaptedCurrentValues} from './submittedValues';
import type {FormField} from './types';

/**
 * Without controlling values the key is left out altogether, so the option isn't tied to a choice
 * in another field.
 */
const option = (value: string, ...controllingFieldValues: string[]) => ({
  value,
  label: value,
  ...(controllingFieldValues.length > 0 && {controllingFieldValues}),
});
const country: FormField = {
  fieldName: 'country',
  type: 'PICKLIST',
  picklistValues: [option('fr'), option('de')],
};
const city: FormField = {
  fieldName: 'city',
  type: 'PICKLIST',
  controllingField: 'country',
  picklistValues: [option('Lyon', 'fr'), option('Paris', 'fr'), option('Bonn', 'de')],
};
const street: FormField = {
  fieldName: 'street',
  type: 'MULTI_PICKLIST',
  controllingField: 'city',
  picklistValues: [option('Rue', 'Lyon', 'Paris'), option('Weg', 'Bonn')],
};

test.each<[string, unknown, unknown]>([
  ['PICKLIST', '"a"', ['a']],
  ['PICKLIST', '7', ['7']],
  ['CHECKBOX', 'true', true],
  ['CHECKBOX', undefined, false],
  ['CHECKBOX_GROUP', '"a"', []],
  ['NUMBER', '5', '5'],
  ['NUMBER', 'many', undefined],
  ['TEXT', '"as it is"', '"as it is"'],
  ['EMAIL', 'ida@example.com', undefined],
  ['EMAIL', '"ida@example.com"', 'ida@example.com'],
])('a %s field with the default %s starts with %o', (type, defaultValue, value) => {
  const fields = [{fieldName: 'one', type, defaultValue} as FormField];
  expect(getInitialState({fields}).valuesMap.one).toEqual(value);
  // An empty text from outside counts as not given, so the default still applies.
  expect(getInitialState({fields, initialValues: {one: ''}}).valuesMap.one).toEqual(value);
});

test('a form that was sent has no defaults where nothing was sent', () => {
  const fields: FormField[] = [
    {fieldName: 'ads', type: 'CHECKBOX', defaultValue: 'true'},
    {fieldName: 'groups', type: 'CHECKBOX_GROUP', defaultValue: '["news"]'},
    {fieldName: 'name', type: 'TEXT', defaultValue: 'Ida'},
    {fieldName: 'tea', type: 'PICKLIST', defaultValue: '"green"'},
  ];
  const initialValues = {ads: false, groups: [], name: ''};
  // The picklist gets no value in spite of its default "green". Its key is there with undefined,
  // which toEqual treats like a missing key.
  expect(getInitialState({fields, initialValues, isSubmitted: true}).valuesMap).toEqual(initialValues);

  // The same emptiness in the looser shapes a server may use: the text 'false' must not count as a
  // tick, null entries fall out of a list, and an empty text chooses no option.
  const fromServer = {ads: 'false', groups: [null], name: null, tea: ''};
  const {valuesMap} = getInitialState({fields, initialValues: fromServer, isSubmitted: true});
  expect(valuesMap).toEqual({ads: false, groups: [], tea: []});
});

describe('a choice that depends on another', () => {
  const choose = (values: Record<string, unknown>, fields = [country, city, street]) => {
    // The state is made without values, so the option lists are still whole when the values are
    // put in and narrowing starts from the country.
    const state = getInitialState({fields});
    return narrowControlledFields({...state, valuesMap: values}, fields, 'country');
  };
  const offered = (values: Record<string, unknown>, name = 'city') =>
    choose(values).optionsMap[name]?.map(({value}) => value);

  // With no country, or one that no city is tied to, the whole list is offered. Two chosen
  // countries leave no list at all.
  test.each([
    [['fr'], ['Lyon', 'Paris']],
    [[], ['Lyon', 'Paris', 'Bonn']],
    [['fr', 'de'], undefined],
    [['it'], ['Lyon', 'Paris', 'Bonn']],
  ])('offers for %o: %o', (chosen, cities) => {
    expect(offered({country: chosen})).toEqual(cities);
  });

  test('loses what is not offered any more, and so do those that depend on it', () => {
    const values = {country: ['de'], city: ['Lyon'], street: ['Rue']};
    // Lyon isn't offered under de, so the city is emptied. With no city chosen the streets aren't
    // restricted, and Rue stays.
    expect(choose(values).valuesMap).toEqual({country: ['de'], city: undefined, street: ['Rue']});
    const mandatory = [country, {...city, mandatory: true}, street];
    // A mandatory city takes Bonn, the one city left under de. Bonn offers only Weg, so now Rue is
    // lost one step further down.
    expect(choose(values, mandatory).valuesMap).toEqual({country: ['de'], city: ['Bonn'], street: undefined});
  });

  test('keeps the options that the user has written', () => {
    const own = {value: 'Lille', label: 'Lille', manuallyCreated: true};
    const fields = [country, {...city, mandatory: true}];
    const {optionsMap} = getInitialState({fields});
    const entered = {optionsMap: {...optionsMap, city: [own]}, valuesMap: {country: ['de'], city: ['Lille']}};
    const narrowed = narrowControlledFields(entered, fields, 'country');
    // Index 2 is Bonn. The user's own option has no controlling values, yet stays ahead of it, and
    // Lille isn't replaced although the field is mandatory.
    expect(narrowed.optionsMap.city).toEqual([own, city.picklistValues?.[2]]);
    expect(narrowed.valuesMap.city).toEqual(['Lille']);

    // A lookup field has no option list here, so the written option is known only from the
    // selected values in its details.
    const lookup = {...city, lookupType: 'CITIES', picklistValues: undefined};
    const chosen = {...entered, optionsMap: {}, additionalMap: {city: {selectedValues: [own]}}};
    expect(narrowControlledFields(chosen, [country, lookup], 'country').valuesMap.city).toEqual(['Lille']);
  });

  // Country and city control each other here. The call has to come to an end, and the country it
  // started from keeps its value.
  test('is narrowed once when two depend on each other', () => {
    const fields = [{...country, controllingField: 'city'}, city];
    expect(choose({country: ['de'], city: ['Lyon']}, fields).valuesMap.country).toEqual(['de']);
  });

  test('begins with the options that its default values allow', () => {
    const fields = [{...country, defaultValue: '"de"'}, city];
    // getInitialState narrows by itself for fields that start with a value, so only Bonn is left
    // without a separate call.
    expect(getInitialState({fields}).optionsMap.city).toEqual([city.picklistValues?.[2]]);
  });
});

test.each([
  ['+447700900123', '+44 7700900123'],
  ['07700 900123', '+44 7700900123'],
  ['+', undefined],
])('a phone number that the profile knows as %s begins as %s', (phoneNo, value) => {
  // A number without a dial code needs a country to get one. Fixing it to GB turns the leading 0
  // of 07700 into +44, whatever the locale of the machine.
  vi.spyOn(LocalisationManager, 'getCountryCode').mockReturnValue('GB');
  const fields = [{fieldName: 'phone', type: 'PHONE', format: 'WITH_DIAL_CODE'}];
  expect(getInitialState({fields, initialValues: {phone: phoneNo}}).valuesMap.phone).toBe(value);
  vi.restoreAllMocks();
});

// The criteria are alternatives, and so are the values listed under one of them: awful is enough
// without isSure, and isSure without a mood.
test('a field shows when one of its criteria holds', () => {
  const field: FormField = {
    fieldName: 'why',
    additional: {visibilityCriteria: {mood: ['bad', 'awful'], isSure: true}},
  };
  const isVisible = (valuesMap: Record<string, unknown>) => isFieldVisible(field, {valuesMap});
  expect(isVisible({mood: ['good']})).toBe(false);
  expect(isVisible({mood: ['awful']})).toBe(true);
  expect(isVisible({isSure: true})).toBe(true);
});

test('what stands in a hidden field counts for nothing, nor does it show others', () => {
  const shownFor = (name: string, value: string) => ({additional: {visibilityCriteria: {[name]: value}}});
  const fields: FormField[] = [
    {fieldName: 'car', type: 'PICKLIST'},
    {fieldName: 'make', type: 'PICKLIST', ...shownFor('car', 'yes')},
    {fieldName: 'model', type: 'TEXT', ...shownFor('make', 'VW')},
  ];
  const entered = {make: ['VW'], model: 'Golf'};
  const visibleValues = (car: string) =>
    getVisibleForm({fields, valuesMap: {...entered, car: [car]}}).valuesMap;
  expect(visibleValues('yes')).toEqual({...entered, car: ['yes']});
  // With car at no, make is hidden, so its VW no longer counts and model goes too, although the
  // entered values still match its criterion.
  expect(visibleValues('no')).toEqual({car: ['no']});
});

// True and undefined give empty lists. Only an option found among the selected values carries the
// manuallyCreated flag, so bad comes without it.
test('the server reads texts letter by letter, and which options the user has added', () => {
  const added = {mood: {selectedValues: [{value: 'odd', label: 'odd', manuallyCreated: true}]}};
  expect(adaptedFilledForm({name: 'Al', mood: ['odd', 'bad'], isSure: true, none: undefined}, added)).toEqual(
    {
      name: [{value: 'A'}, {value: 'l'}],
      mood: [{value: 'odd', manuallyCreated: true}, {value: 'bad'}],
      isSure: [],
      none: [],
    },
  );
});

test('a form is sent with one value for each of its fields', () => {
  const fields: FormField[] = [
    country,
    {fieldName: 'empty', type: 'PICKLIST_OPEN'},
    street,
    {fieldName: 'email', type: 'EMAIL'},
    {fieldName: 'phone', type: 'PHONE'},
    {fieldName: 'mobile', type: 'PHONE', format: 'WITH_DIAL_CODE'},
    {fieldName: 'untouched', type: 'PHONE', format: 'WITH_DIAL_CODE'},
  ];
  const values = {
    country: ['fr'],
    empty: [],
    street: ['Rue', 'Weg'],
    email: 'ida@example.com ',
    phone: '+1 (415) 555-0123',
    mobile: '+44 7700900123',
    untouched: '+44',
  };
  // A single choice is unwrapped from its list, and an empty one gives undefined, while a multiple
  // choice stays a list. A phone number is cut to its digits, with a plus in front only in the
  // dial code format. A lone +44 counts as nothing entered and leaves just the plus.
  expect(getAdaptedCurrentValues(fields, values)).toEqual({
    country: 'fr',
    empty: undefined,
    street: ['Rue', 'Weg'],
    email: 'ida@example.com',
    phone: '14155550123',
    mobile: '+447700900123',
    untouched: '+',
  });
});

test('a field may come with numbers for texts, and with anything for its lists', () => {
  const guests = {
    fieldName: 'guests',
    name: 2,
    picklistValues: [{value: 2, label: 2, controllingFieldValues: 7}, null],
    constraints: {},
  };
  // Names and labels become texts, but the option's value stays the number 2. The null option is
  // dropped, the single 7 is wrapped in a list, and constraints that aren't a list become
  // undefined, which toEqual passes over.
  expect(readFields([guests as unknown as FormField])).toEqual([
    {fieldName: 'guests', name: '2', picklistValues: [{value: 2, label: '2', controllingFieldValues: [7]}]},
  ]);
});
