// Draws a screen of the messenger as a phone lays it out: `npm run phone -- home`. See docs/development.md.
import {mkdirSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {parseArgs} from 'node:util';
import {chromium} from '@playwright/test';
import {findChromium} from '../chromium.mjs';
import {openMessenger, START_SCREENS} from './openMessenger.mjs';
import {drawScreen} from './picture.mjs';
import {createWebPages} from './webPages.mjs';

const {values, positionals} = parseArgs({
  allowPositionals: true,
  options: {
    os: {type: 'string', default: 'android'},
    skin: {type: 'string', default: 'MODERN'},
    theme: {type: 'string', default: 'DEFAULT'},
    locale: {type: 'string', default: 'en'},
    size: {type: 'string', default: '390x844'},
    font: {type: 'string', default: '1'},
    rtl: {type: 'boolean', default: false},
    places: {type: 'boolean', default: false},
  },
});
/**
 * The first word is the screen and the others are steps, done in the order given.
 */
const [place = 'home', ...steps] = positionals;
const [width, height] = values.size.split('x').map(Number);

/**
 * A place that is no start screen is taken as a kind of message: the chat opens, and the server is
 * told below to say it.
 */
const {phone, tell, addressOf} = await openMessenger({
  os: values.os,
  isRTL: values.rtl,
  size: {width, height, fontScale: Number(values.font)},
  settings: {skin: values.skin, themeMode: values.theme, locale: values.locale},
  start: place in START_SCREENS ? place : 'chat',
  onWarning: text => console.warn(text.slice(0, 500)),
});
const browser = await chromium.launch({executablePath: findChromium()});
const rest = createWebPages({browser, phone, addressOf});
if (!(place in START_SCREENS)) {
  await tell('say', {kind: place, userId: '42'});
  await rest();
}
for (const step of steps) {
  // Splits at the first equals sign: Name=Ann types Ann into the field that begins with Name. The
  // text may be empty or hold line breaks.
  const [, field, text] = /^(.+?)=(.*)$/s.exec(step) ?? [];
  // A step like "say x" or "call x" goes to the server. It is tested first below, so an equals
  // sign in it does not turn it into typing.
  const [, handle, what] = /^(say|call) (.*)$/.exec(step) ?? [];
  // The two handles name their argument differently: say takes a kind, call takes a do.
  if (handle) await tell(handle, {userId: '42', [handle === 'say' ? 'kind' : 'do']: what});
  else if (step === 'turn') phone.turn();
  else if (field) await phone.type(new RegExp(`^${field}`), text);
  else await phone.press(new RegExp(`^${step}`));
  await rest();
}
if (values.places) printPlaces(phone.look());

/**
 * Runs of spaces and signs become one underscore: home with Name=Ann gives home-Name_Ann-android.
 * Skin, theme, size and the other options are not part of the name, so runs that differ only in
 * those overwrite each other.
 */
const name = [place, ...steps, values.os].join('-').replace(/[^\w-]+/g, '_');
const folder = join(import.meta.dirname, '../../test-results/phone');
const picture = join(folder, `${name}.png`);
const page = join(folder, `${name}.html`);
mkdirSync(folder, {recursive: true});
writeFileSync(page, drawScreen({look: phone.look(), phone: phone.settings, addressOf}));
const tab = await browser.newPage({viewport: phone.settings.window, deviceScaleFactor: 2});
// Waits until the page loads nothing more, so that its images are in the screenshot.
await tab.goto(`file://${page}`, {waitUntil: 'networkidle'});
await tab.screenshot({path: picture});
await browser.close();
console.log(picture);
// The server that openMessenger starts is not stopped anywhere here, so the process is ended
// outright.
process.exit();

/**
 * Prints the tree of views, one a line and indented by a space for each level, with position and
 * size rounded to tenths: 12.34 becomes 12.3.
 */
function printPlaces({views, placeOf, textOf}) {
  const round = value => Math.round(value * 10) / 10;
  const print = (view, depth) => {
    // A view without a place leaves x undefined; its empty text is then filtered out of the line.
    const {x, y, width: wide, height: high} = placeOf(view) ?? {};
    const place = x === undefined ? '' : `${round(x)},${round(y)} ${round(wide)}x${round(high)}`;
    const text = view.name === 'RCTText' ? JSON.stringify(textOf(view)) : '';
    console.log([' '.repeat(depth) + view.name, place, view.props.testID, text].filter(Boolean).join(' '));
    // A text is printed as a whole with its own view, so its children are not visited.
    if (view.name !== 'RCTText') for (const child of view.children) print(child, depth + 1);
  };
  for (const view of views) print(view, 0);
}
