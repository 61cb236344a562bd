/** The text that a native module gets for a record. Empty when there is none, as for a record that holds itself. */
export function toJson(value: unknown): string {
  try {
    return JSON.stringify(value, withMessage) ?? '';
  } catch {
    return '';
  }
}

/** An error has no fields of its own that JSON would show. */
const withMessage = (_key: string, value: unknown): unknown =>
  value instanceof Error ? {message: value.message} : value;
