/*
 * Reports a messenger event to the host's listeners, to the log, or to both in that order. An
 * exception from a listener is caught and logged, so the combined call still writes its own entry.
 */
import {
  EVENT_GROUPS,
  type ExternalEventPayload,
  type ExternalEventType,
  MessengerEventsEmitter,
} from '../events/externalEvents';
import {LOG_GROUPS, Logger} from '../logger/logger';

/** Reports to the host. A listener that fails must not stop what is being reported. */
export function emitMessengerEvents(type: ExternalEventType, payload?: ExternalEventPayload): void {
  try {
    MessengerEventsEmitter.getInstance().emit(EVENT_GROUPS.MESSENGER, type, payload);
  } catch (error) {
    Logger.error(LOG_GROUPS.MESSENGER_EVENTS, `A listener failed on ${type}`, error);
  }
}

export function logMessengerEvents(type: ExternalEventType, payload?: ExternalEventPayload): void {
  if (payload?.error) Logger.error(LOG_GROUPS.MESSENGER_EVENTS, type, payload);
  // Not an alternative to the line above: an event with an error leaves two entries.
  Logger.info(LOG_GROUPS.MESSENGER_EVENTS, type, payload);
}

export function emitAndLogMessengerEvents(type: ExternalEventType, payload?: ExternalEventPayload): void {
  emitMessengerEvents(type, payload);
  logMessengerEvents(type, payload);
}
