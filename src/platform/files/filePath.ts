export const withoutFileScheme = (path: string): string => path.replace('file://', '');

/** Lower case, without the dot; empty when the name has none. */
export function extensionOf(path: string): string {
  return /\.(\w+)$/.exec(path.split('/').pop() ?? '')?.[1]?.toLowerCase() ?? '';
}
