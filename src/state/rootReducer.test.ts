/*
 * Tests the whole state tree through the root reducer, with lists of actions in place of a store.
 * Most tests replay the same start, a handshake and a first page of three conversations, then add
 * their own actions and read the result through selectors or straight from the tree. What they
 * guard is how data from the server, pushed events and local changes are merged when they concern
 * the same conversation.
 */
import {describe, expect, test} from 'vitest';
import type {ChatConversation, LooseRecord, StoreAction} from '../core/records';
import {CONVERSATION_ACTION_TYPES as TYPES} from './actions/types';
import {getChatConversationById} from './conversations/chatConversationSelectors';
import {getIsNewConversationLocked} from './conversations/newConversationLock';
import {getSortedConversations, getTotalUnreadCount} from './conversations/selectors';
import {rootReducer} from './rootReducer';
import type {RootState} from './rootState';

/**
 * The two open conversations reported here agree with the page loaded below, where "1" and "2" are
 * open and "3" is closed. The totals in the tests count from this 2.
 */
const handshakeDetails = {
  chatUser: {userId: 'C_1', firstName: 'Ann'},
  botUsers: [{userId: 'P_9'}],
  filterStats: {noOfOpenConversations: 2},
};

/**
 * The later spread lets a test override any default, the last message included.
 */
const open = (id: string, creationTime: number, fields: LooseRecord = {}): ChatConversation => ({
  id,
  participants: ['C_1'],
  lastMessage: {id: `m${id}`, creationTime},
  ...fields,
});

/**
 * Starts from undefined, so the first action also creates the initial state. At least one action
 * is needed, or the result is undefined in spite of its type.
 */
const reduceAll = (...actions: [type: string, payload?: unknown][]): RootState =>
  actions.reduce<RootState | undefined>(
    (state, [type, payload]) => rootReducer(state, {type, payload}),
    undefined,
  ) as RootState;

/**
 * The times 10, 30 and 20 make the order of activity "2", "3", "1" differ from the order of
 * loading "1", "2", "3", so a test can tell which of the two it sees.
 */
const booted: [string, unknown][] = [
  ['@@init', {handshakeDetails, clientContext: {page: 'home'}}],
  [
    TYPES.COLLECTION_LOADED,
    {
      conversationResponse: {results: [open('1', 10), open('2', 30), open('3', 20, {closed: true})]},
      botUserIds: ['P_9'],
    },
  ],
];

const listOf = (state: RootState) => state.chatConversations.conversations;

test('conversations are listed by their latest activity, a message that is being sent first and one that failed not', () => {
  // Without a creation time the message counts as still being sent. That lifts "1" to the top
  // although its last activity, at 10, is the oldest; after the failure it falls back to the end.
  const chatMessage = {id: 'TRANSIENT_ID_1', messagePayload: {text: 'Hi'}};
  const state = reduceAll(...booted, [TYPES.MESSAGE_SEND_TRANSIENT, {conversationId: '1', chatMessage}]);
  expect(getSortedConversations(state.chatConversations).ids).toEqual(['1', '2', '3']);
  const payload = {conversationId: '1', transientId: 'TRANSIENT_ID_1'};
  const {chatConversations} = rootReducer(state, {type: TYPES.MESSAGE_SEND_FAILURE, payload});
  expect(getSortedConversations(chatConversations).ids).toEqual(['2', '3', '1']);
});

test('a conversation that is opened by its case keeps what stands in it', () => {
  const chatMessage = {id: 'TRANSIENT_ID_1', messagePayload: {text: 'Hi'}};
  // The case brings a fresh record of "1", which must not wipe the message that is still on its
  // way.
  const state = reduceAll(
    ...booted,
    [TYPES.MESSAGE_SEND_TRANSIENT, {conversationId: '1', chatMessage}],
    [TYPES.EXISTING_CASE_ADDED, {caseId: '12', conversationResponse: open('1', 10)}],
  );
  expect(state.chatConversations.conversationParts['1'].messages.items).toEqual([chatMessage]);
});

