import type {MessagePayload} from '../../state/records';
import {toPlainText} from '../../ui-foundation/intl/plainText';
import {isHTML} from '../../ui-foundation/kit/htmlText';
import {getMarkdownHTML} from './stringUtils';

/** What is read of a message, by eye or aloud, where it isn't drawn as rich text. */
export function getReadableText({text = '', markdownText}: MessagePayload = {}): string {
  return toPlainText(markdownText && !isHTML(text) ? getMarkdownHTML(text) : text);
}
