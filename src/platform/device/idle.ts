type RequestIdleCallback = (callback: () => void, options: {timeout: number}) => unknown;

/** Milliseconds, so that a busy app doesn't put off for good what waits. */
const LONGEST_WAIT = 500;

/** Resolves once the app has nothing better to do, such as drawing what the user waits for. */
export const whenIdle = (): Promise<void> =>
  new Promise(resolve => {
    const {requestIdleCallback} = globalThis as {requestIdleCallback?: RequestIdleCallback};
    if (requestIdleCallback) requestIdleCallback(resolve, {timeout: LONGEST_WAIT});
    else setTimeout(resolve);
  });
