import {cbc} from '@noble/ciphers/aes.js';
import {md5, sha1} from '@noble/hashes/legacy.js';
import {sha256} from '@noble/hashes/sha2.js';
import {bytesToHex, concatBytes, utf8ToBytes} from '@noble/hashes/utils.js';
import {fillWithRandomValues} from './randomValues';

const SALT_HEADER = utf8ToBytes('Salted__');
const SALT_LENGTH = 8;
const KEY_LENGTH = 32;
const IV_LENGTH = 16;

/** The digest as lower-case hexadecimal digits; empty for an empty text and for what is no text. */
const digest =
  (hash: (bytes: Uint8Array) => Uint8Array) =>
  (text: unknown): string =>
    typeof text === 'string' && text !== '' ? bytesToHex(hash(utf8ToBytes(text))) : '';

export const sha1Hex = digest(sha1);
export const sha256Hex = digest(sha256);

export const randomBytes = (count: number): Uint8Array => fillWithRandomValues(new Uint8Array(count));

/** From 0 to 1, both included. */
export const getRandomNumber = (): number => Number.parseInt(hex.encode(randomBytes(4)), 16) / 0xffffffff;

export const hex = {encode: bytesToHex};

export const utf8 = {
  encode: (text: string): Uint8Array => utf8ToBytes(text),
  /** Fails when the bytes are no UTF-8. */
  decode: (bytes: Uint8Array): string => decodeURIComponent(bytesToHex(bytes).replace(/../g, '%$&')),
};

export const base64 = {
  encode(data: Uint8Array | string): string {
    const bytes = typeof data === 'string' ? utf8ToBytes(data) : data;
    let binary = '';
    for (let start = 0; start < bytes.length; start += 8192) {
      binary += String.fromCharCode(...bytes.subarray(start, start + 8192));
    }
    return btoa(binary);
  },
  decode: (text: string): Uint8Array => Uint8Array.from(atob(text), character => character.charCodeAt(0)),
};

/** The key derivation of OpenSSL's `enc -md md5`. */
function deriveKey(passphrase: string, salt: Uint8Array): {key: Uint8Array; iv: Uint8Array} {
  const secret = concatBytes(utf8ToBytes(passphrase), salt);
  let block = new Uint8Array();
  let derived = new Uint8Array();
  while (derived.length < KEY_LENGTH + IV_LENGTH) {
    block = md5(concatBytes(block, secret));
    derived = concatBytes(derived, block);
  }
  return {key: derived.subarray(0, KEY_LENGTH), iv: derived.subarray(KEY_LENGTH, KEY_LENGTH + IV_LENGTH)};
}

/** AES-256-CBC in the salted form of `openssl enc -aes-256-cbc -md md5 -base64 -A`. */
export function encryptWithPassphrase(text: string, passphrase: string): string {
  const salt = randomBytes(SALT_LENGTH);
  const {key, iv} = deriveKey(passphrase, salt);
  return base64.encode(concatBytes(SALT_HEADER, salt, cbc(key, iv).encrypt(utf8ToBytes(text))));
}

/** AES-256-CBC with a key made for this text alone. The vector stands before the enciphered text. */
export function encryptWithFreshKey(text: string): {key: Uint8Array; data: Uint8Array} {
  const key = randomBytes(KEY_LENGTH);
  const iv = randomBytes(IV_LENGTH);
  return {key, data: concatBytes(iv, cbc(key, iv).encrypt(utf8ToBytes(text)))};
}

/** Nothing when the text was not enciphered with this passphrase. */
export function decryptWithPassphrase(text: string, passphrase: string): string | undefined {
  try {
    const bytes = base64.decode(text);
    const start = SALT_HEADER.length + SALT_LENGTH;
    if (!SALT_HEADER.every((byte, index) => bytes[index] === byte)) return undefined;
    const {key, iv} = deriveKey(passphrase, bytes.subarray(SALT_HEADER.length, start));
    return utf8.decode(cbc(key, iv).decrypt(bytes.subarray(start)));
  } catch {
    return undefined;
  }
}
