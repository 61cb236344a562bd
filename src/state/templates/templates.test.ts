/*
 * Checks how a template turns a press into action types, how a submitted form is summed up as
 * text, what the outgoing answer message carries, and how a sent answer finds its way back into
 * the form that it belongs to. Most cases are rows of tables, whose first entry completes the
 * test's name. The attachments are cut down to the fields that the case needs, and `withButton`
 * builds those with a single button, whose id `b` the presses then name.
 */
import {describe, expect, test} from 'vitest';
import type {Attachment, FormField, LooseRecord, TemplateButton} from '../../core/records';
import {ChatMessageFactory} from '../messages/makers';
import {withAnswers} from './answersReducer';
import {getActionTypes, hasExternalPostbackButton} from './buttonActions';
import {createFormSummary, createMaskedSummary} from './formSummary';

/**
 * The id comes before the spread, so a button that brings its own id replaces `b`. A press with
 * another action id finds nothing in such a card, as `findButtonInCard` compares ids strictly.
 */
const withButton = (type: string, button: TemplateButton): Attachment => ({
  type,
  templateType: true,
  buttons: [{id: 'b', ...button}],
});

// Each row holds a name, the attachment, the rest of the press and the action types in the order
// expected. An unknown button gives undefined, not an empty list. The survey's button says
// POST_BACK, yet its `findButton` overwrites the type, hence SURVEY_POST_BACK. In the banner the
// search passes the empty own buttons and a card without any before it reaches `b` in the second
// card.
test.each<[string, Attachment, LooseRecord, string[] | undefined]>([
  ['an unknown button', withButton('CARD', {type: 'POST_BACK'}), {actionId: 'x'}, undefined],
  [
    'an answer after an external call',
    withButton('CARD', {type: 'POST_BACK', postBackHandlerType: 'TEXT_POST_BACK', makeExternalCall: true}),
    {actionId: 'b'},
    ['CALLBACK_ACTION', 'TEXT_POST_BACK'],
  ],
  [
    'an external action',
    withButton('CARD', {type: 'EXTERNAL'}),
    {actionId: 'b'},
    ['TEXT_POST_BACK', 'ACTION_START'],
  ],
  [
    'a form with an external action',
    {type: 'FORM', submit: {type: 'EXTERNAL'}},
    {},
    ['FORM_POST_BACK', 'ACTION_START'],
  ],
  ['a progress bar that is cancelled', {type: 'PROGRESS_BAR'}, {actionId: 'CANCEL'}, ['ACTION_STOP']],
  ['a survey', {type: 'SURVEY', surveyButton: {id: 'b', type: 'POST_BACK'}}, {}, ['SURVEY_POST_BACK']],
  ['a call', {type: 'VIDEO_CHAT'}, {actionId: 'START_AUDIO_CALL'}, ['START_AUDIO_CALL']],
  [
    'the slots of a day',
    {type: 'APPOINTMENT'},
    {values: {type: 'FETCH_SLOTS'}},
    ['FETCH_APPOINTMENT_TIME_SLOTS'],
  ],
  [
    'an agent’s page',
    withButton('CO_BROWSE_INVITE', {type: 'OPEN_URL'}),
    {actionId: 'b'},
    ['OPEN_AGENT_PRESENT_URL'],
  ],
  [
    'a button of a card within a banner',
    {type: 'PRODUCT_BANNER', buttons: [], cardAttachmentList: [{}, withButton('CARD', {type: 'OPEN_URL'})]},
    {actionId: 'b'},
    ['OPEN_URL'],
  ],
])('a press of %s', (_, attachment, press, actionTypes) => {
  // The order within the list counts for `toEqual`: an external call must come before the
  // postback, while a card's external action comes after it.
  expect(getActionTypes({attachment, ...press})).toEqual(actionTypes);
});

