/** The addresses of links that name them further down in the text, by label. */
export type References = ReadonlyMap<string, string>;

const ENTITIES: Record<string, string> = {'&': '&amp;', '<': '&lt;', '>': '&gt;', '"': '&quot;'};

export const escapeHtml = (text: string): string => text.replace(/[&<>"]/g, sign => ENTITIES[sign]);

export const toLabel = (text: string): string => text.trim().replace(/\s+/g, ' ').toLowerCase();

const TOKENS = [
  /\\([!-/:-@[-`{-~])/, // 1: a sign that means itself
  /((?:\\| {2,})\n)/, // 2: the end of a line
  /(`+)/, // 3: code
  /<([a-z][a-z\d+.-]{1,31}:[^\s<>]*)>/, // 4: an address between brackets
  /(&(?:#\d{1,7}|#x[\da-f]{1,6}|[a-z][a-z\d]{1,31});)/, // 5: HTML's name of a sign
  /((?:https?:\/\/|www\.)[^\s<]+)/, // 6: an address
  /<?([\w.+-]{1,64}@(?:[\w-]{1,63}\.){1,9}[a-z]{2,63})\b>?/, // 7: a mail address
  /(!?\[)/, // 8: a link or a picture
  /(\])/, // 9: its end
  /(\*+|_+|~+)/, // 10: emphasis
  /[a-z\d]+| +|./,
];
const TOKEN = new RegExp(TOKENS.map(({source}) => source).join('|'), 'gisy');

/** Behind the text of a link: its address and perhaps a title, or a label. */
const TARGET =
  /\(\s*(?!\s)(?:<([^<>\n]*)>|((?:[^\s()]|\([^\s()]*\))*))(?:\s+(?:"[^"]*"|'[^']*'))?\s*\)|\[([^[\]]{0,99})\]|/y;
const LONGEST_LABEL = 99;

const AFTER_ADDRESS = new Set('?!.,:;*_~\'"]');
const LONGEST_RUN = 9;

interface Emphasis {
  sign: string;
  length: number;
  /** Its place among the pieces. */
  piece: number;
  tags: string;
  canEnd: boolean;
}

const isBlank = (sign = ' ') => /\s/.test(sign);
const isPunctuation = (sign = '') => /[^\p{L}\p{N}\s]/u.test(sign);

/** Whether marks can begin an emphasis, and whether they can end one. */
function sidesOf(sign: string, before: string | undefined, after: string | undefined): [boolean, boolean] {
  const begins = !isBlank(after) && (!isPunctuation(after) || isBlank(before) || isPunctuation(before));
  const ends = !isBlank(before) && (!isPunctuation(before) || isBlank(after) || isPunctuation(after));
  // "snake_case" is a word.
  const isInWord = sign === '_' && begins && ends;
  return [begins && (!isInWord || isPunctuation(before)), ends && (!isInWord || isPunctuation(after))];
}

/** For each run of "`" the place of the next one that is as long. */
function pairCodeMarks(text: string): Map<number, number> {
  const nextByLength = new Map<number, number>();
  const pairs = new Map<number, number>();
  for (const {0: run, index} of [...text.matchAll(/`+/g)].reverse()) {
    const next = nextByLength.get(run.length);
    if (next !== undefined) pairs.set(index, next);
    nextByLength.set(run.length, index);
  }
  return pairs;
}

/** The HTML of a text without paragraphs. It is read once from start to end, and each mark is looked at once. */
export function inlineToHtml(text: string, references: References): string {
  const pieces: string[] = [];
  const emphases: Emphasis[] = [];
  let brackets: {piece: number; end: number; emphases: number}[] = [];
  const openCounts = new Map<string, number>();
  const codeEnds = pairCodeMarks(text);

  const count = (sign: string, change: number) => openCounts.set(sign, (openCounts.get(sign) ?? 0) + change);
  const dropEmphases = (left: number) => {
    for (const {sign} of emphases.splice(left)) count(sign, -1);
  };
  const link = (address: string, label: string) =>
    pieces.push(`<a href="${escapeHtml(address)}">${escapeHtml(label)}</a>`);

  function readAddress(found: string, start: number): number {
    let length = found.length;
    const isClosed = found.includes('(');
    while (AFTER_ADDRESS.has(found[length - 1]) || (found[length - 1] === ')' && !isClosed)) length -= 1;
    const address = found.slice(0, length);
    link(/^www/i.test(address) ? `http://${address}` : address, address);
    return start + length;
  }

  function readCode(marks: string, start: number): number {
    const end = codeEnds.get(start);
    if (end === undefined) {
      pieces.push(marks);
      return start + marks.length;
    }
    const code = text.slice(start + marks.length, end).replace(/\n/g, ' ');
    const isPadded = code.startsWith(' ') && code.endsWith(' ') && code.trim() !== '';
    pieces.push(`<code>${escapeHtml(isPadded ? code.slice(1, -1) : code)}</code>`);
    return end + marks.length;
  }

  function closeBracket(end: number): number {
    const bracket = brackets.pop();
    TARGET.lastIndex = end;
    const [target, quoted, plain, label] = TARGET.exec(text) ?? [''];
    const inside = bracket && text.slice(bracket.end, Math.min(end - 1, bracket.end + LONGEST_LABEL));
    const address = target.startsWith('(')
      ? (quoted ?? plain)
      : references.get(toLabel(label || (inside ?? '')));
    if (!bracket || address === undefined) {
      pieces.push(']');
      return end;
    }
    dropEmphases(bracket.emphases);
    if (pieces[bracket.piece] === '![') {
      pieces.length = bracket.piece;
      pieces.push(`<img src="${escapeHtml(address)}" alt="${escapeHtml(inside ?? '')}">`);
    } else {
      pieces[bracket.piece] = `<a href="${escapeHtml(address)}">`;
      pieces.push('</a>');
      // No link stands in another one.
      brackets = [];
    }
    return end + target.length;
  }

  function readEmphasis(marks: string, start: number): void {
    const sign = marks[0];
    const [begins, ends] = sidesOf(sign, text[start - 1], text[start + marks.length]);
    let {length} = marks;
    let closed = '';
    while (ends && length > 0 && length <= LONGEST_RUN && openCounts.get(sign)) {
      const at = emphases.findLastIndex(open => open.sign === sign);
      const open = emphases[at];
      // In "**a*b**" the one in the middle stands for itself.
      if ((begins || open.canEnd) && length !== open.length && (length + open.length) % 3 === 0) {
        if (begins) break;
        dropEmphases(at);
        continue;
      }
      // Those between them have no end.
      dropEmphases(at + 1);
      if (sign === '~' && open.length !== length) break;
      const used = Math.min(2, length, open.length);
      const tag = sign === '~' ? 'del' : used === 2 ? 'strong' : 'em';
      length -= used;
      open.length -= used;
      open.tags = `<${tag}>${open.tags}`;
      closed += `</${tag}>`;
      pieces[open.piece] = sign.repeat(open.length) + open.tags;
      while ((brackets.at(-1)?.piece ?? -1) > open.piece) brackets.pop();
      if (open.length === 0) dropEmphases(at);
    }
    if (closed) pieces.push(closed);
    if (length === 0) return;
    pieces.push(sign.repeat(length));
    if (!begins || length > LONGEST_RUN || (sign === '~' && length > 2)) return;
    emphases.push({sign, length, piece: pieces.length - 1, tags: '', canEnd: ends});
    count(sign, 1);
  }

  for (let at = 0; at < text.length; ) {
    TOKEN.lastIndex = at;
    const [token = '', escaped, lineEnd, code, address, entity, url, mail, opening, closing, marks] =
      TOKEN.exec(text) ?? [];
    const start = at;
    at += token.length;
    if (escaped) pieces.push(escapeHtml(escaped));
    else if (lineEnd) pieces.push('<br>');
    else if (code) at = readCode(code, start);
    else if (address) link(address, address);
    else if (entity) pieces.push(entity);
    else if (url) at = readAddress(url, start);
    else if (mail) link(`mailto:${mail}`, mail);
    else if (opening) brackets.push({piece: pieces.push(opening) - 1, end: at, emphases: emphases.length});
    else if (closing) at = closeBracket(at);
    else if (marks) readEmphasis(marks, start);
    else pieces.push(escapeHtml(token));
  }
  return pieces.join('');
}
