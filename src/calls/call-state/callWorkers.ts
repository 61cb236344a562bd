/*
 * Turns the actions of a call's life into requests to the signalling service and into the actions
 * that move the call state on. A map shared by the handlers remembers the outgoing calls by
 * conversation, from the moment they are placed until they fail or are ended. Placing a call marks
 * it there first, and the server's answer comes back as an update action that fills in the id.
 * Ending a call looks the id up and, if the server hasn't given one yet, waits for that answer
 * before it asks the server to leave.
 */
import {all, call, put, select, take} from 'redux-saga/effects';
import {ACTION} from '../../core/analytics/actions';
import type {ChatMessage, ConversationId} from '../../core/records';
import {CONVERSATION_ACTION_TYPES, STORE_ACTION_TYPES} from '../../state/actions/types';
import type {OutgoingCallState} from '../../state/call/callReducer';
import {getOutgoingCall, isAudioCall} from '../../state/call/callSelectors';
import {
  CALL_CONTROLS,
  type CallControls,
  CALL_LIFECYCLE_ACTION_TYPES as TYPES,
} from '../../state/call/callTypes';
import {getCallState, type RootState} from '../../state/rootState';
import {conversationActions} from '../../sync/conversations/actionCreators';
import {chatConnectionActions} from '../../sync/events/chatConnectionActions';
import {findMessage} from '../../sync/sending/findMessage';
import {sendAnswer} from '../../sync/sending/templateUpdates';
import {onEvery} from '../../sync/workers';
import type {CallInfo} from '../service/callInfo';
import {type CallPayloads, callActions} from './callActions';
import {callEventConsumers} from './callEventConsumers';
import {callSignallingService} from './callSignallingService';

/** On a phone a call fills the screen. */
export const getSetupControls = ({isPhone = false}: {isPhone?: boolean}): Required<CallControls> => ({
  [CALL_CONTROLS.MIC]: false,
  [CALL_CONTROLS.CAMERA]: false,
  [CALL_CONTROLS.DRAG]: !isPhone,
  [CALL_CONTROLS.FULL_SCREEN]: isPhone,
  [CALL_CONTROLS.MIC_PERMISSION]: true,
  [CALL_CONTROLS.CAMERA_PERMISSION]: true,
});

const selectOutgoingCall = (state: RootState) => getOutgoingCall(getCallState(state));

/**
 * Ties the name of an action to the type of its payload, so that a worker gets the payload alone
 * and is checked against the right shape.
 */
const on = <Name extends keyof CallPayloads>(name: Name, worker: (payload: CallPayloads[Name]) => unknown) =>
  onEvery<CallPayloads[Name]>(TYPES[name], ({payload}) => worker(payload));

/** The ids of the calls that the user has begun, by conversation; nothing while the server has not named one. */
type OwnCalls = Map<ConversationId | undefined, ConversationId | undefined>;

/**
 * Reports the start to analytics, then asks the server for the call as the answer to the card that
 * offered it. The id is not returned: it travels in the update action, which both the map in
 * `callWorkers` and a waiting `findCallId` listen for.
 */
function* placeCall({conversationId}: CallPayloads['CALL_OUTGOING_WAITING']) {
  try {
    const audioOnly: boolean = yield select((state: RootState) =>
      isAudioCall(getCallState(state), conversationId ?? ''),
    );
    // For an audio call the key is `AUDIO_CALL_OUTGOING_STARTING`, otherwise
    // `VIDEO_CALL_OUTGOING_STARTING`.
    const action = ACTION[`${audioOnly ? 'AUDIO' : 'VIDEO'}_CALL_OUTGOING_STARTING`];
    yield put(chatConnectionActions.enqueueAnalyticsEvent({conversationId, action}));

    const {messageId, messageText, sourceButtonId}: OutgoingCallState = yield select(selectOutgoingCall);
    const answer = {
      answerId: `call ${messageId}`,
      messageId,
      conversationId,
      params: {buttonId: sourceButtonId},
    };
    yield* sendAnswer(answer, function* () {
      const {conversation}: CallInfo = yield call(callSignallingService.createCall, {
        conversationId,
        audioOnly,
        messageText,
        sourceButtonId,
        postBackChatMessageId: messageId,
        shouldWaitForConnection: true,
      });
      const {agentWaitTime, id: videoConversationId} = conversation;
      // Without an id nobody could end the call later, so such an answer is treated as a failure
      // and no update is put.
      if (!videoConversationId) throw new Error('The answer names no call');
      yield put(callActions.updateCallOutgoingWaiting({agentWaitTime, videoConversationId, conversationId}));
    });
  } catch (error) {
    // Besides updating the state, this action drops the call from the map and releases a hang-up
    // that is waiting for the id.
    yield put(callActions.updateCallOutgoingWaitingFailed(conversationId));
    throw error;
  }
}

