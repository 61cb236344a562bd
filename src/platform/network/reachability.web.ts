/*
 * Tells from the browser whether the page is online, once on request or continuously through the
 * window's events.
 */
import type {Reachability} from '../services';

export const reachability: Reachability = {
  isConnected: async () => globalThis.navigator?.onLine,
  subscribe(listener) {
    const target = globalThis.window;
    if (!target) return () => {};
    const goOnline = () => listener(true);
    const goOffline = () => listener(false);
    target.addEventListener('online', goOnline);
    target.addEventListener('offline', goOffline);
    // The first report waits for a later task, so the caller already holds the function that can
    // cancel it.
    const first = setTimeout(() => listener(navigator.onLine));
    return () => {
      clearTimeout(first);
      target.removeEventListener('online', goOnline);
      target.removeEventListener('offline', goOffline);
    };
  },
};
