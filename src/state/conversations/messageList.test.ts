/*
 * Checks how one conversation's list changes as messages, pages and typing events arrive, mostly
 * by sending actions through the reducer and comparing the ids that remain, in order. Small
 * builders make sent messages, messages on their way and typing placeholders, and thin wrappers
 * dispatch the two most frequent actions. The ids show both the order and what was dropped; where
 * an object must survive untouched, identity is compared instead. The last test calls the list
 * helpers directly.
 */
import {describe, expect, test} from 'vitest';
import type {ChatMessage, LooseRecord} from '../../core/records';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../actions/types';
import {ChatMessageFactory} from '../messages/makers';
import {
  type ConversationMessagesState,
  getConversationInitialState,
  getIncomingMessagesForUsers,
  removeFailedAndTransientMessages,
  removeOutgoingMessage,
} from './messageList';
import {conversationMessagesReducer} from './messagesReducer';

/**
 * The client id is derived from the id, so a test links a server copy to a local one by passing
 * `client of TRANSIENT_ID_1`. `fields` is spread last and can override anything before it.
 */
const text = (id: string, creationTime?: number, fields: LooseRecord = {}): ChatMessage => ({
  id,
  creationTime,
  clientMessageId: `client of ${id}`,
  sender: 'P_7',
  messagePayload: {text: id},
  ...fields,
});
/**
 * It has no creation time, so the search for a sent message's position by time passes over it.
 */
const sending = (number: number) => text(`TRANSIENT_ID_${number}`, undefined, {sender: 'C_1'});
const typing = (userId: string, creationTime: number) =>
  ChatMessageFactory.makeIncoming().makeMessage({userId, creationTime});

/**
 * The items are taken as they stand, without sorting: give sent messages by time first, then those
 * being sent, then the placeholders. `hasMore` starts as false, so no received message counts as
 * belonging to an older page.
 */
const listOf = (...items: ChatMessage[]) => getConversationInitialState({items, loaded: true});
const reduce = (state: ConversationMessagesState, type: string, payload: unknown) =>
  conversationMessagesReducer(state, {type, payload});
const idsOf = (state: ConversationMessagesState) => state.items.map(({id}) => id);

/**
 * `P_7` is also the default sender in `text`, so by default a message ends only its own sender's
 * typing.
 */
const receive = (state: ConversationMessagesState, chatMessage: ChatMessage, alternateUserIds = ['P_7']) =>
  reduce(state, TYPES.MESSAGE_RECEIVED, {chatMessage, alternateUserIds});
/**
 * Without a cursor the page counts as the newest one. Only then does `hasMore` make the merge look
 * for a gap.
 */
const load = (state: ConversationMessagesState, results: ChatMessage[], cursor?: string, hasMore = false) =>
  reduce(state, TYPES.CONVERSATION_LOADED, {conversationMessagesResponse: {results, hasMore}, cursor});

describe('a received message', () => {
  // The cases can share this list because a reduction edits a copy of the items. `P_8` keeps
  // typing throughout, as only `P_7` is passed as the one whose typing ends.
  const full = listOf(text('a', 10), text('b', 20), sending(1), typing('P_8', 15));

  // The position is searched from the end for the first item that is not later. For time 15, b
  // (20) is passed over and a (10) stops the search, so c lands at index 1; for time 10, a stops
  // it too, since equal times count.
  test.each([
    ['goes before what is being sent and who is typing', text('c', 30), ['a', 'b', 'c', 'TRANSIENT_ID_1']],
    ['that is late goes where its time puts it', text('c', 15), ['a', 'c', 'b', 'TRANSIENT_ID_1']],
    ['of the same time goes after those that came first', text('c', 10), ['a', 'c', 'b', 'TRANSIENT_ID_1']],
    ['that is there already changes nothing', text('a', 40), ['a', 'b', 'TRANSIENT_ID_1']],
  ])('%s', (_, message, ids) => {
    expect(idsOf(receive(full, message))).toEqual([...ids, 'TRANSIENT_ID_P_8']);
  });

  test('takes the place of the copy that failed here', () => {
    // A failure only records the id, so the message is still in the list when the echo arrives.
    // The shared client id is what lets the echo remove it.
    const failed = reduce(listOf(text('a', 10), sending(1)), TYPES.MESSAGE_SEND_FAILURE, {
      transientId: 'TRANSIENT_ID_1',
    });
    const echo = text('b', 20, {clientMessageId: 'client of TRANSIENT_ID_1'});
    expect(idsOf(receive(failed, echo))).toEqual(['a', 'b']);
  });

  test('with other files than the message that is still being put together is left to its answer', () => {
    const local = {...sending(1), messagePayload: {mediaAttachments: [{}, {}]}};
    const echo = text('b', 20, {
      clientMessageId: local.clientMessageId,
      messagePayload: {mediaAttachments: [{}]},
    });
    const state = listOf(local);
    // Two local files against one in the echo mean that nothing may change yet, so the very same
    // state object has to come back.
    expect(receive(state, echo)).toBe(state);
  });

  test('ends the typing that began before it, of every bot', () => {
    const state = listOf(text('a', 10), typing('P_1', 20), typing('P_2', 40));
    // The message has time 30: the placeholder from 20 is older and goes, while the one from 40
    // began later and stays.
    expect(idsOf(receive(state, text('b', 30), ['P_1', 'P_2']))).toEqual(['a', 'b', 'TRANSIENT_ID_P_2']);
  });
});

