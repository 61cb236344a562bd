/*
 * Runs the received-message, landing-count and unread-count workers together against a real store
 * state, and checks what the user would notice: the count of a conversation, the banners, and the
 * calls to the host's unread handler. Each test starts the workers with one known conversation,
 * then dispatches lists, pages, receipts and messages in the order under test. The order matters
 * throughout, since most cases are about events that overtake each other. Ids of messages and
 * conversations differ from test to test, because the workers' modules remember them for as long
 * as the file runs.
 */
import {all, put, take} from 'redux-saga/effects';
import {afterEach, beforeEach, expect, onTestFinished, test, vi} from 'vitest';
import {startWorkers} from '../../../tests/node/workers';
import type {ChatMessage} from '../../core/records';
import {appServices} from '../appServices';
import {inAppBanner, showBanner} from '../banners/inAppBanner';
import {conversationActions} from '../conversations/actionCreators';
import {conversationInFront} from '../conversations/conversationInFront';
import {type CurrentClient, currentClient, setCurrentClient} from '../currentClient';
import type {MessengerNotification} from '../push/messengerNotification';
import {landingCountsWorker} from './landingCountsWorker';
import {receivedMessageWorker} from './receivedMessageWorker';
import {unreadCountWorker} from './unreadCountWorker';

// Keeps expected error output out of the test run; `restoreAllMocks` below brings the console
// back.
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
});
afterEach(() => {
  setCurrentClient(undefined);
  vi.restoreAllMocks();
});

/**
 * The defaults describe an agent's message at time 5. Tests set `creationTime` higher or lower to
 * place a message after or before it, and the markup and trailing space in the text let the banner
 * test see them removed.
 */
const message = (fields: Partial<ChatMessage> = {}): ChatMessage => ({
  id: 'm',
  conversationId: '1',
  sender: 'P_7',
  creationTime: 5,
  messagePayload: {text: '<b>Hello</b> '},
  ...fields,
});

/**
 * Starts the workers as user `C_1` and loads a list with the single conversation given, without
 * counts or a last message. Further sagas can be passed to run beside them. The client must be set
 * before the list is dispatched, as the handlers that the workers reach belong to it.
 */
function start(conversationId: string, ...more: (() => Generator)[]) {
  const presentNotificationBanner =
    vi.fn<(notification: MessengerNotification, onPress: () => void) => void>();
  const unreadMessagesCountHandler = vi.fn();
  const workers = startWorkers(
    [receivedMessageWorker, landingCountsWorker, unreadCountWorker, ...more],
    {},
    {},
    {chatUser: {userId: 'C_1'}},
  );
  setCurrentClient({
    store: {getState: workers.state},
    applicationConfig: {name: 'Hazel'},
    presentNotificationBanner,
    unreadMessagesCountHandler,
  } as unknown as CurrentClient);
  workers.dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: conversationId, participants: ['P_7']}]},
  });
  // The conversation id of the action is taken from the message, so a test names it in one place
  // only.
  const receive = (chatMessage: ChatMessage) =>
    workers.dispatch('@chat/MESSAGE_RECEIVED', {chatMessage, conversationId: chatMessage.conversationId});
  return {...workers, receive, presentNotificationBanner, unreadMessagesCountHandler};
}

const FOURTEEN = Array.from({length: 14}, (_, index) => message({id: String(index)}));

// The two numbers are the expected count and the expected banners. They differ for a call, which
// is unread but gets no banner here. The last case is sent to conversation 2 while only 1 is
// known, so conversation 1 must stay untouched.
test.each<[string, ChatMessage[], number, number]>([
  ['an agent writes', [message()], 1, 1],
  ['the same messages are released twice', [...FOURTEEN, ...FOURTEEN], 14, 14],
  ['the user writes on another device', [message({sender: 'C_1'})], 0, 0],
  ['somebody joins', [message({messagePayload: {events: []}})], 0, 0],
  ['a call comes in', [message({messagePayload: {attachment: {type: 'VIDEO_CHAT'}}})], 1, 0],
  ['a conversation is not known yet', [message({conversationId: '2'})], 0, 0],
])('counts and announces when %s', (_, messages, count, banners) => {
  const {receive, state, presentNotificationBanner, unreadMessagesCountHandler} = start('1');
  // The case name makes the ids unique between cases, or the second case would meet ids that are
  // already noted. Within a case repeats stay repeats: the 28 messages of the second one carry 14
  // ids, hence 14 counts.
  for (const each of messages) receive({...each, id: `${_}-${each.id}`});
  // A conversation that was never counted may have no `unreadCount` at all, which stands for 0.
  expect(state().chatConversations.conversations.byId['1'].unreadCount ?? 0).toBe(count);
  expect(presentNotificationBanner).toHaveBeenCalledTimes(banners);
  // The host hears of each step once. In the cases with 0 it isn't called at all, not even for the
  // list that `start` loads.
  expect(unreadMessagesCountHandler).toHaveBeenCalledTimes(count);
  if (count) expect(unreadMessagesCountHandler).toHaveBeenLastCalledWith(unread(count));
});

