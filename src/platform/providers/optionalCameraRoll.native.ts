/*
 * Loads the camera roll package once at import and exports undefined when that fails.
 */
import type {CameraRollProvider} from './contracts';

function loadPackage(): CameraRollProvider | undefined {
  try {
    return require('@react-native-camera-roll/camera-roll').CameraRoll;
  } catch {
    return undefined;
  }
}

export const OptionalCameraRoll = loadPackage();
