const AUTHORITY = /^([a-z][a-z\d+.-]*:)?\/\/([^/?#\\]*)/i;
const DEFAULT_PORT = /^(https:.*):443$|^(http:.*):80$/;

/** The address of a request: a path goes below the base address, an absolute address stays. */
export function addressOf(url: string, baseURL: string): string {
  if (!baseURL || AUTHORITY.test(url)) return url;
  return `${baseURL.replace(/\/+$/, '')}/${url.replace(/^\/+/, '')}`;
}

export const isSameOrigin = (first: string, second: string): boolean => originOf(first) === originOf(second);

function originOf(address: string): string | undefined {
  const [, scheme = '', authority = ''] = AUTHORITY.exec(address) ?? [];
  if (!authority) return undefined;
  const host = authority.slice(authority.lastIndexOf('@') + 1);
  return `${scheme}//${host}`.toLowerCase().replace(DEFAULT_PORT, '$1$2');
}

/** What follows the base address, without the query. Of another server's address it is host and path. */
export function pathOf(address: string, baseURL = ''): string {
  const base = baseURL.replace(/\/+$/, '');
  const path = base && address.startsWith(`${base}/`) ? address.slice(base.length) : address;
  return path.replace(/[?#].*$/s, '').replace(/^([a-z][a-z\d+.-]*:)?\/\/[^/]*@/i, '$1//');
}
