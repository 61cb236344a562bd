/*
 * Saves one co-browse session per application as encrypted JSON, and reads it back after a
 * restart. Reading and writing derive the storage key from the application and the passphrase from
 * application and device, so both sides must change together.
 */
import {ensureDeviceId, getDeviceId} from '../../core/device';
import {decrypt, encrypt} from '../../core/storage/crypto';
import {passphraseOf} from '../../core/storage/sessionToken';
import {Storage} from '../../core/storage/storage';
import {get32bitHashCode} from '../../core/utils/hash';
import {safelyParseJSON} from '../../core/utils/json';
import {isPlainRecord} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import type {SavedCobrowseSession} from '../../state/cobrowse/cobrowseActions';

const keyOf = (appId: string) => get32bitHashCode(`qlr-cobrowse-state_${appId}`);

async function read(appId: string): Promise<SavedCobrowseSession | undefined> {
  const [stored, deviceId] = await Promise.all([Storage.get(keyOf(appId)), ensureDeviceId()]);
  const text = decrypt(stored, passphraseOf(appId, deviceId));
  const session = typeof text === 'string' ? safelyParseJSON<unknown>(text) : undefined;
  // Text that does not parse to a record, or a record without a messageId, counts as no session.
  return isPlainRecord(session) && session.messageId ? session : undefined;
}

async function write(appId: string, session: SavedCobrowseSession): Promise<void> {
  // Waits for the device id only when none is at hand.
  const deviceId = getDeviceId() ?? (await ensureDeviceId());
  await Storage.set(keyOf(appId), encrypt(JSON.stringify(session), passphraseOf(appId, deviceId)));
}

/** Keeps the running session on the device, enciphered, one for each application. No failure comes out of it. */
export const cobrowseSessionStore = {
  // A failed read gives undefined, the same as nothing saved.
  get: async (appId: string) => (await to(read(appId)))[0],
  set: (appId: string, session: SavedCobrowseSession) => to(write(appId, session)),
  remove: (appId: string) => to(Storage.remove(keyOf(appId))),
};
