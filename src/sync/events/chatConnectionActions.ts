/*
 * Builds the plain actions with which workers and views steer the connection, the conversation
 * lock, the analytics queue and sign-in. Nothing is dispatched here: the caller has to put or
 * dispatch the result.
 */
import type {ConversationId, LooseRecord, MessageId, SettlePair, StoreAction} from '../../core/records';
import type {MediaSend} from '../../state/actions/payloads';
import {CHAT_ACTION_TYPES, CONNECTION_TYPES, NATIVE_ACTION_TYPES} from '../../state/actions/types';

export interface ConversationLock {
  /** Milliseconds until the lock ends by itself. */
  waitTime?: number;
  reason?: string;
}

export const chatConnectionActions = {
  init: () => ({type: CHAT_ACTION_TYPES.CONNECTION_INIT}),
  initPollerConnection: () => ({type: CHAT_ACTION_TYPES.INIT_POLLER_CONNECTION, payload: {}}),
  // Takes a boolean but stores a name, the same that the checks on CONNECTION_STATUS compare with:
  // false becomes CONNECTION_TYPES.DISCONNECTED.
  setConnectionStatus: (isConnected: boolean) => ({
    type: CHAT_ACTION_TYPES.CONNECTION_STATUS,
    payload: {status: isConnected ? CONNECTION_TYPES.CONNECTED : CONNECTION_TYPES.DISCONNECTED},
  }),
  lockConversationsAction: ({waitTime, reason}: ConversationLock) => ({
    type: CHAT_ACTION_TYPES.LOCK_CONVERSATIONS,
    payload: {waitTime, reason},
  }),
  unlockConversationsAction: () => ({type: CHAT_ACTION_TYPES.UNLOCK_CONVERSATIONS, payload: {}}),
  enqueueAnalyticsEvent: (event: LooseRecord) => ({
    type: CHAT_ACTION_TYPES.ENQUEUE_ANALYTICS_EVENT,
    payload: event,
  }),
  dequeueAnalyticsEvent: () => ({type: CHAT_ACTION_TYPES.DEQUEUE_ANALYTICS_EVENT, payload: {}}),
  // Works in two steps: the first call fixes what to sign in with, the second adds the promise
  // pair to settle and gives the action. Without a pair, promise is undefined.
  authenticateUser:
    ({
      ssoId,
      conversationId,
      messageId,
    }: {
      ssoId?: unknown;
      conversationId?: ConversationId;
      messageId?: MessageId;
    }) =>
    (promise?: SettlePair): StoreAction => ({
      type: CHAT_ACTION_TYPES.AUTHENTICATION_INIT,
      payload: {ssoId, conversationId, messageId},
      promise,
    }),
  // Called without an argument, it sends an empty payload rather than none.
  sendMedia: (media: MediaSend = {}) => ({type: NATIVE_ACTION_TYPES.MEDIA_SEND, payload: media}),
};