const unread = (unreadMessagesCount: number) => ({success: true, unreadMessagesCount});

// In each case the first message gives 1 and a banner, the action brings the count to 0, and the
// late message finds its conversation deleted or gone. The exact list of calls also proves that no
// third number reaches the host.
test.each([
  ['is deleted', '@conversation/CONVERSATIONS_UPDATED', {conversationId: '1', deleted: true}],
  ['has gone with all others', '@conversation/CONVERSATIONS_UPDATED', {includeAll: true, deleted: true}],
  ['was that of a user who has signed out', 'CLEAR_STORE_NATIVE', {}],
])('nothing is unread or announced in a conversation that %s', (_, type, payload) => {
  const {dispatch, receive, presentNotificationBanner, unreadMessagesCountHandler} = start('1');
  receive(message({id: `unread when it ${_}`}));
  dispatch(type, payload);
  receive(message({id: `late when it ${_}`}));
  expect(presentNotificationBanner).toHaveBeenCalledTimes(1);
  expect(unreadMessagesCountHandler.mock.calls).toEqual([[unread(1)], [unread(0)]]);
});

// The server's 3 already includes `late`, the last message of the list, so its event adds nothing.
// `new` is one unit of time younger and makes it 4.
test('a message that the server has counted already is not counted again', () => {
  const {dispatch, receive, state} = start('4');
  const readStatusList = [{userId: 'C_1', unreadCount: 3}];
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '4', readStatusList, lastMessage: message({id: 'late'})}]},
  });
  receive(message({id: 'late', conversationId: '4'}));
  receive(message({id: 'new', conversationId: '4', creationTime: 6}));
  expect(state().chatConversations.conversations.byId['4'].unreadCount).toBe(4);
});

// Each list describes an earlier moment than the client knows. In the first two cases it says 0 up
// to time 5, but a message of time 6 is there, so 1 remains. In the third it still says 1 for a
// message that has been read, and 0 remains.
test.each([
  ['has come meanwhile', '5', '5', false, 1],
  ['has come before the first list', '6', '7', false, 1],
  ['was read meanwhile', '8', '8', true, 0],
])('a list that is older than what %s takes nothing back', (_, known, id, isRead, count) => {
  const {dispatch, receive, state} = start(known);
  // In the second case conversation 7 isn't in the store yet. The message is only remembered, and
  // it shows in the count when the list brings the conversation.
  receive(message({id: _, conversationId: id, creationTime: 6}));
  if (isRead) dispatch('@chat/NOTIFICATION_READ', {conversationId: id});
  const readStatusList = [{userId: 'C_1', unreadCount: isRead ? 1 : 0}];
  const lastMessage = message({creationTime: isRead ? 6 : 5});
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id, readStatusList, lastMessage}]},
  });
  expect(state().chatConversations.conversations.byId[id].unreadCount).toBe(count);
});

