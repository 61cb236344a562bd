/*
 * Forwards permission calls to the implementation that findProvider returns, looked up anew on
 * each call rather than kept.
 */
import {openAppSettings} from '../device/appSettings';
import {isThere} from '../missingPackage';
import type {PermissionResults, PermissionsModule, PermissionTable} from './contracts';
import {findProvider} from './findProvider';
import {OptionalPermissions} from './optionalPermissions';

const provider = (): PermissionsModule => findProvider('PERMISSIONS', OptionalPermissions);

/** Runtime permissions, behind the host's implementation or the optional package. */
export const PermissionsProvider = {
  isAvailable: () => isThere(provider),
  getPermissions: (): {IOS: PermissionTable; ANDROID: PermissionTable} => provider().PERMISSIONS,
  getResults: (): PermissionResults => provider().RESULTS,
  // Being async, this turns an error from the lookup into a rejected promise, whereas
  // getPermissions and getResults throw it directly.
  request: async (permission: string): Promise<string> => provider().request(permission),
  check: async (permission: string): Promise<string> => provider().check(permission),
  async openSettings(): Promise<void> {
    try {
      await openAppSettings();
    } catch (error) {
      // The error ends here, so callers cannot tell from the promise whether the settings opened.
      console.error('Failed to open settings:', error);
    }
  },
};
