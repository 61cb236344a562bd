import type {MessagePayload} from '../../core/records';
import {toRichText} from '../../ui-foundation/html/markdown';

const REACHABLE = /<(a|img|video)\b/i;

/** The sentence for a message says its text, but leads to no link in it, and not for one that could not be sent. */
export const isTextTold = (
  {text = '', textEntities, markdownText}: MessagePayload,
  hasFailed?: boolean,
): boolean => !hasFailed && !textEntities?.length && !REACHABLE.test(toRichText(text, Boolean(markdownText)));
