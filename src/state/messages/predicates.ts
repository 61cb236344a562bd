import type {ChatMessage, UserId} from '../../core/records';
import {POSTBACK_TEMPLATES_TO_SKIP_AS_MESSAGE} from '../templates/buttonActions';
import {isBot, USER_TYPES} from '../users/chatUser';
import {Attachment} from './attachment';
import {TRANSIENT_ID_PREFIX} from './reservedIds';

/** A typing placeholder. */
export const isIncomingMessage = (message: ChatMessage) => !message.messagePayload;

/** Made here, and not yet confirmed by the server. */
export const isOutgoingMessage = (message: ChatMessage) => !message.creationTime;

export const isSentMessage = (message: ChatMessage) => !message.id?.includes(TRANSIENT_ID_PREFIX);

export const isEventTypeOfMessage = (message: ChatMessage) => Boolean(message.messagePayload?.events);

export const isReply = (message: ChatMessage) =>
  (isOutgoingMessage(message) || isSentMessage(message)) && !isEventTypeOfMessage(message);

/** Whether the user may answer this message with a text of their own. */
export function canReplyToMessage({messagePayload}: ChatMessage): boolean {
  const attachment = messagePayload?.attachment;
  if (messagePayload?.disableManualResponse) return false;
  if (Attachment.isTemplateType(attachment) && attachment?.disableManualResponse) return false;
  const {disableManualResponse, quickReplies: answers = []} = messagePayload?.quickReplies ?? {};
  // Only texts can be chosen: where all answers are of other kinds, the user's own words are the only way on.
  const hasNothingToChoose = answers.length > 0 && answers.every(({type}) => type !== 'TEXT');
  return !disableManualResponse || hasNothingToChoose;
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

export const getLastBotMessageId = (messages: Messages, getUserType: GetUserType) =>
  messages.findLast(message => isSentMessage(message) && isBot(getUserType(message.sender)))?.id;

export const getLastBrandMessage = (messages: Messages, getUserType: GetUserType) =>
  messages.findLast(
    message =>
      isSentMessage(message) &&
      !isEventTypeOfMessage(message) &&
      getUserType(message.sender) !== USER_TYPES.USER,
  );
