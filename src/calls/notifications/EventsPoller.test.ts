// @vitest-environment jsdom
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {restClient} from '../../core/rest/restClient';
import {EventsPoller} from './EventsPoller';
import {VideoCallNotificationPoller} from './VideoCallNotificationPoller';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * The getter is replaced because the property can't be assigned, and the event is sent by hand
 * since nothing else announces the change.
 */
function bringApp(state: 'visible' | 'hidden') {
  vi.spyOn(document, 'visibilityState', 'get').mockReturnValue(state);
  document.dispatchEvent(new Event('visibilitychange'));
}

test('a service that fails again and again is left alone until the app comes back to the front', async () => {
  const service = vi.fn(async () => {
    throw new Error('No connection');
  });
  const onMaxAttemptsReached = vi.fn();
  const poller = new EventsPoller({service, initialCursor: 'first', maxRetryCount: 2, onMaxAttemptsReached});
  poller.start();
  await vi.advanceTimersByTimeAsync(600_000);
  // One request and two retries, at 0, 5 and 15 seconds, as the delay grows by 5 seconds each
  // time. The third failure finds the retry count at 2 and stops.
  expect(service).toHaveBeenCalledTimes(3);
  expect(onMaxAttemptsReached).toHaveBeenCalledExactlyOnceWith(expect.any(Error), {cursor: 'first'});
  expect(poller.getPollingStatus()).toBe('STOPPED');

  bringApp('hidden');
  bringApp('visible');
  // Hiding leaves a stopped poller stopped; coming back starts it, and the request goes out within
  // the same call.
  expect(service).toHaveBeenCalledTimes(4);
  bringApp('hidden');
  await vi.advanceTimersByTimeAsync(600_000);
  // The fourth request fails only after the app is hidden, and a paused poller plans no retry.
  expect(service).toHaveBeenCalledTimes(4);
  poller.cleanup();
});

test('of those who listen for calls each hears what it has asked for, as often as it has asked', async () => {
  const answer = {data: {results: ['ENDED', 'ENDED', 'TOGGLE'].map(type => ({payload: {type}}))}};
  const post = vi.spyOn(restClient, 'post').mockResolvedValue(answer as never);
  const poller = VideoCallNotificationPoller.initialize();
  poller.getPoller()?.start();
  // With no subscriber the poller answers itself with an empty page and leaves the server alone.
  expect(post).not.toHaveBeenCalled();

  const heard: string[] = [];
  const twice = () => heard.push('twice');
  const first = () => heard.push('first');
  poller.subscribe('ENDED', twice);
  poller.subscribeOnce(['DECLINED', 'ENDED'], first);
  poller.subscribe(['ENDED', 'DECLINED'], twice);
  poller.poll(0);
  await vi.advanceTimersByTimeAsync(0);
  // The first ENDED reaches all three in the order they subscribed. `first` then drops out without
  // disturbing the round, the second ENDED finds `twice` two times, and nobody listens for TOGGLE.
  expect(heard).toEqual(['twice', 'first', 'twice', 'twice', 'twice']);

  poller.unsubscribe('ENDED', twice);
  poller.poll(0);
  await vi.advanceTimersByTimeAsync(0);
  // Unsubscribing takes away one of the two entries, so two ENDED events make two calls.
  expect(heard.slice(5)).toEqual(['twice', 'twice']);
  // Also gives up the shared instance, so that the next `initialize` builds a new one.
  poller.cleanup();
});
