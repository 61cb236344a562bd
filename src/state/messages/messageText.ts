import type {ChatMessage} from '../../core/records';
import {toRichText} from '../../ui-foundation/html/markdown';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {isBrandUser} from '../users/chatUser';

/** The user's own words, in which a "<" is no markup. What answers a template has the words of the brand. */
export const isTyped = ({sender, messagePayload}: ChatMessage): boolean =>
  Boolean(sender) && !isBrandUser(sender) && !messagePayload?.attachment;

/** What a message says where there is no room for its markup. */
export function getReadableText(message: ChatMessage): string {
  const {text = '', markdownText} = message.messagePayload ?? {};
  return isTyped(message) ? text : toPlainText(toRichText(text, Boolean(markdownText)) || text);
}
