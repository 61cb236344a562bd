import type {Page} from '@playwright/test';
import {button, expect, test} from './test';

const tabs = {app: 'tabs', user: '42'};
const composer = (page: Page) => page.getByPlaceholder('Write a message');
const command = (page: Page, name: string, payload?: object) =>
  page.evaluate(wanted => window.host?.command(wanted.name, wanted.payload), {name, payload});
const pushAbout = (cId: string) => ({type: 'NOTIFICATION', data: {et: 'LIVE_CHAT_MOBILE_NOTIFICATION', cId}});

test('a second messenger leaves the first one as it was', async ({page, dev, openMessenger}) => {
  await openMessenger({...tabs, landing: 'LAST_CONVERSATION'});
  await expect(composer(page)).toBeVisible();
  await button(page, 'Help').click();
  const help = page.locator('section');
  await expect(help.getByPlaceholder('Write a message')).toBeVisible();
  await command(page, 'closeMessenger');
  await expect(help).toHaveCount(0);

  const {conversationId} = await dev<{conversationId: string}>('say', {userId: 'C_42', kind: 'text'});
  await page.keyboard.press('Escape');
  await expect(composer(page)).toHaveCount(0);
  await command(page, 'handlePushNotification', pushAbout(conversationId));
  await expect(composer(page)).toBeVisible();
  await command(page, 'goBack');
  await expect(composer(page)).toHaveCount(0);
  await button(page, 'Close live chat').click();
  await expect(button(page, 'Open chat')).toBeVisible();
});
