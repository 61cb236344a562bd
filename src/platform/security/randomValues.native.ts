/*
 * Fills a byte array from the global crypto object, which importing the package sets up; a failure
 * there becomes a MissingPackageError.
 */
import 'react-native-get-random-values';
import {MissingPackageError} from '../missingPackage';

export function fillWithRandomValues(bytes: Uint8Array): Uint8Array {
  try {
    return globalThis.crypto.getRandomValues(bytes);
  } catch {
    const name = 'react-native-get-random-values';
    throw new MissingPackageError('random values', name, ' and build the app anew');
  }
}
