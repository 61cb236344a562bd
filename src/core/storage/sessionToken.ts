import {whenIdle} from '../../platform/device/idle';
import {ensureDeviceId, getDeviceId, getOwnDeviceId} from '../device';
import {get32bitHashCode} from '../utils/hash';
import {decrypt, encrypt} from './crypto';
import {Storage} from './storage';

const LEGACY_KEY = get32bitHashCode('qlr-chat-token');
const keyOf = (appId: string) => get32bitHashCode(`qlr-chat-token-${appId}`);
export const passphraseOf = (appId: string, deviceId: string | null | undefined) => `${appId}_${deviceId}`;

const generations = new Map<string, number>();

/** Rises whenever the stored token is removed or a handshake sets a new one. */
export const getTokenGeneration = (appId: string): number => generations.get(appId) ?? 0;

const endGeneration = (appId: string) => generations.set(appId, getTokenGeneration(appId) + 1);

interface TokenInUse {
  token: string;
  /** On another device it does not hold. */
  deviceId: string;
}

/** Every request carries the token, and ciphers are slow. */
const tokensInUse = new Map<string, TokenInUse>();

/** What says whose token it is, for as long as the session lasts. */
const ownersWritten = new Map<string, Promise<unknown> | undefined>();

async function store(appId: string, token: string): Promise<void> {
  const inUse = {token, deviceId: getDeviceId() ?? (await ensureDeviceId())};
  tokensInUse.set(appId, inUse);
  await Promise.all([whenIdle(), ownersWritten.get(appId)]);
  const isStillInUse = tokensInUse.get(appId) === inUse;
  if (isStillInUse) await Storage.set(keyOf(appId), encrypt(token, passphraseOf(appId, inUse.deviceId)));
}

/**
 * Keeps the token that a handshake gave. It can be read at once, though the write takes a while. What has to be written
 * `first` says whose it is: without that neither it nor a newer one ever gets to the device's store.
 */
export function setChatSessionToken(appId: string, token: string, first?: Promise<unknown>): Promise<void> {
  endGeneration(appId);
  ownersWritten.set(appId, first);
  return store(appId, token);
}

/** Keeps a token that came with the answer to a request, unless the session has changed since it was sent. */
export async function refreshChatSessionToken(
  appId: string,
  token: string,
  generation: number,
): Promise<void> {
  if (generation === getTokenGeneration(appId)) await store(appId, token);
}

/** Null when there is none, or when it was stored on another device. */
export async function getChatSessionToken(appId: string): Promise<string | null> {
  const generation = getTokenGeneration(appId);
  const [stored, deviceId] = await Promise.all([findStoredToken(appId), ensureDeviceId()]);
  const inUse = tokensInUse.get(appId);
  if (inUse?.deviceId === deviceId) return inUse.token;
  if (!stored) return null;
  const read = (id: string | null | undefined) => decrypt(stored, passphraseOf(appId, id));
  // Before the host named the device, it had an id of our own; before that, none.
  const token = read(deviceId) ?? read(await getOwnDeviceId()) ?? read(undefined);
  if (typeof token !== 'string') return null;
  if (generation === getTokenGeneration(appId)) tokensInUse.set(appId, {token, deviceId});
  return token;
}

const findStoredToken = async (appId: string): Promise<string | null> =>
  (await Storage.get(keyOf(appId))) || (await adoptLegacyToken(appId));

/** Earlier versions kept one token for all applications. */
async function adoptLegacyToken(appId: string): Promise<string | null> {
  const generation = getTokenGeneration(appId);
  const key = keyOf(appId);
  const legacy = await Storage.get(LEGACY_KEY);
  // Another read may have adopted it meanwhile, or a logout removed it.
  if (!legacy || generation !== getTokenGeneration(appId)) return Storage.getCached(key);
  await Promise.all([Storage.set(key, legacy), Storage.remove(LEGACY_KEY)]);
  return legacy;
}

export async function removeChatSessionToken(appId: string): Promise<void> {
  endGeneration(appId);
  tokensInUse.delete(appId);
  // A token of an earlier version that nobody has read yet would sign the user in again.
  await Promise.all([Storage.remove(keyOf(appId)), Storage.remove(LEGACY_KEY)]);
}
