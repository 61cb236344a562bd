import {isHTML} from '../kit/htmlText';
import {stripHtml} from './stripHtml';

/** Where drawn HTML begins a new line. */
const LINE_BREAKS = /<(?:br|\/?(?:p|div|ul|ol|li|h[1-6]|blockquote|pre|table|tr))\b[^>]*>?/gi;

/** A picture as far as its description, which says what it shows. */
const PICTURES = /<img\b[^<>]*?\salt=(["'])([^"']*)\1/gi;

/** What an HTML text says, in the lines in which it is drawn. What is no text says nothing. */
export function readHtml(html: unknown): string {
  if (typeof html !== 'string') return '';
  const lines = stripHtml(html.replace(PICTURES, '\n$2\n<img').replace(LINE_BREAKS, '\n')).split('\n');
  return lines
    .map(line => line.trim())
    .filter(Boolean)
    .join('\n');
}

/**
 * The text without its markup, in the lines in which it is drawn. A "<" that begins no tag stays: "I <3 this". What is
 * no text gives an empty one.
 */
export function toPlainText(text: unknown): string {
  if (typeof text !== 'string') return '';
  return isHTML(text) ? readHtml(text) : text;
}
