import type {DownloadRequest, FileEncoding} from './contracts';
import {OptionalFileManager as files} from './optionalFileManager';

/**
 * With what the image cache starts, until the client hands it `FileManager`. Without the optional package it gives
 * nothing. The package is looked up at each use: apps load it when a picture is first kept, not when they start.
 */
export const cacheFileManager = {
  getCacheDirectory: () => files?.dirs?.CacheDir,
  getDocumentDirectory: () => files?.dirs?.DocumentDir,
  getDownloadDirectory: () => files?.dirs?.DownloadDir,
  checkIfFileExists: async (request: {filePath: string}) => files?.checkIfFileExists?.(request),
  downloadFile: async ({url, filePath, headers}: DownloadRequest) =>
    files?.downloadFile?.({url, filePath, headers, silent: true}),
  cacheFile: async (request: {sourceFile: string; filePath: string}) => files?.cacheFile?.(request),
  createFile: async (request: {data: string; encoding?: FileEncoding; filePath: string}) =>
    files?.createFile?.(request),
  readFile: async (request: {encoding?: FileEncoding; filePath: string}) => files?.readFile?.(request),
  deleteFile: async (request: {filePath: string}) => files?.deleteFile?.(request),
  getFileInfo: async (request: {filePath: string}) => files?.getFileInfo?.(request),
  checkOrCreateDirectory: async (request: {dirPath: string}) => files?.checkOrCreateDirectory?.(request),
};
