/** The fallback in place of what is no JSON. */
export function safelyParseJSON<Value = Record<string, unknown>>(
  text: string,
  fallback = {} as Value,
): Value {
  try {
    return JSON.parse(text) as Value;
  } catch {
    return fallback;
  }
}
