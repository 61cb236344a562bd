import forge from 'node-forge';
import {badRequest} from '../http/exchange';

/** Stands for the brand's own system that secure forms are sent to. It alone can read them. */
export interface Vault {
  publicKey: string;
  /** Reads what a form has sent, or refuses what cannot be read. */
  open: (data: string, encryptedKey: string) => string;
}

export function createVault(): Vault {
  let made: forge.pki.rsa.KeyPair | undefined;
  // Making the keys takes a moment, and most runs never send a secure form.
  const keys = () => (made ??= forge.pki.rsa.generateKeyPair(2048));

  return {
    get publicKey() {
      return forge.pki.publicKeyToPem(keys().publicKey);
    },
    open(data, encryptedKey) {
      try {
        const key = keys().privateKey.decrypt(forge.util.decode64(encryptedKey), 'RSAES-PKCS1-V1_5');
        const bytes = forge.util.decode64(data);
        const decipher = forge.cipher.createDecipher('AES-CBC', forge.util.decode64(key));
        decipher.start({iv: bytes.slice(0, 16)});
        decipher.update(forge.util.createBuffer(bytes.slice(16)));
        if (!decipher.finish()) throw new Error('Wrong padding');
        return forge.util.decodeUtf8(decipher.output.getBytes());
      } catch {
        throw badRequest('The form cannot be read with this key');
      }
    },
  };
}
