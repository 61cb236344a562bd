/*
 * Table test of markForAnimation: each row gives the list before and after one change, whether the
 * view is near the newest message, and the ids expected for the body and for the additional part.
 * The marks before the change are left empty, so undefined in a row means that the change itself
 * set no mark.
 */
import {expect, test} from 'vitest';
import type {ChatMessage} from '../../../core/records';
import {markForAnimation} from './animationMarks';

const received = (id: string): ChatMessage => ({
  id,
  sender: 'P_1',
  creationTime: 1,
  messagePayload: {text: id},
});
const sending: ChatMessage = {id: 'TRANSIENT_ID_1', sender: 'me', messagePayload: {text: 'mine'}};
/**
 * Takes the place of `sending` without changing the length of the list, which is how a
 * confirmation differs from an added message.
 */
const sent: ChatMessage = {...sending, id: 'mine', creationTime: 2};
/**
 * Can stand last in a list and still not be its newest message: the second row expects the id of
 * `sending`.
 */
const typing: ChatMessage = {id: 'TRANSIENT_ID_P_1', sender: 'P_1', creationTime: 1};
const old = received('old');

test.each<[string, ChatMessage[], ChatMessage[], boolean, string | undefined, string | undefined]>([
  [
    'what the user writes moves, wherever they are',
    [old],
    [old, sending],
    false,
    'TRANSIENT_ID_1',
    'TRANSIENT_ID_1',
  ],
  [
    'also while somebody else is typing',
    [old, typing],
    [old, sending, typing],
    true,
    'TRANSIENT_ID_1',
    'TRANSIENT_ID_1',
  ],
  ['once it is sent, only its time appears', [old, sending], [old, sent], true, undefined, 'mine'],
  ['an answer moves when it can be seen', [old], [old, received('new')], true, 'new', undefined],
  ['an answer far below does not', [old], [old, received('new')], false, undefined, undefined],
  ['nor does a typing placeholder', [old], [old, typing], true, undefined, undefined],
  ['nor a page of history', [old], [received('a'), received('b'), old], true, undefined, undefined],
])('%s', (_, before, items, isNearNewest, body, additional) => {
  const marks = markForAnimation(
    {items: before, loaded: true},
    {items, loaded: true},
    {isOwn: id => id === 'me', isNearNewest},
  );
  expect([marks.animateBodyForMsgId, marks.animateAdditionalForMsgId]).toEqual([body, additional]);
});
