/*
 * Builds the actions that move a call through its states, with one payload type for each action.
 * creator() ties a name to its payload type and either copies the listed fields or, with none
 * listed, passes the given object on as it is. ofConversation() covers the failures, whose callers
 * have just a conversation id at hand.
 */
import type {ConversationId, LooseRecord, MessageId, UserId} from '../../core/records';
import type {CallReport, ParticipantInfos} from '../../state/call/callReducer';
import {
  type CALL_STATE_TYPES,
  type CallControls,
  type CallType,
  CALL_LIFECYCLE_ACTION_TYPES as TYPES,
} from '../../state/call/callTypes';

interface OfConversation {
  /** The chat conversation of the call. */
  conversationId?: ConversationId;
}

/**
 * The two ids are not interchangeable: conversationId names the chat, videoConversationId the call
 * held in it.
 */
interface KnownCall extends OfConversation {
  /** The call's own id on the server. */
  videoConversationId?: ConversationId;
}

/** The card, and its button, from which a call is started. */
interface CallSource {
  messageText?: string;
  messageId?: MessageId;
  sourceButtonId?: string;
}

/** What each action carries. */
export interface CallPayloads {
  /**
   * Passed on whole, so whatever else the server's event carries reaches the payload too.
   */
  CALL_INCOMING: KnownCall & {participantInfos?: ParticipantInfos; type?: CallType};
  CALL_INCOMING_ACCEPTED: OfConversation & {isPhone?: boolean};
  CALL_INCOMING_SETUP: OfConversation & {controls: CallControls};
  CALL_INCOMING_CONNECTING: KnownCall;
  CALL_INCOMING_START: OfConversation & {callInfo: CallReport};
  /**
   * endedByAgent is set when the end comes from the server's CALL_ENDED event.
   */
  CALL_END: KnownCall & {endedByAgent?: boolean; type?: keyof typeof CALL_STATE_TYPES};
  CALL_END_AND_SEND_TEXT: CallPayloads['CALL_END'] & {
    /** No agent has answered yet. */
    isOutgoingWaiting?: boolean;
    text?: string;
    sender?: UserId;
  };
  /**
   * The creator lists these fields by name. A field added here is dropped without a type error
   * until it is listed there as well; the same holds for the other creators with a list.
   */
  CALL_OUTGOING: OfConversation & CallSource & {isPhone?: boolean; type?: CallType};
  CALL_OUTGOING_WAITING: OfConversation & CallSource & {controls: CallControls; type?: CallType};
  CALL_OUTGOING_WAITING_UPDATE: KnownCall & {agentWaitTime?: number};
  CALL_OUTGOING_WAITING_FAILED: OfConversation;
  CALL_OUTGOING_FAILED: OfConversation;
  /**
   * When an offer is accepted, callInfo is put together from the event's conversation and
   * participant.
   */
  CALL_OUTGOING_SETUP: OfConversation & {callInfo: CallReport};
  CALL_OUTGOING_CONNECTING: KnownCall;
  CALL_OUTGOING_START: OfConversation;
  CALL_CONTROLS_UPDATE: OfConversation & {controls: CallControls};
}

/** With `fields`, nothing else of what is given goes along. */
const creator =
  <Name extends keyof CallPayloads>(name: Name, ...fields: (keyof CallPayloads[Name])[]) =>
  (given: CallPayloads[Name]) => ({type: TYPES[name], payload: fields.length ? pick(given, fields) : given});

/**
 * Takes the bare id instead of an object. An undefined id still gives an action, with
 * conversationId undefined in its payload.
 */
const ofConversation = (name: keyof CallPayloads) => (conversationId: ConversationId | undefined) => ({
  type: TYPES[name],
  payload: {conversationId},
});

/**
 * A listed field that was not given still becomes a key: picking conversationId and isPhone from
 * {conversationId: 'a'} gives {conversationId: 'a', isPhone: undefined}. It is declared below
 * creator(), which works because it runs only when an action is made.
 */
const pick = <Given extends object>(given: Given, fields: (keyof Given)[]) =>
  Object.fromEntries(fields.map(field => [field, given[field]])) as LooseRecord as Given;

/** What moves a call in the call state, and tells the server of it. */
export const callActions = {
  incomingCall: creator('CALL_INCOMING'),
  callAccepted: creator('CALL_INCOMING_ACCEPTED', 'conversationId', 'isPhone'),
  setupIncomingCall: creator('CALL_INCOMING_SETUP', 'conversationId', 'controls'),
  callIncomingConnecting: creator('CALL_INCOMING_CONNECTING', 'videoConversationId', 'conversationId'),
  callIncomingStart: creator('CALL_INCOMING_START', 'callInfo', 'conversationId'),
  endCall: creator('CALL_END'),
  endCallAndSendText: creator('CALL_END_AND_SEND_TEXT'),
  callOutgoing: creator(
    'CALL_OUTGOING',
    'conversationId',
    'isPhone',
    'type',
    'messageText',
    'messageId',
    'sourceButtonId',
  ),
  setupOutgoingCall: creator('CALL_OUTGOING_SETUP', 'conversationId', 'callInfo'),
  setCallOutgoingWaiting: creator(
    'CALL_OUTGOING_WAITING',
    'conversationId',
    'controls',
    'type',
    'messageText',
    'messageId',
    'sourceButtonId',
  ),
  updateCallOutgoingWaiting: creator('CALL_OUTGOING_WAITING_UPDATE'),
  updateCallOutgoingWaitingFailed: ofConversation('CALL_OUTGOING_WAITING_FAILED'),
  callOutgoingFailed: ofConversation('CALL_OUTGOING_FAILED'),
  callOutgoingConnecting: creator('CALL_OUTGOING_CONNECTING', 'videoConversationId', 'conversationId'),
  callOutgoingStart: creator('CALL_OUTGOING_START', 'conversationId'),
  updateCallControls: creator('CALL_CONTROLS_UPDATE', 'controls', 'conversationId'),
};
