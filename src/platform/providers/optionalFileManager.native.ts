/*
 * Loads the file package once at import and wraps it as a file manager; both exports are undefined
 * when loading fails.
 */
import {createFileManager, type FilePackage} from './packageFileManager';

function loadPackage(): FilePackage | undefined {
  try {
    return require('react-native-blob-util').default;
  } catch {
    return undefined;
  }
}

export const filePackage = loadPackage();

export const OptionalFileManager = filePackage && createFileManager(filePackage);
