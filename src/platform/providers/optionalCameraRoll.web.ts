import {saveToDownloads} from './browserFiles';
import type {CameraRollProvider} from './contracts';

export const optionalCameraRoll: CameraRollProvider | undefined = {
  saveAsset: uri => saveToDownloads(uri),
};
