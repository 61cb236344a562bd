import {isAbsolute} from 'node:path';
import react from '@vitejs/plugin-react';
import {build, type Plugin, type Rolldown} from 'vite';
import {defineConfig} from 'vitest/config';

const platformExtensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'];

/** A page in development and a unit test load each source by itself. The languages are so many that they come as one. */
const languagesInOneFile: Plugin = {
  name: 'languages-in-one-file',
  apply: 'serve',
  async load(id) {
    if (!id.endsWith('/src/locales/loaders.ts')) return;
    const bundle = (await build({
      configFile: false,
      logLevel: 'warn',
      build: {
        write: false,
        minify: false,
        lib: {entry: id, formats: ['es']},
        rolldownOptions: {external: /\/dates$/},
      },
    })) as Rolldown.RolldownOutput[];
    const [{code, moduleIds}] = bundle[0].output;
    for (const file of moduleIds) if (isAbsolute(file)) this.addWatchFile(file);
    return {code, moduleType: 'js'};
  },
};

export default defineConfig({
  root: import.meta.dirname,
  plugins: [react(), languagesInOneFile],
  resolve: {
    alias: [{find: /^react-native$/, replacement: 'react-native-web'}],
    extensions: platformExtensions,
  },
  // Otherwise each text of each language becomes a variable of its own.
  json: {namedExports: false},
  define: {__DEV__: JSON.stringify(true), global: 'globalThis'},
  optimizeDeps: {rolldownOptions: {resolve: {extensions: platformExtensions}}},
  build: {
    target: 'esnext',
    chunkSizeWarningLimit: 10_000,
    rolldownOptions: {
      input: 'dev/host/index.html',
      // As on a phone, everything is compiled before it is called: here while the page loads.
      output: {postBanner: '//# allFunctionsCalledOnLoad'},
    },
  },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'dev/**/*.test.ts'],
    // A busy machine takes its time.
    testTimeout: 30_000,
    server: {deps: {inline: [/react-native/]}},
  },
});
