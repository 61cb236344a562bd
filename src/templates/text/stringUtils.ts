import type {LooseRecord} from '../../core/records';
import {truncate} from '../../core/utils/truncate';

// JSON

/** Nothing for what JSON cannot hold. */
export function stringifyJSON(value: unknown): string | undefined {
  try {
    return JSON.stringify(value);
  } catch {
    return undefined;
  }
}
export const stringify = stringifyJSON;

// Blanks and line breaks

export const trimWhiteSpacesAndTrailingNewLines = (text: string): string => text.trim();

/** What the editor of the articles leaves at the end of its texts. */
const EMPTY_PARAGRAPH = /^<p(?=[^>]*\sclass="export-block__parent")[^>]*><span[^>]*>\u200b<\/span><\/p>$/;

/** Takes blanks or empty paragraphs off the end, whichever stand last. */
export function trimTrailingSpaceFromHtml(html: string): string {
  const text = html.trimStart();
  const trimmed = text.trimEnd();
  if (trimmed !== text) return trimmed;
  let end = text.length;
  for (;;) {
    const start = text.lastIndexOf('<p', end - 1);
    if (start < 0 || !EMPTY_PARAGRAPH.test(text.slice(start, end))) return text.slice(0, end);
    end = start;
  }
}

export const removeLineBreaks = (text = '', replacement = ''): string =>
  text.replace(/[\r\n\t]+/g, () => replacement);

export const removeVerticalTabs = (text: string | null = '', replacement = ''): string =>
  (text ?? '').replace(/&#xb;|\v/g, () => replacement);

// Letters

export const toTitleCase = (text: string | undefined): string | undefined =>
  text?.replace(/\w\S*/g, word => word[0].toUpperCase() + word.slice(1).toLowerCase());

/** Whether a text begins with a digit or a capital letter of the English alphabet. */
export const isCharacterAnAlphabetOrNumeric = (text = ''): boolean => /^[A-Z0-9]/.test(text);

/** "VIDEO_CALL" as "Video Call". What is not written in capitals stays as it is. */
export function capitalizeAndReplace(text: string, separator: string | RegExp = /[\s_]/): string {
  if (!/^[A-Z\s_]+$/.test(text) || text !== text.trim()) return text;
  return text
    .split(separator)
    .map(word => word.charAt(0) + word.slice(1).toLowerCase())
    .join(' ');
}

/** Curly quotes become plain ones, and all but those around the text are escaped. */
export const escapeString = (text: string): string =>
  text
    .replace(/[“”‘’]/g, '"')
    .replace(/"/g, (quote, index: number, whole: string) =>
      index === 0 || index === whole.length - 1 ? quote : `\\${quote}`,
    );

// Shortening

export const getTrimmedLabel = (label = '', maxLength = 16): string =>
  label.length <= maxLength ? label : `${label.slice(0, maxLength - 2)}…`;

const LONGEST_VALUE = 18;

/** The first values, and how many more there are. */
export function truncateValues(values: readonly string[], limit = 3): string {
  if (values.length <= limit) return values.join(', ');
  const shown = values.slice(0, limit).map(value => `${truncate(value, LONGEST_VALUE)}, `);
  return `${shown.join('')} +${values.length - limit}`;
}

// Addresses and queries

export const isUrl = (text = ''): boolean => /(?:https?:\/\/|www)[^\s<]{3}/i.test(text);

/** Nested records and lists are written as "filter[state]=open&filter[tags][0]=new". */
export function stringifyQuery(query: object = {}, prefix = ''): string {
  return Object.entries(query)
    .map(([key, value]) => {
      const name = prefix ? `${prefix}[${encodeURIComponent(key)}]` : encodeURIComponent(key);
      return typeof value === 'object' && value !== null
        ? stringifyQuery(value, name)
        : `${name}=${encodeURIComponent(String(value))}`;
    })
    .filter(Boolean)
    .join('&');
}

// Templates

/** Puts each value in the place of its "{name}", wherever it stands. What a value holds itself is left alone. */
export const formatString = (template: string, values: LooseRecord): string =>
  template.replace(/\{([^{}]*)\}/g, (placeholder, name: string) =>
    Object.hasOwn(values, name) ? String(values[name]) : placeholder,
  );

const PLACEHOLDER = /\$\{([^}]*)\}/g;
const ONE_PLACEHOLDER = /^\$\{([^}]*)\}$/;
const NAME_PATH = /^[\p{L}_$][\p{L}\p{N}_$]*(?:\.[\p{L}\p{N}_$]+)*$/u;

/** The value at a path like "user.address.city". Throws where the path leads nowhere. */
function lookUp(path: string, variables: LooseRecord): unknown {
  if (!NAME_PATH.test(path)) throw new Error(`"${path}" is no name`);
  const [name, ...fields] = path.split('.');
  if (!Object.hasOwn(variables, name)) throw new Error(`Nothing is called "${name}"`);
  return fields.reduce<unknown>((value, field) => {
    if (value == null) throw new Error(`"${path}" has no "${field}"`);
    return Object.hasOwn(Object(value), field) ? (value as LooseRecord)[field] : undefined;
  }, variables[name]);
}

/**
 * Fills a configured text like "Hello ${user.name}"; nothing in it is ever run. A template that is one placeholder
 * gives the value itself. When a placeholder cannot be read, the result is the fallback.
 */
export function parseTemplateString(
  template: string | undefined,
  variables: LooseRecord,
  fallback?: unknown,
): unknown {
  if (!template) return fallback;
  // Looking for the end of a placeholder where none ends any more would take ever longer.
  const end = template.lastIndexOf('}') + 1;
  const fill = (_: string, path: string) => String(lookUp(path, variables) ?? '');
  try {
    const [, onlyPath] = ONE_PLACEHOLDER.exec(template.trim()) ?? [];
    if (onlyPath !== undefined) return lookUp(onlyPath, variables);
    return template.slice(0, end).replace(PLACEHOLDER, fill) + template.slice(end);
  } catch {
    return fallback;
  }
}
