import {put} from 'redux-saga/effects';
import type {StoreAction} from '../../core/records';
import {CHAT_ACTION_TYPES} from '../../state/actions/types';
import type {CallReport} from '../../state/call/callReducer';
import {INBOX_EVENT_TYPES, type NotificationEvent} from '../../sync/events/pusherEvent';
import {onEvery} from '../../sync/workers';
import {type CallPayloads, callActions} from './callActions';

/** What the server's events tell of a call; each kind tells a part of it. */
type CallEvent = CallPayloads['CALL_INCOMING'] & Pick<CallReport, 'conversation' | 'participant'>;
type CallEvents = readonly NotificationEvent<CallEvent>[];

const consumer = (type: string, toAction: (event: CallEvent) => StoreAction) =>
  function* (events: CallEvents) {
    for (const event of events) if (event.type === type) yield put(toAction(event.payload));
  };

export const consumeEndCall = consumer(INBOX_EVENT_TYPES.CALL_ENDED, ({conversationId}) =>
  callActions.endCall({conversationId, endedByAgent: true}),
);

export const consumeAddIncomingCall = consumer(INBOX_EVENT_TYPES.CALL_INCOMING, callActions.incomingCall);

export const consumeDeclineCall = consumer(INBOX_EVENT_TYPES.CALL_DECLINED, ({conversationId}) =>
  callActions.callOutgoingFailed(conversationId),
);

export const consumeCallOfferAccepted = consumer(
  INBOX_EVENT_TYPES.CALL_OFFER_ACCEPTED,
  ({conversationId, conversation, participant}) =>
    callActions.setupOutgoingCall({conversationId, callInfo: {conversation, participant}}),
);

/** Keeps the call state in step with what the server tells of calls: of what comes together, one kind after the other. */
export function* callEventConsumers() {
  yield onEvery<{events: CallEvents}>(
    CHAT_ACTION_TYPES.NOTIFICATION_EVENTS_RECEIVED,
    function* ({payload: {events}}) {
      yield* consumeEndCall(events);
      yield* consumeAddIncomingCall(events);
      yield* consumeDeclineCall(events);
      yield* consumeCallOfferAccepted(events);
    },
  );
}
