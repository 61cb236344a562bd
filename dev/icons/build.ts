/** Makes the icon font and its configuration from the drawings: `npx tsx dev/icons/build.ts`. */
import {createHash} from 'node:crypto';
import {readFileSync, writeFileSync} from 'node:fs';
import {createRequire} from 'node:module';
import {Readable} from 'node:stream';
import {buffer} from 'node:stream/consumers';
import svg2ttf from 'svg2ttf';
import {SVGIcons2SVGFontStream} from 'svgicons2svgfont';
import {codePoints} from './codePoints';
import {drawings} from './drawings';
import {toPathText} from './outline';
import type {Step} from './shapes';

const GRID = 24;
const UNITS = 1000;
const ASCENT = 850;
const FIRST_FREE_CODE = 0xe900;
const ROOT = new URL('../../src/', import.meta.url);

interface SkiaPath {
  stroke(options: {width: number; join: unknown; cap: unknown}): SkiaPath | null;
  transform(...matrix: number[]): SkiaPath;
  op(other: SkiaPath, operation: unknown): boolean;
  simplify(): boolean;
  /** Each command is its kind and its numbers. */
  toCmds(): number[][];
}

interface PathKit {
  NewPath(): SkiaPath;
  FromSVGString(path: string): SkiaPath;
  PathOp: {UNION: unknown; DIFFERENCE: unknown};
  StrokeJoin: {ROUND: unknown};
  StrokeCap: {ROUND: unknown};
}

const require = createRequire(import.meta.url);
const loadPathKit = require('pathkit-wasm/bin/pathkit.js') as (options: object) => Promise<PathKit>;
const pathKit = await loadPathKit({
  wasmBinary: readFileSync(require.resolve('pathkit-wasm/bin/pathkit.wasm')),
});

/**
 * A step with a width is a centre line: stroking turns it into the shape of the drawn line, and
 * `simplify` then resolves its overlaps. A step without one is taken as a filled shape. The turn
 * is in degrees about the middle of the grid, clockwise when positive, since y points down.
 */
function outlineOf({path, width, turn}: Step): SkiaPath {
  const shape = pathKit.FromSVGString(path);
  if (width) shape.stroke({width, join: pathKit.StrokeJoin.ROUND, cap: pathKit.StrokeCap.ROUND});
  shape.simplify();
  if (!turn) return shape;
  const angle = (turn * Math.PI) / 180;
  const [cos, sin, middle] = [Math.cos(angle), Math.sin(angle), GRID / 2];
  // The shifts keep (12, 12) in place. For a turn of 180, cos is -1 and sin is 0, so both are 24
  // and the point (7.5, 10.8) lands on (16.5, 13.2).
  const shiftX = middle - cos * middle + sin * middle;
  const shiftY = middle - sin * middle - cos * middle;
  return shape.transform(cos, -sin, shiftX, sin, cos, shiftY, 0, 0, 1);
}

/** The whole drawing as one outline in font units. */
function toGlyph(steps: readonly Step[]): string {
  const whole = pathKit.NewPath();
  // Order counts: a cut takes away from what earlier steps have drawn, and a later step can draw
  // into the hole again.
  for (const step of steps) {
    whole.op(outlineOf(step), step.cut ? pathKit.PathOp.DIFFERENCE : pathKit.PathOp.UNION);
  }
  return toPathText(whole.toCmds(), UNITS / GRID);
}

/**
 * Names missing from `codePoints` take codes from here on in the order of `drawings`, so a new one
 * in between moves those after it. Fixed codes must stay out of this range.
 */
let nextCode = FIRST_FREE_CODE;
/**
 * The `uid` depends on the name alone: a changed drawing keeps it, a renamed one does not.
 */
const glyphs = Object.entries(drawings).map(([name, steps]) => ({
  uid: createHash('md5').update(name).digest('hex'),
  css: name,
  code: codePoints[name] ?? nextCode++,
  src: name === 'left' || name === 'right' ? 'mfglabs' : 'custom_icons',
  selected: true,
  svg: {path: toGlyph(steps), width: UNITS},
  search: [name],
}));

const configuration = {
  name: 'livechaticons',
  css_prefix_text: 'icon-',
  css_use_suffix: false,
  hinting: true,
  units_per_em: UNITS,
  ascent: ASCENT,
  glyphs,
};

async function toFont(): Promise<Uint8Array> {
  // The baseline lies 850 below the top, which leaves 1000 - 850 = 150 for the descent.
  const font = new SVGIcons2SVGFontStream({
    fontName: configuration.name,
    fontHeight: UNITS,
    descent: UNITS - ASCENT,
    normalize: false,
    round: 1,
  });
  for (const {css, code, svg} of glyphs) {
    const picture = `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${UNITS} ${UNITS}" width="${UNITS}" height="${UNITS}"><path d="${svg.path}"/></svg>`;
    const stream = Object.assign(Readable.from([picture]), {
      metadata: {name: css, unicode: [String.fromCodePoint(code)]},
    });
    font.write(stream);
  }
  // Without this end the stream would not finish, and `buffer` would wait for ever.
  font.end();
  const svgFont = await buffer(font);
  // A fixed time stamp gives the same file for the same drawings.
  return svg2ttf(svgFont.toString(), {ts: 0}).buffer;
}

writeFileSync(new URL('ui-foundation/icons/livechaticons.json', ROOT), `${JSON.stringify(configuration)}\n`);
/**
 * Taken from the same list as the font's glyphs, so that names and letters agree.
 */
const codes = Object.fromEntries(glyphs.map(({css, code}) => [css, code]));
writeFileSync(new URL('ui-foundation/icons/glyphCodes.json', ROOT), `${JSON.stringify(codes)}\n`);
writeFileSync(new URL('lib/assets/livechaticons.ttf', ROOT), await toFont());
console.log(`${glyphs.length} icons`);
