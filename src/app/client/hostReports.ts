import {
  EVENT_GROUPS,
  type ExternalEventPayload,
  type ExternalEventType,
  reportToHost,
} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';

export const emitMessengerEvents = (type: ExternalEventType, payload?: ExternalEventPayload): void =>
  reportToHost(EVENT_GROUPS.MESSENGER, type, payload);

export function logMessengerEvents(type: ExternalEventType, payload?: ExternalEventPayload): void {
  if (payload?.error) Logger.error(LOG_GROUPS.MESSENGER_EVENTS, type, payload);
  Logger.info(LOG_GROUPS.MESSENGER_EVENTS, type, payload);
}

export function emitAndLogMessengerEvents(type: ExternalEventType, payload?: ExternalEventPayload): void {
  emitMessengerEvents(type, payload);
  logMessengerEvents(type, payload);
}
