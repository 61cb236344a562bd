import {linkOpener} from './linkOpener';

const REFUSED_SCHEMES = new Set([
  'javascript',
  'data',
  'vbscript',
  'file',
  'filesystem',
  'blob',
  'about',
  'content',
  'intent',
]);

/** What a browser leaves out of an address before it reads the scheme, and every other blank and control character. */
// biome-ignore lint/suspicious/noControlCharactersInRegex: they are what hides a scheme
const INVISIBLE = /[\s\u0000-\u0020\u007f-\u00a0\u00ad\u200b-\u200f\u2028-\u202f\u2060-\u206f\ufeff]/g;

function schemeOf(url: string): string | undefined {
  return /^([a-z][a-z0-9+.-]*):/i.exec(url.replace(INVISIBLE, ''))?.[1]?.toLowerCase();
}

/** Addresses that could run code or read the device's files. They come from messages, so nobody may open them. */
export function isRefusedUrl(url: string): boolean {
  const scheme = schemeOf(url);
  return scheme !== undefined && REFUSED_SCHEMES.has(scheme);
}

/** Before a port stands a host, and no scheme. */
const HAS_SCHEME = /^(?:tel|sms):|^[a-z][a-z0-9+.-]*:(?!\d{1,5}(?:[/?#]|$))/i;

/** Brands and people leave out the scheme of a web address: "example.com/sale". */
export function completeUrl(url: string): string {
  const address = url.trim();
  const isWebAddress = /^[\p{L}\p{N}]/u.test(address) && !HAS_SCHEME.test(address) && !isRefusedUrl(address);
  return isWebAddress ? `https://${address}` : address;
}

/**
 * The one way out for addresses from outside. Answers whether the address was opened; never fails. Nobody is asked
 * before: phones answer "no" for every kind of address that the host app has not declared, and open it all the same.
 */
export async function openUrl(url: string): Promise<boolean> {
  const address = completeUrl(url);
  if (!schemeOf(address) || isRefusedUrl(address)) return false;
  try {
    await linkOpener.open(address);
    return true;
  } catch {
    return false;
  }
}
