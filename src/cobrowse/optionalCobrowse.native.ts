/*
 * Loads the co-browse package, or gives undefined where that fails.
 */
import type {CoBrowseVendor} from './coBrowseVendor';

function loadPackage(): CoBrowseVendor | undefined {
  try {
    return require('cobrowse-sdk-react-native');
  } catch {
    return undefined;
  }
}

export const OptionalCobrowse = loadPackage();
