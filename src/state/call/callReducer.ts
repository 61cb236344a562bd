/*
 * Keeps the state of an incoming and an outgoing call side by side and moves each along as events
 * arrive. An incoming call goes from `INITIATING` through `SETUP` and `JOINING` to `JOINED`; an
 * outgoing one starts at `WAITING` and may also end up `FAILED`. The order isn't enforced: most
 * later events check only that the conversation is that of the call. Events that concern no call
 * return the same state object, so nothing looks changed.
 */
import type {ConversationId, LooseRecord, MessageId, StoreAction} from '../../core/records';
import {
  type CALL_STATE_TYPES,
  CALL_TYPE_VS_STATE_MAP,
  type CallControls,
  type CallType,
  INCOMING_CALL_STATE_TYPES as INCOMING,
  OUTGOING_CALL_STATE_TYPES as OUTGOING,
  CALL_LIFECYCLE_ACTION_TYPES as TYPES,
} from './callTypes';

/** By participant id. */
export type ParticipantInfos = Readonly<Record<string, LooseRecord>>;

/** What the video-call service tells of a call. */
export interface CallReport {
  conversation?: {
    id?: ConversationId;
    agentWaitTime?: number;
    providerDetails?: LooseRecord;
    participantInfos?: ParticipantInfos;
  } & LooseRecord;
  participant?: {id?: string; participantProviderDetails?: LooseRecord} & LooseRecord;
}

/** What a call screen needs to join. */
export interface CallData {
  participantId?: string;
  participantInfos?: ParticipantInfos;
  participantDetails?: LooseRecord;
  callDetails?: LooseRecord;
}

interface SharedCallState {
  conversationId?: ConversationId;
  /** Its id on the video-call service. */
  videoConversationId?: ConversationId;
  type?: CallType;
  controls?: CallControls;
  callData?: CallData;
}

export interface IncomingCallState extends SharedCallState {
  state?: keyof typeof INCOMING;
  participantInfos?: ParticipantInfos;
}

export interface OutgoingCallState extends SharedCallState {
  state?: keyof typeof OUTGOING;
  /** The message, and its button, that the call was started from. */
  messageId?: MessageId;
  messageText?: string;
  sourceButtonId?: string;
  agentWaitTime?: number;
}

/** At most one call each way; an empty record stands for none. */
export interface CallState {
  incoming: IncomingCallState;
  outgoing: OutgoingCallState;
}

interface CallPayload extends Omit<OutgoingCallState, 'type' | 'state'> {
  /**
   * Has two meanings. When a call begins it is the kind of call, such as `AUDIO`; at an end it may
   * name the side to clear, such as `OUTGOING`.
   */
  type?: CallType | keyof typeof CALL_STATE_TYPES;
  participantInfos?: ParticipantInfos;
  callInfo?: CallReport;
}

const INITIAL_STATE: CallState = {incoming: {}, outgoing: {}};

/**
 * Without a report the result is still a record, with all four fields undefined.
 */
const toCallData = ({conversation, participant}: CallReport = {}): CallData => ({
  participantId: participant?.id,
  participantInfos: conversation?.participantInfos,
  participantDetails: participant?.participantProviderDetails,
  callDetails: conversation?.providerDetails,
});

/**
 * The first test matters for an empty record: an event without a conversation id would otherwise
 * match it, undefined against undefined, and write into a call that doesn't exist.
 */
const isCallOf = (call: SharedCallState, conversationId: ConversationId | undefined) =>
  call.conversationId !== undefined && call.conversationId === conversationId;

function endCall(state: CallState, {conversationId, type}: CallPayload): CallState {
  // A kind found in the map picks the side and the conversation id is ignored; otherwise each call
  // of that conversation ends, which may be both. `Object.hasOwn` keeps inherited names such as
  // `toString` from counting as kinds.
  const ended = Object.hasOwn(CALL_TYPE_VS_STATE_MAP, type ?? '')
    ? [CALL_TYPE_VS_STATE_MAP[type as keyof typeof CALL_STATE_TYPES]]
    : (['incoming', 'outgoing'] as const).filter(way => isCallOf(state[way], conversationId));
  return ended.length > 0 ? {...state, ...Object.fromEntries(ended.map(way => [way, {}]))} : state;
}

