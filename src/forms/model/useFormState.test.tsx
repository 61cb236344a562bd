// @vitest-environment jsdom
import {act, cleanup, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, describe, expect, test, vi} from 'vitest';
import {bringLineBack} from '../../../tests/node/workers';
import {readAnswer} from '../../core/rest/answerShape';
import type {RequestOptions} from '../../core/rest/httpClient';
import {RequestError} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {drafts} from '../../sync/sending/drafts';
import type {FormField} from './types';
import {type FormStateOptions, useFormState} from './useFormState';

/**
 * Of the four fields, this one alone has a lookupType, so changing it starts a check on the
 * server, while the others are changed on the spot.
 */
const course: FormField = {fieldName: 'course', type: 'PICKLIST', lookupType: 'COURSES', lookupKey: 'key'};
const name: FormField = {fieldName: 'name', type: 'TEXT'};
const room: FormField = {fieldName: 'room', type: 'TEXT'};
const news: FormField = {fieldName: 'news', type: 'CHECKBOX'};
const fields = [course, name, room, news];

/**
 * One request that the hook has sent and that still waits. Both ways to settle it run inside act,
 * so the state has been updated once they are awaited.
 */
interface Answer {
  body: Record<string, Record<string, unknown>>;
  give(data: unknown): Promise<void>;
  fail(status?: number): Promise<void>;
}
/**
 * In the order of sending, label requests and checks alike, and across all forms that a test
 * opens.
 */
let asked: Answer[] = [];

/**
 * Without a status the error carries no response, as when the line is lost.
 */
const failureWith = (status?: number) =>
  new RequestError({
    message: 'failed',
    method: 'post',
    path: '/',
    ...(status && {response: {status, data: ''}}),
  });

// The fake clock has to be in place before a hook is rendered, since repeats are waited for by
// advancing it.
beforeEach(() => {
  vi.useFakeTimers();
  asked = [];
  vi.spyOn(restClient, 'post').mockImplementation(
    ((_: string, body: Answer['body'], {expects}: RequestOptions) =>
      new Promise((resolve, reject) => {
        // The entry is added while post is being called, so a test can reach for it right after a
        // change.
        asked.push({
          body,
          // An answer goes through the same reading that the request asks for with expects. One
          // that does not fit, such as an empty text, becomes a failure with 502.
          give: data =>
            act(async () => (readAnswer(data, expects) ? resolve({data}) : reject(failureWith(502)))),
          fail: status => act(async () => reject(failureWith(status))),
        });
      })) as unknown as typeof restClient.post,
  );
});
// Unmounting comes first, so that the effects of the hook are cleaned up under the fake clock and
// the mocked post.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Options given here replace the usual fields, because they are spread after them.
 */
const open = (options: Partial<FormStateOptions> = {}) => {
  const {result, rerender, unmount} = renderHook(useFormState, {initialProps: {fields, ...options}});
  return {
    // Reads result.current anew at each call; a state taken out once would be that of an old
    // render.
    value: (fieldName: string) => result.current.state.valuesMap[fieldName],
    state: () => result.current.state,
    change: (...change: Parameters<typeof result.current.change>) =>
      act(() => result.current.change(...change)),
    // Builds on the options of open, not on those of the last rerender: initialValues given in one
    // rerender are gone in the next unless repeated.
    rerender: (next: Partial<FormStateOptions>) => rerender({fields, ...options, ...next}),
    unmount,
  };
};

/** Chooses in the open list, and closes it. */
const choose = (form: ReturnType<typeof open>, value: string) => {
  // The partial update is only kept in the state. The second change sends the check, so one call
  // makes one request.
  form.change('course', [value], {isPartialUpdate: true});
  form.change('course', [value]);
};

