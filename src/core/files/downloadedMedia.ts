import {withoutFileScheme} from '../../platform/filePath';
import {FileManager} from '../../platform/providers/fileManager';
import {Storage} from '../storage/storage';
import {getDownloadDirectoryForMedia} from './fileCacheInfo';

/** The paths that are being written now, each with the key of its entry. */
const pathsInWork = new Map<string, string>();

export async function doesFileExist(path: string): Promise<boolean> {
  return Boolean(await FileManager.checkIfFileExists({filePath: withoutFileScheme(path)}));
}

/** Where the local copy of an entry lies. The file itself may have gone since. */
export const getStoredPath = (cacheKey: string): Promise<string | null> => Storage.get(cacheKey);

/** Also true where the system has moved the app's folder since the entry was written, as iOS does at updates. */
const isStoredAt = (storedPath: string | null, filePath: string): boolean =>
  Boolean(storedPath?.endsWith(filePath.slice(getDownloadDirectoryForMedia()?.length)));

/** A file that belongs to another entry stays: the new one gets a number. */
async function takePath(wanted: string, cacheKey: string): Promise<string> {
  const storedPath = await getStoredPath(cacheKey).catch(() => null);
  for (let number = 1; ; number++) {
    const filePath = number === 1 ? wanted : wanted.replace(/\.\w*$/, extension => `-${number}${extension}`);
    const owner = pathsInWork.get(filePath);
    if (owner === cacheKey) return filePath;
    if (owner !== undefined) continue;
    pathsInWork.set(filePath, cacheKey);
    const isFree = !(await doesFileExist(filePath).catch(() => false));
    if (isFree || isStoredAt(storedPath, filePath)) return filePath;
    pathsInWork.delete(filePath);
  }
}

/** Has a file written to a path that is free for it, and remembers where it lies. */
export async function storeFile(
  {filePath, cacheKey}: {filePath: string; cacheKey: string},
  write: (filePath: string) => Promise<string | undefined>,
): Promise<string> {
  const freePath = await takePath(filePath, cacheKey);
  try {
    const path = await write(freePath);
    if (!path) throw new Error('The file was not stored');
    // Without an entry the file is fetched again the next time.
    Storage.set(cacheKey, path).catch(() => {});
    return path;
  } finally {
    pathsInWork.delete(freePath);
  }
}
