// Measures and breaks texts as a phone does, with the letters of the fonts that the project has.
import {existsSync, readFileSync} from 'node:fs';
import {join} from 'node:path';
import opentype from 'opentype.js';

const root = join(import.meta.dirname, '../..');
const SUBSETS = ['latin', 'latin-ext', 'greek', 'cyrillic', 'vietnamese', 'symbols', 'math'];
/** How wide letters are that none of the fonts has, as a part of their size. */
const OTHER_WIDTHS = [
  [/\p{Mn}|\p{Cf}/u, 0],
  [/\p{Extended_Pictographic}/u, 1.245],
  [/[\u1100-\u11ff\u2e80-\ua4cf\uac00-\ud7ff\uf900-\ufaff\uff00-\uff60]/u, 1],
  // They join their neighbours.
  [/\p{Script=Arabic}/u, 0.45],
  [/./su, 0.56],
];

/** How far a line reaches above and below the letters' foot, and its first and last one on Android. */
const METRICS = {
  android: {ascent: 0.9277, descent: 0.2441, top: 1.0562, bottom: 0.271},
  ios: {ascent: 0.9521, descent: 0.2412, top: 0.9521, bottom: 0.2412},
};
const ICON_METRICS = {ascent: 0.85, descent: 0.15, top: 0.85, bottom: 0.15};

const fonts = new Map();
function loadFonts(weight, slant) {
  const name = `${weight}-${slant}`;
  if (!fonts.has(name)) {
    const files = SUBSETS.map(subset =>
      join(root, `node_modules/@fontsource/roboto/files/roboto-${subset}-${name}.woff`),
    );
    fonts.set(
      name,
      files.filter(existsSync).map(file => ({file, font: undefined})),
    );
  }
  return fonts.get(name);
}

function parse(file) {
  const bytes = readFileSync(file);
  return opentype.parse(bytes.buffer.slice(bytes.byteOffset, bytes.byteOffset + bytes.byteLength));
}

const iconFont = () => {
  fonts.set('icons', fonts.get('icons') ?? [{file: join(root, 'src/lib/assets/livechaticons.ttf')}]);
  return fonts.get('icons');
};

const NAMED_WEIGHTS = [
  [/thin/i, 100],
  [/light/i, 300],
  [/medium/i, 500],
  [/bold|demi|black/i, 700],
];

/** Which letters a phone takes for these properties of a text. */
export function findFace({fontFamily = '', fontWeight, fontStyle}) {
  if (/icons/i.test(fontFamily)) return {isIcon: true, weight: 400, isItalic: false};
  const named = NAMED_WEIGHTS.find(([name]) => name.test(fontFamily))?.[1] ?? 400;
  const wanted = fontWeight === 'bold' ? 700 : Number(fontWeight) || 400;
  // Roboto has no letters between these.
  const weight = [100, 300, 400, 500, 700, 900].findLast(made => made <= Math.max(named, wanted)) ?? 400;
  return {isIcon: false, weight, isItalic: fontStyle === 'italic' || /italic/i.test(fontFamily)};
}

const widths = new Map();

/** The width of a piece of text without spaces to break at, for letters of the size 1. */
function measureWord(word, {isIcon, weight, isItalic}) {
  const key = `${isIcon}${weight}${isItalic}${word}`;
  const known = widths.get(key);
  if (known !== undefined) return known;
  const faces = isIcon ? iconFont() : loadFonts(weight, isItalic ? 'italic' : 'normal');
  let width = 0;
  let previous;
  for (const letter of word) {
    const face = faces.find(each => {
      each.font ??= parse(each.file);
      return each.font.charToGlyphIndex(letter) > 0;
    });
    if (!face) {
      previous = undefined;
      width += OTHER_WIDTHS.find(([letters]) => letters.test(letter))[1];
      continue;
    }
    const {font} = face;
    const glyph = font.charToGlyph(letter);
    if (previous?.font === font) width += font.getKerningValue(previous.glyph, glyph) / font.unitsPerEm;
    width += glyph.advanceWidth / font.unitsPerEm;
    previous = {font, glyph};
  }
  widths.set(key, width);
  return width;
}

const widthOf = (text, {size, letterSpacing = 0, ...face}) =>
  measureWord(text, face) * size + letterSpacing * [...text].length;

