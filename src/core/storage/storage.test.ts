/*
 * Checks the cached key-value store and the chat-session token that is kept in it. The overlap
 * tests use a fake store whose operations finish on command, so that reads and writes can meet in
 * a chosen order. The token tests use the default store and change the registered device to see
 * which passphrase still opens a token.
 */
import {beforeEach, describe, expect, test} from 'vitest';
import {registerHostModules} from '../../platform/host/findHostModule';
import {getAppVersion, getDeviceId} from '../device';
import {get32bitHashCode} from '../utils/hash';
import {decrypt, encrypt} from './crypto';
import {
  getChatSessionToken,
  getTokenGeneration,
  refreshChatSessionToken,
  removeChatSessionToken,
  setChatSessionToken,
} from './sessionToken';
import {Storage} from './storage';

/** A store that finishes an operation only when it is told to. */
function createSlowStore() {
  const values = new Map<string, string>();
  const waiting: (() => void)[] = [];
  const later = <Result>(run: () => Result) =>
    new Promise<Result>(resolve => waiting.push(() => resolve(run())));
  return {
    values,
    getItem: (key: string) => {
      // The value is taken at the call but delivered later, whereas a write or a removal changes
      // the map only when it is finished.
      const value = values.get(key) ?? null;
      return later(() => value);
    },
    setItem: (key: string, value: string) => later(() => void values.set(key, value)),
    removeItem: (key: string) => later(() => void values.delete(key)),
    async finishAll() {
      // Operations on one key wait for each other, so finishing one lets the next reach the store
      // only some microtasks later. Each round finishes what is waiting and then yields.
      for (let round = 0; round < 10; round++) {
        for (const finish of waiting.splice(0)) finish();
        await Promise.resolve().then(() => {});
      }
    },
  };
}

describe('the key-value store', () => {
  test('a read that overlaps a write keeps the written value', async () => {
    const store = createSlowStore();
    store.values.set('key', 'old');
    const reading = Storage.get('key', store);
    const writing = Storage.set('key', 'new', store);
    expect(await Storage.get('key', store)).toBe('new');
    await store.finishAll();
    // The store delivers 'old', but the write has meanwhile raised the entry's count from 0 to 1,
    // so the read returns the cached 'new' instead.
    expect(await reading).toBe('new');
    await writing;
    expect(await Storage.get('key', store)).toBe('new');
    expect(store.values.get('key')).toBe('new');
  });

  test('a read during a removal does not revive the value', async () => {
    const store = createSlowStore();
    store.values.set('key', 'old');
    const reading = Storage.get('key', store);
    const removing = Storage.remove('key', store);
    const readingAgain = Storage.get('key', store);
    await store.finishAll();
    // The first read gets 'old' from the store and drops it because of the removal; the second is
    // queued behind the removal and finds nothing.
    expect(await Promise.all([reading, readingAgain])).toEqual([null, null]);
    await removing;
    expect(store.values.has('key')).toBe(false);
  });

  test('writes end in the order in which they came', async () => {
    const store = createSlowStore();
    const writing = Promise.all([
      Storage.set('key', '1', store),
      Storage.remove('key', store),
      Storage.set('key', '2', store),
    ]);
    await store.finishAll();
    await writing;
    expect(store.values.get('key')).toBe('2');
  });

  test('an empty value is looked up again', async () => {
    await Storage.set('empty', '');
    expect(await Storage.get('empty')).toBe('');
    expect(await Storage.get('never written')).toBeNull();
  });
});

describe('the chat-session token', () => {
  beforeEach(() => registerHostModules({QLRAppInfo: {uniqueDeviceId: 'phone'}}));

  test('it is stored enciphered and read on the same device only', async () => {
    await setChatSessionToken('app', 'secret token');
    expect(await getChatSessionToken('app')).toBe('secret token');
    expect(Storage.getCached(get32bitHashCode('qlr-chat-token-app'))).not.toContain('secret');

    registerHostModules({QLRAppInfo: {uniqueDeviceId: 'another phone'}});
    // The token in memory belongs to 'phone', and the stored text was enciphered with 'app_phone',
    // which none of the passphrases tried on the other device equals.
    expect(await getChatSessionToken('app')).toBeNull();
  });

  test('where the host names no device, an id of its own is made once', async () => {
    registerHostModules({QLRAppInfo: undefined});
    const key = get32bitHashCode('qlr-chat-token-app');
    // This is the passphrase that results when there is no device id; it is the last one that a
    // read tries.
    await Storage.set(key, encrypt('stored before', 'app_undefined'));
    expect(await getChatSessionToken('app')).toBe('stored before');

    await setChatSessionToken('app', 'token');
    const id = getDeviceId();
    expect(id).toMatch(/^[\da-f-]{36}$/);
    expect(decrypt(Storage.getCached(key), `app_${id}`)).toBe('token');

    registerHostModules({QLRAppInfo: {uniqueDeviceId: 'phone'}});
    // The id from the host does not open the stored token, so the read falls back to the device's
    // own id, under which it was written.
    expect(await getChatSessionToken('app')).toBe('token');
  });

  test('a token of an earlier version moves to its application', async () => {
    const legacyKey = get32bitHashCode('qlr-chat-token');
    await Storage.set(legacyKey, encrypt('legacy', 'moving_phone'));
    // Both reads may find the legacy token before either has moved it; one that comes too late
    // takes the moved text from the cache.
    expect(await Promise.all([getChatSessionToken('moving'), getChatSessionToken('moving')])).toEqual([
      'legacy',
      'legacy',
    ]);
    expect(await Storage.get(legacyKey)).toBeNull();
    expect(await getChatSessionToken('moving')).toBe('legacy');
  });

  test('a logout removes also the token of an earlier version', async () => {
    // Enciphered for this application and device, the legacy token could be read after the logout
    // if only the application's own key were removed.
    await Storage.set(get32bitHashCode('qlr-chat-token'), encrypt('legacy', 'app_phone'));
    await removeChatSessionToken('app');
    expect(await getChatSessionToken('app')).toBeNull();
  });

  test.each([
    ['nothing has changed', () => {}, 'refreshed'],
    ['the user has logged out', () => removeChatSessionToken('app'), null],
    ['a newer handshake has set one', () => setChatSessionToken('app', 'newer'), 'newer'],
  ])('a refreshed token that arrives when %s', async (_, happen, kept) => {
    await setChatSessionToken('app', 'first');
    // Taken before the session changes: a logout or a new handshake raises the number, so the
    // refreshed token no longer fits and is ignored.
    const generation = getTokenGeneration('app');
    await happen();
    await refreshChatSessionToken('app', 'refreshed', generation);
    expect(await getChatSessionToken('app')).toBe(kept);
  });

  test('without a note of whose it is, no token gets to the device, and none that follows', async () => {
    const full = new Error('The disk is full');
    await expect(setChatSessionToken('full', 'first', Promise.reject(full))).rejects.toBe(full);
    // The failed note stays with the application, so the refresh waits for the same promise and
    // fails with the same error.
    await expect(refreshChatSessionToken('full', 'next', getTokenGeneration('full'))).rejects.toBe(full);
    expect(Storage.getCached(get32bitHashCode('qlr-chat-token-full'))).toBeNull();
    // The token goes into memory before the wait, so it can be used although nothing was written.
    expect(await getChatSessionToken('full')).toBe('next');
  });
});

test('without the host the app version is the number 1', () => {
  registerHostModules({QLRAppInfo: undefined});
  expect(getAppVersion()).toBe(1);
});
