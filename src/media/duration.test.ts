/*
 * Checks the worded durations, the clock texts and the age test against exact values, with the
 * real message formatter in place of a mock.
 */
import {expect, test, vi} from 'vitest';
import {formatIntlMessage} from '../ui-foundation/intl/formatMessage';
import {
  getDuration,
  getFormattedDurationTime,
  isRelativelyOld,
  type TimeLabelType,
  timerLabelExtractor,
} from './duration';

const intl = {formatMessage: formatIntlMessage};

// Half a minute is 0 whole minutes without being 0, hence the empty text, while a true 0 reads "0
// mins". 25 hours stay hours and do not turn into a day.
test.each<[number, TimeLabelType | undefined, string]>([
  [0, undefined, '0 mins'],
  [0, 'SECONDS', '0 secs'],
  [0, 'HOURS', '0 hrs'],
  [3_600_000, 'MINUTES', '1 hr'],
  [3_660_000, 'MINUTES', '1 hr 1 min'],
  [90_000, 'SECONDS', '1 min 30 secs'],
  [30_000, 'MINUTES', ''],
  [25 * 3_600_000, undefined, '25 hrs'],
])('%i ms down to %s read "%s"', (milliseconds, smallestUnitToDisplay, expected) => {
  expect(getDuration(milliseconds, intl, {smallestUnitToDisplay})).toBe(expected);
});

test('clock texts', () => {
  expect([59_999, 65_000, 3_725_000].map(getFormattedDurationTime)).toEqual(['00:59', '01:05', '01:02:05']);
  expect(timerLabelExtractor(65.9)).toBe('5');
  expect(timerLabelExtractor(-75, 'MINUTES')).toBe('01:15');
  expect(timerLabelExtractor(3725, 'MINUTES')).toBe('02:05');
  expect(timerLabelExtractor(3725, 'HOURS')).toBe('1:02:05');
});

test('a moment is old from exactly the given age on', () => {
  // The clock has to stand still, since a single millisecond separates the first two results.
  vi.useFakeTimers({now: 1_000_000_000});
  const dayAgo = Date.now() - 86_400_000;
  expect([isRelativelyOld(dayAgo), isRelativelyOld(dayAgo + 1), isRelativelyOld(dayAgo, 'day', 2)]).toEqual([
    true,
    false,
    false,
  ]);
  // Every plain object inherits toString, so this shows that only own keys count as units.
  expect(() => isRelativelyOld(0, 'toString' as 'day')).toThrow('Invalid unit type');
  vi.useRealTimers();
});
