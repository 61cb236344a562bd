import type {ChatMessage} from '../../core/records';
import {toRichText} from '../../ui-foundation/html/markdown';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {isBrandUser} from '../users/chatUser';

/** They list what the user has entered. */
const FORM_ANSWERS: ReadonlySet<unknown> = new Set(['FORM_POST_BACK', 'CONTACT_DETAILS_POST_BACK']);

/** The user's own words, in which a "<" is no markup. What answers any other template has the words of the brand. */
export function isTyped({sender, messagePayload}: ChatMessage): boolean {
  const {attachment} = messagePayload ?? {};
  return Boolean(sender) && !isBrandUser(sender) && (!attachment || FORM_ANSWERS.has(attachment.type));
}

/** What a message says where there is no room for its markup. */
export function getReadableText(message: ChatMessage): string {
  const {text = '', markdownText} = message.messagePayload ?? {};
  return isTyped(message) ? text : toPlainText(toRichText(text, Boolean(markdownText)) || text);
}