describe('the check of a lookup field', () => {
  test('changes other fields, but none that was typed in meanwhile, and no ticks', async () => {
    const form = open();
    form.change('news', true);
    choose(form, 'felt');
    // Typed after the check was sent, so the values it was sent with lack the name, and the empty
    // name in the answer must not replace it.
    form.change('name', 'Ida');
    await asked[0].give({filledForm: {course: ['felt'], room: 'Loft', name: ''}, extraParams: {seen: 1}});
    expect(form.state().valuesMap).toEqual({course: ['felt'], room: 'Loft', name: 'Ida', news: true});
    expect(form.state().dirtyFieldNames).toEqual(['course', 'room']);

    // What came as extraParams in the first answer goes out again with the second check, next to
    // the key of the field.
    choose(form, 'glaze');
    expect(asked[1].body.extraParams).toMatchObject({seen: 1, lookupKey: 'key', changedFieldName: 'course'});
  });

  test('counts only when it is the latest one', async () => {
    const form = open();
    choose(form, 'felt');
    // Starting the second check ends the first one, so the late answer with Loft finds nobody
    // listening.
    choose(form, 'glaze');
    await asked[1].give({filledForm: {course: ['glaze'], room: 'Kiln'}});
    await asked[0].give({filledForm: {course: ['felt'], room: 'Loft'}});
    expect(form.value('room')).toBe('Kiln');
  });

  test('leaves everything as it is when the answer has no values', async () => {
    const form = open();
    // Typed before the check this time, so it is among the values sent and does not count as typed
    // in meanwhile.
    form.change('name', 'Ida');
    choose(form, 'felt');
    await asked[0].give({extraParams: {}});
    expect(form.state().valuesMap).toMatchObject({course: ['felt'], name: 'Ida'});
  });

  test.each<[string, (answer: Answer) => Promise<void>]>([
    ['the server is busy', answer => answer.fail(503)],
    ['nobody can read the answer', answer => answer.give('')],
  ])('is repeated when %s or the line lost, and the choice stays', async (_, answer) => {
    const form = open();
    choose(form, 'felt');
    await answer(asked[0]);
    expect(form.value('course')).toEqual(['felt']);
    expect(form.state().asyncValidationStatus).toBe('ERROR');
    // A field without a lookup sends nothing, so the next request can only be the repeat.
    form.change('name', 'Ida');

    await act(() => vi.advanceTimersByTimeAsync(2000));
    await asked[1].fail();
    // The third request comes without the clock being advanced: the returning line is enough.
    act(bringLineBack);
    await asked[2].give({filledForm: {course: ['felt'], room: 'Loft', name: 'Ida'}});
    expect(form.state()).toMatchObject({
      asyncValidationStatus: 'VALIDATED',
      valuesMap: {name: 'Ida', room: 'Loft'},
    });
  });

  test('puts back what the list was opened with when the server refuses the choice', async () => {
    const form = open();
    choose(form, 'felt');
    // Unlike 503, a 400 is final: the choice is undone, and a whole minute brings no repeat.
    await asked[0].fail(400);
    expect(form.value('course')).toEqual([]);
    await act(() => vi.advanceTimersByTimeAsync(60_000));
    expect(asked).toHaveLength(1);
  });

  test('tells the chat server nothing else of a secure form, and takes nothing else over', async () => {
    const form = open({isSecure: true});
    form.change('name', 'Ida');
    // The name is filled in by now, yet the body may hold the course alone.
    choose(form, 'felt');
    expect(asked[0].body.extraParams.filledForm).toEqual({course: [{value: 'felt'}]});
    await asked[0].give({filledForm: {course: ['felt'], room: 'Loft'}});
    expect(form.state().valuesMap).toMatchObject({name: 'Ida', room: undefined});
  });

  test('never tells it a card number, whatever the form asks for', () => {
    const card = {fieldName: 'card', type: 'CREDIT_CARD', lookupType: 'CARDS'};
    // Two fields share one name, and the second is a picklist with a lookup. The number held under
    // that name must stay out of the body even so.
    const form = open({isSecure: true, fields: [card, {...course, fieldName: 'card'}, course]});
    form.change('card', '4111');
    choose(form, 'felt');
    // Looks at all requests, so one sent by the change of the card would fail the test as well.
    expect(asked.map(({body}) => body.extraParams.filledForm)).toEqual([{course: [{value: 'felt'}]}]);
  });
});

