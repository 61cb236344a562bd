/*
 * Passes messenger events to the host, to the logger, or to the host first and then the logger.
 * The type parameter ties each event type to the payload it takes.
 */
import type {EventTypeOf, PayloadOf} from '../../core/events/eventPayloads';
import {EVENT_GROUPS, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';

export type SessionEventType = EventTypeOf<'MESSENGER'>;

export const emitMessengerEvents = <Type extends SessionEventType>(
  type: Type,
  ...payload: PayloadOf<'MESSENGER', Type>
): void => reportToHost(EVENT_GROUPS.MESSENGER, type, ...payload);

export function logMessengerEvents<Type extends SessionEventType>(
  type: Type,
  ...[payload]: PayloadOf<'MESSENGER', Type>
): void {
  // `in` throws on undefined, hence the check for a payload first. A payload with an `error` key
  // is logged at both levels.
  if (payload && 'error' in payload) Logger.error(LOG_GROUPS.MESSENGER_EVENTS, type, payload);
  Logger.info(LOG_GROUPS.MESSENGER_EVENTS, type, payload);
}

export function emitAndLogMessengerEvents<Type extends SessionEventType>(
  type: Type,
  ...payload: PayloadOf<'MESSENGER', Type>
): void {
  emitMessengerEvents(type, ...payload);
  logMessengerEvents(type, ...payload);
}
