/**
 * Fills the given array in place and returns it; browsers throw above 65536 bytes.
 */
export function fillWithRandomValues(bytes: Uint8Array<ArrayBuffer>): Uint8Array {
  return globalThis.crypto.getRandomValues(bytes);
}
