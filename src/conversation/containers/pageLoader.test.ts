import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createPageLoader} from './pageLoader';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

test('older messages are asked for one page at a time, and again by itself after a page has failed', async () => {
  const loadPage = vi.fn(async () => {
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
