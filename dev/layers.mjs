// Fails when a folder of src/ imports from one that comes after it: what is general never knows what is special.
import {readdirSync, readFileSync} from 'node:fs';
import {join, normalize} from 'node:path';

const ORDER = `locales platform core ui-foundation state sync shell media forms calls cobrowse home
  templates conversation knowledge-base app lib`.split(/\s+/);

const upward = [];
for (const file of readdirSync('src', {recursive: true}).map(name => join('src', name))) {
  if (!/\.tsx?$/.test(file)) continue;
  const text = readFileSync(file, 'utf8');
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
