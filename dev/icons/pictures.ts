/** Draws the messenger's pictures, each in three resolutions: `npx tsx dev/icons/pictures.ts`, with names for some alone. */
import {fileURLToPath} from 'node:url';
import {chromium} from '@playwright/test';
import {faces} from './faces';
import {moods} from './moods';

const BLUE = '#1c6cfd';
const DEEP = '#2557bd';
const PALE = '#d5e2fd';
const PAPER = '#ffffff';

// The shapes stand on light and on dark screens alike, so each brings its own ground.

const cloud = (x: number, y: number, scale: number) =>
  `<path transform="translate(${x} ${y}) scale(${scale})" fill="${PALE}" d="M14 34a14 14 0 0 1 1-28 20 20 0 0 1 37-3 16 16 0 0 1 8 31z"/>`;

const noResult = `
  <ellipse cx="80" cy="86" rx="58" ry="8" fill="${BLUE}" opacity=".12"/>
  <g transform="rotate(-7 66 46)">
    <rect x="38" y="10" width="56" height="70" rx="8" fill="${PAPER}" stroke="${PALE}" stroke-width="2.5"/>
    <path d="M49 26h34M49 38h34M49 50h20" stroke="${PALE}" stroke-width="5" stroke-linecap="round"/>
  </g>
  <path d="M114 72l14 14" stroke="${DEEP}" stroke-width="9" stroke-linecap="round"/>
  <circle cx="98" cy="56" r="20" fill="${PAPER}" fill-opacity=".92" stroke="${BLUE}" stroke-width="6"/>
  <path d="M91 49l14 14M105 49l-14 14" stroke="${BLUE}" stroke-width="5" stroke-linecap="round"/>
  <circle cx="126" cy="24" r="4" fill="${PALE}"/><circle cx="25" cy="58" r="3" fill="${PALE}"/>`;

/** A conversation whose cable has come apart. 320 by 230. */
const unplugged = `
  <ellipse cx="160" cy="212" rx="120" ry="12" fill="${BLUE}" opacity=".1"/>
  ${cloud(4, 34, 0.9)}${cloud(252, 14, 0.8)}
  <g transform="translate(18 0)"><path d="M86 18h112a22 22 0 0 1 22 22v52a22 22 0 0 1-22 22h-66l-24 22c-3 3-8 1-8-4v-18H86a22 22 0 0 1-22-22V40a22 22 0 0 1 22-22z" fill="${BLUE}"/>
  <g fill="${PAPER}"><circle cx="112" cy="66" r="8"/><circle cx="142" cy="66" r="8" opacity=".75"/><circle cx="172" cy="66" r="8" opacity=".5"/></g></g>
  <g fill="none" stroke-linecap="round" stroke-width="7">
    <path d="M10 200c22 0 26-32 52-32h36" stroke="${DEEP}"/>
    <path d="M310 200c-22 0-26-32-52-32h-36" stroke="${DEEP}"/>
  </g>
  <path d="M96 150h18a14 14 0 0 1 14 14v8a14 14 0 0 1-14 14H96a6 6 0 0 1-6-6v-24a6 6 0 0 1 6-6z" fill="${DEEP}"/>
  <path d="M128 161h14M128 175h14" stroke="${PALE}" stroke-width="6" stroke-linecap="round"/>
  <path d="M224 150h-22a14 14 0 0 0-14 14v8a14 14 0 0 0 14 14h22a6 6 0 0 0 6-6v-24a6 6 0 0 0-6-6z" fill="${DEEP}"/>
  <path d="M165 146v-10M153 150l-6-8M177 150l6-8" stroke="#f5a623" stroke-width="5" stroke-linecap="round"/>`;

/**
 * The scale applies to the drawing first, so x and y are in units of the finished picture.
 */
const place = (drawing: string, x: number, y: number, scale: number) =>
  `<g transform="translate(${x} ${y}) scale(${scale})">${drawing}</g>`;

/**
 * The keys are both the file names and the names taken on the command line. Drawings have no
 * viewBox, so each has to be scaled to its size: faces of 80 at 0.7 fill 56, and the 320 by 230 of
 * unplugged at 0.85 takes 272 by 195.5, which fits into 400 by 200.
 */
const pictures = {
  noResult: {width: 160, height: 100, drawing: noResult},
  bootError: {width: 360, height: 500, drawing: place(unplugged, 20, 236, 1)},
  landscapeBootError: {width: 400, height: 200, drawing: place(unplugged, 65, 2, 0.85)},
  ...Object.fromEntries(
    faces.map((face, index) => [
      `profile${index + 1}`,
      {width: 56, height: 56, drawing: place(face, 0, 0, 0.7)},
    ]),
  ),
  ...Object.fromEntries(
    Object.entries(moods).map(([name, drawing]) => [name, {width: 32, height: 32, drawing}]),
  ),
};

/**
 * Found from the place of this script, so it can be run from any folder. The slash at the end is
 * needed, as the file name is appended directly.
 */
const assets = fileURLToPath(new URL('../../src/lib/assets/', import.meta.url));
const browser = await chromium.launch({executablePath: process.env.CHROMIUM ?? '/usr/bin/chromium'});
// Names on the command line draw those pictures alone.
const wanted = process.argv.slice(2);
// The pictures are drawn one after another, and a name replaces its files from an earlier run.
for (const [name, {width, height, drawing}] of Object.entries(pictures)) {
  if (wanted.length > 0 && !wanted.includes(name)) continue;

  // The layout stays the same and only the pixels grow: noResult is 160 by 100, then 320 by 200,
  // then 480 by 300. The factor is fixed when a page is made, hence a new page for each.
  for (const scale of [1, 2, 3]) {
    const page = await browser.newPage({viewport: {width, height}, deviceScaleFactor: scale});
    // A body has a margin by default and an inline svg leaves room below its line; either would
    // shift or crop the picture, since the viewport is exactly its size.
    await page.setContent(
      `<body style="margin:0"><svg xmlns="http://www.w3.org/2000/svg" style="display:block" width="${width}" height="${height}">${drawing}</svg>`,
    );
    const suffix = scale === 1 ? '' : `@${scale}x`;
    // Without omitBackground the page's white would fill what the drawing leaves open, and show on
    // dark screens.
    await page.screenshot({path: `${assets}${name}${suffix}.png`, omitBackground: true});
    await page.close();
  }
}
await browser.close();
