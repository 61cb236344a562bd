import {isHTML} from '../kit/htmlText';
import {stripHtml} from './stripHtml';

/** Where drawn HTML begins a new line. */
const LINE_BREAKS = /<(?:br|\/?(?:p|div|ul|ol|li|h[1-6]|blockquote|pre|table|tr))\b[^>]*>/gi;

/** The text without its markup, in the lines in which it is drawn. A "<" that begins no tag stays: "I <3 this". */
export const toPlainText = (text = ''): string =>
  isHTML(text)
    ? stripHtml(text.replace(LINE_BREAKS, '\n'))
        .replace(/\s*\n\s*/g, '\n')
        .trim()
    : text;
