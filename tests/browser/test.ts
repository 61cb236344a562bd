import {test as base, expect} from '@playwright/test';
import type {ExternalEvent} from '../../dev/host/hostHandle';
import {type RunningServer, startServer} from '../../dev/server/server';

export {expect};

interface Fixtures {
  /** Begins every test with a server as new. */
  freshServer: undefined;
  /** Pulls one of the server's strings: `dev('respond', {path, status: 500})`. */
  dev: <Answer = unknown>(handle: string, body?: object) => Promise<Answer>;
  /** Boots and opens the messenger with what the address asks for, and waits until the server can reach it. */
  openMessenger: (address?: Record<string, string>) => Promise<void>;
  /** Waits for an external event of this type. */
  expectEvent: (type: string, payload?: unknown) => Promise<void>;
}

/** Every worker has a server of its own, so tests may stop, slow down or reconfigure it as they like. */
export const test = base.extend<Fixtures, {server: RunningServer}>({
  server: [
    // biome-ignore lint/correctness/noEmptyPattern: Playwright reads from it which fixtures are wanted
    async ({}, use) => {
      const server = await startServer({page: process.env.HOST_PAGE});
      await use(server);
      await server.close();
    },
    {scope: 'worker'},
  ],
  baseURL: async ({server}, use) => use(server.url),
  freshServer: [
    async ({dev}, use) => {
      await dev('reset');
      await use(undefined);
    },
    {auto: true},
  ],
  dev: async ({server}, use) => {
    await use(async (handle, body) => {
      const answer = await fetch(`${server.url}/dev/${handle}`, {
        method: /^(requests|signature)/.test(handle) ? 'GET' : 'POST',
        headers: {'content-type': 'application/json'},
        body: body && JSON.stringify(body),
      });
      const text = await answer.text();
      if (!answer.ok) throw new Error(text);
      return text ? JSON.parse(text) : undefined;
    });
  },
  openMessenger: async ({page, expectEvent}, use) => {
    await use(async (address = {}) => {
      await page.goto(`/?${new URLSearchParams({autoboot: '1', ...address})}`);
      await expectEvent('BOOT_COMPLETE');
      await expectEvent('MQTT_CLIENT_CONNECTED');
    });
  },
  expectEvent: async ({page}, use) => {
    await use(async (type, payload) => {
      const payloads = () =>
        page.evaluate(
          wanted =>
            (window.host?.events ?? [])
              .filter((event: ExternalEvent) => event.type === wanted)
              .map(event => event.payload),
          type,
        );
      await expect.poll(payloads, {message: `event ${type}`}).not.toEqual([]);
      if (payload !== undefined) expect((await payloads()).at(-1)).toEqual(payload);
    });
  },
});
