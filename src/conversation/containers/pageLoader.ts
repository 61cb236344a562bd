import {askUntilAnswered, mayStillCome} from '../../sync/tryAgain';

/**
 * Asks for one page at a time, however often the end of the list is reached meanwhile. The list tells only once that its
 * end was reached, so a page that could not be loaded is asked for again by itself.
 */
export function createPageLoader(loadPage: () => Promise<unknown>) {
  let isLoading = false;
  let end = (): void => {};
  const onLoaded = () => {
    isLoading = false;
  };
  const stop = () => {
    end();
    isLoading = false;
  };
  return {
    /** Whoever asks once more doesn't wait for the next try. */
    loadNextPage(): void {
      if (isLoading) return;
      stop();
      const page = {};
      end = askUntilAnswered({
        ask: () => {
          isLoading = true;
          return loadPage();
        },
        onAnswer: onLoaded,
        onFailure: onLoaded,
        mayPass: error => mayStillCome(error, page),
      });
    },
    /** Once the user has left, a page still under way is the last, unless they come back. */
    stop,
  };
}
