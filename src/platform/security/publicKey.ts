// Must come first: without good random numbers the library would go on with weak ones.
import './randomValues';
import 'node-forge/lib/asn1';
import 'node-forge/lib/pem';
import 'node-forge/lib/rsa';
import forge from 'node-forge/lib/forge';

/**
 * Enciphers a short text for the holder of the private key, by RSAES-PKCS1-v1_5, and gives it as Base64. Nothing when
 * the key cannot be used. Both kinds of PEM are read: "PUBLIC KEY" and "RSA PUBLIC KEY".
 */
export function encryptForKeyHolder(text: string, publicKeyPem: string | undefined): string | undefined {
  try {
    const [{body}] = forge.pem.decode(publicKeyPem ?? '');
    const key = forge.pki.publicKeyFromAsn1(forge.asn1.fromDer(body)) as forge.pki.rsa.PublicKey;
    return forge.util.encode64(key.encrypt(text, 'RSAES-PKCS1-V1_5'));
  } catch {
    return undefined;
  }
}
