export type ExternalEventGroup = keyof EventPayloads;

export type EventTypeOf<Group extends ExternalEventGroup> = keyof EventPayloads[Group];

/** What is handed over with an event: nothing where it carries nothing. */
export type PayloadOf<
  Group extends ExternalEventGroup,
  Type extends EventTypeOf<Group>,
> = undefined extends EventPayloads[Group][Type]
  ? [payload?: EventPayloads[Group][Type]]
  : [payload: EventPayloads[Group][Type]];

/** Each event as a listener gets it: once `type` is compared, the editor knows `payload`. */
export type ExternalEvent = {
  [Group in keyof EventPayloads]: {
    [Type in keyof EventPayloads[Group]]: [group: Group, type: Type, payload: EventPayloads[Group][Type]];
  }[keyof EventPayloads[Group]];
}[keyof EventPayloads];

/** For a listener's registration. A listener may leave the payload out. */
export interface TakesEventsListener {
  (listener: (...event: ExternalEvent) => void): void;
  (listener: (group: ExternalEvent[0], type: ExternalEvent[1]) => void): void;
}

/** A session that did not begin, or a change that did not take place. */
export type Refusal = {
  /** One of the codes, or what is wrong in words. */
  error: 'NETWORK_ERROR' | 'CERTIFICATE_UNTRUSTED' | 'LIVE_CHAT_UNAVAILABLE' | (string & {});
  /** With `LIVE_CHAT_UNAVAILABLE`: the fields of the rules that keep the messenger closed. */
  payload?: string[];
};

/** Mostly an `Error`. */
type Failure = {
  error?: unknown;
};

type OfConversation = {
  conversationId?: string;
};

/** What each event carries, by group. */
interface EventPayloads {
  MESSENGER: {
    [Type in
      | 'BOOT_STARTING'
      | 'BOOT_COMPLETE'
      | 'USER_LOGOUT'
      | 'UPDATE_USER_STARTING'
      | 'UPDATE_USER_SUCCESS'
      | 'ANONYMOUS_SESSION_CREATION_STARTING'
      | 'ANONYMOUS_SESSION_CREATION_SUCCESS']: undefined;
  } & {
    [Type in
      | 'BOOT_FAILED'
      | 'UPDATE_USER_FAILED'
      | 'ANONYMOUS_SESSION_CREATION_FAILED'
      | 'UPDATE_USER_CONTEXT_FAILED'
      | 'UPDATE_CLIENT_CONTEXT_FAILED']: Refusal;
  } & {
    AUTH_SESSION_STATUS: {
      isValid: boolean;
      /** In seconds, while the session is valid. */
      timeToExpireSession?: string | number;
    };
  };
  CONVERSATION: {
    [Type in
      | 'ALL_CONVERSATIONS_CLOSED'
      | 'ALL_CONVERSATIONS_DELETED'
      | 'ANONYMOUS_SESSION_CLEARED']: undefined;
  } & {
    [Type in
      | 'NEW_CONVERSATION_INITIATION_FAILED'
      | 'ALL_CONVERSATIONS_CLOSE_FAILED'
      | 'ALL_CONVERSATIONS_DELETE_FAILED'
      | 'ANONYMOUS_SESSION_CLEAR_FAILED']: Failure;
  } & {
    [Type in 'CONVERSATION_CLOSED' | 'CONVERSATION_DELETED' | 'CONVERSATION_CLOSED_BY_AGENT']: OfConversation;
  } & {
    [Type in 'CONVERSATION_CLOSE_FAILED' | 'CONVERSATION_DELETE_FAILED']: OfConversation & Failure;
  };
  PUSH_NOTIFICATION: {
    [Type in
      | 'PUSH_NOTIFICATION_REGISTRATION_EXISTS'
      | 'PUSH_NOTIFICATION_REGISTRATION_SUCCESS'
      | 'PUSH_NOTIFICATION_UNREGISTRATION_SUCCESS']: undefined;
  } & {
    [Type in 'PUSH_NOTIFICATION_REGISTRATION_FAILED' | 'PUSH_NOTIFICATION_UNREGISTRATION_FAILED']:
      | Failure
      | undefined;
  };
  VIDEO_CALL: {
    [Type in 'VIDEO_CALL_INITIATED' | 'VIDEO_CALL_STARTED' | 'VIDEO_CALL_ENDED']: undefined;
  } & {VIDEO_CALL_FAILED: Failure};
  NETWORK: {
    /** Null when the device can no longer tell. */
    INTERNET_CONNECTION_STATUS_CHANGED: {isConnected: boolean | null};
  };
  MQTT_CLIENT: {
    [Type in
      | 'MQTT_CLIENT_ERROR'
      | 'MQTT_CLIENT_CLOSED'
      | 'MQTT_CLIENT_OFFLINE'
      | 'MQTT_CLIENT_RECONNECT'
      | 'MQTT_CLIENT_CONNECTED'
      | 'MQTT_CLIENT_DISCONNECTED']: undefined;
  };
}