test('a banner leads to its conversation, unless that is the one on screen', () => {
  const navigate = vi.fn();
  Object.assign(appServices, {navigate});
  const {dispatch, receive, presentNotificationBanner} = start('3');
  receive(message({id: 'first', conversationId: '3'}));
  // The first call's arguments: the notification, and what the host is to run when the banner is
  // pressed.
  const [[notification, onPress]] = presentNotificationBanner.mock.calls;
  expect(notification.data).toMatchObject({
    title: 'Hazel',
    body: 'Hello',
    cId: '3',
    et: 'LIVE_CHAT_MOBILE_NOTIFICATION',
  });
  onPress();
  expect(navigate).toHaveBeenCalledWith('ExistingConversationView', {conversationId: '3'});

  // From here on the conversation counts as being on screen, until `leave` is called. The page
  // loaded meanwhile makes `loaded` a message that the user has seen.
  const leave = conversationInFront.show('3');
  const loaded = message({id: 'loaded', conversationId: '3'});
  dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId: '3',
    conversationMessagesResponse: {results: [loaded]},
  });
  receive(message({id: 'second', conversationId: '3'}));
  // Still the one banner of `first`: `second` came while its conversation was in front.
  expect(presentNotificationBanner).toHaveBeenCalledTimes(1);
  leave();
  // Its event comes after the message itself.
  receive(loaded);
  // Only `third` adds a banner. `loaded` has its event after the user left, but was shown before
  // that.
  receive(message({id: 'third', conversationId: '3'}));
  expect(presentNotificationBanner).toHaveBeenCalledTimes(2);
});

test('the server tells what is unread also to a messenger that opens with the articles', () => {
  const {dispatch, unreadMessagesCountHandler} = start('9');
  // Set after `start`, so it applies to the second list only. This landing screen is no single
  // conversation, which is why a further load is reported again.
  vi.spyOn(currentClient, 'getAppSettings').mockReturnValue({landingScreen: 'KNOWLEDGE_BASE_LIST'});
  const results = [{id: '9', readStatusList: [{userId: 'C_1', unreadCount: 2}]}];
  dispatch('@conversation/COLLECTION_LOADED', {conversationResponse: {results}});
  expect(unreadMessagesCountHandler).toHaveBeenLastCalledWith(unread(2));
});

// The count in the payload is added as it is, so one action can raise the number by more than 1.
test('an event that stands for several messages counts them all', () => {
  const {dispatch, state} = start('1');
  dispatch('@chat/NOTIFICATION_RECEIVED', {conversationId: '1', count: 3});
  expect(state().chatConversations.conversations.byId['1'].unreadCount).toBe(3);
});

// The receipt names a message that the store has from the page, so everything up to it is read
// before its event arrives. The conversation isn't in front, so the result can't come from the
// messages shown there.
test('a message that was read before its event came is not unread', () => {
  const {dispatch, receive, state} = start('10');
  const read = message({id: 'read', conversationId: '10'});
  dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId: '10',
    conversationMessagesResponse: {results: [read]},
  });
  dispatch('@chat/NOTIFICATION_READ', {conversationId: '10', lastReadMessageId: 'read'});
  receive(read);
  expect(state().chatConversations.conversations.byId['10'].unreadCount).toBe(0);
});

// The server's 1 stands for `later`, of time 9, which the client hasn't received. The receipt
// reaches only as far as `seen`, of time 5, and must not swallow it.
test('what the server has counted, and the user has not seen when they read, is unread once it comes', () => {
  const {dispatch, receive, state} = start('11');
  const later = message({id: 'later', conversationId: '11', creationTime: 9});
  dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId: '11',
    conversationMessagesResponse: {results: [message({id: 'seen', conversationId: '11'})]},
  });
  const readStatusList = [{userId: 'C_1', unreadCount: 1}];
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '11', readStatusList, lastMessage: later}]},
  });
  dispatch('@chat/NOTIFICATION_READ', {conversationId: '11', lastReadMessageId: 'seen'});
  receive(later);
  expect(state().chatConversations.conversations.byId['11'].unreadCount).toBe(1);
});

test('a banner goes once its message is answered, or its conversation deleted, on another device', () => {
  const place = {};
  // `addPlace` returns what removes the place again. Banners are shared by the whole module, so a
  // place left behind would reach into other tests.
  onTestFinished(inAppBanner.addPlace(place));
  const isOver = () => inAppBanner.getShownAt(place)?.isOver;
  const {dispatch, receive, unreadMessagesCountHandler} = start('12');
  receive(message({id: 'asked', conversationId: '12'}));
  showBanner({cId: '12'});
  // The user's own message is newer than the one asked, 6 against 5, and something is unread. It
  // therefore acts as a receipt, which brings the count to 0 and ends the banner.
  receive(message({id: 'answered', conversationId: '12', sender: 'C_1', creationTime: 6}));
  expect(unreadMessagesCountHandler.mock.calls).toEqual([[unread(1)], [unread(0)]]);
  expect(isOver()).toBe(true);
  // A banner for a conversation that the store doesn't know, which shows that ending it depends on
  // the id alone.
  showBanner({cId: 'deleted there'});
  expect(isOver()).toBe(false);
  dispatch('@conversation/CONVERSATIONS_UPDATED', {conversationId: 'deleted there', deleted: true});
  expect(isOver()).toBe(true);
});