/** Changes the controls of a call when it belongs to the conversation. */
export function updateCallSubStateControls<Call extends SharedCallState>(
  call: Call,
  payload: CallPayload,
): Call {
  // Returns the call itself when there is nothing to change; the reducer relies on this to notice
  // that neither call was touched.
  if (!payload.controls || !isCallOf(call, payload.conversationId)) return call;
  // Merged, not replaced: `{micEnabled: false, dragEnabled: true}` updated with `{micEnabled:
  // true}` keeps `dragEnabled`.
  return {...call, controls: {...call.controls, ...payload.controls}};
}

export function callReducer(state: CallState = INITIAL_STATE, action: StoreAction): CallState {
  const payload = (action.payload ?? {}) as CallPayload;
  const {conversationId, videoConversationId, controls, agentWaitTime} = payload;
  const type = payload.type as CallType | undefined;

  // Drops events of another conversation, such as late ones of a call that has since been
  // replaced.
  const changeIncoming = (change: IncomingCallState): CallState =>
    isCallOf(state.incoming, conversationId) ? {...state, incoming: {...state.incoming, ...change}} : state;
  const changeOutgoing = (change: OutgoingCallState): CallState =>
    isCallOf(state.outgoing, conversationId) ? {...state, outgoing: {...state.outgoing, ...change}} : state;

  switch (action.type) {
    case TYPES.CALL_INCOMING: {
      const {participantInfos} = payload;
      const incoming = {
        state: INCOMING.INITIATING,
        conversationId,
        videoConversationId,
        participantInfos,
        type,
      };
      // Replaces the whole record, so nothing of an earlier incoming call, such as its controls,
      // is carried over.
      return {...state, incoming};
    }
    // Sets the conversation instead of comparing it, so this also works without a `CALL_INCOMING`
    // before it. Fields not named here stay as they were.
    case TYPES.CALL_INCOMING_SETUP:
      return {...state, incoming: {...state.incoming, state: INCOMING.SETUP, conversationId, controls}};
    case TYPES.CALL_INCOMING_CONNECTING:
      return changeIncoming({state: INCOMING.JOINING});
    case TYPES.CALL_INCOMING_START:
      return changeIncoming({state: INCOMING.JOINED, callData: toCallData(payload.callInfo)});

    case TYPES.CALL_OUTGOING_WAITING: {
      const {messageText, messageId, sourceButtonId} = payload;
      const source = {messageText, messageId, sourceButtonId};
      return {...state, outgoing: {state: OUTGOING.WAITING, conversationId, controls, type, ...source}};
    }
    case TYPES.CALL_OUTGOING_WAITING_UPDATE:
      // Both values are written as they come: one that the payload leaves out becomes undefined in
      // the state.
      return changeOutgoing({agentWaitTime, videoConversationId});
    case TYPES.CALL_OUTGOING_WAITING_FAILED:
    case TYPES.CALL_OUTGOING_FAILED:
      // The rest of the record stays, so the message and button that the call was started from can
      // still be read after the failure.
      return changeOutgoing({state: OUTGOING.FAILED});
    case TYPES.CALL_OUTGOING_SETUP:
      // An outgoing call gets its data for joining here, an incoming one only at its start.
      return changeOutgoing({state: OUTGOING.SETUP, callData: toCallData(payload.callInfo)});
    case TYPES.CALL_OUTGOING_CONNECTING:
      return changeOutgoing({state: OUTGOING.JOINING});
    case TYPES.CALL_OUTGOING_START:
      return changeOutgoing({state: OUTGOING.JOINED});

    case TYPES.CALL_END:
    case TYPES.CALL_END_AND_SEND_TEXT:
      return endCall(state, payload);
    case TYPES.CALL_CONTROLS_UPDATE: {
      const incoming = updateCallSubStateControls(state.incoming, payload);
      const outgoing = updateCallSubStateControls(state.outgoing, payload);
      // Compares by identity, so an update that fits neither call doesn't produce a new state.
      return incoming === state.incoming && outgoing === state.outgoing ? state : {incoming, outgoing};
    }
    default:
      return state;
  }
}
