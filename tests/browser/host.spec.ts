/*
 * Checks what passes between the messenger and the page or app that holds it: settings, commands,
 * events and saved files. The tests drive `window.host` inside the page, and `lastAction` reads
 * back from its recorded calls what the messenger reported. What must not reach the server, or
 * must reach it once, is taken from the request log.
 */
import {readFile} from 'node:fs/promises';
import type {Page} from '@playwright/test';
import {expect, latest, type SentRequest, test, write} from './test';

/** What the host was told last under this name. */
const lastAction = (page: Page, wanted: string) =>
  page.evaluate(
    name =>
      window.host?.calls.filter(({method, args}) => method === 'handleAction' && args[0] === name).at(-1),
    wanted,
  );

test('a card number never leaves the phone', async ({page, openMessenger, dev}) => {
  // Four groups of four digits match, with or without a space or dash between them. Each digit
  // becomes an X and the spaces stay, as the expected text below shows.
  const maskingConfigs = [{id: 'card', regex: '\\b\\d{4}(?:[ -]?\\d{4}){3}\\b', maskWith: 'X'}];
  await dev('config', {application: {maskingConfigs}});
  await openMessenger(latest);
  await write(page, 'I paid with 4111 1111 1111 1111');
  await expect(page.getByText('I paid with XXXX XXXX XXXX XXXX').last()).toBeVisible();
  const sent = async () =>
    (await dev<SentRequest[]>('requests')).filter(({path}) => path === '/livechat/conversation/send');
  // Waits for the message to be logged. Without this the search for the number could pass on a log
  // that does not hold the message yet.
  await expect.poll(async () => (await sent()).length).toBe(1);
  expect(JSON.stringify(await dev('requests'))).not.toMatch(/4111[ -]?1111/);
});

test('a saved transcript holds the conversation', async ({page, openMessenger, dev}) => {
  await dev('history', {userId: '42', messages: 3});
  await openMessenger(latest);
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  // The wait begins before the click, or a quick download would be missed.
  const saving = page.waitForEvent('download');
  await page.getByRole('button', {name: 'Download transcript'}).click();
  const transcript = await readFile(await (await saving).path(), 'utf8');
  // The `s` flag lets the dots run across line ends, so the three messages must all be there, in
  // order.
  expect(transcript).toMatch(/1\. .*2\. .*3\. /s);
});

test('the host gets the numbers that it asks for, and the messages that come while the chat is closed', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({user: '42'});
  for (const [command, action, payload] of [
    ['getUnreadMessagesCount', 'ON_UPDATE_UNREAD_MESSAGES_COUNT', {success: true, unreadMessagesCount: 2}],
    ['getNoOfOpenConversations', 'ON_UPDATE_NO_OF_OPEN_CONVERSATIONS', {count: 3}],
  ] as const) {
    // The answer does not come back from the command itself but as a later call to `handleAction`,
    // hence the poll on its payload.
    await page.evaluate(name => window.host?.command(name), command);
    await expect.poll(async () => (await lastAction(page, action))?.args[1]).toEqual(payload);
  }

  await page.evaluate(() => window.host?.close());
  await dev('say', {userId: 'C_42', as: 'agent', text: 'Are you still there?'});
  await expect(page.getByText('Are you still there?')).toBeVisible();
});

test('a host may write null for whatever it leaves out', async ({page, openMessenger}) => {
  await openMessenger({user: '42'});
  const open = (...args: unknown[]) =>
    page.evaluate(given => {
      // Closed first, so that each set of arguments meets a fresh opening.
      window.host?.close();
      window.host?.open(...(given as []));
    }, args);

  await open(null, null);
  await expect(page.getByText('Start a conversation')).toBeVisible();
  // The null among the messages is passed over, and the one after it must still appear.
  await open({landingScreen: 'NEW_CONVERSATION', params: null, initialMessages: [null, 'Welcome back']});
  await expect(page.getByText('Welcome back')).toBeVisible();
});

for (const before of ['takeOff', 'logout']) {
  test(`a developer who takes off with another user after ${before} reads how to sign them in`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    await openMessenger({user: '42'});
    // Listens before the boot, since a console message that came earlier would be lost.
    const isWarned = page.waitForEvent('console', message => message.text().includes('updateUser'));
    const user = {id: '77', hash: await dev<string>('signature?userId=77')};
    await page.evaluate(
      ([name, other]) => {
        // Only one of the two cases logs out first. The other boots with user 77 while 42 is still
        // signed in, and both must bring the hint about `updateUser`.
        if (name === 'logout') window.host?.command('logout');
        window.host?.command('boot', {...window.host.settings, user: other});
      },
      [before, user] as const,
    );
    await isWarned;
  });
}
