const UNWANTED_DECLARATION = /(?:font-family|border-style):\s[\w\-' ,]+ ?;/g;

/** Whether a configured text holds markup. */
export const isHTML = (text: string | null | undefined): boolean => /<[a-z][\s\S]*>/i.test(text ?? '');

/** Takes the fonts and border styles out of configured HTML, so that the messenger's own apply. */
export const filterUnwantedHTMLAttributes = (text = ''): string => text.replace(UNWANTED_DECLARATION, '');
