/*
 * Plays both sides of screen sharing: the page is the user, and `window.host.agent` acts as the
 * agent who joins, asks, looks and presses. A session runs from an invitation through the user's
 * consent and the agent's joining to a second question, and `share` and `giveControl` take a test
 * through these steps in that order. Results are read from the page, from what the agent can see,
 * and from the requests under `/co-browse/`. The last tests turn the direction round and show the
 * agent's screen to the user.
 */
import type {Page} from '@playwright/test';
import type {AgentControls} from '../../dev/host/phone/cobrowse/sharing';
import {
  button,
  type Dev,
  expect,
  holdBack,
  latest,
  restingPlace,
  type SentRequest,
  test,
  write,
} from './test';

const link = (page: Page) => page.getByRole('link', {name: 'Look at my screen'});
const smallScreen = (page: Page) => button(page, 'Agent screen share minimized view');

/**
 * Calls one of the agent's controls by name and hands back its result, which is how `state` is
 * read. `press` is left out because it needs coordinates, and `look` because `sees` covers it.
 */
const agent = (page: Page, act: Exclude<keyof AgentControls, 'press' | 'look'>) =>
  page.evaluate(name => window.host?.agent[name](), act);
/**
 * Only a yes or no crosses from the page to the test, and a page without a host counts as no.
 */
const sees = (page: Page) => page.evaluate(() => Boolean(window.host?.agent.look()));

/**
 * The path is compared by its beginning. `conversation/c` therefore takes in both `completed` and
 * `cancelled`, and an empty list for it means that neither was reported.
 */
const toldServer = async (dev: Dev, path: string) =>
  (await dev<SentRequest[]>('requests')).filter(request => request.path.startsWith(`/co-browse/${path}`));

/** The agent enters the code as soon as the chat server knows it. */
async function join(page: Page): Promise<void> {
  // Joining throws as long as the code is unknown, and `toPass` tries again until it no longer
  // does.
  await expect(async () => void (await agent(page, 'join'))).toPass();
}

/**
 * Needs an open conversation. The invitation without terms spares the checkbox, and the second
 * "Yes" can only be pressed after the agent has joined, because joining brings up that question.
 */
async function share(page: Page, dev: Dev): Promise<void> {
  await dev('say', {kind: 'co-browse invite without terms', as: 'agent'});
  await button(page, 'Yes, please').click();
  await join(page);
  await button(page, 'Yes').click();
  await expect(page.getByText('Screen Sharing')).toBeVisible();
}

/**
 * Needs a running session. It returns right after the press, so callers wait for "Screen in
 * Control" before they rely on it.
 */
async function giveControl(page: Page): Promise<void> {
  await agent(page, 'askForControl');
  await button(page, 'Yes').click();
}

