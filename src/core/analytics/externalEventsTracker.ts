/*
 * Wraps a tracker supplied by the host, either of whose methods may be absent, and reshapes events
 * and screens for it.
 */
import {insertIf} from '../utils/objects';
import type {Tracker} from './events';

export interface HostTracker {
  trackEvent?(event: {eventId?: string; eventType?: string; additional: Record<string, unknown>}): void;
  trackScreen?(screen?: string): void;
}

/** Gives the host's tracker what it asks for. */
export const externalEventsTracker = {
  getTracker: (hostTracker: HostTracker): Tracker => ({
    trackEvent({label, action, conversationId, additional}) {
      // The caller's label travels as eventId and the action's id as eventType. A conversationId
      // is spread last, so it replaces one in additional.
      hostTracker.trackEvent?.({
        ...insertIf(label, {eventId: label}),
        eventType: action?.id,
        additional: {...additional, ...insertIf(conversationId, {conversationId})},
      });
    },
    trackScreen({screen}) {
      hostTracker.trackScreen?.(screen);
    },
  }),
};
