/*
 * Checks that a row is drawn again only for changes that concern it, by comparing one set of props
 * with a copy in which a few are changed.
 */
import {expect, test} from 'vitest';
import {type MessageRowProps, needsNoRedraw} from './MessageRow';

const row = {
  currentMessage: {id: 'm'},
  previousMessage: {id: 'l'},
  nextMessage: {id: 'n'},
  loaded: true,
  isConversationClosed: false,
  failedItemIds: [],
  failedItemErrors: {},
} as unknown as MessageRowProps;

// The changed neighbour has the same id as before but is a new object, which is enough for a
// redraw: neighbours are compared by reference.
test.each<[string, object, boolean]>([
  ['another message fails', {failedItemIds: ['x'], failedItemErrors: {x: 'broken'}}, true],
  ['another message is the last one of the bot', {lastBotMessageId: 'x'}, true],
  ['another message comes in', {animateBodyForMsgId: 'x', animateAdditionalForMsgId: 'x'}, true],
  ['it fails itself', {failedItemIds: ['m']}, false],
  ['it is the last one of the bot', {lastBotMessageId: 'm'}, false],
  ['its neighbour changes', {nextMessage: {id: 'n'}}, false],
  ['the conversation is closed', {isConversationClosed: true}, false],
  ['the language changes', {locale: 'ar'}, false],
])('a row when %s: %#', (_, change, staysAsItIs) => {
  expect(needsNoRedraw(row, {...row, ...change})).toBe(staysAsItIs);
});
