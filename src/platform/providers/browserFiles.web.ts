import {withoutFileScheme} from '../files/filePath';

/** The pretend phone's files: kept in the browser's database, so that they are there after a reload. */
interface FileStore {
  read(path: string): Promise<Blob | undefined>;
  write(path: string, content: Blob): Promise<void>;
  remove(path: string): Promise<void>;
  paths(): Promise<string[]>;
}

const STORE = 'files';

function memoryStore(): FileStore {
  const files = new Map<string, Blob>();
  return {
    read: async path => files.get(path),
    write: async (path, content) => void files.set(path, content),
    remove: async path => void files.delete(path),
    paths: async () => [...files.keys()],
  };
}

function settle<T>(request: IDBRequest<T>): Promise<T> {
  return new Promise((resolve, reject) => {
    request.onsuccess = () => resolve(request.result);
    request.onerror = () => reject(request.error);
  });
}

async function openStore(): Promise<FileStore> {
  const opening = indexedDB.open('messenger-files', 1);
  opening.onupgradeneeded = () => opening.result.createObjectStore(STORE);
  const database = await settle(opening);
  const files = (mode: IDBTransactionMode) => database.transaction(STORE, mode).objectStore(STORE);
  return {
    read: path => settle(files('readonly').get(path)),
    write: async (path, content) => void (await settle(files('readwrite').put(content, path))),
    remove: path => settle(files('readwrite').delete(path)),
    paths: async () => (await settle(files('readonly').getAllKeys())).map(String),
  };
}

let store: Promise<FileStore> | undefined;

/** Private windows of some browsers have no database; files then last as long as the page. */
export function browserFiles(): Promise<FileStore> {
  store ??= openStore().catch(memoryStore);
  return store;
}

/** An address under which the browser itself can show a file of ours. Other addresses stay as they are. */
export async function browserAddress(url: string): Promise<string> {
  if (/^(?!file:)[a-z][a-z0-9+.-]*:/i.test(url)) return url;
  const content = await (await browserFiles()).read(withoutFileScheme(url));
  if (!content) throw new Error(`No such file: ${url}`);
  return URL.createObjectURL(content);
}

/** Hands a file to the user as a browser download. */
export async function saveToDownloads(
  url: string,
  fileName = withoutFileScheme(url).split('/').pop(),
): Promise<void> {
  const address = await browserAddress(url);
  const link = document.createElement('a');
  link.href = address;
  link.download = fileName ?? '';
  link.click();
  if (address !== url) setTimeout(() => URL.revokeObjectURL(address), 60_000);
}
