import {withoutFileScheme} from '../../platform/files/filePath';
import {FileManager} from '../../platform/providers/fileManager';
import {sha256Hex} from '../../platform/security/crypto';
import {chatSession} from '../chatSession';
import {Storage} from '../storage/storage';
import {safelyParseJSON} from '../utils/json';
import {to} from '../utils/to';
import {getUrlPathFromUrl} from './address';
import {getDownloadDirectoryForMedia} from './fileCacheInfo';

/** The paths that are being written now, each with the key of its entry. */
const pathsInWork = new Map<string, string>();

export async function doesFileExist(path: string): Promise<boolean> {
  return Boolean(await FileManager.checkIfFileExists({filePath: withoutFileScheme(path)}));
}

const PREFIX = 'qlr-files-';

/** Where the copies lie that differ in their query alone, by a digest: a query can hold the right to read the file. */
type Copies = Record<string, string>;

const entryOf = (cacheKey: string) => PREFIX + sha256Hex(getUrlPathFromUrl(cacheKey));
const readCopies = (text: string | null) => safelyParseJSON<Copies>(text ?? '');

/** What was asked for since the app has started. The copy of a signed address that nobody uses any more is written over. */
const inUse = new Set<string>();

/** Where the local copy lies. The file itself may have gone since. */
export async function getStoredPath(cacheKey: string): Promise<string | undefined> {
  const digest = sha256Hex(cacheKey);
  inUse.add(digest);
  return readCopies(await Storage.get(entryOf(cacheKey)))[digest];
}

/** Also true where the system has moved the app's folder since the entry was written, as iOS does at updates. */
const isStoredAt = (storedPath: string, filePath: string): boolean =>
  storedPath.endsWith(filePath.slice(getDownloadDirectoryForMedia()?.length));

/** A file that belongs to another entry stays: the new one gets a number. */
async function takePath(wanted: string, cacheKey: string): Promise<string> {
  const ownPath = await getStoredPath(cacheKey).catch(() => undefined);
  const copies = Object.entries(readCopies(Storage.getCached(entryOf(cacheKey))));
  const free = copies.flatMap(([digest, path]) => (path === ownPath || !inUse.has(digest) ? path : []));
  for (let number = 1; ; number++) {
    const filePath = number === 1 ? wanted : wanted.replace(/\.\w*$/, extension => `-${number}${extension}`);
    const owner = pathsInWork.get(filePath);
    if (owner === cacheKey) return filePath;
    if (owner !== undefined) continue;
    pathsInWork.set(filePath, cacheKey);
    const isFree = !(await doesFileExist(filePath).catch(() => false));
    if (isFree || free.some(path => isStoredAt(path, filePath))) return filePath;
    pathsInWork.delete(filePath);
  }
}

function remember(cacheKey: string, filePath: string): Promise<void> {
  const key = entryOf(cacheKey);
  const others = Object.entries(readCopies(Storage.getCached(key))).filter(([, path]) => path !== filePath);
  return Storage.set(key, JSON.stringify({...Object.fromEntries(others), [sha256Hex(cacheKey)]: filePath}));
}

/** Has a file written to a path that is free for it, and remembers where it lies. */
export async function storeFile(
  {filePath, cacheKey}: {filePath: string; cacheKey: string},
  write: (filePath: string) => Promise<string | undefined>,
): Promise<string> {
  const session = chatSession.get();
  const freePath = await takePath(filePath, cacheKey);
  try {
    const path = await write(freePath);
    if (!path) throw new Error('The file was not stored');
    // Without an entry the file is fetched again the next time, and so it is for the next user.
    if (!session.isOver) remember(cacheKey, path).catch(() => {});
    return path;
  } finally {
    pathsInWork.delete(freePath);
  }
}

/** Nobody finds the copies any more. */
export async function forgetStoredFiles({areDeleted}: {areDeleted: boolean}): Promise<void> {
  const forget = async (key: string) => {
    const copies = Object.values(readCopies(await Storage.get(key)));
    await Storage.remove(key);
    if (!areDeleted) return;
    await Promise.all(copies.map(path => to(FileManager.deleteFile({filePath: withoutFileScheme(path)}))));
  };
  await Promise.all((await Storage.keys(PREFIX)).map(key => to(forget(key))));
}
