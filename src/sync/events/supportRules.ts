import type {Attachment, ChatMessage, ConversationEvent, UserId} from '../../core/records';
import {isAttachmentShown} from '../../state/messages/attachmentKinds';
import {isBot} from '../../state/users/chatUser';

const ASSIGNMENT_EVENTS: ReadonlySet<unknown> = new Set([
  'AGENT_ASSIGNED',
  'AGENT_UNASSIGNED',
  'WORK_QUEUE_ASSIGNED',
  'AGENT_ASSIGNMENT_CHANGED',
]);

export const isEventSupported = (event: ConversationEvent | undefined): boolean =>
  ASSIGNMENT_EVENTS.has(event?.type);

/** Whether what a message carries has a row in the conversation. That of `attachmentKinds` is for screen readers. */
export const isAttachmentSupported = ({attachment}: {attachment?: Attachment}): boolean =>
  isAttachmentShown(attachment);

/** Whether two messages stand together under one name. All bots speak with one voice. */
export function isSenderSame({
  message,
  messageToCompare,
  getUserType = userId => userId,
}: {
  message: ChatMessage | undefined;
  messageToCompare: ChatMessage | undefined;
  getUserType?: (userId: UserId | undefined) => string | undefined;
}): boolean {
  const [first, second] = [message?.sender, messageToCompare?.sender];
  return first === second || (isBot(getUserType(first)) && isBot(getUserType(second)));
}
