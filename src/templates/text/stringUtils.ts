import {marked} from 'marked';
import type {LooseRecord} from '../../core/records';

// JSON

/** Nothing for what JSON cannot hold. */
export function stringifyJSON(value: unknown): string | undefined {
  try {
    return JSON.stringify(value);
  } catch {
    return undefined;
  }
}

// Blanks and line breaks

export const trimWhiteSpacesAndTrailingNewLines = (text: string): string => text.trim();

/** Paragraphs without content that the editor of the articles leaves at the end of what it exports. */
const EMPTY_PARAGRAPHS_AT_END =
  /(?:<p(?=[^>]*\sclass="export-block__parent")[^>]*><span[^>]*>\u200b<\/span><\/p>)+$/;

/** Takes blanks or empty paragraphs off the end, whichever stand last. */
export function trimTrailingSpaceFromHtml(html: string): string {
  const start = html.trimStart();
  const trimmed = start.trimEnd();
  return trimmed === start ? start.replace(EMPTY_PARAGRAPHS_AT_END, '') : trimmed;
}

export const removeLineBreaks = (text = '', replacement = ''): string =>
  text.replace(/[\r\n\t]+/g, () => replacement);

export const removeVerticalTabs = (text: string | null = '', replacement = ''): string =>
  (text ?? '').replace(/&#xb;|\v/g, () => replacement);

// Letters

export const toTitleCase = (text: string | undefined): string | undefined =>
  text?.replace(/\w\S*/g, word => word[0].toUpperCase() + word.slice(1).toLowerCase());

export const getInitialLetterFromString = (text: string | undefined): string | false =>
  text ? text[0].toUpperCase() : false;

/** Whether a text begins with a digit or a capital letter of the English alphabet. */
export const isCharacterAnAlphabetOrNumeric = (text = ''): boolean => /^[A-Z0-9]/.test(text);

/** "VIDEO_CALL" as "Video Call". What is not written in capitals stays as it is. */
export function capitalizeAndReplace(text: string, separator: string | RegExp = /[\s_]/): string {
  if (!/^[A-Z_](?:[A-Z\s_]*[A-Z_])?$/.test(text)) return text;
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
const truncate = (value: string): string =>
  value.length > LONGEST_VALUE ? `${value.slice(0, LONGEST_VALUE - 3)}...` : value;

/** The first values, and how many more there are. */
export function truncateValues(values: readonly string[], limit = 3): string {
  if (values.length <= limit) return values.join(', ');
  const shown = values.slice(0, limit).map(value => `${truncate(value)}, `);
  return `${shown.join('')} +${values.length - limit}`;
}

// Addresses and queries

export const isUrl = (text = ''): boolean => /(?:https?:\/\/|www|www2\.)[^\s<]{3,}/i.test(text);

const isNested = (value: unknown): value is object => typeof value === 'object' && value !== null;

/** Nested records and lists are written as "filter[state]=open&filter[tags][0]=new". */
export function stringifyQuery(query: object = {}, prefix = ''): string {
  return Object.entries(query)
    .map(([key, value]) => {
      const name = prefix ? `${prefix}[${encodeURIComponent(key)}]` : encodeURIComponent(key);
      return isNested(value) ? stringifyQuery(value, name) : `${name}=${encodeURIComponent(String(value))}`;
    })
    .filter(Boolean)
    .join('&');
}

// Templates

/** Puts each value in the place of its "{name}", wherever it stands. */
export const formatString = (template: string, values: LooseRecord): string =>
  Object.entries(values).reduce(
    (text, [name, value]) => text.replaceAll(`{${name}}`, () => String(value)),
    template,
  );

const PLACEHOLDER = /\$\{([^}]*)\}/g;
const ONE_PLACEHOLDER = /^\$\{([^}]*)\}$/;
const NAME_PATH = /^\s*[\p{L}_$][\p{L}\p{N}_$]*(?:\.[\p{L}\p{N}_$]+)*\s*$/u;

const ownField = (value: object, name: string): unknown =>
  Object.hasOwn(value, name) ? (value as LooseRecord)[name] : undefined;

/** The value at a path like "user.address.city". Throws where the path leads nowhere. */
function lookUp(path: string, variables: LooseRecord): unknown {
  if (!NAME_PATH.test(path)) throw new Error(`"${path}" is no name`);
  const [name, ...fields] = path.trim().split('.');
  if (!Object.hasOwn(variables, name)) throw new Error(`Nothing is called "${name}"`);
  return fields.reduce<unknown>((value, field) => {
    if (value == null) throw new Error(`"${path}" has no "${field}"`);
    return ownField(Object(value), field);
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
  try {
    const [, onlyPath] = ONE_PLACEHOLDER.exec(template.trim()) ?? [];
    if (onlyPath !== undefined) return lookUp(onlyPath, variables);
    return template.replace(PLACEHOLDER, (_, path: string) => String(lookUp(path, variables)));
  } catch {
    return fallback;
  }
}

// Markup

const UNWANTED_DECLARATIONS = /(?:font-family|border-style|font-size):\s[\w\-' ,]*;/g;

export const filterRichTextHTMLAttributes = (
  html: string | null = '',
  pattern: string | RegExp = UNWANTED_DECLARATIONS,
): string => (html ?? '').replace(typeof pattern === 'string' ? new RegExp(pattern, 'g') : pattern, '');

/** Nothing for a text whose marks stand in one another too deep to be followed. */
function readMarkdown(markdown: string) {
  try {
    return marked.lexer(markdown);
  } catch {
    return [];
  }
}

/** The HTML of a Markdown text. A plain sentence, and what cannot be read, stays as it is. */
export function getMarkdownHTML(markdown = ''): string {
  const blocks = readMarkdown(markdown);
  if (blocks.length === 0) return markdown;
  const [block] = blocks;
  const isPlain =
    blocks.length === 1 &&
    block.type === 'paragraph' &&
    Boolean(block.tokens?.every(token => token.type === 'text'));
  return isPlain ? markdown : marked.parser(blocks);
}
