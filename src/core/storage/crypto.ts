import {decryptWithPassphrase, encryptWithPassphrase, sha256Hex} from '../../platform/security/crypto';

/** Enciphers any value that has a JSON text. */
export const encrypt = (value: unknown, passphrase: string): string =>
  encryptWithPassphrase(JSON.stringify(value), sha256Hex(passphrase));

/** Null when the text is empty or was not enciphered with this passphrase. */
export function decrypt(text: string | null | undefined, passphrase: string): unknown {
  const json = text && decryptWithPassphrase(text, sha256Hex(passphrase));
  if (!json) return null;
  try {
    return JSON.parse(json);
  } catch {
    return null;
  }
}
