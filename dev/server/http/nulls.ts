import {isRecord} from './exchange';

/** Lists and bodies of all kinds share these names. */
const NAMELESS = new Set(['', 'results']);

/**
 * Many servers write null for a field without a value, and so does this one in every other answer: for the fields
 * that it has written elsewhere in a record of the same name.
 */
export function createNullWriter(): (body: unknown) => unknown {
  const fields = new Map([
    ['messagePayload', new Set(['text', 'textEntities', 'attachment', 'mediaAttachments', 'events'])],
  ]);
  let answers = 0;

  const fieldsOf = (name: string, record: object): Iterable<string> => {
    if (NAMELESS.has(name)) return Object.keys(record);
    const known = fields.get(name) ?? new Set();
    fields.set(name, known);
    for (const field of Object.keys(record)) known.add(field);
    return known;
  };

  const write = (value: unknown, name: string): unknown => {
    if (Array.isArray(value)) return value.map(item => write(item, name));
    if (!isRecord(value) || Object.getPrototypeOf(value) !== Object.prototype) return value ?? null;
    return Object.fromEntries([...fieldsOf(name, value)].map(field => [field, write(value[field], field)]));
  };

  return body => {
    answers += 1;
    return answers % 2 === 0 && typeof body === 'object' ? write(body, '') : body;
  };
}
