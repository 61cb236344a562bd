import type {DownloadRequest, FileEncoding, FileManagerProvider} from './contracts';
import {optionalFileManager} from './optionalFileManager';

function forCache(manager: FileManagerProvider): FileManagerProvider {
  const {
    dirs,
    checkIfFileExists,
    cacheFile,
    createFile,
    readFile,
    deleteFile,
    getFileInfo,
    checkOrCreateDirectory,
  } = manager;
  return {
    dirs,
    checkIfFileExists,
    cacheFile,
    createFile,
    readFile,
    deleteFile,
    getFileInfo,
    checkOrCreateDirectory,
    downloadFile: async ({url, filePath, headers}) =>
      (await manager.downloadFile?.({url, filePath, headers, silent: true})) ?? filePath,
  };
}

let adapter: FileManagerProvider | undefined;

/** Loads the package when a picture is first kept, not when the app starts. */
function cacheOptionalFileManager(): FileManagerProvider | undefined {
  adapter ??= optionalFileManager && forCache(optionalFileManager);
  return adapter;
}

/** With what the image cache starts, until the client hands it `FileManager`. Without the optional package it gives nothing. */
export const cacheFileManager = {
  getCacheDirectory: () => cacheOptionalFileManager()?.dirs?.CacheDir,
  getDocumentDirectory: () => cacheOptionalFileManager()?.dirs?.DocumentDir,
  getDownloadDirectory: () => cacheOptionalFileManager()?.dirs?.DownloadDir,
  checkIfFileExists: async (request: {filePath: string}) =>
    cacheOptionalFileManager()?.checkIfFileExists?.(request),
  downloadFile: async (request: DownloadRequest) => cacheOptionalFileManager()?.downloadFile?.(request),
  cacheFile: async (request: {sourceFile: string; filePath: string}) =>
    cacheOptionalFileManager()?.cacheFile?.(request),
  createFile: async (request: {data: string; encoding?: FileEncoding; filePath: string}) =>
    cacheOptionalFileManager()?.createFile?.(request),
  readFile: async (request: {encoding?: FileEncoding; filePath: string}) =>
    cacheOptionalFileManager()?.readFile?.(request),
  deleteFile: async (request: {filePath: string}) => cacheOptionalFileManager()?.deleteFile?.(request),
  getFileInfo: async (request: {filePath: string}) => cacheOptionalFileManager()?.getFileInfo?.(request),
  checkOrCreateDirectory: async (request: {dirPath: string}) =>
    cacheOptionalFileManager()?.checkOrCreateDirectory?.(request),
};
