/*
 * Follows server events from their raw form to their effect on the conversation lock. The table
 * feeds raw payloads to the reader and compares the records that come out. The later tests hand
 * finished notification events to the lock workers and look at the flag in the state, with fake
 * time deciding when a lock runs out. Between them stands a check of how many event ids are
 * remembered.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {startWorkers} from '../../../tests/node/workers';
import {chatSession} from '../../core/chatSession';
import type {LooseRecord} from '../../core/records';
import {conversationLockWorker, lockEventsWorker} from './lockWorkers';
import {ReceivedEventIds} from './notificationEventRegistry';
import {getNotificationEventFromPusherEvent} from './pusherEvent';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test.each<[string, LooseRecord, LooseRecord | undefined]>([
  [
    'a lock that the server wraps in a control',
    {type: 'UI_CONTROL', event: {action: 'LOCK_CONVERSATIONS', payload: '{"waitTime":5}'}},
    {type: 'LOCK_CONVERSATIONS', payload: {waitTime: 5}},
  ],
  [
    'a control without details',
    {type: 'UI_CONTROL', event: {action: 'UNLOCK_CONVERSATIONS', payload: ''}},
    {type: 'UNLOCK_CONVERSATIONS', payload: {}},
  ],
  [
    'a control that is not JSON',
    {type: 'UI_CONTROL', event: {action: 'LOCK_CONVERSATIONS', payload: '{'}},
    undefined,
  ],
  [
    'an action for the host',
    {
      type: 'EXTERNAL_EVENT',
      conversation: null,
      externalEvent: {type: 'x', action: 'OPEN_CART', payload: {id: 1}, actionPayload: {coupon: null}},
    },
    {
      type: 'EXTERNAL_EVENT',
      payload: {
        actionType: 'OPEN_CART',
        externalParams: {id: 1},
        actionPayload: {coupon: null},
        contextId: '1',
      },
    },
  ],
  [
    'an accepted call without details',
    {type: 'VIDEO_CALL_OFFER_ACCEPTED'},
    {type: 'VIDEO_CALL_OFFER_ACCEPTED', payload: {conversationId: '1'}},
  ],
  ['an action without its details', {type: 'EXTERNAL_EVENT'}, undefined],
  ['a type that every record inherits', {type: 'constructor'}, undefined],
])('reads %s', (_, payload, expected) => {
  // The rows that can't be read make the reader log an error, which would clutter the test output.
  vi.spyOn(console, 'error').mockImplementation(() => {});
  const event = getNotificationEventFromPusherEvent({id: 'e', conversationId: '1', payload});
  // The rows leave out `nid`, which is the same for each. An expected undefined stays undefined
  // through the `&&`. `toEqual` ignores keys that are undefined, so the absent `creationTime`
  // needs no mention.
  expect(event).toEqual(expected && {...expected, nid: 'e'});
});

test('an event id is forgotten after 500 newer ones', () => {
  const ids = new ReceivedEventIds();
  // Adds 501 ids, '0' to '500'. The last one pushes out '0' and leaves '1' as the oldest.
  for (let id = 0; id <= 500; id += 1) ids.add(String(id));
  expect([ids.has('0'), ids.has('1'), ids.has('500')]).toEqual([false, true, true]);
});

// Each row gives the locks, a time at which the lock must still hold, and one at which it must be
// gone. The last row waits longer than 2 ** 31 - 1 ms, the most that `setTimeout` can take in one
// go.
test.each([
  ['by itself after its time', [['LOCK', 1000]], 999, 1001],
  [
    'after the time of the last lock',
    [
      ['LOCK', 1000],
      ['LOCK', 3000],
    ],
    2999,
    3001,
  ],
  ['after a time that no single timer can hold', [['LOCK', 2 ** 31 + 1000]], 2 ** 31, 2 ** 31 + 1001],
])('a lock ends %s', async (_, locks, lockedAt, openAt) => {
  const {dispatch, state} = startWorkers([lockEventsWorker, conversationLockWorker], {});
  const isLocked = () => state().chat.lockConversations.enabled;
  for (const [type, waitTime] of locks) {
    const events = [{type: `${type}_CONVERSATIONS`, payload: {waitTime, reason: 'Closed'}}];
    // No time passes between the dispatches, so both locks of the second row count from the same
    // moment and the longer one decides: closed at 2999 ms, open at 3001.
    dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {events});
  }
  await vi.advanceTimersByTimeAsync(lockedAt);
  expect(isLocked()).toBe(true);
  // Advances by the difference, since the clock already stands at `lockedAt`.
  await vi.advanceTimersByTimeAsync(openAt - lockedAt);
  expect(isLocked()).toBe(false);
});

test('a lock that a poll brings after its end locks nobody but the next user', async () => {
  const {dispatch, state} = startWorkers([lockEventsWorker, conversationLockWorker], {});
  const tell = (type: string, creationTime: number) =>
    dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {
      events: [{type: `${type}_CONVERSATIONS`, payload: {waitTime: 60_000}, creationTime}],
    });
  tell('UNLOCK', 2);
  // Arrives second but was said first, at 1 against 2, so it must not lock.
  tell('LOCK', 1);
  expect(state().chat.lockConversations.enabled).toBe(false);
  tell('LOCK', 3);
  expect(state().chat.lockConversations.enabled).toBe(true);
  tell('UNLOCK', 4);
  // After the end of the session the time 4 of the last unlock no longer counts, and a lock said
  // at 1 takes effect.
  chatSession.end();
  tell('LOCK', 1);
  expect(state().chat.lockConversations.enabled).toBe(true);
});
