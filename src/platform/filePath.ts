/** An id from outside as one part of a file's path: it can neither leave its folder nor stand for it. */
export function filePathSegment(id: string | number): string {
  const text = String(id);
  if (text === '' || text === '.' || text === '..') throw new Error(`Not usable in a file path: "${text}"`);
  return encodeURIComponent(text);
}

export const withoutFileScheme = (path: string): string => path.replace('file://', '');

/** Lower case, without the dot; empty when the name has none. */
export function extensionOf(path: string): string {
  return /\.(\w+)$/.exec(path.split('/').pop() ?? '')?.[1]?.toLowerCase() ?? '';
}
