import type {Attachment, ChatMessage, ConversationEvent, UserId} from '../../core/records';
import {isBot} from '../../state/users/chatUser';

const SUPPORTED_ATTACHMENT_TYPES: ReadonlySet<unknown> = new Set([
  'IMAGE',
  'VIDEO',
  'AUDIO',
  'DOCUMENT',
  'ATTACH_MEDIA_POST_BACK',
  'GEO_LOCATION',
]);

const SUPPORTED_TEMPLATES: ReadonlySet<unknown> = new Set([
  'CONTACT_DETAILS_FORM',
  'FEEDBACK_FORM',
  'CARD',
  'CAROUSEL',
  'RICH_TEXT_CAROUSEL',
  'SECURE_FORM',
  'SECURE_FORM_POST_BACK',
  'SURVEY',
  'PRODUCT_CARD',
  'PRODUCT_SHOWCASE_CARD',
  'INFO_CARD',
  'PRODUCT_BANNER',
  'PRODUCT_LIST',
  'CO_BROWSE',
  'CO_BROWSE_INVITE',
  'VIDEO_CHAT',
  'QUICK_SELECT_CARD',
  'QUICK_SELECT_PILLS',
]);

const ENTITY_CONTENT_TYPES: ReadonlySet<unknown> = new Set([
  'KNOWLEDGE_BASE_CONTENT',
  'GUIDED_WORKFLOW_CONTENT',
]);

const ASSIGNMENT_EVENTS: ReadonlySet<unknown> = new Set([
  'AGENT_ASSIGNED',
  'AGENT_UNASSIGNED',
  'WORK_QUEUE_ASSIGNED',
  'AGENT_ASSIGNMENT_CHANGED',
]);

export const isEventSupported = (event: ConversationEvent | undefined): boolean =>
  ASSIGNMENT_EVENTS.has(event?.type);

/** Whether the message list shows what a payload carries. The accessibility labels have a rule of their own. */
export function isAttachmentSupported({attachment}: {attachment?: Attachment}): boolean {
  if (SUPPORTED_ATTACHMENT_TYPES.has(attachment?.type)) return true;
  if (!attachment?.templateType) return false;
  return attachment.type === 'QUILLMAR_ENTITIES'
    ? ENTITY_CONTENT_TYPES.has(attachment.entityType)
    : SUPPORTED_TEMPLATES.has(attachment.type);
}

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
