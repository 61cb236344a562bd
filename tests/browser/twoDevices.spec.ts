/*
 * Checks that two pages of one user show the same messages in the same order, whether these come
 * through the broker or by polling. The test shuts one way at a time, sends something and waits
 * for it on both pages. Each has its own browser context, so they meet only at the server.
 */
import type {Page} from '@playwright/test';
import {expect, latest, test, write} from './test';

/** A poll comes every 15 seconds. */
const UNTIL_THE_NEXT_POLL = {timeout: 40_000};

test('two devices of one user and an agent stay in step, also while the broker is down', async ({
  browser,
  baseURL,
  dev,
}) => {
  test.slow();
  const take = async (): Promise<Page> => {
    const context = await browser.newContext({baseURL, viewport: {width: 390, height: 844}});
    const device = await context.newPage();
    await device.goto(`/?${new URLSearchParams({autoboot: '1', ...latest})}`);
    await expect(device.getByText('Shall I send you a new shade')).toBeVisible();
    await device.waitForFunction(() =>
      window.host?.events.some(({type}) => type === 'MQTT_CLIENT_CONNECTED'),
    );
    return device;
  };
  // In effect 1000 shuts polling off for the rest of a stage, and 0 lets it through again.
  const refusePolls = (times: number) =>
    dev('respond', {path: '/livechat/event/fetch-notifications', status: 503, times});
  const devices = [await take(), await take()];
  const [phone, tablet] = devices;
  // Visibility is asked of a single match, so a message that shows twice on a device fails as
  // well.
  const expectOnce = async (text: string, patience = {}) => {
    for (const device of devices) await expect(device.getByText(text, {exact: true})).toBeVisible(patience);
  };

  // Only the broker can bring anything.
  await refusePolls(1000);
  await write(phone, 'How long does it take?');
  await expectOnce('How long does it take?');
  await expectOnce('If it leaves here today, it is with you the day after tomorrow.');

  await dev('broker', {up: false});
  await refusePolls(0);
  await write(tablet, 'Written without a broker');
  await dev('say', {userId: '42', as: 'agent', text: 'Answered without one'});
  await expectOnce('Written without a broker', UNTIL_THE_NEXT_POLL);
  await expectOnce('Answered without one', UNTIL_THE_NEXT_POLL);

  // Polls are refused before the broker returns, so 'Back at once' can't arrive by the other way.
  await refusePolls(1000);
  await dev('broker', {up: true});
  await dev('say', {userId: '42', as: 'agent', text: 'Back at once'});
  await expectOnce('Back at once');

  await phone.reload();
  await expectOnce('Answered without one');
  const order = (device: Page) => device.getByTestId(/^liveChatMessage/).allTextContents();
  await expect
    .poll(async () => JSON.stringify(await order(phone)) === JSON.stringify(await order(tablet)))
    .toBe(true);
});
