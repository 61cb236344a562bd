import type {Page} from '@playwright/test';
import {expect, test} from './test';

/** A poll comes every 15 seconds. */
const UNTIL_THE_NEXT_POLL = {timeout: 20_000};
/** A lost inbox is tried again every 5 seconds at the latest. */
const UNTIL_RECONNECTED = {timeout: 15_000};

test('two devices of one user and an agent stay in step, also while the broker is down', async ({
  browser,
  baseURL,
  dev,
}) => {
  test.slow();
  const take = async (): Promise<Page> => {
    const context = await browser.newContext({baseURL, viewport: {width: 390, height: 844}});
    const device = await context.newPage();
    await device.goto('/?autoboot=1&user=42&scope=CONVERSATION&landing=LAST_CONVERSATION');
    await expect(device.getByText('Shall I send you a new shade')).toBeVisible();
    return device;
  };
  const devices = [await take(), await take()];
  const [phone, tablet] = devices;
  const expectOnce = async (text: string, patience = {timeout: 5000}) => {
    for (const device of devices) await expect(device.getByText(text, {exact: true})).toBeVisible(patience);
  };
  const write = async (device: Page, text: string) => {
    await device.getByRole('textbox').fill(text);
    await device.getByRole('button', {name: 'Send Message'}).click();
  };

  await write(phone, 'How long does it take?');
  await expectOnce('How long does it take?');
  await expectOnce('If it leaves here today, it is with you the day after tomorrow.');

  await dev('broker', {up: false});
  await write(tablet, 'Written without a broker');
  await dev('say', {userId: '42', as: 'agent', text: 'Answered without one'});
  await expectOnce('Written without a broker', UNTIL_THE_NEXT_POLL);
  await expectOnce('Answered without one', UNTIL_THE_NEXT_POLL);

  // From here on only the broker can bring anything.
  await dev('respond', {path: '/livechat/event/fetch-notifications', status: 503, times: 1000});
  await dev('broker', {up: true});
  await dev('say', {userId: '42', as: 'agent', text: 'Back at once'});
  await expectOnce('Back at once', UNTIL_RECONNECTED);

  await phone.reload();
  await expectOnce('Answered without one', UNTIL_RECONNECTED);
  const order = (device: Page) => device.getByTestId(/^liveChatMessage/).allTextContents();
  await expect
    .poll(async () => JSON.stringify(await order(phone)) === JSON.stringify(await order(tablet)))
    .toBe(true);
});
