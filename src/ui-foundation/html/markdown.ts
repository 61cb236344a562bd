import {isHTML} from '../kit/htmlText';
import {escapeHtml, inlineToHtml, type References, toLabel} from './markdownInline';

/** A text whose quotes and lists stand deeper in one another stays as it is. */
const DEEPEST = 12;
/** Rows get all the columns of their table, so that a wide and long one would be far longer than its text. */
const MOST_COLUMNS = 20;
/** Letters of an address by the places that might name it: each of them repeats it. */
const LONGEST_REPEATED = 1_000_000;

const FENCE = /^ {0,3}(?:(`{3,})[^`]*|(~{3,}).*)$/s;
const HEADING = /^ {0,3}(#{1,6})(?=\s|$)/;
const RULE = /^ {0,3}([-*_])(?:[ \t]*\1){2,}[ \t]*$/;
const QUOTE = /^ {0,3}> ?/;
const ITEM = /^ {0,3}(?:([-*+])|(\d{1,9})([.)]))(?: {1,4}(?=\S)|(?=\s|$))/;
const UNDERLINE = /^ {0,3}(=+|-+)\s*$/;
const COLUMNS = /^(?=[^-]*-)[\s:|-]+$/;
const INDENT = /^(?: {4}|\t)/;
const REFERENCE = /^ {0,3}\[([^[\]]{1,99})\]:\s+<?([^\s<>]+)>?(?:\s+(?:"[^"]*"|'[^']*'))?\s*$/;

const isBlank = (line: string | undefined): boolean => !line?.trim();

/** Begins something of its own right below a text. */
const isStart = (line: string): boolean =>
  [FENCE, HEADING, RULE, QUOTE, /^ {0,3}(?:[-*+]|1[.)]) +\S/].some(start => start.test(line));

/** A "\|" is no border. */
function cellsOf(line: string): string[] {
  const cells = line
    .trim()
    .replace(/^\|/, '')
    .split(/(?<!\\)\|/);
  if (cells.length > 1 && isBlank(cells.at(-1))) cells.pop();
  return cells.map(cell => cell.trim().replaceAll('\\|', '|'));
}

interface Place {
  references: References;
  depth: number;
  /** Texts stand right in their item of a list, without a paragraph. */
  isTight?: boolean;
}