test('an agent looks at the app once the user agrees, and presses in it as long as they may', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  await dev('say', {kind: 'co-browse invite', as: 'agent'});
  await expect(button(page, 'Yes, please')).toBeDisabled();
  await page.getByRole('checkbox').click();
  await button(page, 'Yes, please').click();
  await expect(page.getByText('Requesting Co-browsing…')).toBeVisible();
  await join(page);
  // Joining alone shows the agent nothing. The picture starts with the user's second consent.
  expect(await sees(page)).toBe(false);
  await button(page, 'Yes').click();
  await expect(page.getByText('Ongoing Co-browsing')).toBeVisible();
  expect(await sees(page)).toBe(true);

  const menu = button(page, 'Chat actions menu');
  const {x, y} = await restingPlace(menu);
  // The 8 pixels move the press from the corner of the button to its inside: a button at 340, 12
  // is pressed at 348, 20.
  const pressMenu = () => page.evaluate(([left, top]) => window.host?.agent.press(left + 8, top + 8), [x, y]);
  // This press comes before control was given and must be lost. That is checked further down by
  // the absence of "Video call", which the opened menu would show.
  await pressMenu();
  await giveControl(page);
  await expect(page.getByText('Screen in Control')).toBeVisible();
  await expect(button(page, 'Video call')).toHaveCount(0);
  await expect.poll(async () => (await agent(page, 'state')) as object).toMatchObject({remoteControl: 'on'});
  // What lies under a question can be pressed a moment after it has closed.
  await menu.click({trial: true});
  // The same press as before now opens the menu, so control and nothing else made the difference.
  await pressMenu();
  await expect(button(page, 'Video call')).toBeVisible();
  await page.keyboard.press('Escape');

  // A refusal changes nothing, and the user sees that.
  await agent(page, 'refuse');
  // The agent turns down the next attempt to take control back. Once `refusals` is 0 that refusal
  // has been used up, so the display is checked after the answer and not before it.
  await button(page, 'Screen in Control, Cancel').click();
  await expect.poll(async () => (await agent(page, 'state')) as object).toMatchObject({refusals: 0});
  await expect(page.getByText('Screen in Control')).toBeVisible();
  await button(page, 'Screen in Control, Cancel').click();
  await expect(page.getByText('Screen Sharing')).toBeVisible();

  // Moving the pill by its red button does not press that.
  const stop = button(page, 'End Session');
  // The pill is gripped at 20, 20 inside the button. The first 10 pixels down only start the drag,
  // and the pointer then goes from 30 to 210, so the button ends up 180 pixels lower.
  const before = await restingPlace(stop);
  await page.mouse.move(before.x + 20, before.y + 20);
  await page.mouse.down();
  await page.mouse.move(before.x + 20, before.y + 30);
  await page.mouse.move(before.x + 10, before.y + 210, {steps: 5});
  await page.mouse.up();
  expect((await stop.boundingBox())?.y).toBeCloseTo(before.y + 180, 0);
  expect(await sees(page)).toBe(true);

  await agent(page, 'end');
  await expect(page.getByText('Co-browsing ended')).toBeVisible();
  await expect(stop).toHaveCount(0);
  // When the agent ends the session, the page reports neither a completion nor a cancellation of
  // its own.
  expect(await toldServer(dev, 'conversation/c')).toEqual([]);
});

test('the question of an agent who has left goes', async ({page, dev, openMessenger}) => {
  await openMessenger(latest);
  await dev('say', {kind: 'co-browse invite without terms', as: 'agent'});
  await button(page, 'Yes, please').click();
  await join(page);
  // The question has to be on screen before the agent leaves, or its absence afterwards would
  // prove nothing.
  await expect(page.getByText('Request Co-browse')).toBeVisible();
  await agent(page, 'end');
  await expect(page.getByText('Request Co-browse')).toHaveCount(0);
});

test('who agrees and closes the messenger at once can be joined all the same', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  await dev('say', {kind: 'co-browse invite without terms', as: 'agent'});
  // The consent is still on its way when the messenger closes. `join` keeps trying for as long as
  // the delay lasts, and the question then appears over the app itself.
  await dev('respond', {path: '/livechat/conversation/send', delay: 3000});
  await button(page, 'Yes, please').click();
  await page.evaluate(() => window.host?.close());
  await join(page);
  await expect(page.getByText('An agent would like to see this app.')).toBeVisible();
});

test('with the messenger closed there is a sign of the agent, and after a restart all goes on', async ({
  page,
  dev,
  openMessenger,
  expectEvent,
}) => {
  await openMessenger(latest);
  await share(page, dev);
  await giveControl(page);
  await expect(page.getByText('Screen in Control')).toBeVisible();
  const bar = page.getByLabel('Screen sharing', {exact: true});
  await expect(bar).toHaveCount(0);
  await page.evaluate(() => window.host?.close());
  await expect(bar).toBeVisible();
  await page.evaluate(() => window.host?.open());
  await expect(page.getByText('Screen in Control')).toBeVisible();
  await expect(bar).toHaveCount(0);

  // A reload wipes the page's memory, so the session and the control can only come back from what
  // was stored or from outside the page.
  await page.reload();
  await expectEvent('MQTT_CLIENT_CONNECTED');
  await expect(page.getByText('Screen in Control')).toBeVisible();
  await page.evaluate(() => window.host?.close());
  await bar.getByRole('button', {name: 'Stop'}).click();
  expect(await sees(page)).toBe(false);
  await page.evaluate(() => window.host?.open());
  await expect(page.getByText('Co-browsing ended')).toBeVisible();
  await expect(button(page, 'End Session')).toHaveCount(0);
});

