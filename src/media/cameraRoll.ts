import {platform} from '../platform/platform';
import {findProvider} from '../platform/providers/findProvider';
import {optionalCameraRoll} from '../platform/providers/optionalCameraRoll';
import {getIOSPermissions, handlePermissions} from './permissions';

/** The device's photo library, behind the host's implementation or the optional package. */
export const CameraRollProvider = {
  async saveAsset(uri: string, options?: object): Promise<unknown> {
    const provider = findProvider('CAMERA_ROLL', optionalCameraRoll);
    if (platform.isIOS) {
      // The saver itself tells when it was not allowed to.
      await askForPhotoLibrary().catch(() => {});
    }
    return provider.saveAsset ? provider.saveAsset(uri, options) : provider.save?.(uri, options);
  },
};

async function askForPhotoLibrary(): Promise<void> {
  await handlePermissions([getIOSPermissions().PHOTO_LIBRARY ?? '']);
}
