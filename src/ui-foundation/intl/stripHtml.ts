import {decodeEntities} from './decodeEntities';

const TAG = /<[^>]*>?/g;

/** The readable text of an HTML text. A "<" that no ">" follows takes the rest of the text with it. */
export const stripHtml = (html: unknown): string =>
  typeof html === 'string' ? decodeEntities(html.replace(TAG, '')) : '';
