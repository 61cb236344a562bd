import type {LooseRecord} from '../../state/records';

function toText(value: unknown): string {
  return typeof value === 'object' && value !== null ? JSON.stringify(value) : String(value);
}

/** The form in which the server takes a context: each value as a list of texts. */
export function sanitizeContext(context: LooseRecord | undefined): Record<string, string[]> {
  const entries = Object.entries(context ?? {});
  return Object.fromEntries(
    entries.map(([key, value]) => [key, (Array.isArray(value) ? value : [value]).map(toText)]),
  );
}
