/*
 * Checks on fake timers that a delayed step runs when its time is over and no more once it is
 * cancelled, and that the page loader tries again after a failure. Both are judged by how often a
 * mock was called.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createPageLoader} from './pageLoader';
import {createDelayedStep} from './readState';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('a screen that has closed marks nothing as read any more, however many delays had begun', () => {
  const markRead = vi.fn();
  const receipt = createDelayedStep(markRead);
  receipt.after(1500);
  vi.advanceTimersByTime(1000);
  receipt.after(1500);
  // 1600 ms have passed since the first delay began. It was due at 1500, so the second one, begun
  // at 1000, has not put it off.
  vi.advanceTimersByTime(600);
  expect(markRead).toHaveBeenCalledTimes(1);

  receipt.after(1500);
  receipt.after(2500);
  // No time passes before `cancel`, so the second call can only come from this step without a
  // delay. The two delays before it are dropped.
  receipt.after();
  receipt.cancel();
  vi.advanceTimersByTime(10_000);
  expect(markRead).toHaveBeenCalledTimes(2);
});

test('older messages are asked for one page at a time, and again by itself after a page has failed', async () => {
  const loadPage = vi.fn(async () => {
    // Counts the current call too, so the first two pages fail.
    if (loadPage.mock.calls.length <= 2) throw new Error('offline');
  });
  const loader = createPageLoader(loadPage);
  void loader.loadNextPage();
  void loader.loadNextPage();
  expect(loadPage).toHaveBeenCalledTimes(1);

  await vi.advanceTimersByTimeAsync(2000);
  expect(loadPage).toHaveBeenCalledTimes(2);
  await loader.retry();
  expect(loadPage).toHaveBeenCalledTimes(3);
  await vi.advanceTimersByTimeAsync(100_000);
  await loader.retry();
  expect(loadPage).toHaveBeenCalledTimes(3);
});
