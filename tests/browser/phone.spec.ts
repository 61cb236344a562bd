/*
 * Runs two programs in child processes and checks what they report about a phone's screens. For
 * the first pair of tests the dev server gets a history of many message kinds. A program then
 * reports faults and cut texts per screen, and a browser window of the same size shows the same
 * user's messenger for comparison. A text that is cut on the phone is accepted if the browser cuts
 * it too. The second pair opens no messenger in the browser and expects an empty list of findings.
 */
import {execFile} from 'node:child_process';
import {join} from 'node:path';
import {promisify} from 'node:util';
import type {Page} from '@playwright/test';
import {expect, test} from './test';

const ALL_KINDS = [
  ...[
    'html',
    'images',
    'video',
    'location',
    'card',
    'reply buttons',
    'carousel',
    'product card',
    'quick select card',
    'articles',
  ],
  ...[
    'contact form',
    'form with every field',
    'rating with faces and a comment',
    'recommendation',
    'survey',
    'text',
  ],
];

interface PhoneScreens {
  screens: Record<string, {faults: string[]; cut: string[]}>;
  warnings: string[];
}

/** The first time React Native itself has to be compiled. */
const COMPILES_WITHIN = 400_000;

/** Runs one of the programs in tests/native, and gives what it prints last. */
async function runOnPhone(program: string, ...options: string[]) {
  const path = join(import.meta.dirname, `../native/${program}.mjs`);
  // The child uses the same Node binary as the tests, with tsx loaded so that it can import
  // TypeScript. A failing exit code rejects the promise and so fails the test. Output beyond the
  // buffer limit would end the child too, and Node's default of 1 MiB is far below the limit set
  // here.
  const {stdout} = await promisify(execFile)(process.execPath, ['--import', 'tsx', path, ...options], {
    maxBuffer: 1e8,
  });
  // Just the last line has to be JSON, so a program may print other things before it.
  return JSON.parse(stdout.trim().split('\n').at(-1) ?? '');
}

/** The texts that a browser doesn't show to their end. */
const findCutTexts = (page: Page) =>
  page.evaluate(() =>
    [...document.querySelectorAll('[dir], [class*="css-text"]')]
      .filter(
        ({scrollWidth, clientWidth, scrollHeight, clientHeight}) =>
          scrollWidth > clientWidth + 1 || scrollHeight > clientHeight + 2,
      )
      .map(({textContent}) => textContent.trim()),
  );

for (const [os, width, height] of [
  ['android', 390, 6000],
  ['ios', 320, 6000],
] as const) {
  test(`everything can be seen on a phone with ${os}`, async ({page, dev, openMessenger, server}) => {
    test.setTimeout(COMPILES_WITHIN);
    // The count comes from the list itself, so a kind that is added there raises the number of
    // messages with it.
    await dev('history', {userId: '42', messages: ALL_KINDS.length, kinds: ALL_KINDS});
    const {screens, warnings}: PhoneScreens = await runOnPhone(
      'screens',
      os,
      server.url,
      `${width}`,
      `${height}`,
      '1',
    );
    expect(warnings).toEqual([]);
    // The screen's name is passed along as the message, so a failure tells which screen has the
    // fault.
    for (const [name, {faults}] of Object.entries(screens)) expect(faults, name).toEqual([]);

    await page.setViewportSize({width, height});
    await openMessenger({user: '42', os, skin: 'MODERN'});
    await expect(page.getByText('Of course.').first()).toBeVisible();
    // Has to be measured before the click below, which leaves the home screen.
    const cutAtHome = await findCutTexts(page);
    await page.getByText('Of course.').first().click();
    await expect(page.getByText('Summer school')).toBeVisible();
    const cutInChat = await findCutTexts(page);
    // The browser may cut more texts than the phone does, but a text that is cut on the phone
    // alone fails here.
    expect(cutAtHome).toEqual(expect.arrayContaining(screens.home.cut));
    expect([...cutAtHome, ...cutInChat]).toEqual(expect.arrayContaining(screens.chat.cut));
  });
}

for (const os of ['android', 'ios']) {
  test(`nothing is covered on a phone with ${os} that is held sideways`, async ({server}) => {
    test.setTimeout(COMPILES_WITHIN);
    expect(await runOnPhone('sideways', os, server.url)).toEqual([]);
  });
}
