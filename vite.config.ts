import react from '@vitejs/plugin-react';
import {defineConfig} from 'vitest/config';

const platformExtensions = ['.web.tsx', '.web.ts', '.web.js', '.tsx', '.ts', '.mjs', '.js', '.json'];

export default defineConfig({
  root: import.meta.dirname,
  plugins: [react()],
  resolve: {
    alias: [{find: /^react-native$/, replacement: 'react-native-web'}],
    extensions: platformExtensions,
  },
  define: {__DEV__: JSON.stringify(true), global: 'globalThis'},
  optimizeDeps: {rolldownOptions: {resolve: {extensions: platformExtensions}}},
  build: {
    target: 'esnext',
    chunkSizeWarningLimit: 10_000,
    rolldownOptions: {input: 'dev/host/index.html'},
  },
  test: {
    include: ['src/**/*.test.{ts,tsx}', 'dev/**/*.test.ts'],
    server: {deps: {inline: [/react-native/]}},
  },
});
