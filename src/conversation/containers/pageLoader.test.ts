import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {RequestError} from '../../core/rest/requestError';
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

test('a page that the server refuses is not asked for again', async () => {
  const refusal = new RequestError({
    message: 'No',
    method: 'GET',
    path: '/',
    response: {status: 403, data: ''},
  });
  const loadPage = vi.fn(() => Promise.reject(refusal));
  await createPageLoader(loadPage).loadNextPage();
  await vi.advanceTimersByTimeAsync(100_000);
  expect(loadPage).toHaveBeenCalledTimes(1);
});

test('a page that fails once the user has left is not asked for again', async () => {
  const loadPage = vi.fn(() => Promise.reject(new Error('offline')));
  const loader = createPageLoader(loadPage);
  const loading = loader.loadNextPage();
  loader.stop();
  await loading;
  await vi.advanceTimersByTimeAsync(100_000);
  expect(loadPage).toHaveBeenCalledTimes(1);
});
