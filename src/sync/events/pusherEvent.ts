/*
 * Turns a raw server event into the small typed record that the workers handle. The event first
 * passes through field readers, then its type selects a builder that picks the payload fields, and
 * the result carries the id and time of the original. A `UI_CONTROL` is only a wrapper: its inner
 * action becomes the type, and its JSON text the payload. Whatever can't be read ends as
 * undefined, so callers need no error handling of their own.
 */
import {asFlag, asNumber, each, recordOf} from '../../core/recordReaders';
import type {ConversationId, LooseRecord, UserId} from '../../core/records';
import {asText, dropNulls} from '../../core/utils/objects';
import {ownValue} from '../../state/ownValue';

/** A server event, the same over the inbox and in a poll page. */
export interface PusherEvent extends LooseRecord {
  id?: string;
  conversationId?: ConversationId;
  sender?: UserId;
  creationTime?: number;
  payload?: PusherPayload;
}

export interface PusherPayload extends LooseRecord {
  type?: string;
  /**
   * This payload is JSON text that still has to be parsed, while that of `externalEvent` is handed
   * on as it comes.
   */
  event?: {action?: string; payload?: string} & LooseRecord;
  externalEvent?: {action?: string; payload?: unknown} & LooseRecord;
  conversation?: {id?: ConversationId} & LooseRecord;
}

/** What the workers see of a server event. */
export interface NotificationEvent<Payload = LooseRecord> {
  type: string;
  payload: Payload;
  /** The id of the server event. */
  nid?: string;
  /** When the server has said it. */
  creationTime?: number;
}

export const INBOX_EVENT_TYPES = {
  NEW_MESSAGE: 'NEW_MESSAGE',
  MESSAGE_UPDATED: 'MESSAGE_UPDATED',
  EXTERNAL_EVENT: 'EXTERNAL_EVENT',
  CHAT_USER_UPDATED: 'CHAT_USER_UPDATED',
  CHAT_USER_START_TYPING: 'CHAT_USER_START_TYPING',
  CHAT_USER_STOP_TYPING: 'CHAT_USER_STOP_TYPING',
  UI_CONTROL: 'UI_CONTROL',
  LOCK_CONVERSATIONS: 'LOCK_CONVERSATIONS',
  UNLOCK_CONVERSATIONS: 'UNLOCK_CONVERSATIONS',
  CONVERSATION_UPDATED: 'CONVERSATION_UPDATED',
  CALL_INCOMING: 'VIDEO_CALL_STARTING',
  CALL_ENDED: 'VIDEO_CALL_ENDED',
  CALL_TOGGLE: 'VIDEO_CALL_TOGGLE',
  CALL_OFFER_ACCEPTED: 'VIDEO_CALL_OFFER_ACCEPTED',
  CALL_DECLINED: 'VIDEO_CALL_DECLINED',
  CO_BROWSE_STATUS: 'CO_BROWSE_STATUS',
  USER_SESSION_EXPIRED: 'USER_SESSION_EXPIRED',
} as const;

/**
 * A union of the values, not of the keys: `CALL_INCOMING` stands in it as 'VIDEO_CALL_STARTING'.
 */
export type InboxEventType = (typeof INBOX_EVENT_TYPES)[keyof typeof INBOX_EVENT_TYPES];

export const PusherEventAccessor = {
  getMessageType: (event: PusherEvent | undefined) => event?.payload?.type,
  getConversationId: (event: PusherEvent | undefined) => event?.conversationId,
  getSender: (event: PusherEvent | undefined) => event?.sender,
  getCreationTime: (event: PusherEvent | undefined) => event?.creationTime,
  getPayload: (event: PusherEvent | undefined) => event?.payload,
};

/** The others are actions of a `UI_CONTROL`. */
type ReceivedType = Exclude<InboxEventType, 'LOCK_CONVERSATIONS' | 'UNLOCK_CONVERSATIONS'>;

/**
 * Gets the payload as a second argument, already known to exist, so that builders can destructure
 * it without a check. A builder may throw; the caller then drops the event.
 */
type Builder = (event: PusherEvent, payload: PusherPayload) => LooseRecord;

const typing: Builder = ({conversationId, sender, creationTime}) => ({
  conversationId,
  sender,
  actionTime: creationTime,
});

const callIds: Builder = ({conversationId}, {videoConversationId}) => ({conversationId, videoConversationId});

/**
 * Two conversation ids can meet here. The one of the enclosing event goes on as `contextId`, and
 * the one inside the details is taken out.
 */
