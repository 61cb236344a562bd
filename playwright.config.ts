/*
 * Runs the browser tests in parallel, without retries, in a phone-sized window of the Chromium
 * that findChromium names, and keeps screenshots and traces only of failures.
 */
import {defineConfig} from '@playwright/test';
import {findChromium} from './dev/chromium.mjs';

export default defineConfig({
  testDir: 'tests/browser',
  globalSetup: './tests/browser/buildPage.ts',
  outputDir: 'test-results',
  fullyParallel: true,
  retries: 0,
  // A busy machine takes its time.
  timeout: 90_000,
  expect: {timeout: 20_000},
  reporter: 'list',
  use: {
    viewport: {width: 390, height: 844},
    launchOptions: {executablePath: findChromium()},
    screenshot: 'only-on-failure',
    trace: 'retain-on-failure',
  },
});
