/*
 * Checks the encryption, digest, id and signing helpers against fixed results made with OpenSSL
 * and against their own round trips. The fixed values pin the format, which a round trip alone
 * cannot do: a change made to both directions at once would still pass there.
 */
import {expect, test} from 'vitest';
import {decryptWithPassphrase, encryptWithPassphrase, sha1Hex} from './crypto';
import {hmacSHA256} from './hmac';
import {uuidV4} from './uuid';

// printf '"päßwört ✓"' | openssl enc -aes-256-cbc -md md5 -salt -pass pass:secret -base64 -A
const FROM_OPENSSL = 'U2FsdGVkX1/NSspTJXcrxIcQ9uBWcff+eTIDN7ZfOYNN66mVzUlr7vyxN3DzeRat';

test('what OpenSSL has enciphered can be read', () => {
  expect(decryptWithPassphrase(FROM_OPENSSL, 'secret')).toBe('"päßwört ✓"');
});

test('the same text is enciphered differently each time and comes back', () => {
  // Each of these takes four bytes in UTF-8, 20000 in all, so the Base64 encoder has to join
  // several pieces of 8192 bytes.
  const text = '🙂'.repeat(5000);
  const texts = [encryptWithPassphrase(text, 'k'), encryptWithPassphrase(text, 'k')];
  // The random salt changes key and vector, so equal inputs must differ here.
  expect(texts[0]).not.toBe(texts[1]);
  expect(texts.map(each => decryptWithPassphrase(each, 'k'))).toEqual([text, text]);
});

// Each row fails at another step: wrong key, 26 enciphered bytes where whole blocks of 16 are
// needed, a missing salt header, and a Base64 error. Callers see undefined each time, not an
// exception.
test.each([
  ['another passphrase', FROM_OPENSSL, 'Secret'],
  ['a damaged text', FROM_OPENSSL.slice(0, -8), 'secret'],
  ['a text that is not ours', 'AAAAAAAAAAAAAAAAAAAAAAAAAAAAAAAA', 'secret'],
  ['no Base64', '%%%', 'secret'],
])('%s gives nothing', (_, text, passphrase) => {
  expect(decryptWithPassphrase(text, passphrase)).toBeUndefined();
});

test('the digest of what is no text is empty', () => {
  expect(sha1Hex('abc')).toBe('a9993e364706816aba3e25717850c26c9cd0d89d');
  expect([sha1Hex(''), sha1Hex(7), sha1Hex(undefined)]).toEqual(['', '', '']);
});

test('ids are random UUIDs of version 4', () => {
  const ids = Array.from({length: 50}, uuidV4);
  expect(new Set(ids).size).toBe(50);
  // The fixed 4 is the version, and 8, 9, a or b carries the variant bits.
  for (const id of ids)
    expect(id).toMatch(/^[\da-f]{8}-[\da-f]{4}-4[\da-f]{3}-[89ab][\da-f]{3}-[\da-f]{12}$/);
});

// printf 'what do ya want for nothing?' | openssl dgst -sha256 -hmac Jefe
test('a text is signed as OpenSSL signs it', () => {
  expect(hmacSHA256('what do ya want for nothing?', 'Jefe')).toBe(
    '5bdcc146bf60754e6a042426089575c75a003f089d2739839dec58b964ec3843',
  );
});
