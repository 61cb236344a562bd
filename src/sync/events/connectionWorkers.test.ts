/*
 * Runs the session's connection worker with fake time, a mocked inbox and a scripted poll answer.
 * Each test starts a session through start, feeds events by calling the listener the inbox was
 * given, moves the clock by poll intervals, and then looks at the dispatched actions, the requests
 * or the state.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import {RequestError} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {subscribeToRTDClient} from '../realtime/subscribe';
import {sessionConnectionWorker} from './connectionWorkers';
import {NotificationEventRegistry} from './notificationEventRegistry';

vi.mock('../realtime/subscribe');

const POLL = '/livechat/event/fetch-notifications';
const event = (id: string) => ({id, conversationId: '1', payload: {type: 'NEW_MESSAGE', messageId: id}});

// A fresh registry per test: ids such as 'a' recur, and one known from an earlier test would be
// dropped as already received.
beforeEach(() => {
  vi.useFakeTimers();
  NotificationEventRegistry.initialize();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

async function start(delayInitializePoller: boolean, poll: () => unknown) {
  const closeInbox = vi.fn();
  vi.mocked(subscribeToRTDClient).mockReset().mockReturnValue(closeInbox);
  const workers = startWorkers(
    [sessionConnectionWorker],
    {[POLL]: poll},
    {otherConfigs: {settings: {delayInitializePoller}}},
  );
  workers.dispatch('@chat/CONNECTION_INIT', undefined);
  // Moves no time, but lets due timers and pending promises run, so that the inbox is subscribed
  // before a test uses it.
  await vi.advanceTimersByTimeAsync(0);
  // Looked up at each call, so it gives the listener of the latest subscription, also after a new
  // start.
  const inbox = () => vi.mocked(subscribeToRTDClient).mock.lastCall?.[0] ?? (() => {});
  // One inner list per action, which shows not just what arrived but what was batched together.
  const received = () =>
    workers.actions
      .filter(({type}) => type === '@chat/NOTIFICATION_EVENTS_RECEIVED')
      .map(({payload}) => (payload as {events: {nid: string}[]}).events.map(({nid}) => nid));
  return {...workers, closeInbox, inbox, received};
}

test('what the inbox or a poll has brought is left out of the other', async () => {
  const {inbox, received, state} = await start(false, () => ({
    results: [event('a'), event('b'), event('c')],
  }));
  // The second 'a' is already known and causes no action at all. The poll then brings a, b and c,
  // of which b and c are new and come as one batch; the inbox's later 'b' adds nothing.
  inbox()(event('a'));
  inbox()(event('a'));
  await vi.advanceTimersByTimeAsync(15000);
  inbox()(event('b'));
  expect(received()).toEqual([['a'], ['b', 'c']]);
  expect(state().chat.connectionStatus).toBe('CONNECTED');
});

// The status tells whether the server was reached, not whether it was content: a 500 is an answer
// too.
test.each([
  [
    'a server that cannot be reached',
    new RequestError({message: '', method: 'POST', path: POLL}),
    'DISCONNECTED',
  ],
  ['a server that answers with an error', requestFailure(POLL, 500), 'CONNECTED'],
])('%s', async (_, error, status) => {
  const {state} = await start(false, () => {
    throw error;
  });
  await vi.advanceTimersByTimeAsync(15000);
  expect(state().chat.connectionStatus).toBe(status);
});

test('the next session asks for what happens from its start on, and gets nothing a second time', async () => {
  const first = await start(false, () => ({results: [event('a')]}));
  await vi.advanceTimersByTimeAsync(60000);
  first.dispatch('@chat/SESSION_EXPIRED', undefined);
  // Taken before the second start, which moves no time, so both see the same second. The cursor
  // holds it in hexadecimal with a 0 behind: 1000 seconds would give A_3e80.
  const begin = Math.floor(Date.now() / 1000);
  const second = await start(false, () => ({results: [event('a'), event('b')]}));
  await vi.advanceTimersByTimeAsync(15000);
  expect([first.received(), second.received()]).toEqual([[['a']], [['b']]]);
  const [address] = vi.mocked(restClient.post).mock.lastCall ?? [];
  expect(address).toContain(`?cursor=A_${begin.toString(16)}0`);
});

test('a new start ends what the one before has opened', async () => {
  const {dispatch, closeInbox, requests} = await start(false, () => ({}));
  dispatch('@chat/CONNECTION_INIT', undefined);
  // The second start cancels the first listener, whose channel closes the inbox. Two requests
  // after one interval would mean that the old poller had survived.
  expect(closeInbox).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(15000);
  expect(requests).toHaveLength(1);
});

test('a delayed poller starts when the inbox fails open conversations, and once only', async () => {
  const {dispatch, inbox, requests} = await start(true, () => ({}));
  const fail = () => inbox()(undefined, {shouldInitPoller: true});
  // No conversation is open yet, so the failure is passed over and not remembered. That is why the
  // inbox has to fail again once one is loaded.
  fail();
  await vi.advanceTimersByTimeAsync(60000);
  expect(requests).toEqual([]);

  const conversation = {id: '1', participants: [], lastMessage: {id: 'm'}};
  dispatch('@conversation/COLLECTION_LOADED', {conversationResponse: {results: [conversation]}});
  fail();
  fail();
  await vi.advanceTimersByTimeAsync(15000);
  // Two failures, one request: the worker waits for the start signal once and then stays in its
  // polling loop.
  expect(requests).toHaveLength(1);
});
