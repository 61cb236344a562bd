import type {Attachment as AttachmentRecord, ChatMessage, UserId} from '../../core/records';
import {POSTBACK_TEMPLATES_TO_SKIP_AS_MESSAGE} from '../templates/buttonActions';
import {isBot, isBrandUser, USER_TYPES} from '../users/chatUser';
import {Attachment} from './attachment';
import {getAttachmentKind, isAttachmentShown} from './attachmentKinds';
import {TRANSIENT_ID_PREFIX} from './reservedIds';

/** A typing placeholder. */
export const isIncomingMessage = (message: ChatMessage) => !message.messagePayload;

/** Made here, and not yet confirmed by the server. */
export const isOutgoingMessage = (message: ChatMessage) => !message.creationTime;

export const isSentMessage = (message: ChatMessage) => !message.id?.includes(TRANSIENT_ID_PREFIX);

export const isEventTypeOfMessage = (message: ChatMessage) => Boolean(message.messagePayload?.events);

/** Tells how a call or a shared screen went. */
export const isRecord = ({messagePayload}: ChatMessage) =>
  Boolean(getAttachmentKind(messagePayload?.attachment?.type)?.isRecord);

export const isReply = (message: ChatMessage) =>
  (isOutgoingMessage(message) || isSentMessage(message)) && !isEventTypeOfMessage(message);

/** Whether it counts as unread until the user has seen it. Nobody has to find what they have written themselves. */
export const canBeUnread = (message: ChatMessage) =>
  !isIncomingMessage(message) &&
  !isOutgoingMessage(message) &&
  !isEventTypeOfMessage(message) &&
  (!message.sender || isBrandUser(message.sender));

/** Whether there is anything to see in it. Some answers tell the brand only which button was pressed. */
export const hasVisibleContent = ({messagePayload: payload}: ChatMessage) =>
  Boolean(payload?.text || payload?.mediaAttachments?.length || isAttachmentShown(payload?.attachment));

const canBeAnswered = (template: AttachmentRecord): boolean =>
  Boolean(getAttachmentKind(template.type)?.isInteractive) &&
  isAttachmentShown(template) &&
  !template.cancelled &&
  !template.disabled;

/** Whether the user may answer this message with a text of their own. One that has expired takes no other answers any more. */
export function canReplyToMessage({messagePayload: payload}: ChatMessage, hasExpired = false): boolean {
  const template = Attachment.isTemplateType(payload?.attachment) ? payload?.attachment : undefined;
  const choices = payload?.quickReplies;
  if (!payload?.disableManualResponse && !template?.disableManualResponse && !choices?.disableManualResponse)
    return true;
  // Where nothing of what is offered can be used, the user's own words are the only way on.
  const offers = (choices?.quickReplies ?? []).map(({type}) => type === 'TEXT');
  if (template) offers.push(!hasExpired && canBeAnswered(template));
  return offers.length > 0 && !offers.includes(true);
}

/** Whether a message belongs in the conversation. Some answers are sent without being shown. */
export function isValidChatMessage(message: ChatMessage | undefined): boolean {
  if (!message) return false;
  const attachment = message.messagePayload?.attachment;
  return (
    !Attachment.isTemplateType(attachment) || !POSTBACK_TEMPLATES_TO_SKIP_AS_MESSAGE.has(attachment?.type)
  );
}

type Messages = readonly ChatMessage[];
type GetUserType = (userId: UserId | undefined) => string;

export const getLastNonEventMessage = (messages: Messages) =>
  messages.findLast(message => !isEventTypeOfMessage(message));

/** Looks at the fields only: a local bot message with a time qualifies. */
export const getLastSentMessage = (messages: Messages) =>
  messages.findLast(
    message => !isIncomingMessage(message) && !isOutgoingMessage(message) && !isEventTypeOfMessage(message),
  );

/** What is still to be sent is not said yet, and nobody says how a call went. */
export const getLastWord = (messages: Messages) =>
  getLastSentMessage(messages.filter(message => !isRecord(message)));

export const getLastBotMessageId = (messages: Messages, getUserType: GetUserType) =>
  messages.findLast(message => isSentMessage(message) && isBot(getUserType(message.sender)))?.id;

export const getLastBrandMessage = (messages: Messages, getUserType: GetUserType) =>
  messages.findLast(
    message =>
      isSentMessage(message) &&
      !isEventTypeOfMessage(message) &&
      getUserType(message.sender) !== USER_TYPES.USER,
  );
