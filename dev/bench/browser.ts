/*
 * Measures in Chromium what the messenger costs in a phone-sized page: starting, switching
 * language, showing messages, catching up after an outage, and heap kept by repeated openings.
 * measureInBrowser builds two pages, serves both from one server and runs the measurements one
 * after another, merging their labelled results into one object. Functions handed to page.evaluate
 * are sent as source, so they can use only their argument and the page's globals, not constants or
 * helpers from here. They drive the page through window.host, whose list of events tells when it
 * is ready.
 */
import {join} from 'node:path';
import {Worker} from 'node:worker_threads';
import {type Browser, type CDPSession, chromium, type Page} from '@playwright/test';
import {build} from 'vite';
import ar from '../../src/locales/tables/ar.json';
import de from '../../src/locales/tables/de.json';
import en from '../../src/locales/tables/en.json';
import fr from '../../src/locales/tables/fr.json';
import hi from '../../src/locales/tables/hi.json';
import ja from '../../src/locales/tables/ja.json';
import {findChromium} from '../chromium.mjs';
import type {ExternalEvent} from '../host/hostHandle';
import {type RunningServer, startServer} from '../server/server';

const PHONE = {width: 390, height: 844};
const STARTS = 15;
/** Near the server, little of the work is done while the messenger waits for it. */
const FAR_AWAY = 100;
const MESSAGES = 20;
const MISSED = {some: 200, many: 1_200};
/** A phone's processor against this one. */
const SLOWER = 4;
const OPENINGS = {few: 5, many: 30};
const BARE_PAGE = '/bare/dev/bench/bare.html';

declare global {
  interface Window {
    /** When the websocket brought something. */
    lastSocketMessage: number;
  }
}

/**
 * Sorts a copy, so the caller's list keeps its order. Fifteen starts give index 7, the true
 * middle; twenty messages give index 10, the upper of the two middle values, without averaging.
 */
const median = (numbers: readonly number[]) =>
  numbers.toSorted((a, b) => a - b)[Math.floor(numbers.length / 2)];

/** Runs the production build, as a browser's user gets it. */
export async function measureInBrowser(folder: string) {
  await build({
    logLevel: 'warn',
    define: {__DEV__: 'false', global: 'globalThis'},
    build: {outDir: folder, emptyOutDir: true},
  });
  // Has to come second: its folder lies inside the first build's, which is emptied when that build
  // begins. The base matches that folder, so that the bare page asks for its scripts below /bare/.
  await build({
    logLevel: 'warn',
    base: '/bare/',
    define: {__DEV__: 'false', global: 'globalThis'},
    build: {outDir: join(folder, 'bare'), emptyOutDir: true, rolldownOptions: {input: 'dev/bench/bare.html'}},
  });
  const server = await startServer({page: folder});
  const browser = await chromium.launch({executablePath: findChromium()});
  try {
    return {
      ...(await measureStart(browser, server)),
      ...(await measureLanguages(browser, server)),
      ...(await measureMessages(browser, server)),
      ...(await measureOutages(browser, server)),
      ...(await measureHeap(server)),
    };
  } finally {
    await browser.close();
    await server.close();
  }
}

/**
 * Gives each page a browser context of its own, so no cache or storage carries over from one
 * measurement to the next. The caller has to close that context. Returns once window.host is set,
 * which is before the messenger has booted.
 */
async function openPage(
  browser: Browser,
  server: RunningServer,
  address: Record<string, string> = {},
  path = '/',
) {
  const context = await browser.newContext({viewport: PHONE});
  const page = await context.newPage();
  // What gives functions their names here is not in the page.
  await page.addInitScript({content: 'globalThis.__name = named => named'});
  // Init scripts apply to later navigations only, so this has to come before goto for the page's
  // own code to find the replaced WebSocket.
  await page.addInitScript(noteTimes);
  await page.goto(`${server.url}${path}?${new URLSearchParams(address)}`);
  await page.waitForFunction(() => window.host);
  return page;
}

