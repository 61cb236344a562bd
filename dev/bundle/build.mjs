// Writes the package as it is published: JavaScript with its platform files, types, texts and pictures in dist/.
import {execFileSync} from 'node:child_process';
import {cpSync, readdirSync, rmSync, writeFileSync} from 'node:fs';
import {dirname, join, resolve} from 'node:path';
import {fileURLToPath} from 'node:url';
import {build} from 'esbuild';

const root = resolve(dirname(fileURLToPath(import.meta.url)), '../..');
const source = join(root, 'src');
const out = join(root, 'dist');

const sources = filesBelow(source).filter(file => !/\.test\.tsx?$/.test(file));
const modules = sources.filter(file => /\.tsx?$/.test(file) && !file.endsWith('.d.ts'));

rmSync(out, {recursive: true, force: true});
await build({
  entryPoints: modules.map(file => join(source, file)),
  outdir: out,
  outbase: source,
  bundle: false,
  format: 'esm',
  target: 'es2022',
  jsx: 'automatic',
  logLevel: 'warning',
  // Metro is what reads it, and knows both kinds of imports.
  logOverride: {'unsupported-require-call': 'silent'},
});
for (const file of sources.filter(name => /\.(cjs|json|png|ttf|webp)$/.test(name))) {
  cpSync(join(source, file), join(out, file));
}
execFileSync(process.execPath, [join(root, 'node_modules/typescript/bin/tsc'), '-p', 'tsconfig.types.json'], {
  cwd: root,
  stdio: 'inherit',
});
typesForPlatformFiles();

/** `./clipboard` has a file for each platform; an integrator's type check needs one without a suffix. */
function typesForPlatformFiles() {
  for (const file of filesBelow(out).filter(name => name.endsWith('.native.d.ts'))) {
    const plain = file.replace('.native.d.ts', '.d.ts');
    const name = file.split('/').pop().replace('.d.ts', '');
    writeFileSync(join(out, plain), `export * from './${name}';\n`);
  }
}

function filesBelow(folder) {
  return readdirSync(folder, {recursive: true, withFileTypes: true})
    .filter(entry => entry.isFile())
    .map(entry => join(entry.parentPath, entry.name).slice(folder.length + 1));
}
