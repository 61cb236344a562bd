import {execFileSync, spawnSync} from 'node:child_process';
import {cpSync, existsSync, mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {dirname, join, resolve} from 'node:path';
import {fileURLToPath} from 'node:url';

const here = dirname(fileURLToPath(import.meta.url));
export const root = resolve(here, '../..');

/** Installs the packed package into a small host app with the component from the README. */
export function makeHostApp(): string {
  const app = mkdtempSync(join(tmpdir(), 'messenger-host-'));
  run(process.execPath, [join(here, 'build.mjs')], root);
  const pack = ['pack', '--ignore-scripts', '--json', '--pack-destination', app];
  const [{filename}] = JSON.parse(run('npm', pack, root, 'pipe'));
  cpSync(join(here, 'host-app'), app, {recursive: true});
  writeFileSync(join(app, 'App.tsx'), componentOfReadme());
  writeFileSync(join(app, 'package.json'), JSON.stringify(hostPackage(filename), null, 2));
  run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error'], app);
  return app;
}

export const removeHostApp = (app: string) => rmSync(app, {recursive: true, force: true});

/** Bundles the app for production, and returns the path of the script. */
export function bundleHostApp(app: string, platform: string, entry = 'index.js'): string {
  const script = join(app, `${platform}.${entry}`);
  const metro = ['node_modules/metro/src/cli.js', 'build', entry];
  quietly(process.execPath, [...metro, '--platform', platform, '--dev', 'false', '--out', script], app);
  return script;
}

/** Has Hermes compile a script, and returns the path of the byte code. */
export function compileForHermes(app: string, script: string): string {
  const byteCode = script.replace(/\.js$/, '.hbc');
  run(hermesCompiler(app), ['-emit-binary', '-O', '-w', '-out', byteCode, script], app);
  return byteCode;
}

function componentOfReadme(): string {
  const found = /```tsx\n(.*?)```/s.exec(readFileSync(join(root, 'README.md'), 'utf8'));
  if (!found) throw new Error('The README has no component');
  return found[1];
}

function hostPackage(tarball: string) {
  const messenger = JSON.parse(readFileSync(join(root, 'package.json'), 'utf8'));
  const peers = Object.keys(messenger.peerDependencies).filter(
    name => !messenger.peerDependenciesMeta?.[name]?.optional,
  );
  return {
    name: 'shop-app',
    version: '1.0.0',
    private: true,
    dependencies: {
      messenger: `file:${tarball}`,
      ...Object.fromEntries(peers.map(name => [name, installedVersion(name)])),
    },
    devDependencies: Object.fromEntries(
      ['@react-native/metro-config', '@react-native/babel-preset', '@types/react'].map(name => [
        name,
        installedVersion(name),
      ]),
    ),
  };
}

function installedVersion(name: string): string {
  return JSON.parse(readFileSync(join(root, 'node_modules', name, 'package.json'), 'utf8')).version;
}

function hermesCompiler(app: string): string {
  const folders: Partial<Record<NodeJS.Platform, string>> = {
    linux: 'linux64-bin',
    darwin: 'osx-bin',
    win32: 'win64-bin',
  };
  const folder = folders[process.platform] ?? '';
  const compiler = join(app, 'node_modules/hermes-compiler/hermesc', folder, 'hermesc');
  return existsSync(compiler) ? compiler : `${compiler}.exe`;
}

/** Metro draws its progress with hundreds of lines; they matter only when it fails. */
function quietly(program: string, parameters: readonly string[], cwd: string) {
  const {status, stdout, stderr} = spawnSync(program, parameters, {cwd, encoding: 'utf8'});
  if (status === 0) return;
  throw new Error(`${parameters.join(' ')}\n${stdout.slice(-4000)}\n${stderr.slice(-4000)}`);
}

export function run(
  program: string,
  parameters: readonly string[],
  cwd: string,
  output: 'inherit' | 'pipe' = 'inherit',
): string {
  return execFileSync(program, parameters, {cwd, encoding: 'utf8', stdio: ['ignore', output, 'inherit']});
}
