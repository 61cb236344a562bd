/*
 * Opens the chat before and after a reload and compares the tokens of the two recorded handshakes:
 * null at first, as no session exists yet, then a string that the page must have kept across the
 * reload.
 */
import {expect, test} from './test';

test('pressing “Open chat” starts a session that outlives a reload', async ({page, dev, expectEvent}) => {
  const openChat = async () => {
    await page.getByRole('button', {name: 'Open chat'}).click();
    await expectEvent('BOOT_COMPLETE');
    await expectEvent('MQTT_CLIENT_CONNECTED');
  };
  await page.goto('/');
  await openChat();
  await page.reload();
  await openChat();

  const requests = await dev<{path: string; body: {chatSessionToken: string | null}}[]>('requests');
  const tokens = requests
    .filter(({path}) => path === '/livechat/handshake/appHandshake')
    .map(({body}) => body.chatSessionToken);
  expect(tokens).toEqual([null, expect.any(String)]);
});
