/*
 * Checks how stored messages become list rows: where the unread divider lands, which messages are
 * left out and which entries are reused. `shown` reduces the result to ids, with a bar for the
 * divider, so that an expected list reads as a short string, the newest first.
 */
import {expect, test} from 'vitest';
import type {ChatMessage, MessagePayload} from '../../core/records';
import {isUnreadDivider, transformMessages} from './listEntries';

const eventMessagesConfig = {AGENT_ASSIGNED: {label: 'has joined'}, CASE_CLOSED: {label: 'closed'}};
const participants = {P_1: {userId: 'P_1', fullName: 'Nora'}};

const message = (id: string, messagePayload?: MessagePayload): ChatMessage => ({
  id,
  sender: 'P_1',
  creationTime: 1000,
  messagePayload,
});
const text = (id: string) => message(id, {text: id});
const event = (id: string, type = 'AGENT_ASSIGNED') => message(id, {events: [{type}]});

const shown = (messages: ChatMessage[], unread?: number, config = eventMessagesConfig as never) =>
  transformMessages(messages, participants, unread, config).map(entry =>
    isUnreadDivider(entry) ? '|' : entry._id,
  );

test.each([
  ['sits above the unread messages; placeholders, events and own messages do not count', 3, 'PFAEBOC|D'],
  ['stands last when more are unread than are loaded', 9, 'PFAEBOCD|'],
  ['is left out when nothing is unread', 0, 'PFAEBOCD'],
  ['is left out when the count is no number', Number.NaN, 'PFAEBOCD'],
])('the unread divider %s', (_, unread, order) => {
  const own = {...text('O'), sender: 'C_1'};
  const failed = {id: 'F', messagePayload: {text: 'F'}};
  // The input runs from the oldest to the newest, so the expected strings are its reverse. With 3
  // unread, only A, B and C are counted on the way from P, and the divider goes in before D, the
  // next entry.
  const messages = [text('D'), text('C'), own, text('B'), event('E'), text('A'), failed, message('P')];
  expect(shown(messages, unread).join('')).toBe(order);
});

// An event needs both a configured label and support in the code: `CASE_CLOSED` has its label in
// the config and still gives no row.
test.each<[string, ChatMessage, boolean]>([
  ['a typing placeholder', message('m'), true],
  ['a picture', message('m', {mediaAttachments: [{type: 'IMAGE'}]}), true],
  ['a template that we draw', message('m', {attachment: {type: 'CARD', templateType: true}}), true],
  [
    'a template that we do not know',
    message('m', {attachment: {type: 'HOLOGRAM', templateType: true}}),
    false,
  ],
  ['a message without anything in it', message('m', {text: '', mediaAttachments: []}), false],
  ['a configured event', event('m'), true],
  ['an event that is not configured', event('m', 'AGENT_UNASSIGNED'), false],
  ['an event that is configured, but unknown here', event('m', 'CASE_CLOSED'), false],
])('%s is in the list: %#', (_, item, isIn) => {
  expect(shown([item])).toEqual(isIn ? ['m'] : []);
});

test('what did not change keeps its entry, so that only new rows are drawn', () => {
  const old = [text('a'), text('b')];
  const before = transformMessages(old, participants);
  expect(transformMessages(old, participants)).toBe(before);

  // A new array misses the memoized list, but each old message is still the same object and finds
  // its entry again.
  const after = transformMessages([...old, text('c')], participants);
  expect(after.slice(1)).toEqual(before);
  expect(after[1]).toBe(before[0]);
  // The messages are the same, but the sender's record is a new object, so their entries are built
  // anew.
  const renamed = transformMessages(old, {P_1: {userId: 'P_1', fullName: 'Nora Reed'}});
  expect(renamed[0].user?.fullName).toBe('Nora Reed');
});
