/*
 * Loads the Fontello package and offers its default export as createIconSetFromFontello, or
 * exports undefined when loading fails.
 */
import type {VectorIconsProvider} from './contracts';

function loadPackage(): VectorIconsProvider | undefined {
  try {
    const createIconSetFromFontello = require('@react-native-vector-icons/fontello').default;
    return {createIconSetFromFontello};
  } catch {
    return undefined;
  }
}

export const OptionalVectorIcons = loadPackage();
