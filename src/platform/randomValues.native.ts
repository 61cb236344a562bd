/*
 * Fills bytes in place through the global crypto object, which the import provides.
 */
import 'react-native-get-random-values';

export function fillWithRandomValues(bytes: Uint8Array): Uint8Array {
  return globalThis.crypto.getRandomValues(bytes);
}