/** A line may end behind a blank or a hyphen, and between letters of languages without blanks. */
const PARTS =
  /\n|[^\S\n\u00a0]+|[\u2e80-\ua4cf\uac00-\ud7ff\uf900-\ufaff\uff00-\uff60\u0e00-\u0e7f]|[^\s\u2e80-\ua4cf\uac00-\ud7ff\uf900-\ufaff\uff00-\uff60\u0e00-\u0e7f-]*-+|(?:[^\s\u2e80-\ua4cf\uac00-\ud7ff\uf900-\ufaff\uff00-\uff60\u0e00-\u0e7f-]|\u00a0)+/gu;

/**
 * Breaks a text into lines. Each piece has a text or is a box, and a `look`. What is returned says how large the text is,
 * and for each line where its pieces stand.
 */
export function breakText(
  pieces,
  {width = Number.POSITIVE_INFINITY, numberOfLines = 0, includeFontPadding = true, os},
) {
  const lines = [];
  let line = {pieces: [], width: 0, ink: 0};
  // Words can go on from one piece to the next.
  let word = [];
  let wordWidth = 0;
  const brokenWords = [];

  const endLine = isForced => {
    lines.push({...line, isForced});
    line = {pieces: [], width: 0, ink: 0};
  };
  const place = (part, partWidth, isBlank) => {
    line.pieces.push({...part, x: line.width, width: partWidth});
    line.width += partWidth;
    if (!isBlank) line.ink = line.width;
  };
  const endWord = () => {
    if (!word.length) return;
    if (line.ink > 0 && line.width + wordWidth > width + 0.01) endLine(false);
    for (const {part, partWidth} of word) {
      if (line.width + partWidth <= width + 0.01 || part.box) {
        place(part, partWidth, false);
        continue;
      }
      // Longer than a whole line: it breaks anywhere.
      let rest = '';
      for (const letter of part.text) {
        const more = rest + letter;
        if (line.width + widthOf(more, part.look) > width + 0.01 && (rest || line.ink > 0)) {
          if (rest) {
            place({...part, text: rest}, widthOf(rest, part.look), false);
            brokenWords.push(part.text);
          }
          endLine(false);
          rest = letter;
        } else rest = more;
      }
      place({...part, text: rest}, widthOf(rest, part.look), false);
    }
    word = [];
    wordWidth = 0;
  };

  for (const piece of pieces) {
    if (piece.box) {
      endWord();
      word.push({part: piece, partWidth: piece.box.width});
      wordWidth = piece.box.width;
      endWord();
      continue;
    }
    for (const text of piece.text.match(PARTS) ?? []) {
      const part = {...piece, text};
      if (text === '\n') {
        endWord();
        endLine(true);
        line.last = piece.look;
      } else if (/^\s+$/.test(text) && !text.includes('\u00a0')) {
        endWord();
        place(part, widthOf(text, piece.look), true);
      } else {
        const partWidth = widthOf(text, piece.look);
        word.push({part, partWidth});
        wordWidth += partWidth;
        if (/-$/.test(text) || /^[\u0e00-\u0e7f\u2e80-\uffff]$/u.test(text)) endWord();
      }
    }
  }
  endWord();
  endLine(true);

  const isCut = numberOfLines > 0 && lines.length > numberOfLines;
  const shown = isCut ? lines.slice(0, numberOfLines) : lines;
  let height = 0;
  shown.forEach((each, index) => {
    const looks = each.pieces.map(({look}) => look);
    if (!looks.length) looks.push(each.last ?? pieces.at(-1)?.look ?? {size: 14});
    const reach = (edge, outer, isOutermost) =>
      Math.max(
        ...looks.map(({size, lineHeight, isIcon}) => {
          const metrics = isIcon ? ICON_METRICS : METRICS[os];
          const [up, down] = [metrics.ascent * size, metrics.descent * size];
          if (lineHeight)
            return edge === 'up' ? up + (lineHeight - up - down) / 2 : down + (lineHeight - up - down) / 2;
          return (
            (isOutermost && includeFontPadding
              ? metrics[outer]
              : edge === 'up'
                ? metrics.ascent
                : metrics.descent) * size
          );
        }),
      );
    const boxes = each.pieces.filter(({box}) => box).map(({box}) => box.height);
    const ascent = Math.max(reach('up', 'top', index === 0), ...boxes);
    const descent = reach('down', 'bottom', index === shown.length - 1);
    // Lines stand on whole pixels.
    each.y = height;
    each.foot = height + ascent;
    each.height = Math.round((ascent + descent) * 3) / 3;
    height += each.height;
  });

  return {
    lines: shown,
    isCut,
    brokenWords,
    width:
      lines.length > 1 && !lines.every(({isForced}) => isForced)
        ? width
        : Math.max(...lines.map(line => line.width)),
    height,
  };
}
