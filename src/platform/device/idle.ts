type RequestIdleCallback = (callback: () => void) => unknown;

/** Milliseconds, so that a busy app doesn't put off for good what waits. */
const LONGEST_WAIT = 500;

/** Resolves once the app has nothing better to do, such as drawing what the user waits for. */
export const whenIdle = (): Promise<void> =>
  new Promise(resolve => {
    const {requestIdleCallback} = globalThis as {requestIdleCallback?: RequestIdleCallback};
    requestIdleCallback?.(resolve);
    // Phones take no notice of a timeout that is handed to the callback.
    setTimeout(resolve, requestIdleCallback ? LONGEST_WAIT : 0);
  });
