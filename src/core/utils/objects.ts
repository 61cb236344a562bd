import {GREATEST_DEPTH} from './json';

type AnyRecord = Record<string, unknown>;

export const EMPTY_OBJECT: Readonly<Record<string, never>> = Object.freeze({});
export const EMPTY_ARRAY: readonly never[] = Object.freeze([]);

/** 0, "" and false are values; null and undefined are none. */
export const isPresent = <Value>(value: Value): value is NonNullable<Value> => value != null;

/** Merged into a record or a list, it adds fields or items only under a condition. */
export function insertIf<Value extends object>(condition: unknown, value: Value): Partial<Value>;
export function insertIf<Value, Otherwise>(
  condition: unknown,
  value: Value,
  otherwise: Otherwise,
): Value | Otherwise;
export function insertIf(condition: unknown, value: unknown, otherwise: unknown = EMPTY_OBJECT): unknown {
  return condition ? value : otherwise;
}

/** A copy without the fields that are absent or null; other empty values stay. */
export function compactObject<Fields extends object>(record: Fields): Partial<Fields> {
  return Object.fromEntries(Object.entries(record).filter(([, value]) => value != null)) as Partial<Fields>;
}

/** What should be a list and isn't counts as left out. */
export const asList = <Item>(value: Item[] | undefined): Item[] | undefined =>
  Array.isArray(value) ? value : undefined;

/** A list without the items whose key another one before them has. */
export function getUniqueElementsFromArray<Item>(
  list: readonly Item[],
  extractKey: (item: Item) => unknown,
): Item[] {
  const keys = new Set();
  return list.filter(item => {
    const key = extractKey(item);
    return !keys.has(key) && keys.add(key);
  });
}

/** Absent, a text or list of length 0, a record without keys; and whatever can hold no items, such as a number. */
export function hasNoItems(value: unknown): boolean {
  if (typeof value === 'string' || Array.isArray(value)) return value.length === 0;
  if (typeof value === 'object' && value !== null) return Object.keys(value).length === 0;
  return true;
}

/** What a reference stands for; a component that wraps its view keeps it under `rootRef`. */
export function resolveFieldRef(reference: unknown): unknown {
  if (reference == null) return undefined;
  return typeof reference === 'object' && 'rootRef' in reference ? reference.rootRef : reference;
}

/** Keeps the last result while the first `count` arguments are the same as at the last call. */
export function createSelectorForArgs<Args extends unknown[], Result>(
  count: number,
  derive: (...args: Args) => Result,
): (...args: [...Args, ...unknown[]]) => Result {
  let last: {args: unknown[]; result: Result} | undefined;
  return (...given) => {
    const args = given.slice(0, count);
    if (!last || args.some((value, index) => !Object.is(value, last?.args[index]))) {
      last = {args, result: derive(...(args as Args))};
    }
    return last.result;
  };
}

export function devInvariant(condition: unknown, message: string): void {
  if (!condition) console.error(message);
}

export const isPlainRecord = (value: unknown): value is AnyRecord => {
  if (typeof value !== 'object' || value === null) return false;
  const prototype = Object.getPrototypeOf(value);
  return prototype === Object.prototype || prototype === null;
};

/** The records in a list that comes from outside. Anything but a list has none. */
export const recordsIn = (value: unknown): AnyRecord[] =>
  Array.isArray(value) ? value.filter(isPlainRecord) : [];

/** Ids and names may come as numbers. */
export const asText = (value: unknown): string | undefined =>
  typeof value === 'string' || typeof value === 'number' ? String(value) : undefined;

/** For what comes from outside: anything but a record counts as an empty one. */
export const toPlainRecord = (value: unknown): AnyRecord => (isPlainRecord(value) ? value : {});

/** What stands in these fields is for the host, or goes back to the server with an answer: it stays as it came. */
const HANDED_ON = new Set(['params', 'payload', 'actionPayload']);

/** No letter of any language carries more marks, nor a picture more colours of skin: a screen needs ages to set it. */
const TOO_MANY_MARKS = /([\p{M}\p{EMod}]{30})[\p{M}\p{EMod}]+/gu;

function tidy(value: unknown, keepsNulls: boolean, depth: number): unknown {
  if (typeof value === 'string' && !keepsNulls) return value.replace(TOO_MANY_MARKS, '$1');
  const isList = Array.isArray(value);
  if (!isList && !isPlainRecord(value)) return keepsNulls ? value : (value ?? undefined);
  if (depth > GREATEST_DEPTH) return undefined;
  if (isList) {
    const items = keepsNulls ? value : value.filter(item => item !== null);
    return items.map(item => tidy(item, keepsNulls, depth + 1));
  }
  const given = Object.entries(keepsNulls ? value : compactObject(value));
  return Object.fromEntries(
    given.map(([key, field]) => [key, tidy(field, keepsNulls || HANDED_ON.has(key), depth + 1)]),
  );
}

/** A copy without what is null, in records and in lists, and without what nobody reads: nested too deep, or piled too high. */
export const dropNulls = <Value>(value: Value): Value => tidy(value, false, 0) as Value;

const UNSAFE_KEYS = new Set(['__proto__', 'constructor', 'prototype']);

/**
 * Lays records over one another, field by field and at every depth. Absent values of a later layer change nothing,
 * lists are replaced whole, and no layer is changed. The layers may come from outside.
 */
export function mergeDeep<Base extends object>(base: Base, ...layers: (object | null | undefined)[]): Base {
  const merged: AnyRecord = {};
  for (const layer of [base, ...layers]) {
    for (const [key, value] of Object.entries(layer ?? {})) {
      if (UNSAFE_KEYS.has(key) || value === undefined) continue;
      const below = merged[key];
      merged[key] = isPlainRecord(value) ? mergeDeep(isPlainRecord(below) ? below : {}, value) : value;
    }
  }
  return merged as Base;
}

/** A record whose entries are each made when they are first read. */
export function lazily<Table extends Record<string, () => unknown>>(
  table: Table,
): {readonly [Name in keyof Table]: ReturnType<Table[Name]>} {
  const entries = {};
  for (const [name, make] of Object.entries(table)) {
    let entry: unknown;
    Object.defineProperty(entries, name, {
      enumerable: true,
      get() {
        entry ??= make();
        return entry;
      },
    });
  }
  return entries as {[Name in keyof Table]: ReturnType<Table[Name]>};
}

/** As `mergeDeep`, with each field merged when it is first read. */
export function mergeLazily(...layers: AnyRecord[]): AnyRecord {
  const names = [...new Set(layers.flatMap(Object.keys))].filter(name => !UNSAFE_KEYS.has(name));
  const merge = (name: string) =>
    mergeDeep<AnyRecord>({}, ...layers.map(layer => ({[name]: layer[name]})))[name];
  return lazily(Object.fromEntries(names.map(name => [name, () => merge(name)])));
}

/** Whether two values made of records, lists and plain values hold the same, at every depth. */
export function isSameContent(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true;
  if (Array.isArray(one) !== Array.isArray(other)) return false;
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false;
  const fields = Object.entries(one);
  return (
    fields.length === Object.keys(other).length &&
    fields.every(
      ([key, value]) => Object.hasOwn(other, key) && isSameContent(value, (other as AnyRecord)[key]),
    )
  );
}
