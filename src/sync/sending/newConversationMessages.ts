import type {Attachment, ChatMessage, ChatUser, ConversationId, MessageId} from '../../core/records';
import {compactObject, hasNoItems} from '../../core/utils/objects';
import {ChatMessageFactory, MESSAGE_TYPES} from '../../state/messages/makers';
import {DEFAULT_BOT_USER_ID} from '../../state/messages/reservedIds';
import {ContactDetailsFormBuilder, FormFieldsAccessor} from '../../state/templates/contactDetailsForm';
import {
  getEmail,
  getFirstName,
  getLastName,
  getPhoneNo,
  getUserName,
  isAuthenticatedUserId,
} from '../../state/users/chatUser';

/** A confirmed message of the local bot, from a text or from a configured message, whose own fields win. */
export function makeBotChatMsgForNewConversation(
  content: string | ChatMessage,
  conversationId: ConversationId,
  messageId: MessageId,
): ChatMessage | undefined {
  const message =
    typeof content === 'string'
      ? {messagePayload: {messageType: MESSAGE_TYPES.LIVE_CHAT_POST, text: content}}
      : compactObject(content);
  const sender = DEFAULT_BOT_USER_ID;
  return ChatMessageFactory.makeSent().makeMessage({messageId, conversationId, sender, ...message});
}

const profileValues = new Map<string | undefined, (user: ChatUser | undefined) => string | undefined>([
  ['NAME', user => getUserName(user)],
  ['FIRST_NAME', getFirstName],
  ['LAST_NAME', getLastName],
  ['EMAIL', getEmail],
  ['PHONE_NO', getPhoneNo],
]);

const fieldsOf = (attachment: Attachment | undefined) =>
  FormFieldsAccessor.getFields(ContactDetailsFormBuilder.getForm(attachment)) ?? [];

/** What the user's profile already tells of a contact-details form, by the id of the field. */
export function getTemplateAttachmentInitialValues(
  attachment: Attachment | undefined,
  {user}: {user?: ChatUser},
): Record<string, string | undefined> {
  if (attachment?.type !== 'CONTACT_DETAILS_FORM') return {};
  const fields = fieldsOf(attachment);
  return Object.fromEntries(
    fields.filter(({id}) => profileValues.has(id)).map(({id}) => [id, profileValues.get(id)?.(user)]),
  );
}

/** Visitors are asked for their contact details as long as something is missing. */
export function shouldShowContactDetailCaptureMessage(
  message: ChatMessage | undefined,
  user: ChatUser | undefined,
): boolean {
  if (isAuthenticatedUserId(user?.userId)) return false;
  const attachment = message?.messagePayload?.attachment;
  const values = getTemplateAttachmentInitialValues(attachment, {user});
  return fieldsOf(attachment).some(
    ({id, validator}) => validator !== 'EQUALITY' && hasNoItems(values[id ?? '']),
  );
}
