import {test as base, expect, type FrameLocator, type Locator, type Page} from '@playwright/test';
import type {ExternalEvent} from '../../dev/host/hostHandle';
import {type RunningServer, startServer} from '../../dev/server/server';
import type {RecordedRequest} from '../../dev/server/world/record';

export {expect};

/** Pulls one of the server's strings: `dev('respond', {path, status: 500})`. */
export type Dev = <Answer = unknown>(handle: string, body?: object) => Promise<Answer>;

/** What `dev('requests')` tells of each request. */
export interface SentRequest extends RecordedRequest {
  body: {
    type?: string;
    messageId?: string;
    sender?: string;
    messagePayload?: {text?: string; attachment?: {buttonId?: string}; mediaAttachments?: unknown[]};
    filledForm?: object;
    /** Which part of a list is asked for. */
    page?: {page: number};
    chatSessionToken?: string | null;
    chatUser?: {userId: string};
  };
}

/** The address of the conversation that the user was in last. */
export const latest = {user: '42', scope: 'CONVERSATION', landing: 'LAST_CONVERSATION'};

export const button = (page: Page, name: string | RegExp) => page.getByRole('button', {name, exact: true});

/** Writes a message and sends it. */
export async function write(page: Page, text: string): Promise<void> {
  await page.getByPlaceholder('Write a message').fill(text);
  await page.getByRole('button', {name: 'Send Message'}).click();
}

/** Begins a conversation from the home screen. */
export async function beginConversation(page: Page, text: string): Promise<void> {
  await page.getByRole('button', {name: 'Start a conversation'}).click();
  await write(page, text);
}

/**
 * Presses something in a frame. Of the page's own elements Playwright presses none before it can be pressed, but for one
 * in a frame it doesn't see that the frame still slides in, and the press would be lost.
 */
export async function pressInFrame(frame: FrameLocator, text: string): Promise<void> {
  await frame.owner().hover();
  await frame.getByText(text, {exact: true}).click();
}

/** Keeps requests to such an address from the server until the returned function is called. */
export async function holdBack(page: Page, address: string): Promise<() => void> {
  let letGo = () => {};
  const isFree = new Promise<void>(resolve => {
    letGo = resolve;
  });
  await page.route(address, async route => {
    await isFree;
    await route.continue();
  });
  return letGo;
}

/** A toast soon goes. The page itself looks for it, all the time: from here it could be missed on a busy machine. */
export const waitForToast = (page: Page, text: string) =>
  page.waitForFunction(wanted => {
    const toast = document.querySelector('[data-testid="toastMessage"]');
    return toast?.checkVisibility() && toast.textContent === wanted;
  }, text);

type Place = NonNullable<Awaited<ReturnType<Locator['boundingBox']>>>;

/** Where something is once it stands still. */
export async function restingPlace(element: Locator): Promise<Place> {
  const places: Place[] = [];
  await expect(async () => {
    const place = await element.boundingBox();
    if (place) places.unshift(place);
    expect(place, 'it stands still').toEqual(places[1]);
  }).toPass();
  return places[0];
}

/** A banner takes no press in the moment in which it comes. */
export async function pressBanner(page: Page): Promise<void> {
  const banner = page.getByTestId('notificationButton');
  await expect(banner).toBeVisible();
  await expect(async () => {
    if (await banner.isVisible()) await banner.click({timeout: 5000});
    await expect(banner).toHaveCount(0, {timeout: 1000});
  }).toPass();
}

/** As the app does once its user has. */
export async function signIn(page: Page, dev: Dev, id: string): Promise<void> {
  const user = {id, hash: await dev<string>(`signature?userId=${id}`)};
  await page.evaluate(given => window.host?.command('updateUser', given), user);
}

interface Fixtures {
  /** Begins every test with a server as new. */
  freshServer: undefined;
  dev: Dev;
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
  // What is said to a screen reader stands in the page, too, a moment before or after what the user sees.
  page: async ({page}, use) => {
    const getByText = page.getByText.bind(page);
    const shown = page.locator(':not([data-testid="screenReaderAnnouncements"] *)');
    page.getByText = (...sought) => getByText(...sought).and(shown);
    await use(page);
    // A test may end while its own handler of a request still reads the answer.
    await page.unrouteAll({behavior: 'ignoreErrors'});
  },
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
