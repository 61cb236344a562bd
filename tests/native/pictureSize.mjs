/** Reads how large a picture is from the first bytes of its file. */
export function pictureSize(bytes) {
  if (bytes.toString('latin1', 1, 4) === 'PNG') {
    return {width: bytes.readUInt32BE(16), height: bytes.readUInt32BE(20)};
  }
  if (bytes.toString('latin1', 8, 12) === 'WEBP') return webpSize(bytes);
  if (bytes[0] === 0xff && bytes[1] === 0xd8) return jpegSize(bytes);
  const [, x, y] =
    /viewBox="[\d.-]+ [\d.-]+ ([\d.]+) ([\d.]+)"/.exec(bytes.toString('latin1', 0, 2000)) ?? [];
  return x ? {width: Number(x), height: Number(y)} : undefined;
}

function webpSize(bytes) {
  const kind = bytes.toString('latin1', 12, 16);
  if (kind === 'VP8X') return {width: bytes.readUIntLE(24, 3) + 1, height: bytes.readUIntLE(27, 3) + 1};
  if (kind === 'VP8 ')
    return {width: bytes.readUInt16LE(26) & 0x3fff, height: bytes.readUInt16LE(28) & 0x3fff};
  const bits = bytes.readUInt32LE(21);
  return {width: (bits & 0x3fff) + 1, height: ((bits >> 14) & 0x3fff) + 1};
}

function jpegSize(bytes) {
  let at = 2;
  // The part that begins a frame has the size; three alike ones have tables.
  while (!(bytes[at + 1] >= 0xc0 && bytes[at + 1] <= 0xcf && ![0xc4, 0xc8, 0xcc].includes(bytes[at + 1]))) {
    at += 2 + bytes.readUInt16BE(at + 2);
  }
  return {width: bytes.readUInt16BE(at + 7), height: bytes.readUInt16BE(at + 5)};
}