test('a page that is loaded again keeps what only this device knows', () => {
  const state = reduceAll(
    ...booted,
    [TYPES.NOTIFICATION_RECEIVED, {conversationId: '1', count: 0}],
    [TYPES.AGENT_START_TYPING, {conversationId: '1', userId: 'P_7', actionTime: 1}],
    [TYPES.COLLECTION_LOADED, {conversationResponse: {results: [open('1', 50, {unreadCount: 8})]}}],
  );
  // The local count of 1 wins over the 8 from the server, while the newer time of the last message
  // is taken over.
  expect(getChatConversationById(state, '1')).toMatchObject({
    unreadCount: 1,
    participants: ['C_1', 'P_9', 'P_7'],
    lastMessage: {creationTime: 50},
  });
  // The stored order does not follow activity: "1" now has the latest time, but no id has moved.
  expect(listOf(state).ids).toEqual(['1', '2', '3']);
  expect(getTotalUnreadCount(listOf(state))).toBe(1);
});

describe('an update of conversations', () => {
  const update = (payload: LooseRecord) =>
    listOf(reduceAll(...booted, [TYPES.CONVERSATIONS_UPDATED, payload]));

  // Closing "3" again must not lower the total a second time, and an unknown id must neither
  // change the total nor add an entry.
  test.each([
    ['closes one', {conversationId: '1', closed: true}, {open: 1, ids: ['1', '2', '3'], closed: ['1', '3']}],
    [
      'closes a closed one',
      {conversationId: '3', closed: true},
      {open: 2, ids: ['1', '2', '3'], closed: ['3']},
    ],
    ['deletes one', {conversationId: '1', deleted: true}, {open: 1, ids: ['2', '3'], closed: ['3']}],
    ['deletes all', {includeAll: true, deleted: true}, {open: 0, ids: [], closed: ['3']}],
    [
      'names an unknown one',
      {conversationId: '7', closed: true},
      {open: 2, ids: ['1', '2', '3'], closed: ['3']},
    ],
  ])('%s', (_, payload, expected) => {
    const {ids, byId, totalOpenConversations} = update(payload);
    // Reads the records and not the list of ids. That is why "3" still appears as closed after all
    // were deleted: its id leaves the list, but its record stays.
    const closed = Object.values(byId).flatMap(({id, closed}) => (closed ? [id] : []));
    expect({open: totalOpenConversations, ids, closed}).toEqual(expected);
  });

  test('changes only what it carries: fields without a value leave the conversation as it is', () => {
    // The keys are present with the value undefined, so a plain spread would erase both fields.
    // The participants are added to the known ones and do not replace them.
    const payload = {conversationId: '3', participants: ['P_7'], closed: undefined, caseId: undefined};
    const state = reduceAll(
      ...booted,
      [TYPES.CONVERSATIONS_UPDATED, {conversationId: '3', caseId: '77'}],
      [TYPES.CONVERSATIONS_UPDATED, payload],
    );
    expect(getChatConversationById(state, '3')).toMatchObject({
      closed: true,
      caseId: '77',
      participants: ['C_1', 'P_9', 'P_7'],
    });
  });
});

const receive = (id: string, conversationId = '8'): [string, unknown] => [
  TYPES.MESSAGE_RECEIVED,
  {conversationId, chatMessage: {id, sender: 'P_7', creationTime: 5, messagePayload: {text: 'Hi'}}},
];

