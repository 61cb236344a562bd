/*
 * Checks which drafts outlive an event, using the real session and the one store that `drafts`
 * shares between its callers. Before each test a draft of every listed kind is kept for three
 * messages in two conversations; the test then notes an event or ends the session and compares
 * what is left.
 */
import {afterEach, beforeEach, expect, test} from 'vitest';
import {chatSession} from '../../core/chatSession';
import {drafts} from './drafts';

const KINDS = ['text', 'files', 'form', 'secureForm', 'rating', 'survey', 'dislike'] as const;
const places = (conversationId: string, messageId: string) =>
  KINDS.map(kind =>
    kind === 'text' || kind === 'files'
      ? drafts.ofConversation(kind, conversationId)
      : drafts.ofMessage(kind, {conversationId, messageId}),
  );
/**
 * Relies on the kept drafts being objects, which are truthy: a kind drops out only when its place
 * gives undefined.
 */
const left = (conversationId = '1', messageId = 'm1') =>
  KINDS.filter((_, index) => places(conversationId, messageId)[index]?.get());

beforeEach(() => {
  for (const place of [...places('1', 'm1'), ...places('1', 'm2'), ...places('2', 'm3')])
    (place as {keep(draft: unknown): void}).keep({});
});
afterEach(() => chatSession.end());

const CONVERSATION = {conversationId: '1'};
/**
 * Has no `conversationId`, so `note` matches the message in whichever conversation holds it.
 */
const MESSAGE = {messageId: 'm1'};

test.each([
  ['has got an answer to the message', 'ANSWERED', MESSAGE, ['text', 'files', 'dislike']],
  ['has got the dislike', 'DISLIKED', MESSAGE, ['text', 'files', 'form', 'secureForm', 'rating', 'survey']],
  ['form expires', 'EXPIRED', MESSAGE, ['text', 'files', 'form', 'rating', 'survey', 'dislike']],
  ['user leaves', 'CLOSED', CONVERSATION, ['text', 'files', 'form', 'rating', 'survey', 'dislike']],
  ['conversation is deleted', 'DELETED', CONVERSATION, []],
] as const)('what is over goes when the %s, and nothing else', (_, event, where, kept) => {
  drafts.note(event, where);
  expect(left()).toEqual(kept);
  expect(left('2', 'm3')).toEqual(KINDS);
  // CLOSED and DELETED reach m2 as well, since it belongs to conversation 1; only the message
  // events must spare it.
  if (where === MESSAGE) expect(left('1', 'm2')).toEqual(KINDS);
});

test('nobody sees what somebody else has entered, and a visitor who signs in still does', () => {
  chatSession.end({hasUserLeft: false});
  expect(left()).toEqual(KINDS);
  chatSession.end();
  expect(left()).toEqual([]);
});