function readBlocks(lines: readonly string[], place: Place): string {
  const {references, depth, isTight} = place;
  if (depth > DEEPEST) throw new Error('The text is nested too deeply');
  const inside = {references, depth: depth + 1};
  const inline = (text: string) => inlineToHtml(text, references);
  let at = 0;

  /** The lines from here to the first one that doesn't belong to them. */
  function take(belongs: (line: string, before: string) => boolean): string[] {
    const start = at;
    at += 1;
    while (at < lines.length && belongs(lines[at], lines[at - 1])) at += 1;
    return lines.slice(start, at);
  }

  function readCode(fence: string): string {
    const isEnd = (line: string) =>
      line.trim().startsWith(fence) && FENCE.test(line) && !line.trim().replaceAll(fence[0], '');
    const [, ...code] = take(line => !isEnd(line));
    at += 1;
    return `<pre><code>${escapeHtml(code.join('\n'))}\n</code></pre>\n`;
  }

  function readList(): string {
    const [, bullet, number, sign] = ITEM.exec(lines[at]) ?? [];
    const items: string[][] = [];
    for (;;) {
      const item = ITEM.exec(lines[at] ?? '');
      if (!item || item[1] !== bullet || item[3] !== sign || RULE.test(lines[at])) break;
      const indent = new RegExp(`^ {1,${item[0].length}}`);
      const isInside = (line: string) => line.startsWith(' '.repeat(Math.min(item[0].length, 4)));
      const [first, ...others] = take(
        (line, before) =>
          isBlank(line) || isInside(line) || !(isBlank(before) || isStart(line) || ITEM.test(line)),
      );
      items.push([first.slice(item[0].length), ...others.map(line => line.replace(indent, ''))]);
    }
    // The empty lines behind the list belong to nothing.
    const last = items[items.length - 1];
    while (last.length > 1 && isBlank(last.at(-1))) last.pop();
    const isLoose = items.some(item => item.slice(1).some(isBlank));
    const tag = bullet ? 'ul' : 'ol';
    const content = items.map(item => `<li>${readBlocks(item, {...inside, isTight: !isLoose})}</li>\n`);
    const start = Number(number ?? 1) === 1 ? '' : ` start="${Number(number)}"`;
    return `<${tag}${start}>\n${content.join('')}</${tag}>\n`;
  }

  function readTable(): string {
    const border = lines[at + 1];
    const [head, , ...rows] = take(line => line === border || !(isBlank(line) || isStart(line)));
    const columns = cellsOf(head);
    const row = (cells: string[], tag: string) =>
      `<tr>\n${columns.map((_, column) => `<${tag}>${inline(cells[column] ?? '')}</${tag}>\n`).join('')}</tr>\n`;
    const body = rows.map(line => row(cellsOf(line), 'td')).join('');
    return `<table>\n<thead>\n${row(columns, 'th')}</thead>\n${body && `<tbody>${body}</tbody>`}</table>\n`;
  }

  const isTable = () =>
    lines[at].includes('|') &&
    COLUMNS.test(lines[at + 1] ?? '') &&
    cellsOf(lines[at]).length === cellsOf(lines[at + 1]).length &&
    cellsOf(lines[at]).length <= MOST_COLUMNS;

  function readText(): string {
    let underline: string | undefined;
    const text = take(line => {
      underline = UNDERLINE.exec(line)?.[1][0];
      return !(underline || isBlank(line) || isStart(line) || isTable());
    });
    if (underline) at += 1;
    const content = inline(
      text
        .map(line => line.trimStart())
        .join('\n')
        .trimEnd(),
    );
    const tag = underline ? (underline === '=' ? 'h1' : 'h2') : 'p';
    return isTight && !underline ? content : `<${tag}>${content}</${tag}>\n`;
  }

  function readBlock(): string {
    const line = lines[at];
    const [, ticks, fence = ticks] = FENCE.exec(line) ?? [];
    if (fence) return readCode(fence);
    const [, marks] = HEADING.exec(line) ?? [];
    if (marks) {
      at += 1;
      const title = line
        .trim()
        .slice(marks.length)
        .trim()
        .replace(/(?:^|\s)#+$/, '');
      return `<h${marks.length}>${inline(title.trim())}</h${marks.length}>\n`;
    }
    if (RULE.test(line)) {
      at += 1;
      return '<hr>\n';
    }
    if (INDENT.test(line)) {
      const code = take(next => INDENT.test(next)).map(each => each.replace(INDENT, ''));
      return `<pre><code>${escapeHtml(code.join('\n'))}\n</code></pre>\n`;
    }
    if (QUOTE.test(line)) {
      const quoted = take(
        (next, before) =>
          QUOTE.test(next) || !(isBlank(next) || isBlank(before.replace(QUOTE, '')) || isStart(next)),
      );
      const content = readBlocks(
        quoted.map(each => each.replace(QUOTE, '')),
        inside,
      );
      return `<blockquote>\n${content}</blockquote>\n`;
    }
    if (ITEM.test(line)) return readList();
    return isTable() ? readTable() : readText();
  }

  let html = '';
  while (at < lines.length) {
    if (isBlank(lines[at])) at += 1;
    else html += readBlock();
  }
  return html;
}

/**
 * The HTML of a Markdown text, in no more time than the text is long. A plain text stays as it is, unless that would lose
 * a part of it where it is drawn: "Press <Enter>".
 */
export function getMarkdownHTML(markdown = ''): string {
  const references = new Map<string, string>();
  const lines = markdown.split(/\r\n?|\n/).filter(line => {
    const [, label, address] = REFERENCE.exec(line) ?? [];
    if (label) references.set(toLabel(label), address);
    return !label;
  });
  const longest = [...references.values()].reduce((most, {length}) => Math.max(most, length), 0);
  if (longest * markdown.split(']').length > LONGEST_REPEATED) return markdown;
  try {
    const html = readBlocks(lines, {references, depth: 0});
    const isPlain = !markdown.includes('<') && html === `<p>${escapeHtml(markdown.trim())}</p>\n`;
    return !html || isPlain ? markdown : html;
  } catch {
    return markdown;
  }
}

/** The HTML of a message's text. A plain one has none. */
export function toRichText(text: string, isMarkdownText: boolean): string {
  if (isHTML(text)) return text;
  return isMarkdownText ? getMarkdownHTML(text).trim() : '';
}
