import {createListeners} from '../listeners';
import type {VoipPush, VoipPushEvent} from '../services';

const events = createListeners<{event: VoipPushEvent; payload: unknown}>();

/** Calls that arrive while the app sleeps. */
export const voipPush: VoipPush = {
  subscribe: <T>(event: VoipPushEvent, listener: (payload: T) => void) =>
    events.subscribe(message => {
      if (message.event === event) listener(message.payload as T);
    }),
};

/** How the page pretends that such a push has come. */
export function emitVoipPush(event: VoipPushEvent, payload: unknown): void {
  events.emit({event, payload});
}