test('what a list leaves out that an earlier one held was deleted, and one that was never in a list was not', () => {
  const list = (conversationResponse: LooseRecord): [string, unknown] => [
    TYPES.COLLECTION_LOADED,
    {conversationResponse},
  ];
  // This one enters by itself and not through a list, so its absence from a later list says
  // nothing about it.
  const added: [string, unknown] = [
    TYPES.EXISTING_CONVERSATION_ADDED,
    {conversationResponse: open('case', 5)},
  ];
  // Gives "2" unread messages, so that the total shows whether they go when it is deleted.
  const unread: [string, unknown] = [TYPES.NOTIFICATION_RECEIVED, {conversationId: '2', count: 3}];
  const after = (...lists: LooseRecord[]) => reduceAll(...booted, added, unread, ...lists.map(list));

  // As more pages follow, the absence of "2" and "3" proves nothing and both stay.
  const part = after({results: [open('1', 10)], hasMore: true});
  expect(listOf(part).ids).toEqual(['1', '2', '3', 'case']);
  // With no more pages the list is complete: "2" is deleted because it is left out, and "3"
  // because its own record says so.
  const whole = after({results: [open('1', 10), open('3', 20, {deleted: true})], hasMore: false});
  expect(listOf(whole).ids).toEqual(['1', 'case']);
  expect(getTotalUnreadCount(listOf(whole))).toBe(0);
  // The empty but complete list deletes all three listed ones. When "2" is listed again it returns
  // at the end, behind "case", and no longer counts as deleted.
  const back = after({results: [], hasMore: false}, {results: [open('2', 30)]});
  expect(listOf(back).ids).toEqual(['case', '2']);
  expect(getChatConversationById(back, '2')?.deleted).toBeFalsy();
});

test('a message that comes after its conversation was deleted does not bring that back', () => {
  const deleted: [string, unknown] = [TYPES.CONVERSATIONS_UPDATED, {conversationId: '1', deleted: true}];
  // The total stays at 1, the two open ones less the deleted one, so the late message neither
  // lists "1" nor counts it again.
  const {ids, totalOpenConversations} = listOf(reduceAll(...booted, deleted, receive('late', '1')));
  expect([ids, totalOpenConversations]).toEqual([['2', '3'], 1]);
});

test('a conversation that was not listed enters the list with its first message', () => {
  const initiated: [string, unknown] = [TYPES.NEW_CONVERSATION_INITIATED, {conversationResponse: {id: '8'}}];
  // Two messages make sure that the conversation is listed and counted once: the total goes from 2
  // to 3, not to 4. The sender becomes a participant.
  const state = reduceAll(...booted, initiated, receive('a'), receive('b'));
  expect(listOf(state).ids).toEqual(['1', '2', '3', '8']);
  expect(listOf(state).totalOpenConversations).toBe(3);
  expect(getChatConversationById(state, '8')).toMatchObject({lastMessageId: 'a', participants: ['P_7']});
});

// The limit locks as soon as it is reached, so two open conversations are too many for 2 but not
// for 3. When the button is replaced, no reason is given; toEqual would also accept one that is
// undefined.
test.each([
  [3, false, {isLocked: false}],
  [2, false, {isLocked: true, lockReason: 'Two at most'}],
  [2, true, {isLocked: true}],
])('with two open conversations and a limit of %i, replacing the button: %s', (limit, isReplaced, lock) => {
  const maximumOpenConversations = {limit, label: 'Two at most', replaceNewConversationButton: isReplaced};
  const read = (record: LooseRecord, field: string) => record[field] as string;
  expect(
    getIsNewConversationLocked(reduceAll(...booted), {allScreens: {maximumOpenConversations}}, read),
  ).toEqual(lock);
});

// The actions before the reset fill the open screens, the video call and the lock, so that
// something would remain if a branch were passed over.
test('a reset empties the whole tree, and the next session starts with nothing of the last one', () => {
  const state = reduceAll(
    ...booted,
    ['PUSH_ACTIVE_CONVERSATION_ID', {conversationId: '1'}],
    ['native/SET_VIDEO_CALL_START', {conversationId: 'v'}],
    ['@chat/LOCK_CONVERSATIONS', {reason: 'Busy'}],
    ['CLEAR_STORE_NATIVE', {cleanupType: 'LOGOUT'}],
  );
  // An action that no reducer knows, applied to no state, gives the initial value of every branch
  // to compare with.
  expect(state).toEqual(rootReducer(undefined, {type: 'any'} as StoreAction));
});
