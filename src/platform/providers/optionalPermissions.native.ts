/*
 * Loads the permissions package at import, or exports undefined when requiring it throws.
 */
import type {PermissionsModule} from './contracts';

function loadPackage(): PermissionsModule | undefined {
  try {
    return require('react-native-permissions');
  } catch {
    return undefined;
  }
}

export const OptionalPermissions = loadPackage();
