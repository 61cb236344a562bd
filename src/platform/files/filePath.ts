/** What was not encoded, such as "100%.pdf", is read as it stands. */
export function decodeAddress(text: string): string {
  try {
    return decodeURIComponent(text);
  } catch {
    return text;
  }
}

const SCHEME = 'file://';

/** The plain path of a local file, of which there may be only the address. */
export const withoutFileScheme = (path: string): string =>
  path.startsWith(SCHEME) ? decodeAddress(path.slice(SCHEME.length)) : path;

/** Lower case, without the dot; empty when the name has none. */
export function extensionOf(path: string): string {
  return /\.(\w+)$/.exec(path.split('/').pop() ?? '')?.[1]?.toLowerCase() ?? '';
}
