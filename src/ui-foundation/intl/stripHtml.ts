import {decodeEntities} from './decodeEntities';

const TAG = /<(?=[a-z/!?])[^>]*>?/gi;

/** The readable text of an HTML text. A tag without an end takes the rest of the text with it; "< 1 year" is none. */
export const stripHtml = (html: unknown): string =>
  typeof html === 'string' ? decodeEntities(html.replace(TAG, '')) : '';
