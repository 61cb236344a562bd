import {keyValueStore} from '../../platform/device/keyValueStore';
import type {KeyValueStore} from '../../platform/services';

type Backing = Pick<KeyValueStore, 'getItem' | 'setItem' | 'removeItem'>;

interface Entry {
  /** What was written or read last; null when there is nothing. */
  value: string | null;
  /** The device could not remove it. Nobody finds it all the same, as long as the app runs. */
  isHidden: boolean;
  /** Rises with every write, so that an older read is told from it. */
  writes: number;
  /** Settles when the operations so far have ended: those on one key run one after another. */
  idle: Promise<unknown>;
}

const entriesOf = new WeakMap<Backing, Map<string, Entry>>();

function entryOf(store: Backing, key: string): Entry {
  const entries = entriesOf.get(store) ?? new Map<string, Entry>();
  entriesOf.set(store, entries);
  const entry = entries.get(key) ?? {value: null, isHidden: false, writes: 0, idle: Promise.resolve()};
  entries.set(key, entry);
  return entry;
}

function queue<Result>(entry: Entry, operation: () => Promise<Result>): Promise<Result> {
  const result = entry.idle.then(operation);
  entry.idle = result.catch(() => {});
  return result;
}

function write(
  store: Backing,
  key: string,
  value: string | null,
  operation: () => Promise<void>,
): Promise<void> {
  const entry = entryOf(store, key);
  entry.value = value;
  entry.isHidden = false;
  entry.writes++;
  return queue(entry, operation);
}

/** Every persisted value goes through here. A value that was written can be read at once. */
export const Storage = {
  set: (key: string, value: string, store: Backing = keyValueStore): Promise<void> =>
    write(store, key, value, () => store.setItem(key, value)),

  remove: (key: string, store: Backing = keyValueStore): Promise<void> =>
    write(store, key, null, async () => {
      try {
        await store.removeItem(key);
      } catch (error) {
        entryOf(store, key).isHidden = true;
        throw error;
      }
    }),

  async get(key: string, store: Backing = keyValueStore): Promise<string | null> {
    const entry = entryOf(store, key);
    if (entry.value || entry.isHidden) return entry.value;
    const writes = entry.writes;
    const value = await queue(entry, () => store.getItem(key));
    if (entry.writes === writes && !entry.isHidden) entry.value = value;
    return entry.value;
  },

  /** Those that were written a moment ago are among them. */
  async keys(prefix: string): Promise<string[]> {
    const known = [...(entriesOf.get(keyValueStore)?.keys() ?? [])];
    const keys = new Set([...known, ...(await keyValueStore.getAllKeys())]);
    return [...keys].filter(key => key.startsWith(prefix));
  },

  getCached: (key: string): string | null => entryOf(keyValueStore, key).value,
};
