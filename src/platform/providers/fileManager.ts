/*
 * Passes file operations on to the provider that is found at the moment of the call, so a later
 * registration takes effect with the next one. The directory getters answer at once and tidy the
 * path; the other operations are async and hand over only the fields they name. Where no provider
 * exists, findProvider throws, which makes the getters throw and the async operations reject.
 */
import {withoutFileScheme} from '../files/filePath';
import type {
  Directories,
  DownloadRequest,
  FileEncoding,
  FileInfo,
  FileManagerProvider,
  MediaStoreCopy,
} from './contracts';
import {findProvider} from './findProvider';
import {OptionalFileManager} from './optionalFileManager';

const provider = (): FileManagerProvider => findProvider('FILE_MANAGER', OptionalFileManager);

function directory(name: keyof Directories): string | undefined {
  // Host code may put anything here at run time, so the value is checked before use, and what is
  // not a string counts as absent.
  const path: unknown = provider().dirs?.[name];
  return typeof path === 'string' ? withoutFileScheme(path.replace(/\/$/, '')) : undefined;
}

/** The device's files, behind the host's implementation or the optional package. An operation that it lacks gives nothing. */
export const FileManager = {
  getCacheDirectory: () => directory('CacheDir'),
  getDocumentDirectory: () => directory('DocumentDir'),
  getDownloadDirectory: () => directory('DownloadDir'),

  checkIfFileExists: async ({filePath}: {filePath: string}): Promise<boolean | undefined> =>
    provider().checkIfFileExists?.({filePath}),

  downloadFile: async ({
    url,
    filePath,
    mimeType,
    onProgress,
    silent,
    headers,
  }: DownloadRequest): Promise<string | undefined> =>
    provider().downloadFile?.({url, filePath, mimeType, onProgress, silent, headers}),

  cacheFile: async ({
    sourceFile,
    filePath,
  }: {
    sourceFile: string;
    filePath: string;
  }): Promise<string | undefined> => provider().cacheFile?.({sourceFile, filePath}),

  // The default replaces only undefined, so a provider needs no default of its own for callers
  // that leave the encoding out.
  createFile: async ({
    data,
    encoding = 'utf8',
    filePath,
  }: {
    data: string;
    encoding?: FileEncoding;
    filePath: string;
  }): Promise<string | undefined> => provider().createFile?.({data, encoding, filePath}),

  readFile: async ({
    encoding = 'utf8',
    filePath,
  }: {
    encoding?: FileEncoding;
    filePath: string;
  }): Promise<string | undefined> => provider().readFile?.({encoding, filePath}),

  // Also resolves when the provider has no deleteFile, so a resolved promise alone does not prove
  // that the file is gone.
  deleteFile: async ({filePath}: {filePath: string}): Promise<void> => provider().deleteFile?.({filePath}),

  deleteDirectory: async ({dirPath}: {dirPath: string}): Promise<void> =>
    provider().deleteDirectory?.({dirPath}),

  getFileInfo: async ({filePath}: {filePath: string}): Promise<FileInfo | undefined> =>
    provider().getFileInfo?.({filePath}),

  checkOrCreateDirectory: async ({dirPath}: {dirPath: string}): Promise<void> =>
    provider().checkOrCreateDirectory?.({dirPath}),

  copyToMediaStore: async ({
    fileName,
    parentFolder,
    mimeType,
    filePath,
    collection,
  }: MediaStoreCopy): Promise<string | undefined> =>
    provider().copyToMediaStore?.({fileName, parentFolder, mimeType, filePath, collection}),
};
