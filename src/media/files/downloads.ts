import {parseUrl} from '../../core/files/address';
import {doesFileExist, getStoredPath, storeFile} from '../../core/files/downloadedMedia';
import {getCacheKey, getFileCacheInfo} from '../../core/files/fileCacheInfo';
import {isWebPage} from '../../core/rest/webPage';
import {to} from '../../core/utils/to';
import {requestTogether} from '../../platform/device/androidPermissions';
import {extensionOf, withoutFileScheme} from '../../platform/files/filePath';
import {platform} from '../../platform/platform';
import type {DownloadRequest} from '../../platform/providers/contracts';
import {FileManager} from '../../platform/providers/fileManager';
import {base64} from '../../platform/security/crypto';
import {PERMISSION_DENIED_ERROR} from '../permissions';

/** From this API level of Android on, files need no permission, and other apps see only what is in the media store. */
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

const STORAGE = ['android.permission.READ_EXTERNAL_STORAGE', 'android.permission.WRITE_EXTERNAL_STORAGE'];

/** Asks the user for their own folders, as far as Android guards them. */
export async function askForStorage(): Promise<void> {
  if (!platform.isAndroid || hasMediaStore()) return;
  const granted = await requestTogether(STORAGE);
  if (granted.length < STORAGE.length) throw new Error(PERMISSION_DENIED_ERROR);
}

/** The app may write there without asking. */
const isOwnFolder = (path: string): boolean => path.includes('/Android/data/');

/** The path of the local copy, as far as there is one that can be read. */
export async function findStoredFile(cacheKey: string): Promise<string | undefined> {
  try {
    const path = await getStoredPath(cacheKey);
    return path && (await doesFileExist(path)) ? path : undefined;
  } catch {
    return undefined;
  }
}

/** Many programs write their documents and spreadsheets as web pages. */
const MAY_BE_WEB_PAGE = new Set(['html', 'htm', 'xhtml', 'doc', 'xls']);
const LARGEST_WEB_PAGE = 1_000_000;
const HEAD_LENGTH = 4000;

/** A web page in place of a file, or nothing at all. */
async function isWrongAnswer(filePath: string): Promise<boolean> {
  const size = (await FileManager.getFileInfo({filePath}))?.size;
  if (Number(size) === 0) return true;
  if (Number(size) > LARGEST_WEB_PAGE || MAY_BE_WEB_PAGE.has(extensionOf(filePath))) return false;
  const content = (await FileManager.readFile({filePath, encoding: 'base64'})) ?? '';
  return isWebPage(String.fromCharCode(...base64.decode(content.slice(0, HEAD_LENGTH))));
}

async function downloadFile(request: DownloadRequest): Promise<string | undefined> {
  const path = await FileManager.downloadFile(request);
  const filePath = withoutFileScheme(path ?? '');
  // A file that can't be read here may still open elsewhere.
  if (path && (await isWrongAnswer(filePath).catch(() => false))) {
    await to(FileManager.deleteFile({filePath}));
    throw new Error('The answer was no file');
  }
  return path;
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
  const {protocol} = parseUrl(url);
  if (!/^https?:$/i.test(protocol ?? '')) throw new Error(`Incorrect protocol ${protocol}`);
  const known = force ? undefined : await findStoredFile(cacheKey);
  if (known) return known;
  const {filePath, mimeType} = getFileCacheInfo(url, {fileName, title, downloadDirectory});
  if (!isOwnFolder(filePath)) await askForStorage();
  return storeFile({filePath, cacheKey}, freePath =>
    downloadFile({url, onProgress, filePath: freePath, mimeType}),
  );
}
