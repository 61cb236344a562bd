/*
 * Pits the server's answers against what happens on the device while they are under way. Typically
 * a test sends a request with ask, which returns once that request is held in waiting, then
 * dispatches events or asks again, and finally releases the answers with reply in an order of its
 * choice. What the state holds afterwards shows which side has won. Requests are addressed by
 * their position in waiting, so the order of the ask calls matters throughout.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {startWorkers} from '../../../tests/node/workers';
import type {ChatMessage, LooseRecord} from '../../core/records';
import {notificationEventsWorker} from '../events/orderedRelease';
import {collectionLoadWorker, conversationLoadWorker} from './loadWorkers';

const BASE = '/livechat/conversation';

afterEach(() => {
  vi.restoreAllMocks();
});

/**
 * The id is the same in each call, so all these objects are versions of one message. The given
 * fields land inside the attachment, which means that two versions differ in messagePayload and in
 * no other top-level field.
 */
const card = (fields: LooseRecord = {}): ChatMessage => ({
  id: 'card',
  sender: 'P_7',
  creationTime: 5,
  messagePayload: {attachment: {type: 'CARD', templateType: true, ...fields}},
});

/** A server whose answers come when the test says so, each as it was when it was asked for. */
function start() {
  // Holds the resolver of each delayed request in the order of asking. Entries are never removed,
  // so index 0 stays the first request even after it was answered.
  const waiting: ((answer: unknown) => void)[] = [];
  const answer = () => new Promise(resolve => waiting.push(resolve));
  const messenger = startWorkers([collectionLoadWorker, conversationLoadWorker, notificationEventsWorker], {
    [`${BASE}/fetch`]: answer,
    [`${BASE}/fetchMessages`]: answer,
    [`${BASE}/fetchMessage`]: answer,
    // Answered at once and kept out of waiting; otherwise a lookup of users would shift the
    // positions that the tests count on.
    [`${BASE}/chatUsers`]: () => [],
  });
  const until = (condition: () => boolean) => vi.waitFor(() => expect(condition()).toBe(true));
  return {
    ...messenger,
    waiting,
    conversations: () => messenger.state().chatConversations.conversations,
    label: (id = 'card') =>
      messenger.messages().find(message => message.id === id)?.messagePayload?.attachment?.label,
    // Returns only when exactly one more request is held. Whatever a test dispatches next
    // therefore happens after the request went out, which is the situation under test.
    async ask(type: string, payload: LooseRecord) {
      const count = waiting.length;
      messenger.dispatch(type, payload);
      await until(() => waiting.length === count + 1);
    },
    async reply(index: number, body: unknown) {
      waiting[index](body);
      // A timer runs after the pending promise callbacks, which gives the workers time to store
      // the answer before the test looks at the state.
      await new Promise(resolve => setTimeout(resolve));
    },
  };
}

/**
 * Names the message without its content, so the new version has to be fetched and each dispatch of
 * this costs one request.
 */
const change = {events: [{type: 'MESSAGE_UPDATED', payload: {conversationId: '1', messageId: 'card'}}]};

test('what the user has closed or deleted stays so when an older list comes, and the list brings the rest', async () => {
  const {ask, reply, dispatch, conversations} = start();
  const results = ['open', 'closed', 'deleted'].map(id => ({id, closed: false, participants: ['C_1']}));
  dispatch('@conversation/COLLECTION_LOADED', {conversationResponse: {results}});
  await ask('@conversation/COLLECTION_LOAD', {});
  // Both changes come after the request went out. For 'closed' the value true differs from the
  // false known at that time and holds against the answer, while caseNumber and participants did
  // not change here and are taken from the list.
  dispatch('@conversation/CONVERSATIONS_UPDATED', {conversationId: 'closed', closed: true});
  dispatch('@conversation/CONVERSATIONS_UPDATED', {conversationId: 'deleted', deleted: true});
  const answer = results.map(result => ({...result, caseNumber: 7, participants: ['C_1', 'P_7']}));
  await reply(0, {results: answer});
  // The deleted conversation leaves the ids but keeps its record in byId, marked as deleted. That
  // mark is what the older answer is measured against.
  expect(conversations().ids).toEqual(['open', 'closed']);
  expect(conversations().byId.closed).toMatchObject({
    closed: true,
    caseNumber: 7,
    participants: ['C_1', 'P_7'],
  });
  expect(conversations().byId.deleted.deleted).toBe(true);
});

