import {to} from '../core/utils/to';
import {platform} from '../platform/platform';
import {findProvider} from '../platform/providers/findProvider';
import {OptionalCameraRoll} from '../platform/providers/optionalCameraRoll';
import {ExplainedRefusal, getIOSPermissions, handlePermissions} from './permissions';

/** The device's photo library, behind the host's implementation or the optional package. */
export const CameraRollProvider = {
  async saveAsset(uri: string, options?: object): Promise<unknown> {
    const provider = findProvider('CAMERA_ROLL', OptionalCameraRoll);
    const [, refusal] = platform.isIOS ? await to(askForPhotoLibrary()) : [];
    try {
      // Phones may let it add a picture where it may not see the others.
      return await (provider.saveAsset ? provider.saveAsset(uri, options) : provider.save?.(uri, options));
    } catch (error) {
      throw refusal instanceof ExplainedRefusal ? refusal : error;
    }
  },
};

async function askForPhotoLibrary(): Promise<void> {
  await handlePermissions([getIOSPermissions().PHOTO_LIBRARY ?? '']);
}
