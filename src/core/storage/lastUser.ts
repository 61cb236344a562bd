import {isPlainRecord} from '../utils/objects';
import {makeSecret} from './secret';
import {Storage} from './storage';

export interface LastUser {
  appId?: string;
  userId?: string;
  /** The host has named or described them, so that they are gone when it names nobody any more. */
  isNamed?: boolean;
  /** The id of the user whom the host wants them to be, until the server has let them in. */
  signsInAs?: string;
  /** The server has been asked to let them in, and nobody knows whether it has. */
  isUnanswered?: boolean;
  /** The chat server that has given the token, and takes it. */
  baseURL?: string;
}

const record = makeSecret('qlr-chat-last-user');
const SIGNED_OUT_KEY = 'qlr-chat-signed-out';

/** Whose token, files and registrations the device has. They are for nobody else, also after a restart. */
export const lastUser = {
  async get(): Promise<LastUser> {
    const user = await record.get();
    return isPlainRecord(user) ? user : {};
  },
  /** A sign-out that has been noted meanwhile still holds. */
  set: (user: LastUser): Promise<void> => record.set(user),
  async forget(): Promise<void> {
    await Promise.all([record.forget(), Storage.remove(SIGNED_OUT_KEY)]);
  },
  /** For a sign-out that comes before anybody has said of which application. */
  signOut: (): Promise<void> => Storage.set(SIGNED_OUT_KEY, 'true'),
  isSignedOut: async (): Promise<boolean> => Boolean(await Storage.get(SIGNED_OUT_KEY)),
};
