/** No record that is meant to be read lies deeper in another one. Far deeper ones would end the app's stack. */
export const GREATEST_DEPTH = 100;

/** The text of a JSON value with null in place of what lies too deep. */
export function withoutDepths(text: string): string {
  let [depth, start, kept] = [0, 0, ''];
  for (const {0: token, index} of text.matchAll(/"[^"\\]*(?:\\.[^"\\]*)*"?|[[\]{}]/g)) {
    if (token === '[' || token === '{') {
      if (depth === GREATEST_DEPTH) kept += `${text.slice(start, index)}null`;
      depth += 1;
    } else if (token === ']' || token === '}') {
      depth -= 1;
      if (depth === GREATEST_DEPTH) start = index + 1;
    }
  }
  return kept + text.slice(start);
}

/** A phone's engine refuses a whole text for one value that is nested too deeply: the rest of it can be read. */
export function parseJSON(text: string): unknown {
  try {
    return JSON.parse(text);
  } catch (error) {
    if (error instanceof RangeError) return JSON.parse(withoutDepths(text));
    throw error;
  }
}

/** The fallback in place of what is no JSON. */
export function safelyParseJSON<Value = Record<string, unknown>>(
  text: string,
  fallback = {} as Value,
): Value {
  try {
    return parseJSON(text) as Value;
  } catch {
    return fallback;
  }
}
