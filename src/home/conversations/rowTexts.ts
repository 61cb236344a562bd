/*
 * Works out what a row says of a message and which picture stands for the agent. A message is
 * reduced to exactly one kind of summary, so whoever draws it can switch on the kind and needs no
 * look at the payload.
 */
import type {ChatMessage, ChatUser} from '../../core/records';
import {namesOf} from '../../core/utils/names';
import {type AttachmentLabel, getAttachmentLabel} from '../../state/messages/attachmentKinds';
import {getReadableText} from '../../state/messages/messageText';
import {isIncomingMessage} from '../../state/messages/predicates';
import {getAgentPersonaDetail} from '../../state/users/chatUser';

/** How the brand lets an agent appear. */
export const AGENT_PERSONA_TYPES = {
  AGENT_PERSONA_NAME_TYPES: namesOf('HIDE_NAME', 'BRAND_DISPLAY_NAME', 'AGENT_DISPLAY_NAME'),
  AGENT_PERSONA_IMAGE_TYPES: namesOf(
    'HIDE_IMAGE',
    'BRAND_DISPLAY_IMAGE',
    'NAME_INITIALS_IMAGE',
    'AGENT_DISPLAY_IMAGE',
  ),
};

/** Agents may appear under the brand's picture, or under their initials. */
export function getPersonaDetails({user}: {user: ChatUser | undefined}) {
  // Without a user or a persona the image is undefined, so both flags are false. They can't both
  // be true, as one value is compared with two names.
  const image = getAgentPersonaDetail(user)?.image;
  const {BRAND_DISPLAY_IMAGE, NAME_INITIALS_IMAGE} = AGENT_PERSONA_TYPES.AGENT_PERSONA_IMAGE_TYPES;
  return {
    showBrandProfile: image === BRAND_DISPLAY_IMAGE,
    showAgentInitial: image === NAME_INITIALS_IMAGE,
  };
}

/** A message in one line. */
export type MessageSummary =
  {kind: 'typing' | 'empty'} | {kind: 'text'; text: string} | {kind: 'attachment'; label: AttachmentLabel};

/**
 * The order of the checks is the order of precedence: typing, then text, then attachment. Text
 * therefore hides an attachment that comes with it. Line breaks and runs of blanks shrink to one
 * blank, and a text of blanks alone counts as none. An empty mediaAttachments list still counts as
 * an attachment, as only its presence is tested.
 */
export function summarise(message: ChatMessage): MessageSummary {
  if (isIncomingMessage(message)) return {kind: 'typing'};
  const {attachment, mediaAttachments} = message.messagePayload ?? {};
  const line = getReadableText(message).replace(/\s+/g, ' ').trim();
  if (line) return {kind: 'text', text: line};
  if (!attachment && !mediaAttachments) return {kind: 'empty'};
  return {kind: 'attachment', label: getAttachmentLabel(attachment?.type)};
}
