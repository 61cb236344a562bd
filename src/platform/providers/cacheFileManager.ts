import type {DownloadRequest, FileEncoding} from './contracts';
import {OptionalFileManager as cacheOptionalFileManager} from './optionalFileManager';

/**
 * With what the image cache starts, until the client hands it `FileManager`. Without the optional package it gives
 * nothing. The package is looked up at each use: apps load it when a picture is first kept, not when they start.
 */
export const cacheFileManager = {
  getCacheDirectory: () => cacheOptionalFileManager?.dirs?.CacheDir,
  getDocumentDirectory: () => cacheOptionalFileManager?.dirs?.DocumentDir,
  getDownloadDirectory: () => cacheOptionalFileManager?.dirs?.DownloadDir,
  checkIfFileExists: async (request: {filePath: string}) =>
    cacheOptionalFileManager?.checkIfFileExists?.(request),
  downloadFile: async ({url, filePath, headers}: DownloadRequest) =>
    cacheOptionalFileManager?.downloadFile?.({url, filePath, headers, silent: true}),
  cacheFile: async (request: {sourceFile: string; filePath: string}) =>
    cacheOptionalFileManager?.cacheFile?.(request),
  createFile: async (request: {data: string; encoding?: FileEncoding; filePath: string}) =>
    cacheOptionalFileManager?.createFile?.(request),
  readFile: async (request: {encoding?: FileEncoding; filePath: string}) =>
    cacheOptionalFileManager?.readFile?.(request),
  deleteFile: async (request: {filePath: string}) => cacheOptionalFileManager?.deleteFile?.(request),
  getFileInfo: async (request: {filePath: string}) => cacheOptionalFileManager?.getFileInfo?.(request),
  checkOrCreateDirectory: async (request: {dirPath: string}) =>
    cacheOptionalFileManager?.checkOrCreateDirectory?.(request),
};
