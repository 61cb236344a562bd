/*
 * Keeps copies of remote pictures as files whose paths follow from the address and the options
 * alone. Looking up, downloading, seeding and deleting each work out that path anew, so a picture
 * is found again only with options that lead to the same path. The file manager and the map of
 * running downloads are shared by the whole module. Whoever wants to reuse a copy asks
 * `getCachedImagePath` first and calls `cacheImage` when that rejects, as `cacheMultipleImages`
 * does.
 */
import {cacheFileManager} from '../../../../platform/providers/cacheFileManager';
import {
  CACHE_DIRECTORY,
  cacheFileOf,
  extensionOf,
  type ImageCacheOptions,
  isPictureExtension,
} from './cachePath';

type Answer<Value> = Promise<Value | undefined>;

/** What the cache asks of a file manager. */
export interface ImageFileManager {
  getCacheDirectory(): string | undefined | Promise<string | undefined>;
  getFileInfo(request: {filePath: string}): Answer<{type: string; size: number}>;
  checkOrCreateDirectory(request: {dirPath: string}): Promise<unknown>;
  downloadFile(request: {
    url: string;
    filePath: string;
    headers?: Record<string, string>;
    silent?: boolean;
  }): Promise<unknown>;
  cacheFile(request: {sourceFile: string; filePath: string}): Promise<unknown>;
  deleteFile(request: {filePath: string}): Promise<unknown>;
  deleteDirectory?(request: {dirPath: string}): Promise<unknown>;
}

export type ResolveHeaders = () => Record<string, string> | Promise<Record<string, string>>;

const NOT_CACHED = 'Failed to get image from cache';

let files: ImageFileManager = cacheFileManager;
/**
 * Keyed by file path, not by address, so two addresses that lead to one file also share its
 * download.
 */
const pending = new Map<string, Promise<string>>();

const ignoreFailure = async (work: Promise<unknown> | undefined): Promise<void> => {
  try {
    await work;
  } catch {
    // What could not be deleted is written over by the next download.
  }
};

const baseDirectory = async (): Promise<string> => `${await files.getCacheDirectory()}/${CACHE_DIRECTORY}`;

const pathOf = async (url: string, options?: ImageCacheOptions): Promise<string> =>
  `${await baseDirectory()}/${cacheFileOf(url, options)}`;

/**
 * For `/cache/imagesCacheDir/host/ab.png` this is `/cache/imagesCacheDir/host`.
 */
const createDirectoryOf = (filePath: string): Promise<unknown> =>
  files.checkOrCreateDirectory({dirPath: filePath.slice(0, filePath.lastIndexOf('/'))});

async function download(url: string, filePath: string, headers: Record<string, string>): Promise<string> {
  try {
    await files.downloadFile({url, filePath, headers, silent: true});
    return filePath;
  } catch (error) {
    // A partial file would later pass for a copy, as its size is not zero. Should deleting fail
    // too, the caller still gets the download's own error.
    await ignoreFailure(files.deleteFile({filePath}));
    throw error;
  }
}

/** Local copies of remote pictures. Each picture is downloaded once, however many views ask for it. */
export const ImageCacheProvider = {
  /** Where nothing can store files, pictures are drawn from where they are. */
  isAvailable(): boolean {
    try {
      return Boolean(files.getCacheDirectory());
    } catch {
      return false;
    }
  },

  isCacheable: (url: unknown): url is string => typeof url === 'string' && /^https?:\/\//.test(url),

  async getCachedImagePath(url: string, options?: ImageCacheOptions): Promise<string> {
    const filePath = await pathOf(url, options);
    const info = await files.getFileInfo({filePath});
    if (info?.type !== 'file') throw new Error(NOT_CACHED);
    // An empty file can't be drawn. Once it is deleted, callers get the same error as for a
    // missing one and can download it again.
    if (Number(info.size) === 0) {
      await files.deleteFile({filePath});
      throw new Error(NOT_CACHED);
    }
    return filePath;
  },

  // Doesn't look for a copy that is already stored: unless a download to the same path is running,
  // it starts a new one.
  async cacheImage(
    url: string,
    options?: ImageCacheOptions,
    resolveHeaders?: ResolveHeaders,
  ): Promise<string> {
    const filePath = await pathOf(url, options);
    await createDirectoryOf(filePath);
    const headers = (await resolveHeaders?.()) ?? {};
    // Nothing is awaited between this look and `pending.set`, so two callers can't both find the
    // place free. Headers are resolved before it for that reason; a caller who joins a running
    // download has its own headers ignored.
    const known = pending.get(filePath);
    if (known) return known;
    // The entry goes after a failure as well, otherwise later calls would get the old rejection
    // for ever.
    const running = download(url, filePath, headers).finally(() => pending.delete(filePath));
    pending.set(filePath, running);
    return running;
  },

  /** Takes a file that is already on the device as the copy of an address. */
  async seedCache(localPath: string, url: string, options?: ImageCacheOptions): Promise<string | undefined> {
    // Only the local file's extension is checked here. The copy's own extension comes from `url`.
    if (!isPictureExtension(extensionOf(localPath))) return undefined;
    const filePath = await pathOf(url, options);
    await createDirectoryOf(filePath);
    await files.cacheFile({sourceFile: localPath, filePath});
    return filePath;
  },

  async deleteCachedImage(url: string, options?: ImageCacheOptions): Promise<void> {
    await ignoreFailure(pathOf(url, options).then(filePath => files.deleteFile({filePath})));
  },

  async deleteMultipleCachedImages(urls: readonly string[], options?: ImageCacheOptions): Promise<void> {
    for (const url of urls) await ImageCacheProvider.deleteCachedImage(url, options);
  },

  async cacheMultipleImages(urls: readonly string[], options?: ImageCacheOptions): Promise<void> {
    // A rejected lookup leads to a download, and a failed download is swallowed, so `Promise.all`
    // waits for the other pictures too.
    const cacheOne = async (url: string) => {
      if (!ImageCacheProvider.isCacheable(url)) return;
      try {
        await ImageCacheProvider.getCachedImagePath(url, options);
      } catch {
        await ignoreFailure(ImageCacheProvider.cacheImage(url, options));
      }
    };
    await Promise.all(urls.map(cacheOne));
  },

  async clearCache(): Promise<void> {
    if (!ImageCacheProvider.isAvailable()) return;
    const dirPath = await baseDirectory();
    await ignoreFailure(files.deleteDirectory?.({dirPath}));
    // The empty folder is made again even if it could not be deleted. Unlike the deletion, a
    // failure here reaches the caller.
    await files.checkOrCreateDirectory({dirPath});
  },

  setFileManager(fileManager: ImageFileManager): void {
    files = fileManager;
  },

  getCacheBaseDir: (): string => CACHE_DIRECTORY,
};
