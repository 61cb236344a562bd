/*
 * Builds a version 4 UUID from 16 random bytes, overwriting six bits.
 */
import {hex, randomBytes} from './crypto';

export function uuidV4(): string {
  const bytes = randomBytes(16);
  // Keeps the low half: 0xab becomes 0x4b.
  bytes[6] = ((bytes[6] ?? 0) & 0x0f) | 0x40;
  // Sets the top two bits to 10: 0xff becomes 0xbf.
  bytes[8] = ((bytes[8] ?? 0) & 0x3f) | 0x80;
  return hex.encode(bytes).replace(/^(.{8})(.{4})(.{4})(.{4})(.{12})$/, '$1-$2-$3-$4-$5');
}
