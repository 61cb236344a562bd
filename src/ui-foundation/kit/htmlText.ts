const UNWANTED_DECLARATION = /(?:font-family|border-style):\s[\w\-' ,]+ ?;/g;

/** Whether a text holds markup: a tag that begins, and a ">" somewhere after it. */
export function isHTML(text: string | null | undefined): boolean {
  const start = text?.search(/<[a-z]/i) ?? -1;
  return start >= 0 && Boolean(text?.includes('>', start));
}

/** Takes the fonts and border styles out of configured HTML, so that the messenger's own apply. */
export const filterUnwantedHTMLAttributes = (text = ''): string => text.replace(UNWANTED_DECLARATION, '');
