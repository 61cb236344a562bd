/*
 * Keeps the chat-wide state that belongs to no single conversation: the connection status, the
 * lock on new conversations and a queue of analytics events. The reducer answers each change with
 * a new object, and the selectors below it read single fields.
 */
import type {LooseRecord, StoreAction} from '../../core/records';
import type {ChatAction} from '../actions/payloads';
import {CONNECTION_TYPES, CHAT_ACTION_TYPES as TYPES} from '../actions/types';

export interface ChatState {
  /** What the last poll told. */
  connectionStatus: keyof typeof CONNECTION_TYPES;
  /** The server keeps everyone from beginning a conversation for a while. */
  lockConversations: {enabled: boolean; reason?: string};
  /** Not yet reported, the oldest first. */
  analyticsEvents: readonly LooseRecord[];
}

const INITIAL_STATE: ChatState = {
  connectionStatus: CONNECTION_TYPES.CONNECTED,
  lockConversations: {enabled: false, reason: ''},
  analyticsEvents: [],
};

export function chatReducer(state: ChatState = INITIAL_STATE, action: StoreAction): ChatState {
  const {type, payload} = action as ChatAction;
  switch (type) {
    case TYPES.CONNECTION_STATUS:
      // A repeated status returns the same object, so subscribers that compare by reference aren't
      // woken by it.
      return state.connectionStatus === payload.status ? state : {...state, connectionStatus: payload.status};
    case TYPES.LOCK_CONVERSATIONS:
      return {...state, lockConversations: {enabled: true, reason: payload.reason}};
    case TYPES.UNLOCK_CONVERSATIONS:
      // The initial record also drops the reason that came with the lock.
      return {...state, lockConversations: INITIAL_STATE.lockConversations};
    case TYPES.ENQUEUE_ANALYTICS_EVENT:
      // Added at the end, because dequeuing takes from the front.
      return {...state, analyticsEvents: [...state.analyticsEvents, payload]};
    case TYPES.DEQUEUE_ANALYTICS_EVENT:
      // Drops the oldest whatever the payload says: `[a, b]` becomes `[b]`, and an empty queue
      // stays empty.
      return {...state, analyticsEvents: state.analyticsEvents.slice(1)};
    default:
      return state;
  }
}

export const isConnected = (state: ChatState) => state.connectionStatus === CONNECTION_TYPES.CONNECTED;
export const areConversationsLocked = (state: ChatState) => state.lockConversations.enabled;
export const getConversationLockReason = (state: ChatState) => state.lockConversations.reason;
export const getAnalyticsEvents = (state: ChatState) => state.analyticsEvents;
