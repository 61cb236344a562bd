/*
 * Drives the page loader with pages that fail a few times or for good, and counts how often each
 * is asked for. Fake timers make the waits between tries pass at once. Between them the tests
 * cover a new try by itself, by the user and by the line coming back, and the two ways to end:
 * giving up and stopping.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {bringLineBack} from '../../../tests/node/workers';
import {RequestError} from '../../core/rest/requestError';
import {createPageLoader} from './pageLoader';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * Without a status the error has no response at all, as when the server could not be reached.
 */
const failure = (status?: number) =>
  new RequestError({
    message: 'No',
    method: 'GET',
    path: '/',
    ...(status && {response: {status, data: ''}}),
  });

test('older messages are asked for one page at a time, again by itself after a page has failed, and at once when the line is back', async () => {
  const loadPage = vi.fn(async () => {
    // The call under way is already in `mock.calls`, so the first three fail and the fourth
    // succeeds.
    if (loadPage.mock.calls.length <= 3) throw failure();
  });
  const loader = createPageLoader(loadPage);
  loader.loadNextPage();
  // Ignored, because the first page is still under way.
  loader.loadNextPage();
  expect(loadPage).toHaveBeenCalledTimes(1);

  await vi.advanceTimersByTimeAsync(2000);
  expect(loadPage).toHaveBeenCalledTimes(2);
  loader.loadNextPage();
  // Lets the third failure arrive, so that the loader is waiting again when the line comes back.
  await vi.advanceTimersByTimeAsync(0);
  expect(loadPage).toHaveBeenCalledTimes(3);
  bringLineBack();
  expect(loadPage).toHaveBeenCalledTimes(4);
  await vi.advanceTimersByTimeAsync(100_000);
  expect(loadPage).toHaveBeenCalledTimes(4);
});

// The last column counts the first request too: 8 means seven more tries within the hour, 1 means
// none.
test.each([
  ['that the server refuses', failure(403), 8],
  ['that cannot be shown', new TypeError('No'), 1],
])('a page %s is not asked for for ever', async (_, error, times) => {
  const loadPage = vi.fn(() => Promise.reject(error));
  createPageLoader(loadPage).loadNextPage();
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(loadPage).toHaveBeenCalledTimes(times);
});

test('a page that fails once the user has left is not asked for again, until they are back', async () => {
  const loadPage = vi.fn(() => Promise.reject(failure()));
  const loader = createPageLoader(loadPage);
  loader.loadNextPage();
  // Stops before the rejection has arrived, so the failure must not start another wait.
  loader.stop();
  await vi.advanceTimersByTimeAsync(100_000);
  expect(loadPage).toHaveBeenCalledTimes(1);
  // `stop` has also reset `isLoading`; otherwise this call would be ignored.
  loader.loadNextPage();
  expect(loadPage).toHaveBeenCalledTimes(2);
  loader.stop();
});
