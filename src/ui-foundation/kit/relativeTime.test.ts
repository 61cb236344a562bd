/*
 * Checks the label thresholds for relative times and the single interval that refreshes them. Fake
 * timers also hold `Date.now()` still, so a distance given in seconds falls exactly on its
 * threshold.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {formatIntlMessage} from '../intl/formatMessage';
import {getFormattedRelativeTime, timeAgoTicker} from './relativeTime';

const MINUTE = 60;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;

beforeEach(() => {
  vi.useFakeTimers();
});
afterEach(() => {
  vi.useRealTimers();
});

// A fixed step gives 1 whatever the quotient, the others round: 41 hours are below 42 and read 1d,
// while 90 seconds are 1.5 minutes and read 2m.
test.each([
  [44, 'just now', 'just now'],
  [45, '1m ago', '1 minute ago'],
  [89, '1m ago', '1 minute ago'],
  [90, '2m ago', '2 minutes ago'],
  [59.5 * MINUTE, '60m ago', '60 minutes ago'],
  [HOUR, '1h ago', '1 hour ago'],
  [90 * MINUTE, '2h ago', '2 hours ago'],
  [23.5 * HOUR, '24h ago', '24 hours ago'],
  [41 * HOUR, '1d ago', '1 day ago'],
  [42 * HOUR, '2d ago', '2 days ago'],
  [29.5 * DAY, '30d ago', '30 days ago'],
  [30 * DAY, 'ddd, D MMM', 'dddd, MMM D'],
  [365 * DAY, '', ''],
  [-10 * MINUTE, '10m ago', '10 minutes ago'],
])('%d seconds ago', (seconds, textLabel, accessibilityLabel) => {
  const formatters = {
    formatTimeLabel: formatIntlMessage,
    // Hands back the pattern, so the rows show which date format was asked for.
    formatAbsoluteTime: (_: number | Date, pattern: string) => pattern,
  };
  expect(getFormattedRelativeTime(Date.now() - seconds * 1000, formatters)).toEqual({
    textLabel,
    accessibilityLabel,
  });
});

test('one timer serves all times, and runs only while there is one that can change', () => {
  const [one, other, old] = [vi.fn(), vi.fn(), vi.fn()];
  timeAgoTicker.unregister(timeAgoTicker.register(Date.now() - 31 * DAY * 1000, old));
  expect(old).toHaveBeenCalledTimes(1);
  expect(vi.getTimerCount()).toBe(0);

  const ids = [timeAgoTicker.register(Date.now(), one), timeAgoTicker.register(Date.now(), other)];
  expect(vi.getTimerCount()).toBe(1);
  vi.advanceTimersByTime(60_000);
  timeAgoTicker.unregister(ids[0]);
  vi.advanceTimersByTime(60_000);
  // Registering calls each callback once; `one` then gets the first tick, `other` both.
  expect([one, other].map(callback => callback.mock.calls.length)).toEqual([2, 3]);
  timeAgoTicker.unregister(ids[1]);
  expect(vi.getTimerCount()).toBe(0);
});
