/** As browsers and phones read it: a backslash ends the host as a slash does. */
const ADDRESS = /^[a-z][a-z0-9+.-]*:\/\/(?:[^/?#\\]*@)?([^/?#\\]*)([^?#]*)(?:\?([^#]*))?/i;

interface ParsedUrl {
  /** With its colon; null for what has none. */
  protocol: string | null;
  host: string;
  path: string;
  query: string;
}

/** Each other part is empty where the address has none. */
export function parseUrl(url: string): ParsedUrl {
  const [, host = '', path = '', query = ''] = ADDRESS.exec(url) ?? [];
  return {protocol: /^[a-z][a-z0-9+.-]*:/i.exec(url)?.[0] ?? null, host, path, query};
}

/** The address without its scheme and its query. */
export const getUrlPathFromUrl = (url: string): string =>
  url.replace(/^[a-z][a-z0-9+.-]*:\/\//i, '').split('?', 1)[0];
