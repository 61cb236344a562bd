import {requestTogether} from '../device/androidPermissions';
import {isThere, MissingPackageError} from '../missingPackage';
import {platform} from '../platform';
import {PermissionsProvider} from '../providers/permissionsProvider';
import type {MediaPickerOptions, MediaPickerResult, PickedMedia} from '../services';
import {withoutFileScheme} from './filePath';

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
    // On iOS the package takes only the path for a file.
    const url = platform.isIOS ? withoutFileScheme(asset.uri) : asset.uri;
    const thumbnail = await loadThumbnailPackage()?.createThumbnail({url, format: 'jpeg'});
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

const REFUSED: MediaPickerResult = {errorCode: 'permission'};

/** iOS shows a black picture to who has refused the camera. Apps without the package for permissions can't tell. */
async function isCameraRefused(): Promise<boolean> {
  try {
    const {CAMERA} = PermissionsProvider.getPermissions().IOS;
    return (await PermissionsProvider.request(CAMERA)) === PermissionsProvider.getResults().BLOCKED;
  } catch {
    return false;
  }
}

/**
 * Android opens the camera to every app but one that declares it and has not been allowed it. Whether an app declares it
 * shows only then.
 */
async function shoot(options: MediaPickerOptions): Promise<MediaPickerResult> {
  const {launchCamera} = loadPackage();
  if (platform.isIOS && (await isCameraRefused())) return REFUSED;
  // The Activity of a native app may be unable to ask.
  const ask = () => requestTogether(['android.permission.CAMERA']).catch(() => []);
  const isAllowed = platform.isIOS || (await ask()).length > 0;
  const result = await launchCamera({mediaType: 'photo', ...options});
  return !isAllowed && result.errorCode === 'others' ? REFUSED : result;
}

export const MediaPicker = {
  isAvailable: () => isThere(loadPackage),
  openMediaPicker: async (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
    withThumbnails(pickFromLibrary(options)),
  openCamera: async (options: MediaPickerOptions = {}): Promise<MediaPickerResult> =>
    withThumbnails(shoot(options)),
};
