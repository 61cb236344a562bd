import type {LooseRecord} from '../../core/records';
import {ownValue} from '../../state/ownValue';

/** For example "%%[status]". */
const PLACEHOLDER = /%%\[(\w+)]/g;

const fill = (text: string | undefined, values: Readonly<LooseRecord>): string =>
  String(text ?? '').replace(PLACEHOLDER, (_, key: string) => String(ownValue(values, key) ?? ''));

/** Puts the values in the place of their placeholders; what has no value is left out. Of a record, in every field. */
export function resolvePlaceholders(text: string | undefined, values: Readonly<LooseRecord>): string;
export function resolvePlaceholders<Field extends string>(
  texts: Readonly<Record<Field, string | undefined>>,
  values: Readonly<LooseRecord>,
): Record<Field, string>;
export function resolvePlaceholders(
  source: string | undefined | Readonly<Record<string, string | undefined>>,
  values: Readonly<LooseRecord>,
): string | Record<string, string> {
  if (typeof source !== 'object') return fill(source, values);
  return Object.fromEntries(Object.entries(source).map(([field, text]) => [field, fill(text, values)]));
}