for (const [who, command] of [
  ['logs out', 'logout'],
  ['makes room for another one', 'updateUser'],
] as const) {
  test(`nobody watches on when the user ${who}`, async ({page, dev, openMessenger, expectEvent}) => {
    await openMessenger(latest);
    await share(page, dev);
    // The signature is fetched in both cases but handed over only with `updateUser`, as `logout`
    // takes no payload.
    const ida = {id: 'ida', hash: await dev('signature?userId=ida')};
    await page.evaluate(([name, payload]) => window.host?.command(name, payload), [
      command,
      command === 'logout' ? undefined : ida,
    ] as const);
    await expect.poll(() => sees(page)).toBe(false);
    await expectEvent(command === 'logout' ? 'USER_LOGOUT' : 'UPDATE_USER_SUCCESS');
    // Exactly one report may go out, and it must carry the id of the user who shared the screen,
    // although that user is already gone. Waiting for the event first gives a second report the
    // time to show up.
    const [told, ...more] = await toldServer(dev, 'conversation/c');
    expect(told).toMatchObject({path: '/co-browse/conversation/completed', headers: {'x-user-id': 'C_42'}});
    expect(more).toEqual([]);
  });
}

const boot = (page: Page) =>
  page.evaluate(() => {
    window.host?.command('boot');
    window.host?.open();
  });

for (const [how, user, change] of [
  ['with another user', 'ida', undefined],
  ['after a sign-out', '42', 'logout'],
  ['and another user signs in before anything is there', '42', 'updateUser'],
] as const) {
  test(`nobody watches on when the app starts anew ${how}`, async ({
    page,
    dev,
    openMessenger,
    expectEvent,
  }) => {
    await openMessenger(latest);
    await share(page, dev);
    await giveControl(page);
    await expect(page.getByText('Screen in Control')).toBeVisible();

    // Runs before the page's own scripts at the next load and looks every 5 milliseconds, so even
    // a short glimpse is caught. The timer stops at the first glimpse, because a later look would
    // overwrite it with false.
    await page.addInitScript(() => {
      const look = () => Object.assign(window, {wasSeen: Boolean(window.host?.agent.look())});
      const timer = setInterval(() => look().wasSeen && clearInterval(timer), 5);
    });
    // `user` stands after the spread and so replaces the one in `latest`. The page is loaded
    // without `openMessenger`, which leaves the moment of starting to `boot`.
    await page.goto(`/?${new URLSearchParams({...latest, user})}`);
    await page.waitForFunction(() => window.host);
    if (change === 'logout') await page.evaluate(() => window.host?.command('logout'));
    // With the handshake held back, the app has started but knows nothing from the server yet. In
    // the third case the other user signs in during just this gap.
    const letGo = await holdBack(page, '**/appHandshake');
    await boot(page);
    if (change === 'updateUser') {
      const ida = {id: 'ida', hash: await dev('signature?userId=ida')};
      await page.evaluate(payload => window.host?.command('updateUser', payload), ida);
    }
    letGo();
    await expectEvent('MQTT_CLIENT_CONNECTED');
    await expect.poll(async () => (await agent(page, 'state')) as object).toMatchObject({state: 'ended'});
    expect(await page.evaluate(() => 'wasSeen' in window && window.wasSeen)).toBe(false);
    const [told, ...more] = await toldServer(dev, 'conversation/c');
    // The session is reported under the user who began it, whoever is signed in by now.
    expect(told).toMatchObject({headers: {'x-user-id': 'C_42'}});
    expect(more).toEqual([]);
  });
}

