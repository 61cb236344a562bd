/** Looks an id from outside up in a record: one like "constructor" must not find what every record inherits. */
export function ownValue<Value>(
  record: Readonly<Record<string, Value>> | undefined,
  key: string | null | undefined,
): Value | undefined {
  return record && key != null && Object.hasOwn(record, key) ? record[key] : undefined;
}
