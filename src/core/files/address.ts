/** As browsers and phones read it: a backslash ends the host as a slash does. */
const ADDRESS = /^[a-z][a-z0-9+.-]*:\/\/(?:[^/?#\\]*@)?([^/?#\\]*)([^?#]*)(?:\?([^#]*))?/i;

/** Each part is empty where the address has none. */
export function readAddress(url: string): {host: string; path: string; query: string} {
  const [, host = '', path = '', query = ''] = ADDRESS.exec(url) ?? [];
  return {host, path, query};
}

/** What was not encoded, such as "100%.pdf", is read as it stands. */
export function decodeAddress(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}
