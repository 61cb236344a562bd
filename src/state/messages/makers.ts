/*
 * Builds the chat messages that are made on the device: what the user sends, typing placeholders,
 * and messages rebuilt from given ids and payloads. Outgoing makers split their parameters into an
 * envelope, which tells where the message belongs, and its content; they all end in one function
 * that fills in defaults and ids. Presses on templates and quick replies are turned into postback
 * options first, and give no message when there are none. The module's counter supplies the
 * transient ids.
 */
import type {
  Attachment as AttachmentRecord,
  ChatMessage,
  ConversationId,
  FileAttachment,
  LooseRecord,
  MessageId,
  MessagePayload as PayloadRecord,
  TextEntity,
  UserId,
} from '../../core/records';
import {generateUuidV4} from '../../core/utils/uuid';
import {hostModules} from '../../platform/host/hostModules';
import {
  type AttachmentProperties,
  type GeoLocation,
  makeAudioAttachment,
  makeDocumentAttachment,
  makeImageAttachment,
  makeLocationAttachment,
  makeVideoAttachment,
} from '../templates/mediaAttachments';
import {buildPostbackAttachment} from '../templates/postbackBuilders';
import {
  getPostbackOptionsForQuickReply,
  getPostbackOptionsForTemplate,
  type PostbackOptions,
  type QuickReplyPostback,
  type TemplatePostback,
} from '../templates/postbackOptions';
import {Attachment} from './attachment';
import {MessageBuilder} from './messageBuilder';
import {MessagePayload} from './messagePayload';
import {TRANSIENT_ID_PREFIX} from './reservedIds';

/**
 * Outgoing messages take `LIVE_CHAT_POST` unless their content names another type, as postbacks
 * do.
 */
export const MESSAGE_TYPES = {
  LIVE_CHAT_POST: 313,
  LIVE_CHAT_POST_BACK: 314,
  LIVE_CHAT_EVENT: 340,
  LIVE_STREAM_MESSAGE: 394,
} as const;

/**
 * Starts at 0 again with each new process, so these ids cannot tell messages of two runs apart.
 */
let transientIdCount = 0;

/** Unique as long as the process lives, whoever is signed in. */
export function makeTransientId(): MessageId {
  transientIdCount += 1;
  return `${TRANSIENT_ID_PREFIX}_${transientIdCount}`;
}

/** An id from the host, or one of our own. */
export function generateUUID(): string {
  // The optional calls cover a host without the module or the method, and `||` also turns down an
  // empty id.
  return hostModules.QLRStringUtils?.generateUUID?.() || generateUuidV4();
}

interface Envelope {
  conversationId?: ConversationId;
  sender?: UserId;
  inReplyToChatMessageId?: MessageId;
  clientMessageId?: string;
}

interface Content {
  text?: string;
  textEntities?: TextEntity[];
  attachment?: AttachmentRecord;
  messageType?: number;
  disableManualResponse?: boolean;
  maskingDetails?: LooseRecord;
  mediaAttachments?: FileAttachment[];
}

function makeOutgoingMessage(envelope: Envelope, content: Content): ChatMessage {
  // Text, entities and type get a value even when the content has none; attachment, masking
  // details and media are passed on as undefined.
  const payload = new MessagePayload()
    .setMessageText(content.text ?? '')
    .setTextEntities(content.textEntities ?? [])
    .setAttachment(content.attachment)
    .setMessageType(content.messageType ?? MESSAGE_TYPES.LIVE_CHAT_POST)
    .setMessageDisableManualResponse(Boolean(content.disableManualResponse))
    .setMaskingDetails(content.maskingDetails)
    .setMediaAttachments(content.mediaAttachments)
    .build();
  // The message gets two ids. The transient one is new with each call, while a `clientMessageId`
  // from the caller is kept, so a message built a second time can still be matched to the first by
  // it.
  return new MessageBuilder()
    .setId(makeTransientId())
    .setConversationId(envelope.conversationId)
    .setMessagePayload(payload)
    .setSender(envelope.sender)
    .setClientMessageId(envelope.clientMessageId || generateUUID())
    .setInReplyToChatMessageId(envelope.inReplyToChatMessageId)
    .build();
}

function postbackContent(options: PostbackOptions): Content {
  // The type comes after the spread so that it wins over any the attachment builder might bring.
  return {...buildPostbackAttachment(options), messageType: MESSAGE_TYPES.LIVE_CHAT_POST_BACK};
}

type MediaParams = Envelope & {attachmentProperties: AttachmentProperties};

/**
 * Turns a maker of attachments into a maker of messages. Whatever is passed besides the
 * attachment's properties counts as envelope.
 */
const makeMediaMessage =
  (makeAttachment: (properties: AttachmentProperties) => FileAttachment) =>
  ({attachmentProperties, ...envelope}: MediaParams) =>
    makeOutgoingMessage(envelope, {attachment: makeAttachment(attachmentProperties)});

