/*
 * Puts localStorage behind promises, with a map in memory in its place when storage is missing or
 * throws. The choice is made once, as the module loads, and holds for all later calls.
 */
import type {KeyValueStore} from '../services';

/** A browser that blocks storage, as some do in private windows, keeps values until the page closes. */
function memoryStorage(): Storage {
  const values = new Map<string, string>();
  return {
    get length() {
      return values.size;
    },
    // A map keeps the order of insertion, so an index stays valid until a key is removed.
    key: index => [...values.keys()][index] ?? null,
    getItem: key => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, value),
    removeItem: key => void values.delete(key),
    clear: () => values.clear(),
  };
}

function openStorage(): Storage {
  try {
    const storage = globalThis.window?.localStorage;
    if (!storage) return memoryStorage();
    // The value doesn't matter: a read that throws must do so here, inside the try.
    storage.getItem('');
    return storage;
  } catch {
    return memoryStorage();
  }
}

const storage = openStorage();

export const keyValueStore: KeyValueStore = {
  getItem: async key => storage.getItem(key),
  setItem: async (key, value) => storage.setItem(key, value),
  removeItem: async key => storage.removeItem(key),
  getAllKeys: async () =>
    Array.from({length: storage.length}, (_, index) => storage.key(index)).filter(key => key !== null),
};
