/*
 * Passes events from the messenger to listeners that the host registers. Two tables give the names
 * of groups and types at run time, while the payload declarations tie each type to its group at
 * compile time. Code in the messenger reports through a function that checks group, type and
 * payload together, then hands them to one shared emitter, which calls the listeners synchronously
 * in the order of registration. Calling the emitter directly skips both that check and the catch
 * around the listeners.
 */
import {LOG_GROUPS, Logger} from '../logger/logger';
import {namesOf} from '../utils/names';
import type {EventTypeOf, ExternalEventGroup, PayloadOf} from './eventPayloads';

/**
 * Maps each group to its own types, then indexes by all groups, which leaves one union of the
 * types of every group.
 */
type AnyEventType = {[Group in ExternalEventGroup]: EventTypeOf<Group>}[ExternalEventGroup];

/** One that the host knows and the messenger never sends. */
type ReservedType = 'SSL_CERTIFICATE';

export type ExternalEventType = AnyEventType | ReservedType;

/**
 * Every name of the union is a required key with itself as value, so EVENT_GROUPS.NETWORK has the
 * literal type 'NETWORK' and not just string.
 */
type Names<Name extends string> = {readonly [Key in Name]: Key};

export const EVENT_GROUPS: Names<ExternalEventGroup> = namesOf(
  'MESSENGER',
  'NETWORK',
  'PUSH_NOTIFICATION',
  'CONVERSATION',
  'VIDEO_CALL',
  'MQTT_CLIENT',
);

/**
 * ExternalEventType adds SSL_CERTIFICATE by hand to what the payload declarations give, so this
 * table has to list it as well.
 */
export const EVENT_TYPES: Names<ExternalEventType> = namesOf(
  'BOOT_FAILED',
  'BOOT_STARTING',
  'BOOT_COMPLETE',
  'USER_LOGOUT',
  'SSL_CERTIFICATE',
  'UPDATE_USER_CONTEXT_FAILED',
  'UPDATE_CLIENT_CONTEXT_FAILED',
  'AUTH_SESSION_STATUS',
  'UPDATE_USER_FAILED',
  'UPDATE_USER_SUCCESS',
  'UPDATE_USER_STARTING',
  'ANONYMOUS_SESSION_CREATION_FAILED',
  'ANONYMOUS_SESSION_CREATION_SUCCESS',
  'ANONYMOUS_SESSION_CREATION_STARTING',
  'ANONYMOUS_SESSION_CLEARED',
  'ANONYMOUS_SESSION_CLEAR_FAILED',
  'INTERNET_CONNECTION_STATUS_CHANGED',
  'PUSH_NOTIFICATION_REGISTRATION_EXISTS',
  'PUSH_NOTIFICATION_REGISTRATION_SUCCESS',
  'PUSH_NOTIFICATION_REGISTRATION_FAILED',
  'PUSH_NOTIFICATION_UNREGISTRATION_SUCCESS',
  'PUSH_NOTIFICATION_UNREGISTRATION_FAILED',
  'NEW_CONVERSATION_INITIATION_FAILED',
  'CONVERSATION_CLOSED',
  'CONVERSATION_DELETED',
  'CONVERSATION_CLOSE_FAILED',
  'CONVERSATION_DELETE_FAILED',
  'CONVERSATION_CLOSED_BY_AGENT',
  'ALL_CONVERSATIONS_DELETED',
  'ALL_CONVERSATIONS_CLOSED',
  'ALL_CONVERSATIONS_CLOSE_FAILED',
  'ALL_CONVERSATIONS_DELETE_FAILED',
  'VIDEO_CALL_ENDED',
  'VIDEO_CALL_FAILED',
  'VIDEO_CALL_STARTED',
  'VIDEO_CALL_INITIATED',
  'MQTT_CLIENT_ERROR',
  'MQTT_CLIENT_CLOSED',
  'MQTT_CLIENT_OFFLINE',
  'MQTT_CLIENT_RECONNECT',
  'MQTT_CLIENT_CONNECTED',
  'MQTT_CLIENT_DISCONNECTED',
);

/** `ExternalEvent` says what each type carries. */
export type ExternalEventPayload = Record<string, unknown>;

export type ExternalEventListener = (
  group: ExternalEventGroup,
  type: ExternalEventType,
  payload?: ExternalEventPayload,
) => void;

/** Tells the host what happens to the session. */
export class MessengerEventsEmitter {
  private static instance: MessengerEventsEmitter | undefined;
  /**
   * Replaced at each change and not altered in place: a delivery under way keeps walking the array
   * it began with, whoever registers or leaves meanwhile.
   */
  private listeners: ExternalEventListener[] = [];

  static getInstance(): MessengerEventsEmitter {
    MessengerEventsEmitter.instance ??= new MessengerEventsEmitter();
    return MessengerEventsEmitter.instance;
  }

  registerListener(listener: ExternalEventListener): void {
    // A function registered twice is called twice for each event.
    this.listeners = [...this.listeners, listener];
  }

  unregisterListener(listener: ExternalEventListener): void {
    // Compares by identity and drops every registration of the function at once; an unknown one
    // changes nothing.
    this.listeners = this.listeners.filter(registered => registered !== listener);
  }

  /** A listener that throws ends the delivery, and the caller sees it. */
  emit(group: ExternalEventGroup, type: ExternalEventType, payload?: ExternalEventPayload): void {
    for (const listener of this.listeners) listener(group, type, payload);
  }
}

/** How the messenger itself emits: a listener that fails must not stop what is being reported. */
export function reportToHost<Group extends ExternalEventGroup, Type extends EventTypeOf<Group>>(
  group: Group,
  type: Type,
  ...[payload]: PayloadOf<Group, Type>
): void {
  try {
    // With listeners A, B and C, an error in B means that A has run, C is not called, and the
    // caller carries on after the log line.
    MessengerEventsEmitter.getInstance().emit(
      group,
      type as ExternalEventType,
      payload as ExternalEventPayload,
    );
  } catch (error) {
    Logger.error(LOG_GROUPS.MESSENGER_EVENTS, `A listener failed on ${String(type)}`, error);
  }
}
