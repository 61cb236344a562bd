/*
 * Plays spoken messages and recordings in a real browser and reads the state of the page's video
 * elements to tell whether something sounds. Both tests judge by the last video in the document,
 * whatever else is there. The first counts the requests for a voice note to tell a stored file
 * from a fetched one, and the second compares playing positions before and after the preview shows
 * another file. The server's answers are arranged through `dev` before the press that needs them.
 */
import type {Page} from '@playwright/test';
import {expect, latest, type SentRequest, test} from './test';

/** How each player of the page is doing. */
const players = (page: Page) =>
  page
    .locator('video')
    .evaluateAll((elements: HTMLVideoElement[]) =>
      elements.map(({paused, currentTime}) => ({isPlaying: !paused, currentTime})),
    );
/**
 * Gives undefined, not false, while the page has no video, so a poll for false cannot pass before
 * a player exists.
 */
const isPlaying = async (page: Page) => (await players(page)).at(-1)?.isPlaying;

test('a message is read aloud from a stored file, and fetched anew after a logout', async ({
  page,
  dev,
  openMessenger,
  expectEvent,
}) => {
  await dev('history', {userId: '42', messages: 2});
  await openMessenger(latest);
  const speaker = page.getByTestId('announceMessage').first();
  const requests = async () =>
    (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/generateVoiceNote')).length;

  await dev('respond', {path: '/livechat/conversation/generateVoiceNote', body: {}});
  await speaker.click();
  await expect(speaker.getByTestId('speechError')).toBeVisible();
  await speaker.click();
  await expect.poll(() => isPlaying(page)).toBe(true);
  await speaker.click();
  await expect.poll(() => isPlaying(page)).toBe(false);
  await speaker.click();
  await expect.poll(() => isPlaying(page)).toBe(true);
  // The press that ended in the error and the one that played made a request each. Pausing and
  // resuming made none, hence 2.
  expect(await requests()).toBe(2);

  await page.evaluate(() => window.host?.command('logout'));
  await expectEvent('USER_LOGOUT');
  await openMessenger(latest);
  await speaker.click();
  await expect.poll(() => isPlaying(page)).toBe(true);
  expect(await requests()).toBe(3);
});

test('a recording silences the reading, keeps its place while others are looked at, and says when it is missing', async ({
  page,
  dev,
  openMessenger,
}) => {
  await dev('history', {userId: '42', messages: 2, kinds: ['missingFiles', 'mixedMedia']});
  await openMessenger(latest);
  await page.getByTestId('announceMessage').first().click();
  await expect.poll(() => isPlaying(page)).toBe(true);

  const play = page.getByTestId('play');
  /** Playwright scrolls what it presses to the middle, unless all of it is on the screen: that would turn the page. */
  const pressPlay = async () => {
    // Only the position is compared, not the size. The poll holds the press back until the button
    // has arrived at this spot.
    await expect.poll(() => play.boundingBox()).toMatchObject({x: 29, y: 402});
    await play.click();
  };
  const recordings = page.getByRole('button', {name: 'Audio is shared in this message.'});
  await recordings.last().click();
  await expect.poll(() => isPlaying(page)).toBe(false);
  await pressPlay();
  // Gets the recording well past its start, so that a later start from zero would show up as a
  // smaller position.
  await expect.poll(async () => (await players(page)).at(-1)?.currentTime).toBeGreaterThan(0.5);
  await page.getByRole('button', {name: 'View Media 4 of 4'}).click();
  await expect.poll(() => isPlaying(page)).toBe(false);
  // Read after the pause is confirmed, so the position no longer moves on.
  const {currentTime = 0} = (await players(page)).at(-1) ?? {};
  await page.getByRole('button', {name: 'View Media 3 of 4'}).click();
  await pressPlay();
  await expect.poll(() => isPlaying(page)).toBe(true);
  expect((await players(page)).at(-1)?.currentTime).toBeGreaterThanOrEqual(currentTime);
  await page.keyboard.press('Escape');
  await expect(play).toHaveCount(0);

  await recordings.first().click();
  await pressPlay();
  await expect(page.getByText('The media could not be loaded')).toBeVisible();
});
