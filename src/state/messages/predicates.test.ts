/*
 * Checks when the user may answer with a text of their own, and which messages count as replies or
 * as the brand's last word. The first test runs a table of payloads through one function; the
 * second shares a short conversation between two checks.
 */
import {expect, test} from 'vitest';
import type {ChatMessage, MessagePayload} from '../../core/records';
import {canReplyToMessage, getLastBrandMessage, isReply} from './predicates';

const card = {type: 'CARD', templateType: true, disableManualResponse: true};

// Quick replies without a list offer nothing, so the ban holds. A LOCATION choice is an offer that
// cannot be used, which gives [false] and lifts the ban.
test.each<[string, MessagePayload, boolean]>([
  ['a plain message', {text: 'Hi'}, true],
  ['a message that forbids it', {disableManualResponse: true}, false],
  ['a card that forbids it', {attachment: card}, false],
  ['a card that is withdrawn', {attachment: {...card, cancelled: true}}, true],
  ['a form whose time is over', {attachment: {...card, type: 'SECURE_FORM', expiryTimestamp: 1}}, true],
  [
    'a template that nobody can draw',
    {disableManualResponse: true, attachment: {...card, type: 'HOLOGRAM'}},
    true,
  ],
  ['a picture with the same field', {attachment: {type: 'IMAGE', disableManualResponse: true}}, true],
  ['quick replies that allow it', {quickReplies: {quickReplies: [], disableManualResponse: false}}, true],
  ['quick replies that forbid it', {quickReplies: {disableManualResponse: true}}, false],
  [
    'quick replies that forbid it and cannot be chosen',
    {quickReplies: {quickReplies: [{type: 'LOCATION'}], disableManualResponse: true}},
    true,
  ],
])('whether the user may write a text of their own after %s', (_, messagePayload, canReply) => {
  // No clock is read: a timestamp of any value but 0 marks the row as expired.
  const hasExpired = Boolean(messagePayload.attachment?.expiryTimestamp);
  expect(canReplyToMessage({messagePayload}, hasExpired)).toBe(canReply);
});

test('typing and events are no replies, and the brand’s last word passes over them and over the user', () => {
  const greeting = {
    id: '__NEW_DEFAULT_MESSAGE__0',
    sender: 'P_-200',
    creationTime: 1,
    messagePayload: {text: 'Hi'},
  };
  // The empty events array still makes "e" an event. The last one has a time, so it is not
  // outgoing, and its id marks it as unsent.
  const others: ChatMessage[] = [
    {id: 'm', sender: 'C_1', creationTime: 2, messagePayload: {text: 'Hello'}},
    {id: 'e', sender: 'P_7', creationTime: 3, messagePayload: {events: []}},
    {id: 'TRANSIENT_ID_P_7', sender: 'P_7', creationTime: 4},
  ];
  expect(others.map(isReply)).toEqual([true, false, false]);
  const getUserType = (id = '') => (id.startsWith('P_') ? 'AGENT' : 'USER');
  // Searching from the end passes over the placeholder, the event and the user's "m" before it
  // reaches the greeting.
  expect(getLastBrandMessage([greeting, ...others], getUserType)).toBe(greeting);
});