test('the server’s copy of a sent message is shown once, whether it comes as the answer or over the inbox first', () => {
  const confirmed = text('a', 10, {clientMessageId: 'client of TRANSIENT_ID_1'});
  const answer = {chatMessage: confirmed, transientId: 'TRANSIENT_ID_1'};
  expect(idsOf(reduce(listOf(sending(1)), TYPES.MESSAGE_SEND_SUCCESS, answer))).toEqual(['a']);
  // The echo already removes the sending copy through its client id. The answer then finds no
  // transient message, but finds `a` by its id and must not insert it again.
  const echoed = receive(listOf(sending(1)), confirmed);
  expect(idsOf(reduce(echoed, TYPES.MESSAGE_SEND_SUCCESS, answer))).toEqual(['a']);
});

// The last message from `P_7` has time 10. Typing from 30 is newer and gets a placeholder at the
// very end; typing from 5 was already over when that message was sent, so the list stays as it is.
test.each([
  ['starts', 30, ['a', 'TRANSIENT_ID_P_8', 'TRANSIENT_ID_P_7'], 30],
  ['started before their last message', 5, ['a', 'TRANSIENT_ID_P_8'], undefined],
])('when someone %s to type', (_, actionTime, ids, shownTime) => {
  const state = reduce(listOf(text('a', 10), typing('P_8', 20)), TYPES.AGENT_START_TYPING, {
    userId: 'P_7',
    actionTime,
  });
  expect(idsOf(state)).toEqual(ids);
  expect(state.items.find(({id}) => id === 'TRANSIENT_ID_P_7')?.creationTime).toBe(shownTime);
});

describe('a page of the history', () => {
  test('that is older goes in front, and gives the cursor of the next one', () => {
    const state = load(listOf(text('c', 30)), [text('a', 10), text('b', 20)], 'B_30_c');
    expect(idsOf(state)).toEqual(['a', 'b', 'c']);
    // Both cursors are recomputed from the outermost sent messages: a at 10 for older pages, c at
    // 30 for newer ones.
    expect(state.cursorInfo).toEqual({beforeCursor: 'B_10_a', afterCursor: 'A_30_c'});
    // Whoever leaves and comes back while it loads asks for it again.
    expect(idsOf(load(state, [text('a', 10), text('b', 20)], 'B_30_c'))).toEqual(['a', 'b', 'c']);
  });

  test('that is loaded anew fills the gap and replaces what changed, and keeps what is being sent', () => {
    const state = listOf(text('a', 10), text('b', 20), sending(1), typing('P_7', 50));
    const changed = text('b', 20, {messagePayload: {text: 'changed'}});
    // With no cursor there is no anchor, so the merge starts from the page [b, c] and inserts the
    // rest around it: a goes to the front by its time, the old b is skipped as a known id, and the
    // other two go to the end.
    const refreshed = load(state, [changed, text('c', 30)]);
    expect(idsOf(refreshed)).toEqual(['a', 'b', 'c', 'TRANSIENT_ID_1', 'TRANSIENT_ID_P_7']);
    expect(refreshed.items[1]).toBe(changed);
  });

  test('that does not reach back to what is there leaves no hole in the history', () => {
    const state = listOf(text('a', 10), text('d', 40), sending(1));
    // The page starts at c, which the list lacks, and the server has more. So a (10), older than c
    // (30), is dropped, whereas d is in the page and the unsent message is not subject to the
    // check.
    const refreshed = load(state, [text('c', 30), text('d', 40)], undefined, true);
    expect(idsOf(refreshed)).toEqual(['c', 'd', 'TRANSIENT_ID_1']);
    expect(refreshed.cursorInfo.beforeCursor).toBe('B_30_c');
    // Its event comes late, and its page still later.
    expect(receive(refreshed, text('b', 20)).cursorInfo.beforeCursor).toBe('B_30_c');
  });
});

