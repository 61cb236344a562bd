type Push = Record<string, unknown>;

/** The events that the client and the screens exchange, with what each carries. */
export interface MessengerEventPayloads {
  PUSH_EVENT_KEY: Push;
  VOIP_PUSH_EVENT_KEY: Push;
  BOOT_COMPLETE: undefined;
  BOOT_FAILED: {errorType?: string};
  CONNECTION_FAILURE: undefined;
  CLEAR_USER_SESSION: undefined;
  /** A logout or a change of user has begun. A visitor who signs in has not left. */
  SESSION_ENDED: {hasUserLeft: boolean};
  NEW_CONVERSATION_BEGUN: undefined;
  /** The call that the host has asked for when it opened the messenger. */
  REQUESTED_CALL_BEGUN: undefined;
  UPDATE_LOCALE: {locale: string};
  EXTERNAL_LOCALE_DATA_READY: {externalLocaleData: Record<string, string>};
  UPDATE_THEME: {themeMode: string};
  /** The host's tracker, or an empty record when it was removed. */
  ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER: object;
  /** The events of calls, with `nid` and `type`. */
  USER_INBOX_EVENTS: Record<string, unknown>;
  AGENT_ASSIGNED: undefined;
  AGENT_UNASSIGNED: undefined;
  AGENT_ASSIGNMENT_CHANGED: undefined;
  WORK_QUEUE_ASSIGNED: undefined;
}

export type MessengerEventName = keyof MessengerEventPayloads;

/** The last four name events inside messages; they never travel on the bus. */
export const MESSENGER_EVENTS: {readonly [Name in MessengerEventName]: Name} = {
  PUSH_EVENT_KEY: 'PUSH_EVENT_KEY',
  BOOT_COMPLETE: 'BOOT_COMPLETE',
  BOOT_FAILED: 'BOOT_FAILED',
  UPDATE_LOCALE: 'UPDATE_LOCALE',
  CONNECTION_FAILURE: 'CONNECTION_FAILURE',
  EXTERNAL_LOCALE_DATA_READY: 'EXTERNAL_LOCALE_DATA_READY',
  CLEAR_USER_SESSION: 'CLEAR_USER_SESSION',
  SESSION_ENDED: 'SESSION_ENDED',
  NEW_CONVERSATION_BEGUN: 'NEW_CONVERSATION_BEGUN',
  REQUESTED_CALL_BEGUN: 'REQUESTED_CALL_BEGUN',
  VOIP_PUSH_EVENT_KEY: 'VOIP_PUSH_EVENT_KEY',
  ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER: 'ON_CHANGE_EXTERNAL_ANALYTICS_TRACKER',
  USER_INBOX_EVENTS: 'USER_INBOX_EVENTS',
  UPDATE_THEME: 'UPDATE_THEME',
  AGENT_ASSIGNED: 'AGENT_ASSIGNED',
  AGENT_UNASSIGNED: 'AGENT_UNASSIGNED',
  AGENT_ASSIGNMENT_CHANGED: 'AGENT_ASSIGNMENT_CHANGED',
  WORK_QUEUE_ASSIGNED: 'WORK_QUEUE_ASSIGNED',
};
