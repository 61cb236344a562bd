import type {Attachment} from '../../core/records';
import {ATTACHMENT_TYPES} from '../../state/messages/attachment';

/** What the menu of a message offers for its text. */
export const MESSAGE_ACTIONS = {COPY: 'COPY', CANCEL: 'CANCEL'} as const;

/** Where the picture of a product stands. */
export const LAYOUT_TYPES = {
  IMAGE_TOP: 'IMAGE_TOP',
  IMAGE_BOTTOM: 'IMAGE_BOTTOM',
  IMAGE_LEFT: 'IMAGE_LEFT',
  IMAGE_RIGHT: 'IMAGE_RIGHT',
} as const;

const ANSWERS: ReadonlySet<string | undefined> = new Set([
  ATTACHMENT_TYPES.TEXT_POST_BACK,
  ATTACHMENT_TYPES.CONTACT_DETAILS_POST_BACK,
  ATTACHMENT_TYPES.ACCEPT_CO_BROWSE,
  ATTACHMENT_TYPES.DENY_CO_BROWSE,
]);

/** The user's answer to a template: it shows as a text, and its attachment draws nothing. */
export const isAnswer = (attachment: Attachment | undefined): boolean => ANSWERS.has(attachment?.type);