test('the agent shows their own screen beside the chat, also after a restart', async ({
  page,
  dev,
  openMessenger,
  expectEvent,
}) => {
  await openMessenger(latest);
  await dev('say', {kind: 'agent screen, emptyFirst', as: 'agent'});
  await link(page).click();
  await button(page, 'Minimize screen').click();
  await page.getByPlaceholder('Write a message').fill('I see');
  await expect(smallScreen(page)).toBeVisible();
  await page.evaluate(() => window.host?.close());
  await page.evaluate(() => window.host?.open());
  // Closing and opening again brings the agent's screen back in full size, although it was
  // minimized before.
  await expect(button(page, 'Minimize screen')).toBeVisible();
  await page.reload();
  await expectEvent('MQTT_CLIENT_CONNECTED');
  await expect(button(page, 'Minimize screen')).toBeVisible();
  await page.keyboard.press('Escape');
  await expect(smallScreen(page)).toBeFocused();

  await dev('cobrowse', {do: 'stop'});
  await expect(page.getByText('Nora Lindqvist stopped sharing their screen')).toBeVisible();
  await expect(smallScreen(page)).toHaveCount(0);
  await button(page, 'Dismiss').click();
  await expect(page.getByText('Session Ended')).toHaveCount(0);

  await dev('say', {kind: 'agent screen', as: 'agent'});
  await expect(link(page)).toHaveCount(2);
  await link(page).last().click();
  // The session counts as begun once the server was asked for the page behind the link. Closing
  // earlier would leave nothing to resume.
  const isPageOpen = async () =>
    (await dev<SentRequest[]>('requests')).some(
      ({path, query}) => path === '/pages/agent-screen' && query.way === 'usual',
    );
  await expect.poll(isPageOpen).toBe(true);
  await page.evaluate(() => window.host?.close());
  // The agent stops while the messenger is closed, so the attempt to resume at the next opening
  // must fail and say so.
  await dev('cobrowse', {do: 'stop'});
  await page.evaluate(() => window.host?.open());
  await expect(page.getByText('Failed to resume')).toBeVisible();
});

test('a screen that never comes can be closed by keyboard, and a second session ends the first', async ({
  page,
  dev,
  openMessenger,
}) => {
  // The clock is replaced before the messenger opens, so that its timers hang on it and five
  // seconds can be run through at once.
  await page.clock.install();
  await openMessenger(latest);
  await share(page, dev);
  await dev('say', {kind: 'agent screen, never', as: 'agent'});
  await link(page).click();
  // Opening the agent's screen ends the user's own sharing, which is reported as completed. The
  // second session never gets a picture and is reported as cancelled when the user ends it.
  await expect.poll(() => sees(page)).toBe(false);
  expect(await toldServer(dev, 'conversation/completed')).toHaveLength(1);

  await page.clock.runFor(5000);
  await page.keyboard.press('Tab');
  await expect(button(page, 'Minimize screen')).toBeFocused();
  await page.keyboard.press('Tab');
  await page.keyboard.press('Enter');
  await button(page, 'End Session').click();
  await expect(page.locator('iframe')).toHaveCount(0);
  expect(await toldServer(dev, 'conversation/cancelled')).toHaveLength(1);
});

test('without module and agent screens the messenger works as before', async ({page, dev, openMessenger}) => {
  // Two things are taken away: the agent's screen by the configuration, and the co-browse module
  // by the page's parameter. Both kinds of invitation are pressed all the same, and neither may
  // keep the user from writing.
  await dev('config', {application: {coBrowsingConfigV2: {agentScreenShareConfig: {enabled: false}}}});
  await openMessenger({...latest, cobrowse: 'none'});
  await dev('say', {kind: 'agent screen', as: 'agent'});
  await link(page).click();
  await dev('say', {kind: 'co-browse invite without terms', as: 'agent'});
  await button(page, 'Yes, please').click();
  await expect(page.getByText('Requesting Co-browsing…')).toBeVisible();
  await write(page, 'Hello?');
  await expect(page.getByTestId('Hello?')).toBeVisible();
});