/** Runs in the page, before anything else. */
function noteTimes() {
  // The host page asks for a log, which costs more than what it tells of.
  console.info = () => {};
  const NativeSocket = window.WebSocket;
  window.WebSocket = class extends NativeSocket {
    constructor(...given: ConstructorParameters<typeof WebSocket>) {
      super(...given);
      // Registered while the socket is being constructed, thus ahead of any listener the page
      // adds. The time is therefore noted before the page starts to handle the message.
      this.addEventListener('message', () => {
        window.lastSocketMessage = performance.now();
      });
    }
  };
}

/**
 * Looks through the events kept so far, so it also succeeds when the event came before the wait
 * began.
 */
const waitForEvent = (page: Page, type: string) =>
  page.waitForFunction(
    wanted => window.host?.events.some((event: ExternalEvent) => event.type === wanted),
    type,
  );

async function measureStart(browser: Browser, server: RunningServer) {
  const near = await startOften(browser, server);
  // Asked for only after the near starts, which must run without the delay. The 30 delayed answers
  // leave room for two handshakes in each of the 15 starts.
  await tell(server, 'respond', {path: '/livechat/handshake', delay: FAR_AWAY, times: 2 * STARTS});
  const far = await startOften(browser, server);
  return {
    'from take-off to BOOT_COMPLETE, without waiting for the server (ms)': near.boot,
    [`the same with a server that takes ${FAR_AWAY} ms (ms)`]: far.boot,
    'from BOOT_COMPLETE to home (ms)': near.home,
  };
}

async function startOften(browser: Browser, server: RunningServer) {
  const starts: {boot: number; home: number}[] = [];
  for (let count = 0; count < STARTS; count += 1) {
    const page = await openPage(browser, server, {user: 'ida'});
    await page.waitForTimeout(300);
    starts.push(await page.evaluate(startMessenger));
    await page.context().close();
  }
  // The two medians are taken separately and may come from different starts.
  return {boot: median(starts.map(({boot}) => boot)), home: median(starts.map(({home}) => home))};
}

/** Runs in the page. */
async function startMessenger() {
  const {host} = window;
  if (!host) throw new Error('The page has no host');
  const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve));
  // Subscribed before the boot command so that the event can't be missed. Later calls of resolve
  // change nothing, so the promise keeps the time of the first notice that finds the event.
  const bootComplete = new Promise<number>(resolve => {
    host.subscribe(() => {
      if (host.events.some(({type}) => type === 'BOOT_COMPLETE')) resolve(performance.now());
    });
  });
  await nextFrame();
  const begin = performance.now();
  host.command('boot');
  host.open({});
  const end = await bootComplete;
  while (!/Start a conversation|See all your conversations/.test(document.body.textContent))
    await nextFrame();
  // The frame that was just being made is on the screen when the next one begins.
  await nextFrame();
  const shown = performance.now();

  // Requests that overlap are waited for together.
  const waits = performance
    .getEntriesByType('resource')
    .map(entry => entry as PerformanceResourceTiming)
    .filter(({startTime, responseEnd}) => startTime >= begin && responseEnd <= end)
    .map(({requestStart, responseEnd}) => [requestStart, responseEnd])
    .toSorted(([a], [b]) => a - b);
  // Sums the time covered by at least one request, from the start of the request to the end of its
  // response. With begin at 0, requests over 10 to 50, 30 to 70 and 90 to 100 add 40, 20 and 10,
  // so 70 ms are waited. One that lies wholly within another adds 0. This needs the order by
  // start.
  let waited = 0;
  let last = begin;
  for (const [from, to] of waits) {
    waited += Math.max(to - Math.max(from, last), 0);
    last = Math.max(last, to);
  }
  return {boot: end - begin - waited, home: shown - end};
}

/** Each is chosen once: its texts are read then. */
async function measureLanguages(browser: Browser, server: RunningServer) {
  const page = await openPage(browser, server, {user: '42', skin: 'MODERN', autoboot: '1'});
  // The English text shows that the first screen is there; without this wait the first switch
  // would also be charged for the start.
  await page.getByText(en.yourConversations, {exact: true}).waitFor();
  const times: number[] = [];
  for (const [locale, table] of Object.entries({fr, ar, ja, de, hi})) {
    await page.waitForTimeout(500);
    times.push(await page.evaluate(chooseLanguage, {locale, text: table.yourConversations}));
  }
  await page.context().close();
  return {'from choosing a language to its texts (ms)': median(times)};
}

