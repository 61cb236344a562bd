/*
 * Reads the call state, which keeps one incoming and one outgoing call side by side. Plain getters
 * feed two factories that build a predicate for each state a call can be in, and the predicates
 * for joining and joined calls combine into the test for an active call. Lookups that must choose
 * between the two calls try the outgoing one first.
 */
import type {ConversationId} from '../../core/records';
import {EMPTY_ARRAY} from '../../core/utils/objects';
import type {CallState} from './callReducer';
import {
  CALL_CONTROLS,
  CALL_TYPES,
  INCOMING_CALL_STATE_TYPES as INCOMING,
  OUTGOING_CALL_STATE_TYPES as OUTGOING,
} from './callTypes';

/**
 * An empty record stands for no call. One key is enough to make a call exist, even if its value is
 * undefined.
 */
const exists = (call: object) => Object.keys(call).length > 0;

export const getIncomingCall = (state: CallState) => state.incoming;
export const getOutgoingCall = (state: CallState) => state.outgoing;
/**
 * The shared empty array keeps the result identical from one read to the next, so a subscriber
 * that compares by reference sees no change.
 */
export const getIncomingCallParticipants = (state: CallState) =>
  state.incoming.participantInfos ?? EMPTY_ARRAY;

export const getStateForIncomingCall = (state: CallState) => state.incoming.state;
export const getStateForOutgoingCall = (state: CallState) => state.outgoing.state;

const isIncoming = (callState: keyof typeof INCOMING) => (state: CallState) =>
  getStateForIncomingCall(state) === callState;
const isOutgoing = (callState: keyof typeof OUTGOING) => (state: CallState) =>
  getStateForOutgoingCall(state) === callState;

export const isIncomingCallInitiating = isIncoming(INCOMING.INITIATING);
export const isIncomingCallSettingUp = isIncoming(INCOMING.SETUP);
export const isIncomingCallConnecting = isIncoming(INCOMING.JOINING);
export const isIncomingCallConnected = isIncoming(INCOMING.JOINED);
export const isOutgoingCallWaiting = isOutgoing(OUTGOING.WAITING);
export const isOutgoingCallSettingUp = isOutgoing(OUTGOING.SETUP);
export const isOutgoingCallFailed = isOutgoing(OUTGOING.FAILED);
export const isOutgoingCallConnecting = isOutgoing(OUTGOING.JOINING);
export const isOutgoingCallConnected = isOutgoing(OUTGOING.JOINED);

export const isCallIncomingFullScreen = ({incoming}: CallState) =>
  Boolean(incoming.controls?.[CALL_CONTROLS.FULL_SCREEN]);
export const isCallOutgoingFullScreen = ({outgoing}: CallState) =>
  Boolean(outgoing.controls?.[CALL_CONTROLS.FULL_SCREEN]);

/** The outgoing call comes first, whether it has the control or not. */
const hasControl =
  (control: 'fullScreenEnabled' | 'dragEnabled') =>
  ({incoming, outgoing}: CallState) =>
    Boolean((exists(outgoing) ? outgoing : incoming).controls?.[control]);

export const isCallFullScreenEnabled = hasControl(CALL_CONTROLS.FULL_SCREEN);
export const isCallDraggableEnabled = hasControl(CALL_CONTROLS.DRAG);

/**
 * When neither call has the id this is undefined, so `getCallControls` gives undefined and
 * `isAudioCall` false.
 */
const getCallOf = ({incoming, outgoing}: CallState, conversationId: ConversationId) =>
  [outgoing, incoming].find(call => call.conversationId === conversationId);

export const getCallControls = (state: CallState, conversationId: ConversationId) =>
  getCallOf(state, conversationId)?.controls;
export const isAudioCall = (state: CallState, conversationId: ConversationId) =>
  getCallOf(state, conversationId)?.type === CALL_TYPES.AUDIO;

/** Of the calls in this state alone, which no screen shows. Whether the user is in one says `getIsCallInProgress`. */
export const isCallInProgress = ({incoming, outgoing}: CallState) => exists(outgoing) || exists(incoming);
/**
 * Narrower than `isCallInProgress`: an outgoing call in WAITING or an incoming one in SETUP
 * exists, but isn't active before it reaches JOINING.
 */
export const isCallActive = (state: CallState) =>
  isOutgoingCallConnecting(state) ||
  isOutgoingCallConnected(state) ||
  isIncomingCallConnecting(state) ||
  isIncomingCallConnected(state);
