import type {ChatMessage} from '../../core/records';
import {
  canReplyToMessage,
  getLastBrandMessage,
  isOutgoingMessage,
  isReply,
} from '../../state/messages/predicates';
import {isUser} from '../../state/users/chatUser';
import type {GetUserType} from '../../sync/users/userType';

/** The oldest first. */
type Messages = readonly ChatMessage[];

/** Whether the user has written as often as the brand's last message lets them. */
export function areMaxManualResponsesSent(
  messages: Messages,
  limit: number,
  getUserType: GetUserType,
): boolean {
  const replies = messages.filter(isReply);
  const isOwn = (message: ChatMessage) => isUser(getUserType(message.sender)) || isOutgoingMessage(message);
  const lastOfBrand = replies.findLastIndex(message => !isOwn(message));
  return replies.length - 1 - lastOfBrand >= limit;
}

interface ManualInput {
  messages: Messages;
  getUserType: GetUserType;
  /** The screen forbids it, or the conversation is deleted. */
  isSwitchedOff: boolean;
}

/** A message can forbid answers in the user's own words, or allow only so many of them. */
export function shouldDisableManualInput({messages, getUserType, isSwitchedOff}: ManualInput): boolean {
  if (isSwitchedOff) return true;
  const lastReply = messages.findLast(isReply);
  if (lastReply && !canReplyToMessage(lastReply)) return true;
  if (lastReply && !isUser(getUserType(lastReply.sender))) return false;

  const lastOfBrand = getLastBrandMessage(messages, getUserType);
  if (lastOfBrand && !canReplyToMessage(lastOfBrand)) return true;
  const limit = lastOfBrand?.messagePayload?.maxManualResponses;
  return Boolean(limit) && areMaxManualResponsesSent(messages, Number(limit), getUserType);
}