/** Runs in the page. */
async function chooseLanguage({locale, text}: {locale: string; text: string}) {
  const nextFrame = () => new Promise(resolve => requestAnimationFrame(resolve));
  await nextFrame();
  const begin = performance.now();
  // The clock starts right after a frame begins and stops one frame after the new text is found,
  // so the result includes the frame that puts it on the screen.
  window.host?.command('updateLanguage', {locale});
  while (!document.body.textContent.includes(text)) await nextFrame();
  await nextFrame();
  return performance.now() - begin;
}

const tell = (server: RunningServer, handle: string, body: object) =>
  fetch(`${server.url}/dev/${handle}`, {
    method: 'POST',
    headers: {'content-type': 'application/json'},
    body: JSON.stringify(body),
  });

/** How long the main thread has worked, in milliseconds. */
async function workTime(session: CDPSession): Promise<number> {
  // The metric is a running total in seconds, so only differences between two calls mean anything.
  // If it is absent, the total counts as 0.
  const {metrics} = await session.send('Performance.getMetrics');
  return (metrics.find(({name}) => name === 'TaskDuration')?.value ?? 0) * 1000;
}

async function measureMessages(browser: Browser, server: RunningServer) {
  await tell(server, 'history', {userId: '42', messages: 200});
  const page = await openPage(browser, server, {
    user: '42',
    scope: 'CONVERSATION',
    landing: 'LAST_CONVERSATION',
    autoboot: '1',
  });
  await waitForEvent(page, 'MQTT_CLIENT_CONNECTED');
  await page.waitForTimeout(3_000);
  const session = await page.context().newCDPSession(page);
  // Time in which something else has the processor does not count.
  await session.send('Performance.enable', {timeDomain: 'threadTicks'});
  const frames: number[] = [];
  for (let index = 0; index < MESSAGES; index += 1) {
    const text = `Number ${index} has come`;
    // Not awaited yet: the page has to be watching its frames before the message is sent. The
    // promise is awaited after the send.
    const seen = page.evaluate(framesUntilSeen, text);
    await tell(server, 'say', {userId: '42', as: 'agent', text});
    frames.push(await seen);
    await page.waitForTimeout(300);
  }
  // Without anything in the page that looks at it.
  const idleBefore = await workTime(session);
  // As long as the pauses of the loop below, 20 times 700 ms, so that the page's idle work can be
  // subtracted. If the quiet stretch costs 100 ms and the busy one 300 ms, one message costs (300
  // - 100) / 20 = 10 ms.
  await page.waitForTimeout(MESSAGES * 700);
  const busyBefore = await workTime(session);
  for (let index = 0; index < MESSAGES; index += 1) {
    await tell(server, 'say', {userId: '42', as: 'agent', text: `Number ${index} costs`});
    await page.waitForTimeout(700);
  }
  const work = await workTime(session);
  await page.context().close();
  return {
    'frames from the websocket to a message that can be seen': median(frames),
    'work for one message (ms)': (work - busyBefore - (busyBefore - idleBefore)) / MESSAGES,
  };
}

/** Runs in the page: how many frames pass between the socket's message and the frame that shows the text. */
async function framesUntilSeen(text: string) {
  const nextFrame = () => new Promise<number>(resolve => requestAnimationFrame(resolve));
  const isSeen = () => {
    const walker = document.createTreeWalker(document.body, NodeFilter.SHOW_TEXT);
    while (walker.nextNode()) {
      const {data, parentElement} = walker.currentNode as Text;
      // Only a text node that equals the whole text counts, not one that contains it.
      if (data === text && parentElement?.checkVisibility()) {
        let opacity = 1;
        // Opacity isn't inherited, so a faded ancestor shows only in the product: 0.5 within 0.1
        // gives 0.05, which is still unseen.
        for (let view: Element | null = parentElement; view; view = view.parentElement)
          opacity *= Number(getComputedStyle(view).opacity);
        if (opacity > 0.1) return true;
      }
    }
    return false;
  };
  for (;;) {
    await nextFrame();
    // The frame that is being made shows it, and is on the screen when the next one begins.
    if (isSeen()) return (((await nextFrame()) - window.lastSocketMessage) * 60) / 1000;
  }
}

