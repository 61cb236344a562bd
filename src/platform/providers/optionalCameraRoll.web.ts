/*
 * Saves an asset by turning its address into a browser download.
 */
import {saveToDownloads} from './browserFiles';
import type {CameraRollProvider} from './contracts';

export const OptionalCameraRoll: CameraRollProvider | undefined = {
  saveAsset: uri => saveToDownloads(uri),
};
