import {isIncomingMessage} from '../../state/messages/predicates';
import type {ChatMessage, ChatUser} from '../../state/records';
import {getAgentPersonaDetail} from '../../state/users/chatUser';
import {getReadableText} from '../../templates/text/readableText';
import {type AttachmentLabel, getAttachmentEntry} from './attachmentLabels';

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
  const {attachment, mediaAttachments} = message.messagePayload ?? {};
  const text = getReadableText(message.messagePayload).replace(/\s+/g, ' ').trim();
  if (text) return {kind: 'text', text};
  if (!attachment && !mediaAttachments) return {kind: 'empty'};
  return {kind: 'attachment', label: getAttachmentEntry(attachment?.type)};
}
