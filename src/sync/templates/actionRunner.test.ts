/*
 * Presses buttons of message templates and checks what is sent, stored and told to the view.
 * `press` runs the action worker and the postback worker on prepared answers, stores the template
 * message, triggers the action and hands back its promise as `outcome`, with helpers to look at
 * requests and actions. A test chooses the attachment, the values and, where the server should
 * fail, other answers. Some tests look at the state before they await `outcome`, to see what is
 * shown meanwhile.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import type {ChatMessage, LooseRecord} from '../../core/records';
import {restClient} from '../../core/rest/restClient';
import {appServices} from '../appServices';
import {conversationActions} from '../conversations/actionCreators';
import {drafts} from '../sending/drafts';
import {templatePostbackSendWorker} from '../sending/templatePostbacks';
import {attachmentActionWorker} from './actionRunner';

/**
 * Each path has a function from the request's body to the answer. A sent message comes back with
 * an id and a time of the server's own.
 */
const answers = {
  '/livechat/conversation/send': (message: ChatMessage) => ({...message, id: 'server-1', creationTime: 5}),
  '/livechat/appointment/slots': () => ['9:00', '10:00'],
};

afterEach(() => {
  // Puts back spied methods such as those of the console and the REST client, so that no test
  // inherits the answers or call counts of another.
  vi.restoreAllMocks();
});

/**
 * The default `actionId` matches the id of the buttons used in these tests. `otherAnswers` is
 * spread last and so wins over the common answers.
 */
function press(attachment: LooseRecord, values?: unknown, actionId = 'b', otherAnswers = {}) {
  const workers = startWorkers([attachmentActionWorker, templatePostbackSendWorker], {
    ...answers,
    ...otherAnswers,
  });
  const message = {id: 'template', sender: 'P_7', creationTime: 1, messagePayload: {attachment}};
  // The template has to be in the store before the press, because workers look it up there by its
  // id.
  workers.dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: message});
  // The function given to a promise runs at once, so the action has been dispatched by the time
  // `press` returns.
  const outcome = new Promise((resolve, reject) => {
    const actionParams = {attachment, actionId, values, messageId: 'template'};
    const action = conversationActions.triggerAttachmentAction({
      actionParams,
      conversationId: '1',
      sender: 'C_1',
    });
    const {type, payload, promise} = action({resolve, reject});
    workers.dispatch(type, payload, promise);
  });
  const typesSent = () => workers.actions.map(({type}) => type);
  // Gives one entry for each request, even one without an attachment, so an empty list means that
  // nothing at all was requested.
  const posted = () => workers.requests.map(({body}) => (body as ChatMessage).messagePayload?.attachment);
  return {...workers, outcome, typesSent, posted};
}

test('the brand is answered before the host is told', async () => {
  const button = {id: 'b', title: 'Pay', type: 'EXTERNAL', params: 'pay'};
  const {outcome, actions} = press({type: 'CARD', templateType: true, buttons: [button]}, {amount: 3});
  await expect(outcome).resolves.toEqual({});
  const steps = actions.filter(({type}) => /POSTBACK_SEND|EXTERNAL_EVENT/.test(type));
  expect(steps.map(({type}) => type)).toEqual([
    '@conversation/TEMPLATE_POSTBACK_SEND',
    '@conversation/EXTERNAL_EVENT_SEND',
  ]);
  // `actionId` is the button's `params`, here `pay`, and not its id `b`. `contextId` is the
  // conversation.
  expect(steps[1].payload).toEqual({
    type: 'ACTION_START',
    payload: {contextId: '1', actionId: 'pay', actionPayload: {amount: 3}},
  });
});

// The last column is the number of answers that may be posted: one after submitting, none after
// closing.
test.each([
  ['submitted', '@conversation/SURVEY_SUBMITTED', 1],
  ['closed', '@conversation/SURVEY_CANCELED', 0],
])('a survey that is %s', async (_, end, answersSent) => {
  const navigate = vi.fn();
  Object.assign(appServices, {navigate, isOnTop: () => true});
  const surveyButton = {id: 'b', type: 'SURVEY_POST_BACK', surveyUrl: 'https://s/1'};
  const {outcome, dispatch, posted} = press({type: 'SURVEY', templateType: true, surveyButton});
  expect(navigate).toHaveBeenCalledWith('SurveyPage', {source: 'https://s/1', messageId: 'template'});
  // The worker waits for an end that carries the `messageId` it opened the page with, so this one
  // must leave it waiting.
  dispatch(end, {messageId: 'another'});
  expect(posted()).toHaveLength(0);
  dispatch(end, {messageId: 'template'});
  // Settles in both cases: a closed survey gives null as its values, which `sendPostback` resolves
  // without sending.
  await outcome;
  expect(posted()).toHaveLength(answersSent);
});