// A server count of 0 with this message as the last one means that it has been read, even though
// its event is still to come.
test('no banner comes for a message that was read on another device', () => {
  const {dispatch, receive, presentNotificationBanner} = start('13');
  const read = message({id: 'read there', conversationId: '13'});
  const readStatusList = [{userId: 'C_1', unreadCount: 0}];
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '13', readStatusList, lastMessage: read}]},
  });
  receive(read);
  expect(presentNotificationBanner).not.toHaveBeenCalled();
});

// Follows one conversation that stays in front. After the receipt at time 5, a page brings
// messages of times 3, 5 and 7, and only the last is news. Its own event then finds it noted and
// leaves the count at 1.
test('what comes with a page after the receipt for what stood before it is still to be read', () => {
  const {dispatch, receive, state} = start('14');
  const leave = conversationInFront.show('14');
  const load = (...results: ChatMessage[]) =>
    dispatch('@conversation/CONVERSATION_LOADED', {
      conversationId: '14',
      conversationMessagesResponse: {results},
    });
  const count = () => state().chatConversations.conversations.byId['14'].unreadCount;
  const seen = message({id: 'seen before', conversationId: '14'});
  const missed = message({id: 'missed', conversationId: '14', creationTime: 7});
  load(seen);
  dispatch('@chat/NOTIFICATION_READ', {conversationId: '14', lastReadMessageId: 'seen before'});
  load(message({id: 'older', conversationId: '14', creationTime: 3}), seen, missed);
  receive(missed);
  expect(count()).toBe(1);
  dispatch('@chat/NOTIFICATION_READ', {conversationId: '14', lastReadMessageId: 'missed'});
  expect(count()).toBe(0);
  // What is in front is shared between tests, so it has to be given back.
  leave();
});

// Two messages are noted and one is forgotten. The new list carries no read status, so the 1 comes
// from what the client remembers.
test('a message that is withdrawn is not unread any more once the list is loaded anew', () => {
  const {dispatch, receive, state} = start('15');
  for (const id of ['stays', 'withdrawn']) receive(message({id, conversationId: '15', creationTime: 8}));
  dispatch('@chat/MESSAGE_REMOVED', {conversationId: '15', chatMessageId: 'withdrawn'});
  dispatch('@conversation/COLLECTION_LOADED', {conversationResponse: {results: [{id: '15'}]}});
  expect(state().chatConversations.conversations.byId['15'].unreadCount).toBe(1);
});

// The server's 1 and the client's own note are both about `next`. They must give 1 together, not
// 2.
test('what an agent writes after the message that was read is still to be read once the list is loaded anew', () => {
  const {dispatch, receive, state} = start('16');
  const next = message({id: 'next', conversationId: '16', creationTime: 6});
  for (const received of [message({id: 'read', conversationId: '16'}), next]) receive(received);
  dispatch('@chat/NOTIFICATION_READ', {conversationId: '16', lastReadMessageId: 'read'});
  const readStatusList = [{userId: 'C_1', unreadCount: 1}];
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '16', readStatusList, lastMessage: next}]},
  });
  expect(state().chatConversations.conversations.byId['16'].unreadCount).toBe(1);
});

test('what an agent says after an answer from another device is unread, also when the list was quicker than both', () => {
  const answer = message({id: 'answer', conversationId: '17', sender: 'C_1', creationTime: 6});
  const next = message({id: 'said after it', conversationId: '17', creationTime: 7});
  // This extra worker puts both messages in one effect, the way a batch is released, instead of
  // letting the test dispatch them one by one.
  const {dispatch, state} = start('17', function* () {
    yield take('RELEASE');
    yield all([answer, next].map(released => put(conversationActions.receiveMessage(released, []))));
  });
  const readStatusList = [{userId: 'C_1', unreadCount: 1}];
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {results: [{id: '17', readStatusList, lastMessage: next}]},
  });
  dispatch('RELEASE', undefined);
  // The answer has time 6 and the list already knew of time 7. Taken for the newest, the answer
  // would have marked everything as read.
  expect(state().chatConversations.conversations.byId['17'].unreadCount).toBe(1);
});