const externalEvent: Builder = ({conversationId: contextId}, {externalEvent: event}) => {
  if (!event) throw new Error('An external event without details');
  // `type` is taken out so that it does not reach the worker's payload. Fields without a rule
  // here, such as `actionPayload`, pass through in `rest`.
  const {type, action: actionType, conversationId, payload: externalParams, ...rest} = event;
  return {...rest, actionType, externalParams, contextId};
};

/** From the type of a server event to the payload that the workers get. */
export const NOTIFICATION_EVENT_BUILDERS: Readonly<Record<ReceivedType, Builder>> = {
  NEW_MESSAGE: ({conversationId}, {messageId, chatMessage}) => ({
    conversationId,
    messageId,
    chatMessage,
  }),
  MESSAGE_UPDATED: ({conversationId}, {messageId}) => ({conversationId, messageId}),
  EXTERNAL_EVENT: externalEvent,
  // An empty or absent text gives an empty record instead of a parse error. Text that is not JSON
  // throws, and the whole event is dropped.
  UI_CONTROL: (_, {event}) => (event?.payload ? dropNulls(JSON.parse(event.payload)) : {}),
  CHAT_USER_UPDATED: ({conversationId}, {chatUserId}) => ({conversationId, chatUserId}),
  CHAT_USER_START_TYPING: typing,
  CHAT_USER_STOP_TYPING: typing,
  CONVERSATION_UPDATED: ({conversationId, sender}, {closed, caseId, deleted, caseNumber}) => ({
    conversationId,
    sender,
    closed,
    caseId,
    deleted,
    caseNumber,
  }),
  // Only a literal true makes the call 'AUDIO'. With `audioOnly` absent, or the text 'true', it is
  // 'VIDEO'.
  VIDEO_CALL_STARTING: ({conversationId}, {videoConversationId, participantInfos, audioOnly}) => ({
    videoConversationId,
    participantInfos,
    conversationId,
    type: audioOnly === true ? 'AUDIO' : 'VIDEO',
  }),
  VIDEO_CALL_ENDED: callIds,
  VIDEO_CALL_TOGGLE: ({conversationId}, {videoEnabled, audioEnabled}) => ({
    conversationId,
    videoCallEnabled: videoEnabled,
    audioCallEnabled: audioEnabled,
  }),
  // The id of the nested conversation is used only when `videoConversationId` is null or
  // undefined.
  VIDEO_CALL_OFFER_ACCEPTED: ({conversationId}, {videoConversationId, conversation, participant}) => ({
    conversationId,
    videoConversationId: videoConversationId ?? conversation?.id,
    conversation,
    participant,
  }),
  VIDEO_CALL_DECLINED: callIds,
  CO_BROWSE_STATUS: (_, {status}) => ({status}),
  USER_SESSION_EXPIRED: () => ({}),
};

/**
 * Names the fields that are read as text, flag or number. The others, such as `event` and
 * `externalEvent`, still reach the builders, but without a reader of their own.
 */
const readEvent = recordOf<PusherEvent>({
  ...each(asText, 'id', 'conversationId', 'sender'),
  creationTime: asNumber,
  payload: recordOf<PusherPayload>({
    ...each(asText, 'messageId', 'chatUserId', 'caseId'),
    ...each(asFlag, 'closed', 'deleted'),
    caseNumber: asNumber,
  }),
});

/** Gives nothing for an event that nobody here knows, or that is not well formed. */
export function getNotificationEventFromPusherEvent(received: PusherEvent): NotificationEvent | undefined {
  // The try also covers the builders, since a missing `externalEvent` or broken JSON throws only
  // there.
  try {
    const event = readEvent({...received, payload: dropNulls(received.payload)});
    const payload = PusherEventAccessor.getPayload(event);
    const messageType = PusherEventAccessor.getMessageType(event);
    // Looks at own keys alone. A plain index with 'constructor' would find the function that every
    // object inherits and call it as a builder.
    const build = ownValue<Builder>(NOTIFICATION_EVENT_BUILDERS, messageType);
    if (!event || !payload || !build) return undefined;

    // The builder was chosen by the outer type, but the worker is told the inner one: `UI_CONTROL`
    // with the action 'LOCK_CONVERSATIONS' comes out as 'LOCK_CONVERSATIONS'. A control without an
    // action names nothing and is dropped.
    const type = messageType === INBOX_EVENT_TYPES.UI_CONTROL ? payload.event?.action : messageType;
    if (type === undefined) return undefined;
    return {type, payload: build(event, payload), nid: event.id, creationTime: event.creationTime};
  } catch (error) {
    console.error('A server event could not be read', error);
    return undefined;
  }
}
