import {ensureDeviceId} from '../device';
import {decrypt, encrypt} from './crypto';
import {passphraseOf} from './sessionToken';
import {Storage} from './storage';

/** A value that is stored enciphered, and can be read on this device alone. */
export function makeSecret(key: string) {
  const passphrase = async () => passphraseOf(key, await ensureDeviceId());
  return {
    get: async (): Promise<unknown> => decrypt(await Storage.get(key), await passphrase()),
    set: async (value: unknown): Promise<void> => Storage.set(key, encrypt(value, await passphrase())),
    forget: (): Promise<void> => Storage.remove(key),
  };
}
