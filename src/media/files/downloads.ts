import {doesFileExist, getStoredPath, storeFile} from '../../core/files/downloadedMedia';
import {getCacheKey, getFileCacheInfo} from '../../core/files/fileCacheInfo';
import {requestTogether} from '../../platform/androidPermissions';
import {platform} from '../../platform/platform';
import {FileManager} from '../../platform/providers/fileManager';
import {getAndroidPermissions, PERMISSION_DENIED_ERROR} from '../permissions';

/** From this API level of Android on, downloads need no permission, and other apps see only what is in the media store. */
export const Q_BUILD_VERSION = 29;

export interface DocumentRequest {
  url?: string;
  onProgress?: (fraction: number) => void;
  /** Fetches the file even if there is a local copy. */
  force?: boolean;
  cacheKey?: string;
  downloadDirectory?: string;
  fileName?: string;
  /** What the file is called in its message. */
  title?: string;
}

export const hasMediaStore = (): boolean => platform.isAndroid && platform.version >= Q_BUILD_VERSION;

async function askForStorage(): Promise<void> {
  if (!platform.isAndroid || hasMediaStore()) return;
  const {READ_EXTERNAL_STORAGE = '', WRITE_EXTERNAL_STORAGE = ''} = getAndroidPermissions();
  const permissions = [READ_EXTERNAL_STORAGE, WRITE_EXTERNAL_STORAGE];
  const granted = await requestTogether(permissions);
  if (granted.length < permissions.length) throw new Error(PERMISSION_DENIED_ERROR);
}

/** The path of the local copy, as far as there is one that can be read. */
export async function findStoredFile(cacheKey: string): Promise<string | undefined> {
  try {
    const path = await getStoredPath(cacheKey);
    return path && (await doesFileExist(path)) ? path : undefined;
  } catch {
    return undefined;
  }
}

/**
 * Gives the path of the local copy, which is there for certain: a copy that was deleted is fetched anew. Only web
 * addresses count, since anybody can write the address of one of the app's own files into a message.
 */
export async function downloadDocument({
  url,
  onProgress,
  force = false,
  cacheKey = getCacheKey(url),
  downloadDirectory,
  fileName,
  title,
}: DocumentRequest): Promise<string | undefined> {
  if (!url) return undefined;
  const scheme = /^[a-z][a-z0-9+.-]*:/i.exec(url)?.[0] ?? null;
  if (!/^https?:$/i.test(scheme ?? '')) throw new Error(`Incorrect protocol ${scheme}`);
  const known = force ? undefined : await findStoredFile(cacheKey);
  if (known) return known;
  await askForStorage();
  const {filePath, mimeType} = getFileCacheInfo(url, {fileName, title, downloadDirectory});
  return storeFile({filePath, cacheKey}, freePath =>
    FileManager.downloadFile({url, onProgress, filePath: freePath, mimeType}),
  );
}
