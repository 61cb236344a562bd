import type {ChatMessage} from '../../core/records';
import {
  canReplyToMessage,
  getLastWord,
  isOutgoingMessage,
  isRecord,
  isReply,
} from '../../state/messages/predicates';
import {isUser} from '../../state/users/chatUser';
import type {GetUserType} from '../../sync/users/userType';

/** The oldest first, without those that could not be sent. */
type Messages = readonly ChatMessage[];

interface Talk {
  messages: Messages;
  getUserType: GetUserType;
  /** The time to answer the brand's last message is over. */
  hasExpired?: boolean;
}

const getLastOfBrand = ({messages, getUserType}: Talk): ChatMessage | undefined =>
  getLastWord(messages.filter(({sender}) => !isUser(getUserType(sender))));

/** Until then the user can answer the brand's last message, such as a form. */
export const getExpiry = (talk: Talk) =>
  getLastOfBrand(talk)?.messagePayload?.attachment?.expiryTimestamp as number | undefined;

/** The message whose answers the user can choose from. */
export function findOpenQuestion(talk: Talk): ChatMessage | undefined {
  const question = getLastOfBrand(talk);
  const isAnswered = talk.messages.some(
    ({messagePayload}) => question?.id && messagePayload?.attachment?.messageId === question.id,
  );
  if (!question || isAnswered) return undefined;
  // A text that was on its way when the question came is no answer to one that takes none.
  return question === getLastWord(talk.messages) || !canReplyToMessage(question, talk.hasExpired)
    ? question
    : undefined;
}

/** Whether the user has written as often as the brand's last message lets them. */
export function areMaxManualResponsesSent(
  messages: Messages,
  limit: number,
  getUserType: GetUserType,
): boolean {
  const replies = messages.filter(message => isReply(message) && !isRecord(message));
  const isOwn = (message: ChatMessage) => isUser(getUserType(message.sender)) || isOutgoingMessage(message);
  const lastOfBrand = replies.findLastIndex(message => !isOwn(message));
  return replies.length - 1 - lastOfBrand >= limit;
}

interface ManualInput extends Talk {
  /** The screen forbids it, or the conversation is deleted. */
  isSwitchedOff: boolean;
}

/** A message can forbid answers in the user's own words, or allow only so many of them. */
export function shouldDisableManualInput({isSwitchedOff, ...talk}: ManualInput): boolean {
  if (isSwitchedOff) return true;
  const {messages, getUserType, hasExpired} = talk;
  const lastOfBrand = getLastOfBrand(talk);
  if (
    [getLastWord(messages), lastOfBrand].some(message => message && !canReplyToMessage(message, hasExpired))
  )
    return true;
  const limit = lastOfBrand?.messagePayload?.maxManualResponses;
  return Boolean(limit) && areMaxManualResponsesSent(messages, Number(limit), getUserType);
}
