import {execFileSync, spawnSync} from 'node:child_process';
import {cpSync, existsSync, mkdirSync, mkdtempSync, readFileSync, rmSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {dirname, join, resolve} from 'node:path';
import {fileURLToPath} from 'node:url';

const here = dirname(fileURLToPath(import.meta.url));
export const root = resolve(here, '../..');

/**
 * Host apps are made of what the registry had on this day, so that nothing breaks them but a change here. Raise it
 * together with the newest React Native.
 */
const REGISTRY_DAY = '2026-12-24';

/** The oldest one that the README promises, and the newest one with the Node.js that it asks for. */
export const hostVersions = {
  oldest: {react: '19.2.3', 'react-native': '0.86.0'},
  newest: {react: '19.3.0', 'react-native': '0.89.1', node: '22.23.3'},
};

/** Packs the messenger into a folder that has place for host apps beside it. */
export function packMessenger(): string {
  const folder = mkdtempSync(join(tmpdir(), 'messenger-host-'));
  const destination = join(folder, 'messenger');
  mkdirSync(destination);
  run(process.execPath, [join(here, 'build.mjs')], root);
  run('npm', ['pack', '--ignore-scripts', '--silent', '--pack-destination', destination], root, 'pipe');
  return folder;
}

/** Makes a small app beside the packed messenger, by the steps of the README and with its component. */
export function makeHostApp(folder: string, versions: Record<string, string>): string {
  const app = join(folder, `react-native-${versions['react-native']}`);
  cpSync(join(here, 'host-app'), app, {recursive: true});
  writeFileSync(join(app, 'package.json'), JSON.stringify(hostPackage(versions), null, 2));
  const quiet = 'npm_config_loglevel=error npm_config_audit=false npm_config_fund=false';
  const settings = `export npm_config_before=${REGISTRY_DAY} ${quiet}`;
  run('sh', ['-ec', `${settings}\n${partOfReadme('sh', 'npm install ')}`], app);
  writeFileSync(join(app, 'App.tsx'), partOfReadme('tsx', 'import '));
  return app;
}

export const removeHostApps = (folder: string) => rmSync(folder, {recursive: true, force: true});

/** Bundles the app for production, and returns the path of the script. */
export function bundleHostApp(app: string, platform: string, entry = 'index.js'): string {
  const script = join(app, `${platform}.${entry}`);
  // It runs with the Node.js of the app, where that has one.
  quietly('npx', ['metro', 'build', entry, '--platform', platform, '--dev', 'false', '--out', script], app);
  return script;
}

/** Has Hermes compile a script, and returns the path of the byte code. */
export function compileForHermes(app: string, script: string): string {
  const byteCode = script.replace(/\.js$/, '.hbc');
  run(hermesCompiler(app), ['-emit-binary', '-O', '-w', '-out', byteCode, script], app);
  return byteCode;
}

function partOfReadme(language: string, start: string): string {
  const found = readFileSync(join(root, 'README.md'), 'utf8').split(`\`\`\`${language}\n${start}`)[1];
  if (!found) throw new Error(`The README has no ${language} that begins with "${start}"`);
  return start + found.split('```')[0];
}

/** As the template of React Native writes it, without what only its own tests need. */
function hostPackage(versions: Record<string, string>) {
  const reactNative = versions['react-native'];
  return {
    name: 'shop-app',
    version: '1.0.0',
    private: true,
    // The optional package is for the chat on the pretend phone.
    dependencies: {...versions, '@react-native-documents/picker': '^12.1.0'},
    devDependencies: {
      '@react-native/babel-preset': reactNative,
      '@react-native/metro-config': reactNative,
      '@types/react': '^19.2.0',
    },
  };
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