export interface MediaMessageParams extends Envelope {
  /** One message for each media item; those with an error are left out. */
  chatMessage: readonly {chatMessage?: ChatMessage; error?: unknown}[];
  postback?: TemplatePostback;
  text?: string;
  /** While the files are on their way, each item has an id of its own. */
  inTransition?: boolean;
}

/** What the user sends, in its local and unconfirmed form. */
const outgoing = {
  makeTextMessage: ({text, disableManualResponse, maskingDetails, ...envelope}: Envelope & Content) =>
    makeOutgoingMessage(envelope, {text, disableManualResponse, maskingDetails}),

  makeImageAttachmentMessage: makeMediaMessage(makeImageAttachment),
  makeVideoAttachmentMessage: makeMediaMessage(makeVideoAttachment),
  makeAudioAttachmentMessage: makeMediaMessage(makeAudioAttachment),
  makeDocumentAttachmentMessage: makeMediaMessage(makeDocumentAttachment),

  // Without a location the attachment is built from an empty record, and a message is made all the
  // same.
  makeLocationAttachmentMessage: ({location, ...envelope}: Envelope & {location?: GeoLocation}) =>
    makeOutgoingMessage(envelope, {attachment: makeLocationAttachment(location ?? {})}),

  /** Nothing when the press is not answered with a postback. */
  makeTemplatePostbackAttachmentMessage({postback, ...envelope}: Envelope & {postback: TemplatePostback}) {
    const options = getPostbackOptionsForTemplate(postback);
    // When the options are missing, `&&` hands that value on in place of a message, so callers
    // have to check before they send.
    return options && makeOutgoingMessage(envelope, postbackContent(options));
  },
  makeQuickReplyPostbackAttachmentMessage({
    postback,
    ...envelope
  }: Envelope & {postback: QuickReplyPostback}) {
    const options = getPostbackOptionsForQuickReply(postback);
    return options && makeOutgoingMessage(envelope, postbackContent(options));
  },

  makeMediaAttachmentsMessage(params: MediaMessageParams): ChatMessage {
    const {chatMessage: items, postback, text, inTransition = true, ...envelope} = params;
    const options = postback && getPostbackOptionsForTemplate(postback);
    // Without postback options both stay undefined, and the files go out as a plain post instead
    // of an answer to a template.
    const {attachment, messageType} = options ? postbackContent(options) : {};
    const mediaAttachments = items
      .filter(({error}) => !error)
      .map(({chatMessage}) => {
        // `set` copies the record, so the new id does not reach the attachment inside the item's
        // own message. Ids are drawn in order: with the counter at 4 and three items, one of them
        // with an error, the two that remain get 5 and 6, and the message around them 7.
        const item = new Attachment(chatMessage?.messagePayload?.attachment);
        return (inTransition ? item.set('id', makeTransientId()) : item).build();
      });
    return makeOutgoingMessage(envelope, {attachment, messageType, mediaAttachments, text});
  },
};

export interface TypingParams {
  conversationId?: ConversationId;
  userId: UserId;
  creationTime?: number;
  deleted?: boolean;
}

/** The placeholder that stands in a conversation while someone types: one for each user. */
const incoming = {
  // The id is made from the user and not from the counter, so each call for the same user gives
  // the same id and a later placeholder, such as a deleted one, can be matched to the earlier. The
  // conversation is no part of it: someone typing in two conversations has the same id in both.
  makeMessage: ({conversationId, userId, creationTime, deleted}: TypingParams): ChatMessage =>
    new MessageBuilder()
      .setId(`${TRANSIENT_ID_PREFIX}_${userId}`)
      .setConversationId(conversationId)
      .setSender(userId)
      .setCreationTime(creationTime)
      .setDeleted(deleted)
      .build(),
};

export interface SentMessageParams {
  messageId?: MessageId;
  messagePayload?: PayloadRecord;
  creationTime?: number;
  conversationId?: ConversationId;
  sender?: UserId;
  clientMessageId?: string;
  deleted?: boolean;
}

const sent = {
  /** Nothing for a message without content, unless it was deleted. */
  makeMessage(params: SentMessageParams): ChatMessage | undefined {
    const {messagePayload, deleted} = params;
    // `deleted` lets an empty payload through, but not a missing one: without a payload there is
    // no message in either case.
    if (!messagePayload || (MessagePayload.isEmpty(messagePayload) && !deleted)) return undefined;
    // Nothing is made up for the ids here, unlike in outgoing messages; they are passed on as
    // given. A missing or zero creation time becomes the device's current time.
    return new MessageBuilder()
      .setId(params.messageId)
      .setMessagePayload(messagePayload)
      .setConversationId(params.conversationId)
      .setCreationTime(params.creationTime || Date.now())
      .setSender(params.sender)
      .setClientMessageId(params.clientMessageId)
      .setDeleted(deleted)
      .build();
  },
};

/** Every message that is made on the device comes from here. */
export const ChatMessageFactory = {
  // Each of these returns the same shared object on every call, so nothing may be stored on it.
  makeIncoming: () => incoming,
  makeOutgoing: () => outgoing,
  makeSent: () => sent,
};
