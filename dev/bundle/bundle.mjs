// Installs the packed package into a small host app with the component from the README, checks its types, bundles it
// for Android and iOS, has Hermes compile both, and chats in both on a pretend phone.
import {execFileSync, spawnSync} from 'node:child_process';
import {cpSync, existsSync, mkdtempSync, readFileSync, rmSync, statSync, writeFileSync} from 'node:fs';
import {tmpdir} from 'node:os';
import {dirname, join, resolve} from 'node:path';
import {fileURLToPath} from 'node:url';

const here = dirname(fileURLToPath(import.meta.url));
const root = resolve(here, '../..');
const app = mkdtempSync(join(tmpdir(), 'messenger-host-'));

try {
  run(process.execPath, [join(here, 'build.mjs')], root);
  const pack = ['pack', '--ignore-scripts', '--json', '--pack-destination', app];
  const [{filename}] = JSON.parse(run('npm', pack, root, 'pipe'));
  cpSync(join(here, 'host-app'), app, {recursive: true});
  writeFileSync(join(app, 'App.tsx'), componentOfReadme());
  writeFileSync(join(app, 'package.json'), JSON.stringify(hostPackage(filename), null, 2));
  run('npm', ['install', '--no-audit', '--no-fund', '--loglevel=error'], app);
  run(process.execPath, [join(root, 'node_modules/typescript/bin/tsc'), '-p', app], app);
  for (const platform of ['android', 'ios']) {
    bundle(platform);
    const chat = ['--import', 'tsx', join(root, 'tests/native/chat.mjs')];
    run(process.execPath, [...chat, platform, join(app, `${platform}.js`)], root);
  }
} finally {
  rmSync(app, {recursive: true, force: true});
}

function bundle(platform) {
  const script = `${platform}.js`;
  const metro = ['node_modules/metro/src/cli.js', 'build', 'index.js'];
  quietly(process.execPath, [...metro, '--platform', platform, '--dev', 'false', '--out', script], app);
  run(hermesCompiler(), ['-emit-binary', '-O', '-w', '-out', `${platform}.hbc`, script], app);
  const megabytes = (statSync(join(app, `${platform}.hbc`)).size / 1e6).toFixed(1);
  console.log(`${platform}: ${megabytes} MB of Hermes byte code`);
}

function componentOfReadme() {
  const [, component] = /```tsx\n(.*?)```/s.exec(readFileSync(join(root, 'README.md'), 'utf8'));
  return component;
}

function hostPackage(tarball) {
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

function installedVersion(name) {
  return JSON.parse(readFileSync(join(root, 'node_modules', name, 'package.json'), 'utf8')).version;
}

function hermesCompiler() {
  const folder = {linux: 'linux64-bin', darwin: 'osx-bin', win32: 'win64-bin'}[process.platform];
  const compiler = join(app, 'node_modules/hermes-compiler/hermesc', folder, 'hermesc');
  return existsSync(compiler) ? compiler : `${compiler}.exe`;
}

/** Metro draws its progress with hundreds of lines; they matter only when it fails. */
function quietly(program, parameters, cwd) {
  const {status, stdout, stderr} = spawnSync(program, parameters, {cwd, encoding: 'utf8'});
  if (status === 0) return;
  throw new Error(`${parameters.join(' ')}\n${stdout.slice(-4000)}\n${stderr.slice(-4000)}`);
}

function run(program, parameters, cwd, output = 'inherit') {
  return execFileSync(program, parameters, {cwd, encoding: 'utf8', stdio: ['ignore', output, 'inherit']});
}
