import {isPlainRecord} from '../utils/objects';

/** Where a reader has left out what it could not read, as paths like "cardConfigs.0.cards". */
export function findLeftOut(given: unknown, read: unknown, path: readonly string[] = []): string[] {
  if (read === undefined) return given === undefined ? [] : [path.join('.')];
  if (Array.isArray(given) && Array.isArray(read)) {
    // Once an item is missing, the others have other places.
    return given.length === read.length
      ? given.flatMap((item, index) => findLeftOut(item, read[index], [...path, String(index)]))
      : [path.join('.')];
  }
  if (!isPlainRecord(given) || !isPlainRecord(read)) return [];
  return Object.keys(given).flatMap(key => findLeftOut(given[key], read[key], [...path, key]));
}
