/*
 * Runs the delayed step on fake timers, to show that overlapping delays lead to one step and that
 * cancelling stops the rest.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createDelayedStep} from './delayedStep';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a screen that has closed marks nothing as read any more, however many delays had begun', () => {
  const markRead = vi.fn();
  const receipt = createDelayedStep(markRead);
  receipt.after(1500);
  vi.advanceTimersByTime(1000);
  receipt.after(1500);
  // The clock now stands at 1600: past the first delay's 1500, short of the second's 2500.
  vi.advanceTimersByTime(600);
  expect(markRead).toHaveBeenCalledTimes(1);

  receipt.after(1500);
  receipt.after(2500);
  receipt.after();
  receipt.cancel();
  vi.advanceTimersByTime(10_000);
  expect(markRead).toHaveBeenCalledTimes(2);
});
