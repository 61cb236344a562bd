import {asText} from '../../core/utils/objects';
import {isTagName} from '../html/tagNames';

const UNWANTED_DECLARATION = /(?:font-family|border-style):\s[\w\-' ,]+ ?;/;

const TAG_START = /<([a-z][a-z0-9]*)(?=[\s/>])/gi;

/**
 * Whether a text holds markup: a tag that begins, and a ">" somewhere after it. "Press <Enter>" and "<ida@example.com>"
 * are what somebody wrote, and would be gone as HTML.
 */
export function isHTML(text: string | null | undefined): boolean {
  if (!text) return false;
  const lastEnd = text.lastIndexOf('>');
  for (const {1: name, index} of text.matchAll(TAG_START)) {
    if (index > lastEnd) return false;
    if (isTagName(name)) return true;
  }
  return false;
}

export const hasMarkupTags = isHTML;

/** A pattern takes out all that it matches. */
export const filterRichTextHTMLAttributes = (
  html: string | null = '',
  pattern: string | RegExp = /(?:font-family|border-style|font-size):\s[\w\-' ,]*;/,
): string => (html ?? '').replace(new RegExp(pattern, 'g'), '');

/** Takes the fonts and border styles out of configured HTML, so that the messenger's own apply. */
export const filterUnwantedHTMLAttributes = (text: unknown): string =>
  filterRichTextHTMLAttributes(asText(text), UNWANTED_DECLARATION);