/** Waits where the server has yet to name the call; nothing when there is none. */
function* findCallId(calls: OwnCalls, {conversationId, videoConversationId}: CallPayloads['CALL_END']) {
  // An id in the action wins. A conversation missing from the map has no call of ours under way,
  // so there is nothing to wait for and the result is undefined.
  if (videoConversationId || !calls.has(conversationId)) return videoConversationId;
  // An entry without a value means that the request is still running; only then does the code go
  // on to wait.
  const known = calls.get(conversationId);
  if (known) return known;
  // The conversation is compared because several calls can be waiting at once: an id for
  // conversation 2 must not end the call of conversation 1. A failure ends the wait too, or the
  // hang-up would hang on for an answer that never comes.
  const {payload}: {payload: CallPayloads['CALL_OUTGOING_WAITING_UPDATE']} = yield take(
    ({type, payload}: {type: string; payload?: CallPayloads['CALL_END']}) =>
      (type === TYPES.CALL_OUTGOING_WAITING_UPDATE || type === TYPES.CALL_OUTGOING_WAITING_FAILED) &&
      payload?.conversationId === conversationId,
  );
  return payload.videoConversationId;
}

const leaving = (calls: OwnCalls) =>
  function* (ended: CallPayloads['CALL_END']) {
    const {conversationId, endedByAgent} = ended;
    // When the agent has ended the call, the lookup is skipped altogether, and with it the request
    // to the server.
    const videoConversationId: ConversationId | undefined = endedByAgent
      ? undefined
      : yield* findCallId(calls, ended);
    // The entry may go only after the lookup. Removed earlier, it would make `findCallId` take a
    // call still being named for no call at all, and the server would never be told to leave.
    calls.delete(conversationId);
    if (videoConversationId) yield call(callSignallingService.endCall, {videoConversationId});
  };

/** Another button of the card that has started the call takes its place. */
function* endCallOfAnsweredCard(
  messageId: string | undefined,
  actionId: unknown,
  conversationId?: ConversationId,
) {
  const outgoing: OutgoingCallState = yield select(selectOutgoingCall);
  // Say button A of card 1 started the call. Pressing B on card 1 goes on to the next check;
  // pressing A again, or a button of card 2, leaves the call alone.
  if (!outgoing.messageId || outgoing.messageId !== messageId || outgoing.sourceButtonId === actionId) return;
  const message: ChatMessage | undefined = yield select(findMessage, conversationId, messageId);
  // A card that can be submitted again keeps its call, whichever button is pressed.
  if (!message?.messagePayload?.attachment?.reSubmittable) yield put(callActions.endCall({conversationId}));
}

/**
 * Drives the calls of the call state through the server. No screen begins one here: the calls that users see run through
 * `host/CallHost.tsx`. What the server tells of an agent's call is kept for `callPushes.ts`.
 */
export function* callWorkers() {
  // The handlers below are set up only after the store is initialised; call actions sent before
  // that are not picked up here.
  yield take(STORE_ACTION_TYPES.INIT_STORE);
  const calls: OwnCalls = new Map();
  const leave = leaving(calls);

  yield all([
    on('CALL_OUTGOING', function* ({isPhone, ...outgoing}) {
      yield put(callActions.setCallOutgoingWaiting({...outgoing, controls: getSetupControls({isPhone})}));
    }),
    on('CALL_OUTGOING_WAITING', function* (waiting) {
      // Marked before the request goes out, so that a hang-up during the request finds the entry
      // and waits for the id.
      calls.set(waiting.conversationId, undefined);
      yield* placeCall(waiting);
    }),
    on('CALL_OUTGOING_WAITING_UPDATE', ({conversationId, videoConversationId}) => {
      // After a hang-up the entry is gone, and a late answer must not bring it back.
      if (calls.has(conversationId)) calls.set(conversationId, videoConversationId);
    }),
    on('CALL_OUTGOING_WAITING_FAILED', ({conversationId}) => void calls.delete(conversationId)),
    on('CALL_OUTGOING_CONNECTING', function* ({videoConversationId, conversationId}) {
      // The order matters: if the server can't be told, the error leaves the worker here and the
      // call is not shown as started.
      yield call(callSignallingService.markConnected, videoConversationId);
      yield put(callActions.callOutgoingStart({conversationId}));
    }),

    on('CALL_INCOMING_ACCEPTED', function* ({conversationId, isPhone}) {
      yield put(callActions.setupIncomingCall({conversationId, controls: getSetupControls({isPhone})}));
    }),
    on('CALL_INCOMING_CONNECTING', function* ({conversationId, ...accepted}) {
      const callInfo: CallInfo = yield call(callSignallingService.acceptCall, accepted);
      yield put(callActions.callIncomingStart({callInfo, conversationId}));
    }),

    on('CALL_END', leave),
    on('CALL_END_AND_SEND_TEXT', function* ({isOutgoingWaiting, text, sender, ...ended}) {
      // Only a call that still waits is left here. The text follows once leaving is done, which
      // can include the wait for the server to name the call.
      if (isOutgoingWaiting) yield* leave(ended);
      yield put(conversationActions.sendText({text, sender, conversationId: ended.conversationId}));
    }),
    onEvery(CONVERSATION_ACTION_TYPES.ATTACHMENT_ACTION_TRIGGERED, ({payload}) => {
      const {messageId, actionId} = payload.actionParams;
      return endCallOfAnsweredCard(messageId, actionId, payload.conversationId);
    }),
  ]);
}

export function* callRootWorker() {
  yield all([call(callWorkers), call(callEventConsumers)]);
}
