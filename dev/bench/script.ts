import {readFileSync, statSync, writeFileSync} from 'node:fs';
import {join} from 'node:path';
import {
  bundleHostApp,
  compileForHermes,
  hostVersions,
  makeHostApp,
  packMessenger,
  removeHostApps,
  root,
  run,
} from '../bundle/hostApp';

type Moment = 'start' | 'home' | 'conversation';

/** How much minified JavaScript the messenger adds to an app, and how much of it a phone runs until some moments. */
export function measureScript() {
  const folder = packMessenger();
  try {
    const app = makeHostApp(folder, hostVersions.oldest);
    const [bare, withMessenger] = ['bare.js', 'index.js'].map(entry => {
      const script = bundleHostApp(app, 'android', entry);
      return {
        all: statSync(script).size,
        byteCode: statSync(compileForHermes(app, script)).size,
        run: play(script, entry),
      };
    });
    const beyondBare = (moment: Moment) => toMegabytes(withMessenger.run[moment] - bare.run.start);
    return {
      'script run when the app has started': beyondBare('start'),
      'script run when home is there': beyondBare('home'),
      'script run when a conversation is there': beyondBare('conversation'),
      'all script in the app': toMegabytes(withMessenger.all - bare.all),
      'as Hermes byte code': toMegabytes(withMessenger.byteCode - bare.byteCode),
    };
  } finally {
    removeHostApps(folder);
  }
}

const toMegabytes = (bytes: number) => `${(bytes / 1e6).toFixed(2)} MB`;

declare global {
  /** The code of each module, from when it runs. */
  var modulesRun: string[];
  var __d: (factory: (...parameters: unknown[]) => unknown, ...rest: unknown[]) => void;
}

/** Runs the app on a pretend phone, with every module's size noted as it runs. */
function play(script: string, entry: string): Record<Moment, number> {
  const counted = script.replace(/\.js$/, '.counted.js');
  const text = readFileSync(script, 'utf8');
  const start = text.indexOf('\n__d(');
  writeFileSync(counted, `${text.slice(0, start)}\n(${countModules})();${text.slice(start)}`);
  const parameters = ['--import', 'tsx', join(import.meta.dirname, 'runOnPhone.mjs'), counted, entry];
  return JSON.parse(run(process.execPath, parameters, root, 'pipe').split('\n').at(-2) ?? '');
}

/** Runs in the app, before its first module. */
function countModules() {
  const define = globalThis.__d;
  globalThis.modulesRun = [];
  globalThis.__d = (factory, ...rest) =>
    define(
      function (this: unknown, ...parameters: unknown[]) {
        globalThis.modulesRun.push(factory.toString());
        return factory.apply(this, parameters);
      },
      ...rest,
    );
}
