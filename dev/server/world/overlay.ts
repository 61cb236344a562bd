import type {LooseRecord} from '../../../src/core/records';
import {isRecord} from '../http/exchange';

/** The record with the change laid over it: records are merged, null takes a field away, all else replaces. */
export function lay<Value extends object>(base: Value, change: object): Value {
  const result = {...base} as LooseRecord;
  for (const [key, value] of Object.entries(change)) {
    if (key === '__proto__') continue;
    if (value === null) delete result[key];
    else if (isRecord(value)) result[key] = lay(isRecord(result[key]) ? result[key] : {}, value);
    else result[key] = value;
  }
  return result as Value;
}

export const layAll = <Value extends object>(base: Value, changes: object[]): Value =>
  changes.reduce<Value>(lay, base);