test('of two surveys from the menu of a chat, only the one that was submitted is answered', () => {
  const navigate = vi.fn();
  Object.assign(appServices, {navigate, isOnTop: () => true});
  const {dispatch, actions} = startWorkers([attachmentActionWorker], {});
  const attachment = {type: 'PERSISTENT_MENU', buttons: [{id: 'b', type: 'SURVEY_POST_BACK'}]};
  const actionParams = {attachment, actionId: 'b', actionTypes: ['SURVEY_POST_BACK']};
  // These presses have no `messageId`, so each survey is opened under a generated id.
  for (const _ of [1, 2])
    dispatch('@conversation/ATTACHMENT_ACTION_TRIGGERED', {actionParams, conversationId: '1'});
  // Takes the id from the second call of `navigate`. The first survey goes on waiting, and only
  // the second may lead to a postback.
  const [, {messageId}] = navigate.mock.calls[1];
  dispatch('@conversation/SURVEY_SUBMITTED', {messageId});
  expect(actions.filter(({type}) => type === '@conversation/TEMPLATE_POSTBACK_SEND')).toHaveLength(1);
});

const secureForm = {
  type: 'SECURE_FORM',
  templateType: true,
  submit: {id: 'b', type: 'POST_BACK', postBackHandlerType: 'SECURE_FORM_POST_BACK'},
  submitResponseUrl: 'https://vault/1',
};
/**
 * `maskedData` is what the chat may see, as a JSON string; `secureData` is for the form's own
 * server.
 */
const secret = {
  maskedData: JSON.stringify({title: 'Pay &quot;now&quot; < £9', values: '<b>Card</b>\nXXXX'}),
  secureData: {card: '4111'},
};
/**
 * A bare spy still calls the real method, so each test has to give it an answer before the press.
 */
const answerOfVault = () => vi.spyOn(restClient.baseRestClient, 'post');

test('the chat never sees what a secure form holds', async () => {
  const vault = answerOfVault().mockResolvedValue({data: 'secure-1'} as never);
  const {outcome, posted, requests} = press(secureForm, secret);
  await outcome;
  expect(vault.mock.calls[0].slice(0, 2)).toEqual(['https://vault/1', {card: '4111'}]);
  const [reply] = posted() as {maskedData: string; secureFormId: string}[];
  expect(reply.secureFormId).toBe('secure-1');
  // Tags are taken out of `values`, so `<b>Card</b>` becomes `Card`, while the entities and the
  // lone `<` of the title stay as they were.
  expect(JSON.parse(reply.maskedData)).toEqual({title: 'Pay &quot;now&quot; < £9', values: 'Card\nXXXX'});
  // Searches everything that went to the chat server, so the number would be found in whatever
  // field it turned up.
  expect(JSON.stringify(requests)).not.toContain('4111');
});

// The second column says whether the request stays among the drafts. A 400 is a clear refusal and
// removes it; after a 500, or a page in place of an id, the data may have arrived.
test.each([
  ['refuses', false, () => Promise.reject(requestFailure('/1', 400))],
  ['breaks', true, () => Promise.reject(requestFailure('/1', 500))],
  ['is hidden behind a login page', true, () => Promise.resolve({data: '<!doctype html><p>Log in</p>'})],
])(
  'a secure form says that it was not sent when its server %s, and what may have arrived is kept',
  async (_, isKept, answer) => {
    vi.spyOn(console, 'warn').mockImplementation(() => {});
    vi.spyOn(console, 'error').mockImplementation(() => {});
    answerOfVault().mockImplementation(answer as never);
    const requests = drafts.ofMessage('secureRequests', {conversationId: '1', messageId: 'template'});
    const [refused, other] = [secret, {secureData: {card: '5500'}}].map(values => ({content: [], values}));
    // The request of another card lies in front, which shows that a refusal removes the matching
    // one and not simply the first or all.
    requests?.keep([other, refused]);
    const {outcome, posted, state} = press(secureForm, secret);
    await outcome;
    expect(requests?.get()).toEqual(isKept ? [other, refused] : [other]);
    expect(posted()).toEqual([]);
    expect(state().secureForms).toEqual({template: 'FAILED'});
  },
);

