import {LOG_GROUPS, LOG_LEVELS, Logger} from '../logger/logger';
import {hasNoItems, isPlainRecord} from '../utils/objects';

/** A form that nobody has filled in may come as an empty text or record. */
const isNothing = (value: unknown): boolean =>
  typeof value !== 'number' && typeof value !== 'boolean' && hasNoItems(value);

/** Where a reader has left out what it could not read, as paths like "cardConfigs.0.cards". */
export function findLeftOut(given: unknown, read: unknown, path: readonly string[] = []): string[] {
  if (read === undefined) return isNothing(given) ? [] : [path.join('.')];
  if (Array.isArray(given) && Array.isArray(read)) {
    // Once an item is missing, the others have other places.
    return given.length === read.length
      ? given.flatMap((item, index) => findLeftOut(item, read[index], [...path, String(index)]))
      : [path.join('.')];
  }
  if (!isPlainRecord(given) || !isPlainRecord(read)) return [];
  return Object.keys(given).flatMap(key => findLeftOut(given[key], read[key], [...path, key]));
}

const told = new WeakMap<object, Set<string>>();

/** A brand's developers learn where to look: once for each value, however often the same configuration is read. */
export function logLeftOut(configuration: object, paths: readonly string[]): void {
  if (!Logger.shouldLog(LOG_LEVELS.WARN)) return;
  const known = told.get(configuration) ?? new Set();
  told.set(configuration, known);
  const news = paths.filter(path => !known.has(path));
  for (const path of news) known.add(path);
  if (news.length > 0) {
    Logger.warn(LOG_GROUPS.MESSENGER, "Values of the configuration can't be read", news.join(', '));
  }
}