test('a card that was answered meanwhile stays answered when an older page comes', async () => {
  const {ask, reply, dispatch, messages} = start();
  dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card()});
  await ask('@conversation/CONVERSATION_LOAD', {conversationId: '1'});
  // This version was brought by no request, so it counts as newer than the page. Its
  // messagePayload differs from the one known at the time of asking and is kept as a whole.
  dispatch('@chat/MESSAGE_UPDATED', {conversationId: '1', chatMessage: card({submitted: true})});
  await reply(0, {results: [card()]});
  expect(messages()[0].messagePayload?.attachment?.submitted).toBe(true);
});

test.each([
  ['one after the other', [0, 1]],
  ['in the wrong order', [1, 0]],
])('of two changes the second one stays when their answers come %s', async (_, order) => {
  const {ask, reply, dispatch, label} = start();
  dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: card()});
  // Here order only supplies the number of rounds: two changes, two requests. In the next loop it
  // decides which answer arrives first.
  for (const _change of order) await ask('@chat/NOTIFICATION_EVENTS_RECEIVED', change);
  // The label depends on the request and not on the arrival. With [1, 0] 'second' is stored first,
  // and the late 'first' must not replace it, because it answers an earlier request.
  for (const index of order) await reply(index, card({label: ['first', 'second'][index]}));
  expect(label()).toBe('second');
});

test.each([
  ['is asked for', undefined],
  ['comes with its event', card({label: 'first'})],
])('a change that is on its way when the message %s stays', async (_, chatMessage) => {
  const {ask, reply, dispatch, label, waiting} = start();
  // Loads the conversation without messages, so the card is still unknown when its change is asked
  // for.
  dispatch('@conversation/CONVERSATION_LOADED', {conversationId: '1', conversationMessagesResponse: {}});
  const created = {
    events: [{type: 'NEW_MESSAGE', payload: {conversationId: '1', messageId: 'card', chatMessage}}],
  };
  // Without content the new message needs a request of its own, which takes index 0 and leaves
  // index 1 to the change. With content only the change is asked for, and the event for the
  // message follows after it.
  if (!chatMessage) await ask('@chat/NOTIFICATION_EVENTS_RECEIVED', created);
  await ask('@chat/NOTIFICATION_EVENTS_RECEIVED', change);
  if (chatMessage) dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', created);
  else await reply(0, card({label: 'first'}));
  await vi.waitFor(() => expect(label()).toBe('first'));
  // The last request is the one for the change in both cases, at index 1 or at index 0.
  await reply(waiting.length - 1, card({label: 'second'}));
  expect(label()).toBe('second');
});

test('a message that changes while it waits behind a slow one comes as it is by then', async () => {
  const {ask, reply, dispatch, label} = start();
  const created = (messageId: string, chatMessage?: ChatMessage) => ({
    events: [{type: 'NEW_MESSAGE', payload: {conversationId: '1', messageId, chatMessage}}],
  });
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '1', participants: []}]},
  });
  await ask('@chat/NOTIFICATION_EVENTS_RECEIVED', created('slow'));
  // The content is already here, but 'slow' was announced earlier and still lacks its own. The
  // card has to wait so that the messages appear in the order of their events.
  dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', created('card', card({label: 'first'})));
  await ask('@chat/NOTIFICATION_EVENTS_RECEIVED', change);
  await reply(1, card({label: 'second'}));
  // The answer with 'second' has arrived, yet nothing shows before 'slow' does. On release the
  // card appears with the newer label at once.
  expect(label()).toBeUndefined();
  await reply(0, {...card(), id: 'slow'});
  expect(label()).toBe('second');
});

