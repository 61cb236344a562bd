import {requestTogether} from '../device/androidPermissions';
import {MissingPackageError} from '../missingPackage';
import {platform} from '../platform';
import type {MediaPickerOptions, MediaPickerResult, PickedMedia} from '../services';

type Pick = (options: object, callback?: (result: MediaPickerResult) => void) => Promise<MediaPickerResult>;

interface ImagePickerPackage {
  launchImageLibrary: Pick;
  launchCamera: Pick;
}

function loadPackage(): ImagePickerPackage {
  try {
    return require('react-native-image-picker');
  } catch {
    throw new MissingPackageError('media picker', 'react-native-image-picker');
  }
}

interface ThumbnailPackage {
  createThumbnail(options: {url: string; format: 'jpeg'}): Promise<{path: string}>;
}

function loadThumbnailPackage(): ThumbnailPackage | undefined {
  try {
    return require('react-native-create-thumbnail');
  } catch {
    return undefined;
  }
}

/** Without the optional package, or when it fails, a video goes without a picture. */
async function withThumbnail(asset: PickedMedia): Promise<PickedMedia> {
  if (!asset.type?.startsWith('video/')) return asset;
  try {
    const thumbnail = await loadThumbnailPackage()?.createThumbnail({url: asset.uri, format: 'jpeg'});
    return thumbnail ? {...asset, thumbnailUrl: thumbnail.path} : asset;
  } catch {
    return asset;
  }
}

async function withThumbnails(picking: Promise<MediaPickerResult>): Promise<MediaPickerResult> {
  const result = await picking;
  return result.assets ? {...result, assets: await Promise.all(result.assets.map(withThumbnail))} : result;
}

/** Older Android galleries let the user pick as many as they like. */
async function pickFromLibrary({
  selectionLimit = 1,
  ...options
}: MediaPickerOptions): Promise<MediaPickerResult> {
  const result = await loadPackage().launchImageLibrary({mediaType: 'photo', selectionLimit, ...options});
  return selectionLimit > 0 ? {...result, assets: result.assets?.slice(0, selectionLimit)} : result;
}

/**
 * Android opens the camera to every app but one that declares it and has not been allowed it. Whether an app declares it
 * shows only then.
 */
async function shoot(options: MediaPickerOptions): Promise<MediaPickerResult> {
  const {launchCamera} = loadPackage();
  // The Activity of a native app may be unable to ask.
  const ask = () => requestTogether(['android.permission.CAMERA']).catch(() => []);
  const isAllowed = platform.isIOS || (await ask()).length > 0;
  const result = await launchCamera({mediaType: 'photo', ...options});
  return !isAllowed && result.errorCode === 'others' ? {errorCode: 'permission'} : result;
}

export const MediaPicker = {
  openMediaPicker: async (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
    withThumbnails(pickFromLibrary(options)),
  openCamera: async (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
    withThumbnails(shoot(options)),
};
