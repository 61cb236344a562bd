import {linkOpener} from './linkOpener';

const REFUSED_SCHEMES = new Set([
  'javascript',
  'data',
  'vbscript',
  'file',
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

export async function canOpenUrl(url: string): Promise<boolean> {
  const scheme = schemeOf(url);
  if (!scheme || REFUSED_SCHEMES.has(scheme)) return false;
  // Android answers "no" for web addresses unless the host's manifest declares that it asks.
  if (scheme === 'http' || scheme === 'https') return true;
  try {
    return await linkOpener.canOpen(url.trim());
  } catch {
    return false;
  }
}

/** The one way out for addresses from outside. Answers whether the address was opened; never fails. */
export async function openUrl(url: string): Promise<boolean> {
  if (!(await canOpenUrl(url))) return false;
  try {
    await linkOpener.open(url.trim());
    return true;
  } catch {
    return false;
  }
}
