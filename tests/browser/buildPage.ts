import {mkdtemp, rm} from 'node:fs/promises';
import {tmpdir} from 'node:os';
import {join} from 'node:path';
import {build} from 'vite';

/** Builds the host page once for all tests: a browser loads one file far quicker than a thousand sources. */
export default async function buildPage(): Promise<() => Promise<void>> {
  const folder = await mkdtemp(join(tmpdir(), 'messenger-page-'));
  await build({logLevel: 'warn', build: {outDir: folder, emptyOutDir: true}});
  process.env.HOST_PAGE = folder;
  return () => rm(folder, {recursive: true});
}
