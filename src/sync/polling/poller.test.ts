/*
 * Checks the rhythm of the poller, its paging, its reports about the server line and the start of
 * its cursor. Time is faked throughout, so each expected moment can be worked out exactly from the
 * interval and the length of a poll. Some tests drive a bare `Poller` with a 15 ms interval,
 * others the whole notification poller over a stubbed `restClient.post`.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {RequestError} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {serverClock} from '../../core/rest/serverClock';
import {reachability} from '../../platform/network/reachability';
import {serverLine} from '../serverLine';
import {createPollCursor} from './cursor';
import {Poller, startNotificationPoller} from './poller';

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Notes when each poll begins, in milliseconds since this call; `takes` is how long a poll lasts.
 */
function pollTimes(options: {enableBackOff?: boolean}, takes = 0) {
  const times: number[] = [];
  const begin = Date.now();
  const poller = new Poller(
    async () => {
      times.push(Date.now() - begin);
      if (takes) await new Promise(resolve => setTimeout(resolve, takes));
    },
    {pollInterval: 15, ...options},
  );
  return {poller, times};
}

// The interval counts from the end of a poll: one that begins at 15 and takes 20 ends at 35, so
// the next begins at 50. With back-off the gap grows by 15 each time: 15, 30, 60, and then 105,
// which lies beyond the 85 ms watched.
test.each([
  ['evenly', {}, 0, [15, 30, 45, 60, 75]],
  ['from the end of a slow poll to the next', {}, 20, [15, 50, 85]],
  ['with longer and longer gaps', {enableBackOff: true}, 0, [15, 30, 60]],
])('polls %s', async (_, options, takes, expected) => {
  const {poller, times} = pollTimes(options, takes);
  poller.start(15);
  await vi.advanceTimersByTimeAsync(85);
  poller.stop();
  expect(times).toEqual(expected);
});

test('what was missed for long comes page after page, without a pause between them', async () => {
  const events = Array.from({length: 90}, (_, id) => ({id: String(id)}));
  // Two pages of 90 are full and move the cursor, so the next fetch follows at once. The third,
  // with 3 events, is below the full-page mark and brings back the usual pause.
  const pages = [events, events, events.slice(0, 3)];
  const post = vi.spyOn(restClient, 'post').mockImplementation((async () => {
    const results = pages.shift() ?? [];
    return {data: {results, afterCursor: `A_${pages.length}`}};
  }) as never);
  const listener = vi.fn();
  const stop = startNotificationPoller(listener, {
    cursor: createPollCursor(),
    getLastActiveTimeDifference: () => 0,
  });
  await vi.advanceTimersByTimeAsync(15_100);
  expect(listener.mock.calls.map(([, {length}]) => length)).toEqual([90, 90, 3]);
  await vi.advanceTimersByTimeAsync(15_000);
  // Three pages came in the first round; the fourth request is the single poll after the pause.
  expect(post).toHaveBeenCalledTimes(4);
  stop();
});

test('the line is back once the server itself answers, and not a gateway in its place', async () => {
  // One failure for each poll: no response at all, a 503, and a 401 with an empty body. The last
  // must not pass for an answer of the server either.
  const failures = [undefined, 503, 401];
  vi.spyOn(restClient, 'post').mockImplementation((async () => {
    if (failures.length > 0) {
      const status = failures.shift();
      const response = status && {status, data: ''};
      throw new RequestError({message: '', method: 'POST', path: '/', ...(response && {response})});
    }
    return {data: {results: []}};
  }) as never);
  const onBack = vi.fn();
  const forget = serverLine.onBack(onBack);
  const stop = startNotificationPoller(() => {}, {
    cursor: createPollCursor(),
    getLastActiveTimeDifference: () => 0,
  });
  // The failing polls fall at about 15, 30 and 45 seconds. The one at 60 succeeds and brings the
  // line back; the one at 75 succeeds too but must not announce it again.
  await vi.advanceTimersByTimeAsync(46_000);
  expect(onBack).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(30_000);
  expect(onBack).toHaveBeenCalledTimes(1);
  stop();
  forget();
});

test('whoever is back online gets at once what they have missed, and never two polls side by side', async () => {
  // Holds the listener that the poller hands to `reachability`, so that the test can play the
  // network. The stub has to be in place before the poller starts.
  let tell = (_isOnline: boolean) => {};
  vi.spyOn(reachability, 'subscribe').mockImplementation(listener => {
    tell = listener;
    return () => {};
  });
  const post = vi.spyOn(restClient, 'post').mockImplementation((async () => {
    await new Promise(resolve => setTimeout(resolve, 1000));
    return {data: {results: []}};
  }) as never);
  const stop = startNotificationPoller(() => {}, {
    cursor: createPollCursor(),
    getLastActiveTimeDifference: () => 0,
  });
  const reconnect = async () => {
    for (const isOnline of [false, true]) tell(isOnline);
    await vi.advanceTimersByTimeAsync(100);
  };
  await reconnect();
  expect(post).toHaveBeenCalledTimes(1);
  // The first poll takes a second and is still running, so there is no pause to cut short and no
  // second request goes out.
  await reconnect();
  expect(post).toHaveBeenCalledTimes(1);
  // The poll ends at 1 second and the next is due 15 seconds later, at 16. This step reaches 15.9
  // seconds, the following one 16.1.
  await vi.advanceTimersByTimeAsync(15_700);
  expect(post).toHaveBeenCalledTimes(1);
  await vi.advanceTimersByTimeAsync(200);
  expect(post).toHaveBeenCalledTimes(2);
  stop();
});

test('a poller that is stopped and started during a poll goes on at its new rhythm alone', async () => {
  const {poller, times} = pollTimes({}, 10);
  poller.start(0);
  await vi.advanceTimersByTimeAsync(5);
  // The first poll runs from 0 to 10 and is stopped at 5. The new start sets a timer for 20, and
  // when the old poll ends at 10 it must not plan another. The poll at 20 ends at 30, which puts
  // the next at 45.
  poller.stop();
  poller.start(15);
  await vi.advanceTimersByTimeAsync(40);
  poller.stop();
  await vi.advanceTimersByTimeAsync(100);
  expect(times).toEqual([0, 20, 45]);
});

test('the first poll begins at the time of the server, however wrong the phone is', () => {
  vi.setSystemTime('2026-03-01T12:02:00Z');
  serverClock.read('Sun, 01 Mar 2026 12:00:00 GMT');
  // The cursor holds the seconds in hex, followed by sixteen zeros. If it has another form, `time`
  // is undefined and turning the invalid date into text throws, so the test fails.
  const [, time] =
    createPollCursor()
      .get()
      .match(/^A_([\da-f]{8})0{16}$/) ?? [];
  expect(new Date(parseInt(time, 16) * 1000).toISOString()).toBe('2026-03-01T12:00:00.000Z');
});
