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

/**
 * The one way out for addresses from outside. Answers whether the address was opened; never fails. Nobody is asked
 * before: phones answer "no" for every kind of address that the host app has not declared, and open it all the same.
 */
export async function openUrl(url: string): Promise<boolean> {
  if (!schemeOf(url) || isRefusedUrl(url)) return false;
  try {
    await linkOpener.open(url.trim());
    return true;
  } catch {
    return false;
  }
}
