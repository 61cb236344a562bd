/*
 * Checks the pace of `paceReconnects` under fake timers, against an emitter that copies the
 * package's reconnect cycle. A lost connection emits `close`, arms a timer with the current
 * `reconnectPeriod` and tries again when it runs out, while `paceReconnects` rewrites that period
 * from its own listeners. The spies keep the listeners handed to `reachability` and `appState`, so
 * a test can announce a network or an opened app by hand.
 */
import {EventEmitter} from 'node:events';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {appState} from '../../platform/device/appState';
import {reachability} from '../../platform/network/reachability';
import {paceReconnects} from './reconnects';

let tellOnline: (isOnline: boolean) => void;
let tellAppState: (state: 'active') => void;

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(reachability, 'subscribe').mockImplementation(listener => {
    tellOnline = listener;
    return () => {};
  });
  vi.spyOn(appState, 'subscribe').mockImplementation(listener => {
    tellAppState = listener;
    return () => {};
  });
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** Like the package's client: a timer begins when a connection closes, and ends with the next attempt. */
class Connection extends EventEmitter {
  options = {reconnectPeriod: 0};
  disconnecting = false;
  attempts = 0;
  constructor(private readonly isTaken: boolean) {
    super();
  }
  private timer?: NodeJS.Timeout;
  connect() {
    // An attempt made early replaces the one that was waiting; otherwise both would go on and be
    // counted.
    clearTimeout(this.timer);
    this.attempts += 1;
    // Taken and lost in the same instant, the connection never stands long enough for the count of
    // tries to begin anew.
    if (this.isTaken) this.emit('connect');
    this.fail();
  }
  fail() {
    this.emit('close');
    this.timer = setTimeout(() => {
      this.emit('reconnect');
      this.connect();
    }, this.options.reconnectPeriod);
  }
}

function lose(isTaken = false) {
  const connection = new Connection(isTaken);
  const reconnects = paceReconnects(connection as never);
  connection.fail();
  return {connection, reconnects};
}

test.each([
  ['does not answer', false],
  ['drops each connection at once', true],
])(
  'a broker that %s is asked once a minute in the end, and at once by whoever opens the app or the messenger',
  (_, takes) => {
    const {connection, reconnects} = lose(takes);
    vi.advanceTimersByTime(3_600_000);
    expect(connection.attempts).toBeGreaterThan(50);
    expect(connection.attempts).toBeLessThan(70);
    for (const come of [() => tellAppState('active'), reconnects.tryNow]) {
      const before = connection.attempts;
      come();
      expect(connection.attempts).toBe(before + 1);
    }
  },
);

test('without a network nothing is tried, and once it is back at once', () => {
  const {connection} = lose();
  tellOnline(false);
  vi.advanceTimersByTime(3_600_000);
  // The timer armed in `lose` still has the gap set before the news, so one attempt may run. The
  // gap after it is 2 ** 31 - 1 milliseconds, far beyond the hour.
  expect(connection.attempts).toBeLessThanOrEqual(1);
  const before = connection.attempts;
  tellOnline(true);
  expect(connection.attempts).toBe(before + 1);
});
