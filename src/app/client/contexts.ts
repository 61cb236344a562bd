import type {LooseRecord} from '../../core/records';
import {isPresent} from '../../core/utils/objects';

function toText(value: unknown): string {
  return typeof value === 'object' ? JSON.stringify(value) : String(value);
}

/** The form in which the server takes a context: each value as a list of texts, empty for what the app doesn't know. */
export function sanitizeContext(context: LooseRecord | undefined): Record<string, string[]> {
  const entries = Object.entries(context ?? {});
  return Object.fromEntries(
    entries.map(([key, value]) => [key, [value].flat().filter(isPresent).map(toText)]),
  );
}