/** What was missed comes one by one where the broker has kept it, else with a poll. */
async function measureOutages(browser: Browser, server: RunningServer) {
  const kept = await missMessages(browser, server, {count: MISSED.some, isKept: true});
  const polled = await missMessages(browser, server, {count: MISSED.some, isKept: false});
  const many = await missMessages(browser, server, {count: MISSED.many, isKept: true});
  const title = `until ${MISSED.some} missed messages are there and the page is at rest, ${SLOWER} times slower`;
  return {
    [`${title} (ms)`]: kept.time,
    'the same without a broker that kept them (ms)': polled.time,
    [`heap that ${MISSED.many} missed messages take (MB)`]: many.heap,
    'rows in the page after them': many.rows,
  };
}

async function missMessages(
  browser: Browser,
  server: RunningServer,
  {count, isKept}: {count: number; isKept: boolean},
) {
  await tell(server, 'reset', {});
  const page = await openPage(browser, server, {user: '42', landing: 'LAST_CONVERSATION', autoboot: '1'});
  await waitForEvent(page, 'MQTT_CLIENT_CONNECTED');
  await page.waitForTimeout(3_000);
  const heapBefore = await heapSize(page);

  // The page goes offline first, so it gets none of the messages as they are sent. The broker
  // restarts in both cases; what differs is whether it is up again before the messages are said,
  // and can keep them, or only after the last one.
  await page.context().setOffline(true);
  await tell(server, 'broker', {up: false});
  if (isKept) await tell(server, 'broker', {up: true});
  for (let index = 1; index <= count; index += 1)
    await tell(server, 'say', {userId: '42', as: 'agent', text: `Missed ${index}`});
  if (!isKept) await tell(server, 'broker', {up: true});

  const time = await slowDown(browser, async () => {
    // Left pending on purpose: the page has to be listening for its online event before the line
    // comes back, or it would wait for an event that has passed. Awaiting it here would never end.
    const rest = page.evaluate(timeUntilRest, `Missed ${count}`);
    await page.context().setOffline(false);
    return rest;
  });
  const rows = await page.getByText(/^Missed \d+$/).count();
  const heap = ((await heapSize(page)) - heapBefore) / 1e6;
  await page.context().close();
  return {time, rows, heap};
}

/**
 * Chromium's own way to slow down a page interrupts it thousands of times a second. On a virtual machine that makes it up to
 * three times slower again.
 */
async function slowDown<Result>(browser: Browser, run: () => Promise<Result>): Promise<Result> {
  // Pauses and resumes the renderer processes from a worker while run is going on. With SLOWER at
  // 4 they rest 30 ms and run 10 ms in turn, a quarter of the time. The list is taken once, so a
  // renderer started later keeps its full speed. The worker blocks its own thread between signals,
  // which this thread couldn't do while it drives the page.
  const session = await browser.newBrowserCDPSession();
  const {processInfo} = await session.send('SystemInfo.getProcessInfo');
  const processes = processInfo.filter(({type}) => type === 'renderer').map(({id}) => id);
  const worker = new Worker(new URL('slowDown.mjs', import.meta.url), {
    workerData: {processes, times: SLOWER},
  });
  try {
    return await run();
  } finally {
    await worker.terminate();
    // The worker may end while the processes are stopped, and they would stay frozen. This must
    // follow the awaited termination, or another stop could come after it.
    for (const id of processes) process.kill(id, 'SIGCONT');
    await session.detach();
  }
}

