import {stripHtml} from '../../ui-foundation/intl/stripHtml';
import {isHTML} from '../../ui-foundation/kit/htmlText';

/** The text without its markup. A "<" that begins no tag stays: "I <3 this". */
export const toPlainText = (text = ''): string => (isHTML(text) ? stripHtml(text) : text);
