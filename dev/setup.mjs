// Makes a fresh machine ready for `npm start` and `npm test`. It runs before anything is installed.
import {execFileSync} from 'node:child_process';
import {existsSync, statSync} from 'node:fs';
import {join} from 'node:path';
import {findChromium} from './chromium.mjs';

const root = join(import.meta.dirname, '..');
// npm writes this file last, so it is older than the lock file whenever the packages are.
const installed = join(root, 'node_modules/.package-lock.json');
const lock = join(root, 'package-lock.json');

if (!existsSync(installed) || statSync(installed).mtimeMs < statSync(lock).mtimeMs) {
  console.log('Installing packages …');
  run('npm', ['ci', '--legacy-peer-deps', '--no-audit', '--no-fund']);
}

// Only the browser tests need one; `npm start` leaves the browser to you.
if (process.env.npm_lifecycle_event === 'test' && !findChromium()) installChromium();

function installChromium() {
  const isDebian = existsSync('/usr/bin/apt-get');
  if (!isDebian || process.getuid?.() !== 0) {
    console.error('The browser tests need Chromium: install it, or name it in CHROMIUM.');
    process.exit(1);
  }
  console.log('Installing Chromium …');
  run('apt-get', ['update', '-qq']);
  // Without these fonts emoji and many of the messenger's languages are empty boxes.
  const fonts = ['fonts-noto-core', 'fonts-noto-color-emoji'];
  run('apt-get', ['install', '-y', '-qq', '--no-install-recommends', 'chromium-headless-shell', ...fonts]);
}

function run(program, parameters) {
  execFileSync(program, parameters, {cwd: root, stdio: 'inherit'});
}
