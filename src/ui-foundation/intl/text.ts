const LINE_BREAK = /\r\n|\n|\r/g;
const NOT_COMPARED = /[,.!:;()#"%\s]+/g;

export const parseLineBreaks = (text: string, replacement = ''): string =>
  text.replace(LINE_BREAK, () => replacement);

/** A text in the form in which a search compares it: lower case, without blanks and punctuation. */
export const getParsedMessage = (text: string): string => text.replace(NOT_COMPARED, '').toLowerCase();
