import type {ChatMessage, ChatUser} from '../../core/records';
import {type AttachmentLabel, getAttachmentLabel} from '../../state/messages/attachmentKinds';
import {isIncomingMessage} from '../../state/messages/predicates';
import {getAgentPersonaDetail} from '../../state/users/chatUser';
import {toPlainText} from '../../ui-foundation/intl/plainText';

/** Agents may appear under the brand's picture, or under their initials. */
export function getPersonaDetails({user}: {user: ChatUser | undefined}) {
  const image = getAgentPersonaDetail(user)?.image;
  return {
    showBrandProfile: image === 'BRAND_DISPLAY_IMAGE',
    showAgentInitial: image === 'NAME_INITIALS_IMAGE',
  };
}

/** A message in one line. */
export type MessageSummary =
  {kind: 'typing' | 'empty'} | {kind: 'text'; text: string} | {kind: 'attachment'; label: AttachmentLabel};

export function summarise(message: ChatMessage): MessageSummary {
  if (isIncomingMessage(message)) return {kind: 'typing'};
  const {text, attachment, mediaAttachments} = message.messagePayload ?? {};
  const line = toPlainText(text).replace(/\s+/g, ' ').trim();
  if (line) return {kind: 'text', text: line};
  if (!attachment && !mediaAttachments) return {kind: 'empty'};
  return {kind: 'attachment', label: getAttachmentLabel(attachment?.type)};
}