test('labels of lookup fields are asked for, and nothing else is emptied without them', async () => {
  const withDefaults = [
    {...course, defaultValue: '"felt"'},
    {...name, defaultValue: 'Ida'},
  ];
  const form = open({fields: withDefaults});
  // The course has a value but no label yet, which is what the form waits for.
  expect(form.state().initialising).toBe(true);
  await asked[0].give({course: {felt: 'Felt for beginners'}});
  expect(form.value('name')).toBe('Ida');
  expect(form.state().additionalMap.course?.selectedValues).toEqual([
    {value: 'felt', label: 'Felt for beginners'},
  ]);

  const other = open({fields: withDefaults});
  // The first form has its answer, so this request is the other one's. A failure that may pass
  // ends the waiting and keeps the value; the final one below empties the course.
  await asked[1].fail(503);
  expect(other.state()).toMatchObject({initialising: false, valuesMap: {course: ['felt'], name: 'Ida'}});
  await act(() => vi.advanceTimersByTimeAsync(2000));
  await asked[2].fail(400);
  expect(other.state()).toMatchObject({initialising: false, valuesMap: {course: undefined, name: 'Ida'}});
});

test('a form that was sent keeps what the server has no label for, and names that are known already', async () => {
  const sent = {isFormSubmitted: true, initialValues: {course: 'gone'}};
  const form = open(sent);
  // An answer without the label would empty the course of an unsent form.
  await asked[0].give({});
  expect(form.value('course')).toEqual(['gone']);

  const filled = open();
  const felt = {value: 'felt', label: 'Felt for beginners'};
  // The label comes along with the choice, and as a partial update it sends no check. After the
  // rerender it is taken from the earlier state, so the single request is still that of the first
  // form.
  filled.change('course', ['felt'], {selectedValues: [felt], isPartialUpdate: true});
  filled.rerender({isFormSubmitted: true, initialValues: {course: 'felt'}});
  expect(filled.state()).toMatchObject({
    initialising: false,
    additionalMap: {course: {selectedValues: [felt]}},
  });
  expect(asked).toHaveLength(1);
});

test('what was only entered here never shows as sent, and what was sent stays when a newer copy lacks it', () => {
  const draft = drafts.ofMessage('form', {messageId: 'elsewhere'});
  const form = open({draft});
  form.change('news', true);
  // Sent, but with no values: the tick is known only from the draft and must not pass for an
  // answer.
  form.rerender({isFormSubmitted: true});
  expect(form.value('news')).toBeUndefined();
  expect(open({draft, isFormSubmitted: true}).value('news')).toBeUndefined();

  form.rerender({isFormSubmitted: true, initialValues: {name: 'Ida', news: false}});
  // No values again, but the form was already shown as sent, so the state stays as it is.
  form.rerender({isFormSubmitted: true});
  expect(form.state().valuesMap).toMatchObject({name: 'Ida', news: false});
});

describe('what was typed', () => {
  test('stays when the form or the profile comes anew', () => {
    const form = open({initialValues: {room: 'Loft'}});
    form.change('name', 'Ida');
    // The clone has the same content and counts as the same form; only the new initialValues lead
    // to a new state. The name was touched and stays, the room was not and changes.
    form.rerender({fields: structuredClone(fields), initialValues: {name: 'Visitor', room: 'Kiln'}});
    expect(form.state().valuesMap).toMatchObject({name: 'Ida', room: 'Kiln'});
  });

  test('keeps an option that the user has added when the profile comes anew', () => {
    const tea = {value: 'tea', label: 'Tea'};
    const mate = {value: 'mate', label: 'Mate', manuallyCreated: true};
    const form = open({fields: [{fieldName: 'drink', type: 'PICKLIST_OPEN', picklistValues: [tea]}]});
    // An added option goes before the given ones, hence mate before tea.
    form.change('drink', [], {action: 'add-option', addedOption: mate});
    form.change('drink', ['mate']);
    form.rerender({initialValues: {name: 'Ida'}});
    expect(form.state()).toMatchObject({optionsMap: {drink: [mate, tea]}, valuesMap: {drink: ['mate']}});
  });

  test('is there again when the form comes back', () => {
    const draft = drafts.ofMessage('form', {messageId: 'm1'});
    const form = open({draft});
    form.change('name', 'Ida');
    // While the form is sent, nothing is written to the draft, so it still holds Ida for the form
    // opened last.
    form.rerender({isFormSubmitted: true, initialValues: {name: 'I.'}});
    expect(form.value('name')).toBe('I.');
    form.unmount();
    expect(open({draft}).value('name')).toBe('Ida');
  });
});
