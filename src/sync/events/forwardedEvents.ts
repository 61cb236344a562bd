/*
 * Passes actions and inbox events on to listeners outside the store. Two workers answer
 * conversation actions: one calls the host's messenger handler, the other emits on the internal
 * emitter. The session and call workers read batches of received notification events instead, pick
 * out the types they know and emit one internal event for each match. No code here puts an action
 * of its own.
 */
import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {ConversationId, LooseRecord} from '../../core/records';
import {CHAT_ACTION_TYPES, CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {currentClient} from '../currentClient';
import {onEvery} from '../workers';
import {INBOX_EVENT_TYPES, type NotificationEvent} from './pusherEvent';

interface ExternalEvent {
  type?: string;
  payload?: {contextId?: ConversationId; actionId?: unknown; actionPayload?: unknown};
}

/** Hands the actions that lie outside the chat to the host. */
export function* externalEventsWorker() {
  // An event without an inner payload still reaches the host, with its ids undefined, because of
  // the empty default.
  yield onEvery<ExternalEvent>(CONVERSATION_ACTION_TYPES.EXTERNAL_EVENT_SEND, ({payload: {payload = {}}}) => {
    const {contextId: conversationId, actionId, actionPayload} = payload;
    // Both optional steps matter: with no handler registered the event is dropped without an
    // error.
    currentClient.getMessengerActionsHandler()?.('EXTERNAL', {
      conversationContext: {conversationId},
      actionId,
      actionPayload,
    });
  });
}

/** The screens learn that what the host has said about the new conversation is used up. */
export function* newConversationEventWorker() {
  yield onEvery(CONVERSATION_ACTION_TYPES.NEW_CONVERSATION_INITIATED, () =>
    InternalEventEmitter.getInstance().emit('NEW_CONVERSATION_BEGUN'),
  );
}

/**
 * Hands over the whole batch at once, so a worker can go through it several times.
 */
const onEveryBatch = (worker: (events: NotificationEvent[]) => void) =>
  onEvery<{events: NotificationEvent[]}>(CHAT_ACTION_TYPES.NOTIFICATION_EVENTS_RECEIVED, ({payload}) =>
    worker(payload.events),
  );

export function* sessionExpiredWorker() {
  yield onEveryBatch(events => {
    for (const {type} of events) {
      if (type === INBOX_EVENT_TYPES.USER_SESSION_EXPIRED)
        InternalEventEmitter.getInstance().emit('CLEAR_USER_SESSION');
    }
  });
}

/** Passes the calls of one type on to the call screens. */
function consumerOf(eventType: string, extend: (payload: LooseRecord) => LooseRecord = () => ({})) {
  return (events: NotificationEvent[]): void => {
    for (const {type, payload, nid} of events) {
      if (type !== eventType) continue;
      // Later entries win: `nid` replaces one in the payload, the event's type only fills in where
      // the payload has none, and what `extend` returns overrides them all.
      const record = {...payload, nid, type: payload.type ?? type, ...extend(payload)};
      InternalEventEmitter.getInstance().emit('USER_INBOX_EVENTS', record);
    }
  };
}

export const consumeEndCall = consumerOf(INBOX_EVENT_TYPES.CALL_ENDED, () => ({endedByAgent: true}));
export const consumeAddIncomingCall = consumerOf(INBOX_EVENT_TYPES.CALL_INCOMING);
export const consumeDeclineCall = consumerOf(INBOX_EVENT_TYPES.CALL_DECLINED);
export const consumeCallOfferAccepted = consumerOf(
  INBOX_EVENT_TYPES.CALL_OFFER_ACCEPTED,
  ({conversation, participant}) => ({callInfo: {conversation, participant}}),
);

/** Ended calls first, so that a new one never meets the old. */
export function* callInboxWorkers() {
  yield onEveryBatch(events => {
    // Each call goes through the whole batch, so [incoming B, ended A] is emitted as ended A, then
    // incoming B.
    consumeEndCall(events);
    consumeAddIncomingCall(events);
    consumeDeclineCall(events);
    consumeCallOfferAccepted(events);
  });
}
