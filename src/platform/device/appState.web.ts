/*
 * Derives the app's state from the visibility of the page, so 'inactive' is never reported.
 */
import type {AppStateService} from '../services';

const page = globalThis.document;

export const appState: AppStateService = {
  current: () => (page?.visibilityState === 'hidden' ? 'background' : 'active'),
  subscribe(listener) {
    // Without a document callers still get a function to call.
    if (!page) return () => {};
    const report = () => listener(appState.current());
    page.addEventListener('visibilitychange', report);
    return () => page.removeEventListener('visibilitychange', report);
  },
};
