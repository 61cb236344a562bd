const BEFORE = /(?:[^\w<]|<\?[^>]*>|<!--(?:(?!-->).)*-->)*/;
const FIRST_TAG = /<(?:!doctype\s+html|html|head|title|meta|link|script|style|body)\b/;
const START = new RegExp(`^${BEFORE.source}${FIRST_TAG.source}`, 'is');

/**
 * Whether an answer is a web page: a proxy, a network that wants a login first, or maintenance answer with a page of their
 * own, and may call it success.
 */
export const isWebPage = (answer: string): boolean => START.test(answer);
