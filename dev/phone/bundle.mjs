// Bundles the messenger for the pretend phone, for development and much quicker than Metro: what the packages need of
// React Native's own compiler is kept, and nothing is done again while no source has changed.
import {createHash} from 'node:crypto';
import {existsSync, mkdirSync, readdirSync, readFileSync, renameSync, statSync, writeFileSync} from 'node:fs';
import {createRequire} from 'node:module';
import {dirname, join, resolve} from 'node:path';
import {build} from 'esbuild';
import {pictureSize} from '../../tests/native/pictureSize.mjs';

const root = resolve(import.meta.dirname, '../..');
const cache = join(root, '.build/phone');
const require = createRequire(import.meta.url);
const RESOLUTIONS = ['@3x', '@2x', ''];

/** Metro puts these before every app. */
const START = [
  '@react-native/js-polyfills/console',
  '@react-native/js-polyfills/error-guard',
  'react-native/Libraries/Core/InitializeCore',
  './app',
];

/** Returns the path of the script for this system. */
export async function bundleForPhone(os) {
  mkdirSync(cache, {recursive: true});
  const script = join(cache, `${os}.js`);
  const state = `${script}.state`;
  const now = describeSources();
  if (existsSync(script) && existsSync(state) && readFileSync(state, 'utf8') === now) return script;

  const extensions = ['.tsx', '.ts', '.jsx', '.js', '.mjs', '.json'];
  await build({
    stdin: {contents: START.map(name => `import '${name}';`).join('\n'), resolveDir: import.meta.dirname},
    outfile: unfinished(script),
    bundle: true,
    format: 'iife',
    target: 'es2022',
    jsx: 'automatic',
    jsxDev: true,
    sourcemap: false,
    logLevel: 'error',
    mainFields: ['react-native', 'browser', 'module', 'main'],
    conditions: ['react-native'],
    resolveExtensions: [os, 'native', ''].flatMap(kind => extensions.map(end => (kind && `.${kind}`) + end)),
    define: {__DEV__: 'true', 'process.env.NODE_ENV': '"development"', global: 'globalThis'},
    banner: {js: 'var process = {env: {NODE_ENV: "development"}}, window = globalThis;'},
    plugins: [packages, pictures, reactNative(os)],
  });
  renameSync(unfinished(script), script);
  writeWhole(state, now);
  return script;
}

/** Several phones can be bundled at once, and none may read what another one has only half written. */
const unfinished = file => `${file}.${process.pid}`;

function writeWhole(file, content) {
  writeFileSync(unfinished(file), content);
  renameSync(unfinished(file), file);
}

/** Changes with whatever goes into the bundle. */
function describeSources() {
  const files = ['src', 'dev/phone'].flatMap(folder =>
    readdirSync(join(root, folder), {recursive: true, withFileTypes: true})
      .filter(entry => entry.isFile())
      .map(entry => join(entry.parentPath, entry.name)),
  );
  files.push(join(root, 'package-lock.json'));
  return hash(files.map(file => `${file} ${statSync(file).mtimeMs}`).join('\n'));
}

const hash = text => createHash('sha1').update(text).digest('hex');

/** React Native and its packages are written in languages that only its own compiler knows. */
const reactNative = os => ({
  name: 'react-native',
  setup(bundle) {
    const babel = require(
      require.resolve('@babel/core', {paths: [require.resolve('@react-native/babel-preset')]}),
    );
    const preset = require.resolve('@react-native/babel-preset');
    bundle.onLoad(
      {filter: /node_modules\/(@react-native[^/]*|react-native[^/]*)\/.*\.[jt]sx?$/},
      ({path}) => {
        const source = readFileSync(path, 'utf8');
        const kept = join(cache, `${hash(`1${path}\n${source}`)}.js`);
        if (!existsSync(kept)) {
          // Files of this folder are marked as modules, and have to stay such.
          const disableImportExportTransform = path.includes('/lib/module/');
          const options = {unstable_transformProfile: 'hermes-stable', enableBabelRuntime: false};
          const {code} = babel.transformSync(source, {
            filename: path,
            presets: [[preset, {...options, disableImportExportTransform}]],
            babelrc: false,
            configFile: false,
            compact: false,
            caller: {name: 'phone', platform: os},
          });
          writeWhole(kept, code);
        }
        return {contents: readFileSync(kept, 'utf8'), loader: 'js', resolveDir: dirname(path)};
      },
    );
  },
});

const STAND_INS = {
  '@react-native-community/geolocation': 'geolocation',
  '@react-native-documents/picker': 'documents',
  '@react-native-vector-icons/fontello': 'fontello',
  'react-native-image-picker': 'gallery',
  'react-native-maps': 'maps',
  'react-native-permissions': 'permissions',
  'react-native-video': 'video',
  'react-native-webview': 'webView',
  line: 'line',
};
const packages = {
  name: 'packages',
  setup(bundle) {
    bundle.onResolve({filter: /^@?react-native/}, ({path}) =>
      path in STAND_INS ? {path, namespace: 'stand-in'} : undefined,
    );
    // What the pretend calls of a browser are seen and heard with.
    bundle.onResolve({filter: /^\.\/(sound|LinePicture)$/}, () => ({path: 'line', namespace: 'stand-in'}));
    bundle.onLoad({filter: /./, namespace: 'stand-in'}, ({path}) => ({
      contents: `module.exports = require('./packages').${STAND_INS[path]}`,
      resolveDir: import.meta.dirname,
    }));
  },
};

/** As Metro does it: a picture is a number, under which its size is known. */
const pictures = {
  name: 'pictures',
  setup(bundle) {
    bundle.onLoad({filter: /\.(png|webp)$/}, ({path}) => {
      const scales = RESOLUTIONS.map(at => path.replace(/(\.\w+)$/, `${at}$1`)).filter(existsSync);
      const asset = {
        __packager_asset: true,
        httpServerLocation: dirname(path),
        scales: [1],
        hash: 'picture',
        name: path
          .split('/')
          .at(-1)
          .replace(/\.\w+$/, ''),
        type: path.split('.').at(-1),
        ...pictureSize(readFileSync(path)),
        file: scales[0],
      };
      const contents = `module.exports = require('@react-native/assets-registry/registry').registerAsset(${JSON.stringify(asset)})`;
      return {contents, loader: 'js', resolveDir: root};
    });
  },
};
