import {isRefusal} from '../../core/rest/requestError';
import {tryAgainAfter} from '../../sync/durations';

/**
 * Asks for one page at a time, however often the end of the list is reached meanwhile. The list tells only once that its
 * end was reached, so a page that could not be loaded is asked for again by itself.
 */
export function createPageLoader(loadPage: () => Promise<unknown>) {
  let isLoading = false;
  let tries = 0;
  let nextTry: ReturnType<typeof setTimeout> | undefined;
  let hasStopped = false;

  async function loadNextPage(): Promise<void> {
    if (isLoading) return;
    isLoading = true;
    clearTimeout(nextTry);
    nextTry = undefined;
    try {
      await loadPage();
      tries = 0;
    } catch (error) {
      // The worker has logged it.
      if (hasStopped || isRefusal(error)) return;
      nextTry = setTimeout(loadNextPage, tryAgainAfter(tries));
      tries += 1;
    } finally {
      isLoading = false;
    }
  }
  return {
    loadNextPage,
    /** Makes up for a page that has failed, without waiting any longer. */
    async retry(): Promise<void> {
      if (nextTry) await loadNextPage();
    },
    /** Once the user has left, a page still under way is the last. */
    stop(): void {
      hasStopped = true;
      clearTimeout(nextTry);
    },
  };
}