test('nobody pays twice: when only the reply is lost, the form stays submitted', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const vault = answerOfVault().mockResolvedValue({data: 'secure-1'} as never);
  const {outcome, dispatch, messages, failedIds} = press(secureForm, secret, 'b', {
    '/livechat/conversation/send': () => Promise.reject(new Error('Lost')),
  });
  await outcome;
  // `outcome` may settle before the reply has failed, so the failure is awaited by itself.
  await vi.waitFor(() => expect(failedIds()).toHaveLength(1));
  expect(messages()[0].messagePayload?.attachment?.submitted).toBe(true);

  // The server's copy knows nothing of the reply yet.
  const actionParams = {attachment: secureForm, actionId: 'b', values: secret, messageId: 'template'};
  const {type, payload, promise} = conversationActions.triggerAttachmentAction({
    actionParams,
    conversationId: '1',
  })({resolve: () => {}, reject: () => {}});
  dispatch(type, payload, promise);
  // Still the call of the first press. `sendPostback` asks `isAnswered` before it prepares any
  // values, so a form found answered does not get as far as its server.
  expect(vault).toHaveBeenCalledTimes(1);
});

test('a rating stands while it is on its way; one that could not be sent says so, and can be given again', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const submit = {id: 'b', type: 'POST_BACK', postBackHandlerType: 'FEEDBACK_POST_BACK'};
  const form = {type: 'FEEDBACK_FORM', templateType: true, submit};
  // Filled with the promise's own `reject` below, which lets the test look at the state before the
  // sending fails.
  let lose = (_: Error) => {};
  const answer = new Promise((_, reject) => {
    lose = reject;
  });
  const {state, messages} = press(form, {feedbackRating: 0}, 'b', {
    '/livechat/conversation/send': () => answer,
  });
  // Zero is falsy, so this also shows that the lowest rating is not mistaken for a missing one.
  expect(messages()[0].messagePayload?.attachment).toMatchObject({...form, feedbackRating: 0});
  lose(new Error('Lost'));
  await vi.waitFor(() =>
    expect(state().messageFeedback.submitFeedbackMeta.template).toMatchObject({error: true}),
  );
  // The whole form is compared: neither the rating nor a mark of submission may be left, or it
  // could not be given again.
  expect(messages()[0].messagePayload?.attachment).toEqual(form);
});

test('of a call to the outside and an answer, only the answer changes the card', async () => {
  const button = {
    id: 'b',
    title: 'Look',
    type: 'POST_BACK',
    postBackHandlerType: 'TEXT_POST_BACK',
    makeExternalCall: true,
  };
  const {outcome, messages, requests} = press({type: 'CARD', templateType: true, buttons: [button]});
  await outcome;
  // One press makes two requests, the outside call and the answer, and the later one may come
  // after `outcome` has settled.
  await vi.waitFor(() => expect(requests).toHaveLength(2));
  expect(messages()[0].messagePayload?.attachment).toMatchObject({submitted: true});
});

test('the slots of a day make way for the new ones', async () => {
  const {outcome, messages} = press(
    {type: 'APPOINTMENT', templateType: true, slots: ['8:00']},
    {type: 'FETCH_SLOTS', selectedDate: '2025-01-02'},
  );
  // Read before `outcome` is awaited: the old slots are already gone while the request for the new
  // ones is under way.
  expect(messages()[0].messagePayload?.attachment).not.toHaveProperty('slots');
  await expect(outcome).resolves.toMatchObject({actionType: 'FETCH_APPOINTMENT_TIME_SLOTS'});
  expect(messages()[0].messagePayload?.attachment?.slots).toEqual(['9:00', '10:00']);
});

test('a press that leads nowhere does not keep the view waiting', async () => {
  // No button has the id `b` here. The promise must settle all the same, or the view would wait
  // for ever.
  await expect(press({type: 'CARD', buttons: []}).outcome).resolves.toEqual({});
});

test('a file that was picked for a card goes nowhere when the card was answered elsewhere meanwhile', async () => {
  const postBackHandlerType = 'ATTACH_MEDIA_POST_BACK';
  const card = {
    type: 'CARD',
    templateType: true,
    submitted: true,
    buttons: [{id: 'b', type: 'POST_BACK', postBackHandlerType}],
  };
  // The stored card is already `submitted` when the button is pressed, so the picked file comes
  // too late and the promise resolves with nothing sent.
  const {outcome, typesSent, messages} = press(card, {attachments: [{uri: 'file:///a.png'}]});
  await outcome;
  expect(typesSent()).not.toContain('MEDIA_SEND');
  expect(messages()[0].messagePayload?.attachment?.submitted).toBe(true);
});