describe('the text of a submitted form', () => {
  // One label carries markup, so that the rows below also show that tags are dropped from what the
  // user chose.
  const options = [
    {value: 'a', label: '<b>Apples</b>'},
    {value: 'b', label: 'Bread'},
  ];

  // Zero is falsy but still counts as an entry. Eight digits are split by the format, 12312024
  // becoming 12/31/2024, while a date typed with its own separators stays as it is, even with a
  // one-digit day. Numeric labels must work although the type asks for strings. The password has
  // seven characters and its mask eight, so the mask doesn't tell the length.
  test.each<[string, Partial<FormField>, unknown, string]>([
    ['0', {type: 'NUMBER'}, 0, 'Field\n0'],
    ['nothing entered', {type: 'TEXT'}, '', ''],
    ['a box', {type: 'CHECKBOX'}, true, ''],
    ['a date', {type: 'DATE', format: 'MM/DD/YYYY'}, '12312024', 'Field\n12/31/2024'],
    ['a date as it was typed', {type: 'DATE', format: 'DD/MM/YYYY'}, '1/12/2024', 'Field\n1/12/2024'],
    ['a date in no format', {type: 'DATE'}, '31.12.', 'Field\n31.12.'],
    ['a phone field that was left alone', {type: 'PHONE', format: 'WITH_DIAL_CODE'}, '+', ''],
    ['no boxes ticked', {type: 'CHECKBOX_GROUP', picklistValues: options}, [], ''],
    ['a choice', {type: 'PICKLIST', picklistValues: options}, 'a', 'Field\nApples'],
    ['choices', {type: 'MULTI_PICKLIST', picklistValues: options}, ['a', 'b'], 'Field\n•  Apples\n•  Bread'],
    [
      'a choice that is a number',
      {type: 'CHECKBOX_GROUP', picklistValues: [{value: 2, label: 2 as unknown as string}]},
      [2],
      'Field\n•  2',
    ],
    ['a card number', {type: 'CREDIT_CARD'}, '4111111111111111', 'Field\nXXXX XXXX XXXX XXXX'],
    ['an expiry date', {type: 'CREDIT_CARD_EXPIRY_DATE', format: 'MM/YY'}, '12/29', 'Field\nXX/XX'],
    ['a card’s code', {type: 'CVV'}, '123', 'Field\nXXX'],
    ['a password', {type: 'PASSWORD'}, 'hunter2', 'Field\nXXXXXXXX'],
  ])('with %s', (_, field, value, summary) => {
    // The field's name carries markup too, and a row's own properties are spread last, so they
    // could replace the name or the key `f`.
    expect(createFormSummary({f: value}, [{fieldName: 'f', name: '<i>Field</i>', ...field}])).toBe(summary);
  });

  // The earlier selection knows only `c`, but the current value is `b`. The label has to follow
  // the value, so it comes from the field's options.
  test('names a choice that another field has changed since', () => {
    const fields = [{fieldName: 'f', name: 'Field', type: 'PICKLIST', picklistValues: options}];
    const chosenBefore = {f: {selectedValues: [{value: 'c', label: 'Cheese'}]}};
    expect(createFormSummary({f: 'b'}, fields, chosenBefore)).toBe('Field\nBread');
  });

  // The field shows only while `f` is `a`. No field describes `f` here; its entry among the values
  // is enough to make the second call print the reference.
  test('leaves out what the user has not seen', () => {
    const additional = {visibilityCriteria: {f: 'a'}};
    const fields = [{fieldName: 'ref', name: 'Reference', type: 'TEXT', additional}];
    expect(createFormSummary({ref: 'HR-20418'}, fields)).toBe('');
    expect(createFormSummary({ref: 'HR-20418', f: 'a'}, fields)).toBe('Reference\nHR-20418');
  });

  // Dates and choices get exactly five X, whatever their length: `2024` has four characters and
  // `a` has one. For the text any length from five to eight passes.
  test('shows nothing of any value when it is masked', () => {
    const fields = ['TEXT', 'DATE', 'PICKLIST'].map(type => ({fieldName: type, name: type, type}));
    const values = {TEXT: 'secret', DATE: '2024', PICKLIST: 'a'};
    expect(createMaskedSummary(values, fields)).toMatch(/^TEXT\nX{5,8}\n\nDATE\nXXXXX\n\nPICKLIST\nXXXXX$/);
  });
});

