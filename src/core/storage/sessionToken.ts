import {getDeviceId} from '../device';
import {get32bitHashCode} from '../utils/hash';
import {decrypt, encrypt} from './crypto';
import {Storage} from './storage';

const LEGACY_KEY = get32bitHashCode('qlr-chat-token');
const keyOf = (appId: string) => get32bitHashCode(`qlr-chat-token-${appId}`);
const passphraseOf = (appId: string) => `${appId}_${getDeviceId()}`;

const generations = new Map<string, number>();

/** Rises whenever the stored token is removed or a handshake sets a new one. */
export const getTokenGeneration = (appId: string): number => generations.get(appId) ?? 0;

const endGeneration = (appId: string) => generations.set(appId, getTokenGeneration(appId) + 1);

const store = (appId: string, token: string): Promise<void> =>
  Storage.set(keyOf(appId), encrypt(token, passphraseOf(appId)));

/** Keeps the token that a handshake gave. It can be read at once, though the write takes a while. */
export function setChatSessionToken(appId: string, token: string): Promise<void> {
  endGeneration(appId);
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
  const stored = (await Storage.get(keyOf(appId))) || (await adoptLegacyToken(appId));
  const token = decrypt(stored, passphraseOf(appId));
  return typeof token === 'string' ? token : null;
}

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
  // A token of an earlier version that nobody has read yet would sign the user in again.
  await Promise.all([Storage.remove(keyOf(appId)), Storage.remove(LEGACY_KEY)]);
}
