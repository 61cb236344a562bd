/*
 * Loads the optional geolocation package once, on import; without it the export is undefined.
 */
import type {OptionalGeolocation} from '../services';

function loadPackage(): OptionalGeolocation | undefined {
  try {
    return require('@react-native-community/geolocation').default;
  } catch {
    return undefined;
  }
}

export const optionalGeolocation = loadPackage();
