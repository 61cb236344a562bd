const FNV_OFFSET = 2166136261;
const FNV_PRIME = 16777619;

/** FNV-1a over the text's UTF-16 units, in hexadecimal without leading zeros. It names stored values. */
export function get32bitHashCode(text: string, start = FNV_OFFSET): string {
  let hash = start;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), FNV_PRIME);
  }
  return (hash >>> 0).toString(16);
}

/** Compares without stopping early, so that the time taken tells nothing about the tokens. */
export function areTokensEqual(first?: string | null, second?: string | null): boolean {
  if (first == null || second == null || first.length !== second.length) return false;
  let difference = 0;
  for (let index = 0; index < first.length; index++) {
    difference |= first.charCodeAt(index) ^ second.charCodeAt(index);
  }
  return difference === 0;
}