test.each([
  ['is closed', 'CONVERSATION_UPDATED', 'closed'],
  ['takes calls', 'VIDEO_CALL_TOGGLE', 'videoCallEnabled'],
] as const)(
  'whether a conversation %s is told by the latest event, not by an older list or poll',
  async (_, type, field) => {
    const {ask, reply, dispatch, conversations, waiting} = start();
    const conversation = (isSo: boolean) => ({id: '1', participants: [], [field]: isSo});
    // creationTime is the moment the event claims for itself, which can differ from the order of
    // dispatch.
    const tell = (isSo: boolean, creationTime: number) => {
      const payload = {conversationId: '1', sender: 'P_7', [field]: isSo};
      dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {events: [{type, payload, creationTime}]});
    };
    await ask('@conversation/COLLECTION_LOAD', {});
    tell(true, 1);
    // The event sets off a second request. Index 0 is thus the list asked for before the event,
    // and index 1 the one asked for after it.
    await vi.waitFor(() => expect(waiting).toHaveLength(2));
    // This answer was asked for before the event and says the opposite, so the event's value must
    // outlast it.
    await reply(0, {results: [conversation(false)]});
    await reply(1, {results: [conversation(true)]});
    expect(conversations().byId['1'][field]).toBe(true);

    // The inbox has lost the second one of these.
    tell(false, 3);
    // Arrives last but carries time 2, which is before the 3 already applied, so the value stays
    // false.
    tell(true, 2);
    expect(conversations().byId['1'][field]).toBe(false);
  },
);

test('a message that the agent withdraws goes, and comes back with no page', async () => {
  const {ask, reply, dispatch, messages} = start();
  for (const id of ['kept', 'card', 'other'])
    dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: {...card(), id}});
  const ids = () => messages().map(({id}) => id);
  await ask('@chat/NOTIFICATION_EVENTS_RECEIVED', change);
  // An answer marked as deleted takes the shown card out of the list instead of updating it.
  await reply(0, {...card(), deleted: true});
  expect(ids()).toEqual(['kept', 'other']);
  await ask('@conversation/CONVERSATION_LOAD', {conversationId: '1'});
  // The page marks two messages as deleted: 'card' does not return, and 'other' goes although it
  // was still shown. 'kept' is not on the page, and its absence there does not remove it.
  await reply(1, {results: [card(), {...card(), id: 'other'}].map(item => ({...item, deleted: true}))});
  expect(ids()).toEqual(['kept']);
});

test('agents whom only the coming and going tells are known, too', async () => {
  const {ask, reply, dispatch, conversations, requests} = start();
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '1', participants: []}]},
  });
  await ask('@conversation/CONVERSATION_LOAD', {conversationId: '1'});
  // The message has no sender, and the two ids stand only inside its events. Both the agent who
  // leaves and the one who comes must be found there.
  const events = [{type: 'AGENT_ASSIGNMENT_CHANGED', oldAgentId: 'P_7', newAgentId: 'P_8'}];
  await reply(0, {results: [{id: 'event', messagePayload: {events}}]});
  const people = ['P_7', 'P_8'];
  // The lookup of users is the latest request and has one entry for each agent, old one first.
  expect(requests.at(-1)?.body).toEqual(people.map(sender => ({sender, conversationId: '1'})));
  await vi.waitFor(() => expect(conversations().byId['1'].participants).toEqual(people));
});

test('a conversation that the user has ended on another device is ended here', async () => {
  const {dispatch, conversations} = start();
  const results = ['1', '2'].map(id => ({id, closed: false, participants: []}));
  dispatch('@conversation/COLLECTION_LOADED', {conversationResponse: {results}});
  const end = (conversationId: string, how: LooseRecord) => ({
    type: 'CONVERSATION_UPDATED',
    payload: {conversationId, sender: undefined, ...how},
  });
  // The repeated closing of '1' must change nothing further. A closed conversation stays listed,
  // while the deleted '2' drops out of the ids.
  const events = [end('1', {closed: true}), end('1', {closed: true}), end('2', {deleted: true})];
  dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {events});
  expect(conversations().ids).toEqual(['1']);
  expect(conversations().byId['1'].closed).toBe(true);
});