test('a file that could not be uploaded stays in its message, whatever the server sends of it', () => {
  const file = (id: string, more = {}) => ({id, type: 'IMAGE', ...more});
  const ofServer = text('a', 10, {messagePayload: {mediaAttachments: [file('1'), file('3')]}});
  const mediaErrorMap = {'2': 'ENTITY_TOO_LARGE'};
  // The failed file stands in the middle on purpose: merging must put it back between the two
  // confirmed files, not append it.
  const mediaAttachments = [file('1'), file('2', {url: 'file:///2'}), file('3')];
  const ofDevice = text('a', 10, {messagePayload: {mediaErrorMap, mediaAttachments}});
  const expectWhole = (state: ConversationMessagesState) => {
    expect(state.items).toHaveLength(1);
    expect(state.items[0].messagePayload).toEqual(ofDevice.messagePayload);
  };
  expectWhole(load(listOf(ofDevice), [ofServer]));
  expectWhole(reduce(listOf(ofDevice), TYPES.MESSAGE_UPDATED, {chatMessage: ofServer}));
  // Here the order is reversed: the server's copy is in the list first, and the answer brings the
  // failed file and its mark.
  expectWhole(reduce(listOf(ofServer), TYPES.MESSAGE_SEND_SUCCESS, {chatMessage: ofDevice}));
  // More has come than the newest page holds, and the user scrolls back.
  const behindGap = load(listOf(ofDevice), [text('z', 90)], undefined, true);
  // The gap removed the message from the list, but its marked copy was set aside, and the older
  // page picks the failed file up from there.
  const [message] = load(behindGap, [ofServer], 'B_90_z').items;
  expect(message.messagePayload).toEqual(ofDevice.messagePayload);
});

test('a new conversation keeps the greeting that came before the server’s answer', () => {
  const greeted = receive(listOf(), text('greeting', 20));
  const conversationResponse = {id: '5', defaultMessages: [text('welcome', 10)]};
  // The answer builds a fresh list from its default messages and then inserts the earlier items by
  // time, so 10 comes before 20.
  expect(idsOf(reduce(greeted, TYPES.NEW_CONVERSATION_INITIATED, {conversationResponse}))).toEqual([
    'welcome',
    'greeting',
  ]);
});

test('what is shown of a message on its way, and of who is typing, can be found and taken out', () => {
  const list = listOf(text('a', 10), sending(1), sending(2), typing('P_7', 15), typing('P_8', 20));
  const echo = text('b', 20, {clientMessageId: sending(2).clientMessageId});
  // The first message is found by its transient id, the second by the client id it shares with the
  // echo. The echo itself is not inserted.
  const left = removeFailedAndTransientMessages(removeOutgoingMessage(list, 'TRANSIENT_ID_1'), echo);
  expect(idsOf(left)).toEqual(['a', 'TRANSIENT_ID_P_7', 'TRANSIENT_ID_P_8']);
  // The result follows the order of the ids asked for, not that of the list, and `P_9`, who is not
  // typing, leaves no empty entry.
  expect(getIncomingMessagesForUsers(list, ['P_8', 'P_9', 'P_7']).map(({sender}) => sender)).toEqual([
    'P_8',
    'P_7',
  ]);
});
