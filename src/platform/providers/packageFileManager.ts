/*
 * Builds a file manager on the file package that the caller passes in. Most methods forward to its
 * file system and adapt arguments and results. Downloads take one of two ways: silent ones go
 * straight to the target path, while the others report progress and on Android run through the
 * system's download manager.
 */
import {extensionOf, withoutFileScheme} from '../files/filePath';
import {platform} from '../platform';
import type {DownloadRequest, FileManagerProvider} from './contracts';

const DOWNLOAD_FAILED = 'Failed to successfully download file';

interface DownloadResponse {
  info(): {status: number};
  path(): string;
}

/**
 * Reporting progress returns a task again, so it can be attached in the chain before the download
 * is awaited.
 */
interface DownloadTask extends Promise<DownloadResponse> {
  progress(config: {count: number}, report: (received: number, total: number) => void): DownloadTask;
}

/** The part of the optional file package that we use. */
export interface FilePackage {
  fs: {
    dirs: {CacheDir: string; DocumentDir: string; DownloadDir: string};
    exists(path: string): Promise<boolean>;
    isDir(path: string): Promise<boolean>;
    mkdir(path: string): Promise<unknown>;
    cp(from: string, to: string): Promise<unknown>;
    unlink(path: string): Promise<unknown>;
    createFile(path: string, data: string, encoding: string): Promise<unknown>;
    readFile(path: string, encoding: string): Promise<string>;
    stat(path: string): Promise<{type: 'file' | 'directory'; size: number | string}>;
  };
  config(options: object): {
    fetch(method: string, url: string, headers?: Record<string, string>): DownloadTask;
  };
  android: {
    /** Without a type the one of the file's extension holds. */
    actionViewIntent(path: string, mimeType: string | null): Promise<unknown>;
  };
  MediaCollection: {
    copyToMediaStore(
      entry: {name: string; parentFolder: string; mimeType: string},
      collection: string,
      path: string,
    ): Promise<string>;
  };
}

/**
 * A finished request may still carry an error status, so the status decides: 200 to 299 pass, 304
 * and 404 do not.
 */
const isSuccess = (response: DownloadResponse): boolean => {
  const {status} = response.info();
  return status >= 200 && status < 300;
};

export function createFileManager({fs, config, MediaCollection}: FilePackage): FileManagerProvider {
  // Clears the target for a following write; a path that does not exist is not passed to unlink.
  async function makeWay(filePath: string): Promise<void> {
    if (await fs.exists(filePath)) await fs.unlink(filePath);
  }

  // Leaves out progress and the download manager, so the status is checked on both platforms and
  // the requested path is returned.
  async function downloadSilently({url, filePath, headers}: DownloadRequest): Promise<string> {
    const response = await config({path: filePath}).fetch('GET', url, headers);
    if (!isSuccess(response)) throw new Error(DOWNLOAD_FAILED);
    return filePath;
  }

  async function downloadForUser(request: DownloadRequest): Promise<string> {
    const {url, filePath, mimeType, headers = {}, onProgress = () => {}} = request;
    const appendExt = extensionOf(filePath);
    const options = platform.isAndroid
      ? {
          appendExt,
          addAndroidDownloads: {
            useDownloadManager: true,
            notification: false,
            path: filePath,
            ...(mimeType && {mime: mimeType}),
          },
        }
      : {appendExt, path: filePath};
    // Android's download manager would leave the old file there, and write beside it.
    if (platform.isAndroid) await makeWay(filePath);
    // Progress is passed on as a share: 50 of 200 bytes reports 0.25.
    const response = await config(options)
      .fetch('GET', url, headers)
      .progress({count: 5}, (received, total) => onProgress(received / total));
    // Android's download manager fails by itself and reports no status.
    if (platform.isIOS && !isSuccess(response)) {
      // The body of the error answer was saved like a file, so it is removed. A failure to remove
      // it is ignored, or it would hide the download error.
      await fs.unlink(response.path()).catch(() => {});
      throw new Error(DOWNLOAD_FAILED);
    }
    // The path comes from the response here, so callers should use the returned one rather than
    // assume the path they asked for.
    return response.path();
  }

  return {
    dirs: fs.dirs,
    checkIfFileExists: ({filePath}) => fs.exists(filePath),
    downloadFile: request => (request.silent ? downloadSilently(request) : downloadForUser(request)),
    async cacheFile({sourceFile, filePath}) {
      // The target is removed before the copy, so the source has to be a different path.
      await makeWay(filePath);
      await fs.cp(withoutFileScheme(sourceFile), filePath);
      return filePath;
    },
    async createFile({data, encoding = 'utf8', filePath}) {
      await fs.createFile(filePath, data, encoding);
      return filePath;
    },
    readFile: ({encoding = 'utf8', filePath}) => fs.readFile(filePath, encoding),
    async deleteFile({filePath}) {
      // unlink removes folders too, as deleteDirectory relies on, so the type check keeps a call
      // meant for a file from deleting a folder.
      if ((await fs.stat(filePath)).type === 'file') await fs.unlink(filePath);
    },
    async deleteDirectory({dirPath}) {
      if ((await fs.stat(dirPath)).type === 'directory') await fs.unlink(dirPath);
    },
    async getFileInfo({filePath}) {
      const {type, size} = await fs.stat(filePath);
      // The package may give the size as text: "2048" becomes 2048.
      return {type, size: Number(size)};
    },
    async checkOrCreateDirectory({dirPath}) {
      if (await fs.isDir(dirPath)) return;
      try {
        await fs.mkdir(dirPath);
      } catch (error) {
        // The folder can appear between the check and mkdir, for instance through a parallel call.
        // That is the wanted outcome, so this error is dropped and others are thrown on. The match
        // depends on the wording of the message.
        if (!String((error as Error | undefined)?.message).includes('already exists')) throw error;
      }
    },
    copyToMediaStore: ({fileName, parentFolder, mimeType, filePath, collection}) =>
      MediaCollection.copyToMediaStore({name: fileName, parentFolder, mimeType}, collection, filePath),
  };
}
