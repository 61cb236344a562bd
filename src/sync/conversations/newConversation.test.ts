/*
 * Drives the two workers for new conversations through a started store and a fake server that
 * makes conversation '7'. What prepare stores under the transient id is what initiate later sends,
 * so a test that needs both awaits prepare first. Both hand their action a resolve and a reject,
 * which lets a test await the worker's result or its refusal. The outcome is read from the message
 * lists, the recorded requests and the recorded actions.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {startWorkers} from '../../../tests/node/workers';
import type {OtherConfigs} from '../../core/customisation/schema';
import type {ChatMessage, LooseRecord, StoreAction} from '../../core/records';
import {conversationActions} from './actionCreators';
import {newConversationParamsWorker} from './initialMessages';
import {newConversationWorker} from './newConversation';

const TRANSIENT_ID = '__NEW_CONVERSATION__1';

afterEach(() => {
  vi.restoreAllMocks();
});

function start(otherConfigs: OtherConfigs = {}) {
  const greeting: ChatMessage = {id: 'm1', sender: 'P_1', creationTime: 9, messagePayload: {text: 'Welcome'}};
  const workers = startWorkers(
    [newConversationWorker, newConversationParamsWorker],
    {'/livechat/conversation/new': () => ({id: '7', participants: [], defaultMessages: [greeting]})},
    {otherConfigs},
    {chatUser: {userId: 'C_1'}},
  );
  // The promise callbacks travel with the dispatched action, so the returned promise settles when
  // a worker answers that action and stays pending if none does.
  const run = (action: (promise: StoreAction['promise']) => StoreAction) =>
    new Promise((resolve, reject) => {
      const {type, payload, promise} = action({resolve, reject});
      workers.dispatch(type, payload, promise);
    });
  const prepare = (chatInitialisationContext: LooseRecord) =>
    run(promise => ({
      type: 'NEW_CONVERSATION_INITIATION_WITH_PARAMS',
      payload: {conversationId: TRANSIENT_ID, chatInitialisationContext},
      promise,
    }));
  const initiate = () => run(conversationActions.initConversation(TRANSIENT_ID, {locale: 'en'}));
  const texts = (id: string) => workers.messages(id).map(({messagePayload}) => messagePayload?.text);
  return {...workers, prepare, initiate, texts};
}

test('welcome messages open the new conversation and go to the server with it', async () => {
  const {prepare, initiate, texts, requests, messages} = start({
    conversationScreen: {defaultMessages: ['Hi', '', 'How can I help?']},
  });
  // The empty string is dropped before the ids are numbered, so the third configured text gets the
  // suffix 1 and not 2.
  expect(messages('__NEW_CONVERSATION__').map(({id}) => id)).toEqual([
    '__NEW_DEFAULT_MESSAGE__0',
    '__NEW_DEFAULT_MESSAGE__1',
  ]);

  await prepare({conversationContext: {page: 'cart'}, additional: {priority: 1}});
  expect(texts(TRANSIENT_ID)).toEqual(['Hi', 'How can I help?']);
  await expect(initiate()).resolves.toBe('7');
  expect(requests[0].body).toMatchObject({
    chatMessages: [
      {sender: 'P_-200', messagePayload: {text: 'Hi'}},
      {messagePayload: {text: 'How can I help?'}},
    ],
    startedByContext: {page: 'cart'},
    priority: 1,
    locale: 'en',
  });
  // The two local texts stay out of conversation '7', which shows just the greeting that came in
  // the server's defaultMessages.
  expect(texts('7')).toEqual(['Welcome']);
});

test('what the user says first follows as soon as the conversation exists', async () => {
  const {prepare, initiate, texts, actions} = start();
  // The blank entry is dropped. 'A lamp' is the first entry by the user, so 'Hi' before it goes
  // into the placeholder, while 'A lamp' and everything after it, even the bot's 'Sure', waits for
  // a real conversation id.
  const initialMessages = ['Hi', ' ', {message: 'A lamp', isSentByUser: true}, 'Sure'];
  await prepare({initialMessages});
  expect(texts(TRANSIENT_ID)).toEqual(['Hi']);
  const sent = () =>
    actions.filter(({type}) => type === '@conversation/TEXT_SEND').map(({payload}) => payload);
  expect(sent()).toEqual([]);
  await initiate();
  expect(sent()).toMatchObject([
    {text: 'A lamp', conversationId: '7', sender: 'C_1'},
    {text: 'Sure', conversationId: '7', sender: 'P_-200'},
  ]);
});

test('nothing is begun beyond the limit', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const {dispatch, initiate, requests} = start({allScreens: {maximumOpenConversations: {limit: 1}}});
  const conversationResponse = {results: [{id: '1', participants: [], lastMessage: {id: 'm'}}]};
  // One loaded conversation already meets the limit of 1. The empty request list below shows that
  // the refusal comes before the server is asked.
  dispatch('@conversation/COLLECTION_LOADED', {conversationResponse});
  await expect(initiate()).rejects.toBe('LIMIT_REACHED');
  expect(requests).toEqual([]);
});
