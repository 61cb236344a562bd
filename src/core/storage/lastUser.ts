import {ensureDeviceId} from '../device';
import {isPlainRecord} from '../utils/objects';
import {decrypt, encrypt} from './crypto';
import {passphraseOf} from './sessionToken';
import {Storage} from './storage';

export interface LastUser {
  appId?: string;
  userId?: string;
}

const KEY = 'qlr-chat-last-user';
const passphrase = async () => passphraseOf(KEY, await ensureDeviceId());

/** Whose token, files and registrations the device has. They are for nobody else, also after a restart. */
export const lastUser = {
  async get(): Promise<LastUser> {
    const user = decrypt(await Storage.get(KEY), await passphrase());
    return isPlainRecord(user) ? user : {};
  },
  set: async (user: LastUser): Promise<void> => Storage.set(KEY, encrypt(user, await passphrase())),
  forget: (): Promise<void> => Storage.remove(KEY),
};