/** Runs in the page: from when the line is back until the text is there and nothing holds up the page. */
async function timeUntilRest(text: string) {
  const nextFrame = () => new Promise<number>(resolve => requestAnimationFrame(resolve));
  const REST = 3_000;
  await new Promise(resolve => window.addEventListener('online', resolve, {once: true}));
  const begin = performance.now();
  let end = begin;
  // Each long task moves the end forward, and the loop stops only once 3 seconds have passed since
  // the latest end. That quiet time isn't part of the result: if the last long task ends 1,800 ms
  // after begin, the loop runs to about 4,800 but 1,800 is returned.
  new PerformanceObserver(list => {
    for (const {startTime, duration} of list.getEntries()) end = Math.max(end, startTime + duration);
  }).observe({entryTypes: ['longtask']});
  let isThere = false;
  while (!isThere || performance.now() < end + REST) {
    // Looking at each frame would cost as much as what is measured.
    await new Promise(resolve => setTimeout(resolve, 50));
    if (!isThere && document.body.textContent.includes(text)) {
      isThere = true;
      end = Math.max(end, await nextFrame());
    }
  }
  return end - begin;
}

/** Code that is compiled as it grows hot isn't left behind by an opening, but would be counted. */
const INTERPRETED = '--js-flags=--jitless --no-lazy-feedback-allocation --no-flush-bytecode';

async function measureHeap(server: RunningServer) {
  // The flags hold for a whole browser, so this can't share the one that measures times, which
  // would become slower.
  const browser = await chromium.launch({executablePath: findChromium(), args: [INTERPRETED]});
  try {
    await tell(server, 'reset', {});
    const page = await openPage(browser, server, {user: 'ida', autoboot: '1'});
    await waitForEvent(page, 'MQTT_CLIENT_CONNECTED');
    await page.waitForTimeout(1_000);
    // Counted before the openings, and later handed to the bare page through its opening context,
    // so that both render the same number of elements.
    const elements = await page.locator('#messenger *').count();
    const home = await measureOpenings(page, {});
    const conversation = await measureOpenings(page, {landingScreen: 'LAST_CONVERSATION'});
    await page.context().close();
    const bare = await openPage(browser, server, {}, BARE_PAGE);
    return {
      [`heap after ${OPENINGS.many} openings of home against ${OPENINGS.few}`]: home,
      'the same of a conversation': conversation,
      [`the same of ${elements} bare views, as many as home has`]: await measureOpenings(bare, {elements}),
    };
  } finally {
    await browser.close();
  }
}

async function measureOpenings(page: Page, context: Record<string, unknown>): Promise<string> {
  // The first openings fill caches and load what is needed once, so they come before the baseline.
  // Growth is then spread over the 25 that follow: from 10.0 to 10.5 MB reads as 1.050 times and
  // 20.0 kB an opening.
  await openAndClose(page, OPENINGS.few, context);
  const before = await heapSize(page);
  await openAndClose(page, OPENINGS.many - OPENINGS.few, context);
  const after = await heapSize(page);
  const each = (after - before) / (OPENINGS.many - OPENINGS.few) / 1_000;
  return `${(after / before).toFixed(3)} times, ${each.toFixed(1)} kB an opening`;
}

async function openAndClose(page: Page, times: number, context: Record<string, unknown>) {
  for (let count = 0; count < times; count += 1) {
    await page.evaluate(given => window.host?.open(given), context);
    await page.waitForTimeout(500);
    await page.evaluate(() => window.host?.close());
  }
}

/** What is still in use, without what the page and the browser themselves write down. */
async function heapSize(page: Page): Promise<number> {
  await page.waitForTimeout(2_000);
  await page.evaluate(() => {
    // Empties the lists in place, since the host goes on using the same arrays; their entries
    // would otherwise count as heap that the messenger keeps.
    for (const list of [window.host?.events, window.host?.calls, window.host?.announcements]) list?.splice(0);
    performance.clearResourceTimings();
  });
  const session = await page.context().newCDPSession(page);
  let size = Number.POSITIVE_INFINITY;
  // Collects until three collections in a row fail to go below the smallest size so far, and
  // returns that size. For 50, 48, 48, 49 and 48 MB it stops after the fifth with 48; an equal
  // size counts as no progress.
  for (let inVain = 0; inVain < 3; ) {
    await session.send('HeapProfiler.collectGarbage');
    const {usedSize} = await session.send('Runtime.getHeapUsage');
    inVain = usedSize < size ? 0 : inVain + 1;
    size = Math.min(size, usedSize);
  }
  await session.detach();
  return size;
}
