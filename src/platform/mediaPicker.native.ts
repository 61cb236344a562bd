/*
 * Opens the phone's photo library or camera through an optional package, which is loaded at the
 * call and not at import, so an app without it fails only when a picker is opened.
 */
import {MissingPackageError} from './missingPackage';
import type {MediaPickerOptions, MediaPickerResult} from './services';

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

export async function openMediaPicker(options: MediaPickerOptions = {}): Promise<MediaPickerResult> {
  // The caller's options come last and so override these defaults.
  return loadPackage().launchImageLibrary({mediaType: 'photo', selectionLimit: 1, ...options});
}

export async function openCamera(options: MediaPickerOptions = {}): Promise<MediaPickerResult> {
  // No selection limit is set here, unlike for the library.
  return loadPackage().launchCamera({mediaType: 'photo', ...options});
}