describe('an answer to a template', () => {
  const {makeTemplatePostbackAttachmentMessage} = ChatMessageFactory.makeOutgoing();
  // The pressed id is `b`, which matches the default of `withButton`. Should no message be made,
  // the result is undefined and the match fails rather than throwing here.
  const answer = (attachment: Attachment, postbackType: string, values?: unknown) =>
    makeTemplatePostbackAttachmentMessage({
      postback: {attachment, postbackType, postbackId: 'b', messageId: 'm', values},
      conversationId: '1',
    })?.messagePayload;

  test('says what the button says, and brings its payload back', () => {
    const card = withButton('CARD', {title: 'Yes', postbackTitle: 'Yes, please', payload: {step: 2}});
    // `textParams` prefers the postback title to the title, so "Yes, please" wins over "Yes".
    // Further properties of the message are ignored by `toMatchObject`.
    expect(answer(card, 'TEXT_POST_BACK')).toMatchObject({
      messageType: 314,
      text: 'Yes, please',
      attachment: {
        type: 'TEXT_POST_BACK',
        buttonId: 'b',
        messageId: 'm',
        section: 'TEMPLATE',
        payload: {step: 2},
      },
    });
  });

  test('holds what was entered into a form, and a summary of it', () => {
    const form = {formId: 7, fields: [{fieldName: 'f', name: 'Age', type: 'NUMBER'}]};
    expect(answer({type: 'FORM', form}, 'FORM_POST_BACK', {f: 40})).toMatchObject({
      text: 'Age\n40',
      attachment: {type: 'FORM_POST_BACK', filledForm: {formId: 7, plainFieldValues: {f: 40}}},
    });
  });

  // This masked text isn't JSON, so `cleanMaskedData` cleans it as one string: the tags go and the
  // blank at the end is trimmed.
  test('to a secure form holds the masked text and what stands for the rest', () => {
    const values = {maskedData: '<b>Card</b> XXXX ', secureFormId: 'secure-1'};
    expect(answer({type: 'SECURE_FORM'}, 'SECURE_FORM_POST_BACK', values)).toMatchObject({
      text: '',
      attachment: {maskedData: 'Card XXXX', secureFormId: 'secure-1'},
    });
  });
});

// Answers 4, 5 and 6 point to forms 1, 2 and 3. The first form takes its content from the answer,
// the second keeps what it already holds, and the third stays without, as its answer still has a
// transient id.
test('a form shows what was sent also where only the answer to it still says so', () => {
  const filledForm = {plainFieldValues: {name: 'Ida'}};
  const shows = {type: 'CONTACT_DETAILS_FORM', submitted: true, showSubmittedContent: true};
  const message = (id: string, attachment: Attachment) => ({id, messagePayload: {attachment}});
  const answer = (id: string, messageId: string) => message(id, {messageId, filledForm});
  const known = {plainFieldValues: {name: 'Eva'}};
  const messages = [
    message('1', shows),
    message('2', {...shows, filledForm: known}),
    message('3', shows),
    ...[answer('4', '1'), answer('5', '2'), answer('TRANSIENT_ID_6', '3')],
  ];
  const shown = withAnswers(messages, []).map(({messagePayload}) => messagePayload?.attachment?.filledForm);
  // Only the first three entries are the forms; the answers after them hold a `filledForm` of
  // their own.
  expect(shown.slice(0, 3)).toEqual([filledForm, known, undefined]);
});

// The type matters as well as the button: the same external button counts in a CARD but not in an
// INFO_CARD. The carousel's button has no id and is still found, behind a card without buttons. Of
// a form, `submit` counts and `postSubmit` doesn't.
test.each<[Attachment, boolean]>([
  [withButton('CARD', {type: 'EXTERNAL'}), true],
  [withButton('CARD', {type: 'POST_BACK'}), false],
  [withButton('INFO_CARD', {type: 'EXTERNAL'}), false],
  [{type: 'CAROUSEL', cardAttachmentList: [{}, {buttons: [{type: 'EXTERNAL'}]}]}, true],
  [{type: 'FORM', submit: {type: 'EXTERNAL'}}, true],
  [{type: 'FORM', postSubmit: {type: 'EXTERNAL'}}, false],
])('that %j has a button for something outside the chat is %s', (attachment, hasButton) => {
  expect(hasExternalPostbackButton(attachment)).toBe(hasButton);
});
