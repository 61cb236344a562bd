/** The entities of the characters 160 to 255, in order. */
const LATIN_1 =
  'nbsp iexcl cent pound curren yen brvbar sect uml copy ordf laquo not shy reg macr deg plusmn sup2 sup3 acute micro para middot cedil sup1 ordm raquo frac14 frac12 frac34 iquest Agrave Aacute Acirc Atilde Auml Aring AElig Ccedil Egrave Eacute Ecirc Euml Igrave Iacute Icirc Iuml ETH Ntilde Ograve Oacute Ocirc Otilde Ouml times Oslash Ugrave Uacute Ucirc Uuml Yacute THORN szlig agrave aacute acirc atilde auml aring aelig ccedil egrave eacute ecirc euml igrave iacute icirc iuml eth ntilde ograve oacute ocirc otilde ouml divide oslash ugrave uacute ucirc uuml yacute thorn yuml';

/**
 * The place in the list gives the code: "nbsp" at index 0 becomes 160 and "yuml" at index 95
 * becomes 255. A name that is dropped or moved shifts every name after it.
 */
const CHARACTERS = new Map<string, string>([
  ...LATIN_1.split(' ').map((name, index): [string, string] => [name, String.fromCodePoint(160 + index)]),
  ...Object.entries({
    amp: '&',
    lt: '<',
    gt: '>',
    quot: '"',
    apos: "'",
    OElig: 'Œ',
    oelig: 'œ',
    Scaron: 'Š',
    scaron: 'š',
    Yuml: 'Ÿ',
    fnof: 'ƒ',
    ensp: '\u2002',
    emsp: '\u2003',
    thinsp: '\u2009',
    zwnj: '\u200c',
    zwj: '\u200d',
    lrm: '\u200e',
    rlm: '\u200f',
    ndash: '–',
    mdash: '—',
    lsquo: '‘',
    rsquo: '’',
    sbquo: '‚',
    ldquo: '“',
    rdquo: '”',
    bdquo: '„',
    dagger: '†',
    bull: '•',
    hellip: '…',
    permil: '‰',
    prime: '′',
    lsaquo: '‹',
    rsaquo: '›',
    euro: '€',
    trade: '™',
    larr: '←',
    uarr: '↑',
    rarr: '→',
    darr: '↓',
    harr: '↔',
    minus: '−',
    infin: '∞',
    ne: '≠',
    le: '≤',
    ge: '≥',
    check: '✓',
  }),
]);

/**
 * The semicolon is required, so "&amp" without one stays as written. The flag `i` lets "&#X27;"
 * and hex digits of either case match.
 */
const ENTITY = /&(?:#x([0-9a-f]{1,6})|#(\d{1,7})|([a-z][a-z0-9]{1,7}));/gi;

/**
 * `String.fromCodePoint` throws above 0x10ffff, and a surrogate code would give half a character.
 * `undefined` tells the caller to keep the entity as written, as with "&#0;".
 */
function characterOf(code: number): string | undefined {
  const isCharacter = code > 0 && code <= 0x10ffff && (code < 0xd800 || code > 0xdfff);
  return isCharacter ? String.fromCodePoint(code) : undefined;
}

/** Turns the entities of an HTML text (`&amp;`, `&#39;`) into their characters; unknown ones stay as written. */
export function decodeEntities(text: string): string {
  // One pass only: what a replacement yields is not read again, so "&amp;lt;" becomes "&lt;" and
  // not "<".
  return text.replace(ENTITY, (entity, hex?: string, decimal?: string, name?: string) => {
    // The pattern ignores case but this lookup doesn't, since "Agrave" and "agrave" are two
    // characters. "&AMP;" therefore stays as written.
    if (name) return CHARACTERS.get(name) ?? entity;
    return characterOf(hex ? Number.parseInt(hex, 16) : Number(decimal)) ?? entity;
  });
}
