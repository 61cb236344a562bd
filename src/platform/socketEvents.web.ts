import type {Listener, Unsubscribe} from './listeners';

export type SocketEvent = 'websocketOpen' | 'websocketFailed';

/** What happens to the app's web sockets below JavaScript. A browser tells nothing of it. */
export const socketEvents = {
  subscribe(_event: SocketEvent, _listener: Listener<{url?: string; message?: string}>): Unsubscribe {
    return () => {};
  },
};
