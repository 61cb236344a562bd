/** Prints what the messenger costs: `npm run bench`, on a quiet machine; with `reducers`, `browser` or `script` only that. */
import {mkdtemp, rm} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import {join} from 'node:path';
import {measureInBrowser} from './browser';
import {measureReducers} from './reducers';
import {measureScript} from './script';

const wanted = process.argv.slice(2);
const isWanted = (name: string) => wanted.length === 0 || wanted.includes(name);

if (isWanted('reducers')) console.table(await measureReducers());
if (isWanted('browser')) {
  const folder = await mkdtemp(join(tmpdir(), 'messenger-bench-'));
  console.table(await measureInBrowser(folder));
  await rm(folder, {recursive: true});
}
if (isWanted('script')) console.table(measureScript());
