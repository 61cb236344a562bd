import {build} from 'vite';

/** Builds the host page once for all tests: a browser loads one file far quicker than a thousand sources. */
export default async function buildPage(): Promise<void> {
  await build({logLevel: 'warn'});
}
