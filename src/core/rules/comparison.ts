import {logMessage} from '../logger/debugLog';
import {isPresent} from '../utils/objects';

const toNumber = (value: unknown): number | undefined => {
  if (typeof value === 'number') return value;
  return typeof value === 'string' ? Number.parseInt(value, 10) : undefined;
};

/** Numbers by their difference, texts by the order of the language, anything else always as less. */
export function compareValues(current: unknown, target: unknown): number {
  if (typeof current === 'string' && typeof target === 'string') {
    return Math.sign(current.localeCompare(target));
  }
  const [first, second] = [toNumber(current), toNumber(target)];
  return first === undefined || second === undefined ? -1 : first - second;
}

// Two numbers that differ by less than 1 are neither less nor greater: the server's rules are written for whole ones.
export const matchLessThan = (target: unknown, current: unknown): boolean =>
  isPresent(current) && compareValues(current, target) <= -1;

export const matchGreaterThan = (target: unknown, current: unknown): boolean =>
  isPresent(current) && compareValues(current, target) >= 1;

export const matchEqual = (target: unknown, current: unknown): boolean =>
  isPresent(current) && compareValues(current, target) === 0;

export const isMember = (values: readonly unknown[], current: unknown): boolean =>
  isPresent(current) && values.includes(current);

export const isNoMember = (values: readonly unknown[], current: unknown): boolean =>
  isPresent(current) && !values.includes(current);

export function matchRegex(pattern: unknown, value: unknown): boolean {
  if (!isPresent(value)) return false;
  try {
    return new RegExp(String(pattern)).test(String(value));
  } catch {
    logMessage('Wrong regex in filter');
    return false;
  }
}

const LINE_END = /[\n\r\u2028\u2029]/;

/** The whole value must match; a star stands for any run of characters within one line. */
export function matchWildcard(pattern: unknown, value: unknown): boolean {
  if (!isPresent(value)) return false;
  if (typeof pattern !== 'string') {
    console.warn('Wrong wild card string in filter');
    return false;
  }
  const text = String(value);
  const [first = '', ...pieces] = pattern.split(/\*+/);
  const last = pieces.pop();
  if (last === undefined) return text === first;
  if (!text.startsWith(first)) return false;

  // The earliest place of each piece leaves the most room for the next ones.
  let position = first.length;
  const lastPosition = text.length - last.length;
  for (const piece of pieces) {
    const found = text.indexOf(piece, position);
    if (found < 0 || LINE_END.test(text.slice(position, found))) return false;
    position = found + piece.length;
  }
  return (
    lastPosition >= position && text.endsWith(last) && !LINE_END.test(text.slice(position, lastPosition))
  );
}
