// Fails when a folder of src/ imports from one that comes after it: what is general never knows what is special. Fails also
// when a native package is imported in a file that is not for phones alone: a browser lacks it, and so may an app. And when a text or
// an icon has a colour that can't be read on every ground that a brand may give it.
import {readdirSync, readFileSync} from 'node:fs';
import {join, normalize} from 'node:path';

const ORDER = `locales platform core ui-foundation state sync shell media forms calls cobrowse home
  templates conversation knowledge-base app lib`.split(/\s+/);

const NATIVE_PACKAGE =
  /(?:from|import|require)\s*\(?\s*'((?:@react-native|react-native-|expo-|@notifee)[^']*)'/g;

/** What these screens stand on, a brand can colour. Only white and the colour of labels are for grounds of a view's own. */
const ON_BRANDS_GROUND =
  /^src\/(home|conversation|knowledge-base\/(article|category)|templates\/(carousel|products|rating|records))\//;
const RAW_COLOR = /\b(?:color|iconColor): colors\.(?!white\b|textLabel\b)\w+/g;

const upward = [];
const misplaced = [];
const raw = [];
for (const file of readdirSync('src', {recursive: true}).map(name => join('src', name))) {
  if (!/\.tsx?$/.test(file)) continue;
  const text = readFileSync(file, 'utf8');
  if (!/\.(native|web|test)\.tsx?$/.test(file))
    for (const [, name] of text.matchAll(NATIVE_PACKAGE)) misplaced.push(`${file} imports ${name}`);
  if (ON_BRANDS_GROUND.test(file))
    for (const [style] of text.matchAll(RAW_COLOR)) raw.push(`${file}: ${style}`);
  for (const [, path] of text.matchAll(/(?:from|import|require|mock)\s*\(?\s*'(\.[^']*)'/g)) {
    const imported = normalize(join(file, '..', path));
    if (!imported.startsWith('src/') || imported.startsWith('src/lib/assets/')) continue;
    if (rank(imported) > rank(file)) {
      const line = text.slice(0, text.indexOf(`'${path}'`)).split('\n').length;
      upward.push(`${file}:${line} imports ${imported}`);
    }
  }
}

function rank(path) {
  const folder = path.split('/')[1];
  const place = ORDER.indexOf(folder);
  if (place < 0) throw new Error(`${path}: its folder has no place in the order of dev/layers.mjs`);
  return place;
}

if (upward.length > 0) {
  console.error(`${upward.join('\n')}\nImports go this way only: ${ORDER.join(' < ')}`);
  process.exit(1);
}
if (misplaced.length > 0) {
  console.error(`${misplaced.join('\n')}\nOnly files that end in .native.ts import native packages`);
  process.exit(1);
}
if (raw.length > 0) {
  console.error(`${raw.join('\n')}\nName what it stands on, as in on.card(colors.textPrimary)`);
  process.exit(1);
}
