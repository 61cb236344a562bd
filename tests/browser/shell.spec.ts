/*
 * Checks the frame around the conversations: which scene comes first, what going back does, how
 * pushes and banners lead to a conversation, and how menus, session ends and lost connections
 * behave. The host is played by an object on the page, which takes commands and records calls,
 * events and announcements. Many tests read the order of scenes from the recorded calls, and the
 * last entry counts as the scene on top. The messenger is closed when its element has left the
 * page.
 */
import type {Page} from '@playwright/test';
import {button, expect, latest, pressBanner, pressInFrame, type SentRequest, test, write} from './test';

/** The scenes that have come to the top, one after another. */
const scenes = (page: Page): Promise<string[]> =>
  page.evaluate(() =>
    (window.host?.calls ?? [])
      .filter(({method}) => method === 'trackScreen')
      .map(({args}) => (args[0] as {screen: string}).screen),
  );
/**
 * Name and payload travel as one object, because evaluate hands a single argument to the function
 * in the page.
 */
const command = (page: Page, name: string, payload?: object) =>
  page.evaluate(wanted => window.host?.command(wanted.name, wanted.payload), {name, payload});
const messenger = (page: Page) => page.locator('#messenger');

// Pairs the options for opening with the scene that has to come first. The last two rows differ in
// the scope alone, which wins over the landing.
for (const [address, first] of [
  [{}, 'Home'],
  [{landing: 'LAST_CONVERSATION'}, 'ChatConversationContainer'],
  [{landing: 'KNOWLEDGE_BASE_LIST'}, 'KnowledgeBase'],
  [{landing: 'KNOWLEDGE_BASE_LIST', scope: 'CONVERSATION'}, 'ChatConversationContainer'],
] as [Record<string, string>, string][]) {
  test(`opened with ${JSON.stringify(address)}, the messenger begins with ${first}`, async ({
    page,
    openMessenger,
  }) => {
    await openMessenger(address);
    // The whole list is compared, so a different scene that came up briefly before this one would
    // fail as well.
    await expect.poll(() => scenes(page)).toEqual([first]);
    await command(page, 'goBack');
    // Only a scene that stands alone takes the messenger along.
    if (first === 'Home' || address.scope) await expect(messenger(page)).toHaveCount(0);
    else await expect.poll(() => scenes(page)).toEqual([first, 'Home']);
  });
}

const waysBack: Record<string, (page: Page) => Promise<unknown>> = {
  'the host': page => command(page, 'goBack'),
  'the back button': page => page.keyboard.press('Escape'),
};
for (const [who, goBack] of Object.entries(waysBack)) {
  test(`${who} can close the messenger while it still loads`, async ({page, dev}) => {
    // The handshake takes so long that the messenger is still loading when it is told to go back.
    await dev('respond', {path: '/livechat/handshake', delay: 20_000, times: 2});
    await page.goto('/?autoboot=1');
    // The loading picture shows that the messenger is open. Going back before that would prove
    // nothing.
    await expect(page.getByLabel('Waving Hand, graphic')).toBeVisible();
    await goBack(page);
    await expect(messenger(page)).toHaveCount(0);
  });
}

for (const landingScreen of ['LAST_CONVERSATION', 'NEW_CONVERSATION']) {
  test(`a tapped push that starts the app opens its conversation in place of ${landingScreen}`, async ({
    page,
    openMessenger,
    dev,
  }) => {
    // Opened once so that the user exists and the agent can write to a conversation before the
    // start that is tested.
    await openMessenger({user: '42'});
    const {conversationId} = await dev<{conversationId: string}>('say', {
      userId: 'C_42',
      as: 'agent',
      text: 'It is on its way',
    });
    await page.goto('/?user=42');
    // The page was loaded without autoboot, so the host object is waited for and then used by
    // hand.
    await page.waitForFunction(() => window.host);
    await page.evaluate(
      ([landing, cId]) => {
        // Both calls are made in one go. The request to open therefore arrives before the boot can
        // have finished, as it does when a tap starts the app.
        window.host?.command('boot');
        const data = {et: 'LIVE_CHAT_MOBILE_NOTIFICATION', cId};
        window.host?.open({landingScreen: landing}, {type: 'NOTIFICATION', data});
      },
      [landingScreen, conversationId],
    );
    await expect(page.getByText('It is on its way').last()).toBeVisible();
    await command(page, 'goBack');
    // Below the pushed conversation lies Home, not the landing scene that was asked for along with
    // it.
    await expect.poll(async () => (await scenes(page)).at(-1)).toBe('Home');
  });
}

test('a notification leads back to the conversation that is open, whatever covers it', async ({
  page,
  openMessenger,
  dev,
}) => {
  const banner = page.getByTestId('notificationButton');
  const top = () => scenes(page).then(names => names.at(-1));
  // Covers the conversation with a photo and then lets the agent write, so that the message
  // arrives while its conversation is hidden. Gives back the answer of the dev server, which holds
  // the conversation's id.
  const coverWithPhoto = async () => {
    await page.getByTestId('uploadedMedia').first().click();
    await expect.poll(top).toBe('MediaPreview');
    return dev<{conversationId: string}>('say', {userId: 'C_42', as: 'agent', text: 'Hi'});
  };
  await openMessenger({user: '42'});
  const row = page.getByTestId('chatConversationSingleEntity').first();
  await dev('say', {userId: 'C_42', as: 'agent', text: 'Hi'});
  await expect(banner).toBeVisible();
  await row.click();
  // Opening the conversation has to take the banner away promptly. The text is shown when the
  // check fails.
  await expect(banner, 'it has been seen').toHaveCount(0, {timeout: 3000});

  const {conversationId: cId} = await coverWithPhoto();
  // First way back: the push is handed over by the host with the id of the conversation, and no
  // banner is pressed.
  await page.evaluate(data => window.host?.command('handlePushNotification', {data}), {
    et: 'LIVE_CHAT_MOBILE_NOTIFICATION',
    cId,
  });
  await expect.poll(top).toBe('ExistingConversationView');
  // The message has been reached through the push, so its banner has no purpose any more.
  await expect(banner).toHaveCount(0);

  // Second way back: the same cover, but this time the banner itself is pressed.
  await coverWithPhoto();
  await pressBanner(page);
  await expect.poll(top).toBe('ExistingConversationView');
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  await expect(page.getByText('Download transcript')).toBeVisible();
  await command(page, 'goBack');
  // The first step back closes the menu alone. The conversation stays on top, as the press after
  // it shows.
  await expect(page.getByText('Download transcript')).toHaveCount(0);
  // Scenes further down stay in the page but are inert, so the selector leaves out the back
  // buttons inside them.
  await page.locator('[aria-label="Go back"]:not([inert] *)').click();
  // The banner has put the conversation above the photo. Going back therefore shows the photo
  // first, and the conversation it was opened from after that.
  await expect.poll(top).toBe('MediaPreview');
  await command(page, 'goBack');
  await expect.poll(top).toBe('ExistingConversationView');
});

test('the host deletes the conversation on top, and none below it', async ({page, openMessenger, dev}) => {
  const actions = {ANY: [{type: 'DELETE', label: 'Delete'}]};
  await dev('config', {application: {otherConfigs: {conversationScreen: {actions}}}});
  // Gives the user a further conversation, whose id is needed to let the agent write there while
  // another one is open.
  const {conversationId} = await dev<{conversationId: string}>('history', {userId: '42', messages: 3});
  await openMessenger({user: '42'});
  await page.getByTestId('unreadMessageCount').first().click();
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  await dev('say', {userId: 'C_42', conversationId, as: 'agent', text: 'Over here'});
  // The banner puts the second conversation on top of the open one, so there are two that the
  // command could meet.
  await pressBanner(page);
  await expect(page.getByText('Over here').last()).toBeVisible();
  await command(page, 'deleteConversation');
  await expect(page.getByText('Over here')).toHaveCount(0);
  // An input field is still visible, so the conversation below has not been closed along with the
  // one on top.
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  const requests = await dev<SentRequest[]>('requests');
  // Looks for the word in any path, whatever its case, so a second deletion under a slightly
  // different address would be counted too.
  expect(requests.filter(({path}) => /delete/i.test(path))).toHaveLength(1);
});

test('the back command closes an open menu first, and the messenger only after it', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({user: '42'});
  await page.getByTestId('chatOptions').click();
  const menu = page.getByRole('dialog');
  await expect(menu).toBeVisible();
  await command(page, 'goBack');
  await expect(menu).toHaveCount(0);
  // The button of the home screen is still there, so the first command was used up by the menu.
  await expect(page.getByTestId('chatOptions')).toBeVisible();
  await command(page, 'goBack');
  await expect(messenger(page)).toHaveCount(0);
});

test('the back command closes an open question, and leaves its conversation where it is', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({user: '42', landing: 'LAST_CONVERSATION'});
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  await page.getByRole('button', {name: 'Close conversation'}).click();
  const question = page.getByRole('alertdialog');
  await expect(question).toBeVisible();
  await command(page, 'goBack');
  await expect(question).toHaveCount(0);
  // From this landing, a back command that got past the question would have made Home the last
  // scene.
  await expect.poll(async () => (await scenes(page)).at(-1)).toBe('ChatConversationContainer');
});

test('a user whose session has ended is told so once, and goes on in a new one', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger({user: '42'});
  // The two events have different ids, so they cannot be dropped as the same event delivered
  // twice. The messenger has to see by itself that the session is already over.
  for (const id of ['e1', 'e2']) {
    const event = {id, creationTime: Date.now(), payload: {type: 'USER_SESSION_EXPIRED'}};
    await dev('event', {userId: '42', event});
  }
  // The notice takes the focus, so a screen reader reads it out.
  await expect(page.getByText('You have been signed out')).toBeFocused();
  await expectEvent('ANONYMOUS_SESSION_CREATION_SUCCESS');
  await page.getByText('Back to the start').click();
  await expect.poll(async () => (await scenes(page)).at(-1)).toBe('Home');
  // Counted at the very end, when the second event has had time to cause a logout of its own.
  const logouts = await page.evaluate(
    () => window.host?.events.filter(({type}) => type === 'USER_LOGOUT').length,
  );
  expect(logouts).toBe(1);
});

test('a session that has ended says so also where the brand does not, until the user is back', async ({
  page,
  openMessenger,
  dev,
}) => {
  // Takes away the brand's own screen for the end of a session, so the messenger has to show its
  // own words.
  await dev('config', {application: {otherConfigs: {logoutScreen: null}}});
  await openMessenger({user: '42'});
  const event = {id: 'e1', creationTime: Date.now(), payload: {type: 'USER_SESSION_EXPIRED'}};
  await dev('event', {userId: '42', event});
  await expect(page.getByText('Session Ended')).toBeFocused();
  // The dev server signs the id, and the command hands over both. The same user comes back, so no
  // other account is involved.
  const user = {id: '42', hash: await dev<string>('signature?userId=42')};
  await command(page, 'updateUser', user);
  await expect(page.getByText('Session Ended')).toHaveCount(0);
});

test('a conversation that is begun right after a session has expired waits for the next one', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({user: '42'});
  // The next handshake takes three seconds. Both presses below fall into that time, when the old
  // session is gone and the new one isn't there yet.
  await dev('respond', {path: '/livechat/handshake/appHandshake', delay: 3000});
  const event = {id: 'e1', creationTime: Date.now(), payload: {type: 'USER_SESSION_EXPIRED'}};
  await dev('event', {userId: '42', event});
  await page.getByText('Back to the start').click();
  await page.getByText('Start a conversation').click();
  // The field can be written in once the delayed session has arrived, without the user pressing
  // anything again.
  await expect(page.getByPlaceholder('Write a message')).toBeEditable();
});

test('users whom the brand’s rules keep out read why, and can close the messenger', async ({page, dev}) => {
  const filters = [{field: 'AVAILABLE_AGENTS', filterType: 'LT', values: [100]}];
  // The rule is set before the page loads, because it has to be in force when the messenger boots.
  await dev('config', {
    application: {visibilityConfig: {filter: {filters: [{filterType: 'AND', filters}]}}},
  });
  await page.goto('/?autoboot=1');
  await expect(page.getByText('Access Unavailable')).toBeVisible();
  await expect(
    page.getByText('The chat service is currently unavailable. Please try again later'),
  ).toBeVisible();
  await page.getByLabel('Close live chat').click();
  await expect(messenger(page)).toHaveCount(0);
});

test('opened without a connection, the messenger says so in the host’s language, and can try again', async ({
  page,
  expectEvent,
}) => {
  // The wait is set up before the page is loaded, or the answer could come before anybody listens
  // for it.
  const pictureOfFailure = page.waitForResponse(/\/bootError/);
  await page.goto('/?locale=de', {waitUntil: 'networkidle'});
  // Waits for the whole picture and not just its headers, since nothing more can be fetched once
  // the connection is cut.
  await (await pictureOfFailure).finished();
  await page.context().setOffline(true);
  await page.getByRole('button', {name: 'Open chat'}).press('Enter');
  await expect(page.getByText('Bitte überprüfe deine Internetverbindung.')).toBeVisible();
  const picture = messenger(page).locator('img').first();
  // An image that could not be loaded has a natural width of 0, although its element is visible.
  await expect
    .poll(() => picture.evaluate(image => (image as HTMLImageElement).naturalWidth))
    .toBeGreaterThan(0);

  // The shop behind is out of the keyboard's reach.
  await page.keyboard.press('Tab');
  // Exactly one element inside the messenger has the focus after the Tab.
  await expect(messenger(page).locator(':focus')).toHaveCount(1);
  // Still offline, so a press changes nothing and the failure stays on screen.
  await page.keyboard.press('Enter');
  await expect(picture).toBeVisible();
  await page.context().setOffline(false);
  // As long as the messenger takes the phone to be offline, there is nothing to try.
  await expectEvent('INTERNET_CONNECTION_STATUS_CHANGED', {isConnected: true});
  // The focus has stayed on the same button, which is why a plain Enter tries again.
  await page.keyboard.press('Enter');
  await expectEvent('BOOT_COMPLETE');
});

test('a menu is seen only on its way up', async ({page, openMessenger}) => {
  await openMessenger({user: '42'});
  await expect(page.getByTestId('chatOptions')).toBeVisible();
  // The loop runs inside the page because calls from the test would be too slow to catch single
  // frames.
  const places = await page.evaluate(async () => {
    document.querySelector<HTMLElement>('[data-testid=chatOptions]')?.click();
    const seen: number[] = [];
    // Settled means that the last four places end where they began and differ from the very first.
    // With 800, 600, 500, 500, 500, 500 it stops; with 800 four times it goes on, as the menu
    // hasn't moved yet.
    const hasSettled = () => seen.length > 3 && seen.at(-1) === seen.at(-4) && seen[0] !== seen.at(-1);
    // Gives up after 200 frames, so a menu that never comes to rest cannot hang the test.
    for (let frame = 0; frame < 200 && !hasSettled(); frame += 1) {
      await new Promise(requestAnimationFrame);
      // By now this frame has been laid out and painted.
      await new Promise(resolve => setTimeout(resolve));
      const button = document.querySelector('[role=dialog] [data-testid="Close all conversations"]');
      // Places are noted once the button can be seen. With this option an element of opacity 0
      // counts as hidden, so preparing the menu unseen is allowed.
      if (button?.checkVisibility({opacityProperty: true})) seen.push(button.getBoundingClientRect().top);
    }
    return seen;
  });
  expect(places.length).toBeGreaterThan(3);
  // Measured from the top of the window, so the way up means falling numbers. Equal neighbours
  // pass, while a single step down would break the order.
  expect(places).toEqual(places.toSorted((one, other) => other - one));
});

test('an action of a menu that is pressed twice runs once', async ({page, openMessenger}) => {
  await openMessenger({scope: 'CONVERSATION'});
  let choosers = 0;
  // Listening for the event also keeps the browser's own file dialog from opening.
  page.on('filechooser', () => {
    choosers += 1;
  });
  await page.getByTestId('attachmentIcon').click();
  const menu = page.getByRole('dialog');
  await menu.getByRole('button', {name: 'Choose File'}).press('Enter');
  // Goes to whatever has the focus right after the first press, while the menu may still be on its
  // way out.
  await page.keyboard.press('Enter');
  await expect(menu).toHaveCount(0);
  // Checked after the menu has gone, so the second press has had its chance to open another
  // chooser.
  expect(choosers).toBe(1);
});

test('an open conversation says that the device is offline, and online again, while the user writes on', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({scope: 'CONVERSATION', screenReader: '1'});
  const field = page.getByPlaceholder('Write a message');
  // Focused once and not again. The keys typed below go to the element in focus, so they would be
  // lost if one of the notices took it.
  await field.focus();
  const told = () => page.evaluate(() => window.host?.announcements);

  await page.context().setOffline(true);
  await expect(page.getByTestId('noInternet')).toHaveText('No internet connectivity');
  await expect.poll(told).toContain('No internet connectivity');
  await page.keyboard.type('My train ');
  await page.context().setOffline(false);
  await expect(page.getByTestId('backOnline')).toHaveText('Back online');
  await expect.poll(told).toContain('Back online');
  await page.keyboard.type('is late');
  // Both halves are there, so neither the loss of the connection nor its return has emptied the
  // field.
  await expect(field).toHaveValue('My train is late');
});

// English texts begin at the left, so the finger goes from 5 to 300; Arabic ones begin at the
// right, and it goes from 385 to 90. The way is 295 pixels long in both cases.
for (const [locale, from, to] of [
  ['en', 5, 300],
  ['ar', 385, 90],
] as const) {
  test(`on iOS a scene is swiped away from the edge where texts in ${locale} begin`, async ({
    page,
    openMessenger,
  }) => {
    await openMessenger({os: 'ios', landing: 'LAST_CONVERSATION', locale});
    await expect.poll(() => scenes(page)).toEqual(['ChatConversationContainer']);
    // A mouse would select text on its way, which a finger does not.
    await page.addStyleTag({content: '* {user-select: none !important}'});
    await page.mouse.move(from, 400);
    await page.mouse.down();
    // Moves in 15 steps, so the page sees a movement it can follow and not one jump.
    await page.mouse.move(to, 400, {steps: 15});
    await page.mouse.up();
    await expect.poll(() => scenes(page)).toEqual(['ChatConversationContainer', 'Home']);
  });
}

test('a banner leads to its conversation, and back to what was begun before', async ({
  page,
  openMessenger,
  dev,
}) => {
  const banner = page.getByTestId('notificationButton');
  const survey = page.frameLocator('iframe[title="Survey"]');
  // Presses the banner and waits until the text of its message is within the window, not just
  // somewhere in the page.
  const follow = async (text: string) => {
    await pressBanner(page);
    await expect(page.getByText(text).last()).toBeInViewport();
  };
  // Two conversations are made, and the id of the first is kept so that the agent can write there
  // while the other is open.
  const {conversationId} = await dev<{conversationId: string}>('history', {userId: '42', messages: 3});
  await dev('history', {userId: '42', messages: 3});
  await openMessenger(latest);
  await write(page, 'Hello');
  // An answer that came later would take the place of the banner.
  await expect(page.getByText('Hello! What is it about?')).toBeVisible();
  // Sends the survey without naming a conversation and keeps the id of the one it went to, to come
  // back to it later.
  const {conversationId: own} = await dev<{conversationId: string}>('say', {kind: 'survey'});
  await button(page, 'Start').click();
  // Filled in but not sent. The rest of the test checks that these words outlast the way through
  // two banners.
  await survey.getByRole('textbox').fill('Quick and kind');

  await dev('say', {userId: 'C_42', conversationId, as: 'agent', text: 'Over here'});
  await follow('Over here');
  await dev('say', {userId: 'C_42', conversationId, kind: 'survey', as: 'agent'});
  // A button of the same name is still in the covered conversation, so the one outside the inert
  // part is chosen.
  await page.locator('[aria-label="Start"]:not([inert] *)').click();
  // Two surveys are in the page now, and the last is the one that was opened on top.
  await pressInFrame(survey.last(), 'Send');
  await expect(page.getByText('Thank you, that helps us a lot')).toBeInViewport();
  await dev('say', {userId: 'C_42', conversationId: own, as: 'agent', text: 'The number is on your receipt'});
  await follow('The number is on your receipt');
  await expect(banner).toHaveCount(0);
  // One element in the part that can be used has the focus, so the keyboard isn't left in a
  // covered scene.
  await expect(page.locator(':focus:not([inert] *)')).toHaveCount(1);
  // One step for each banner that was followed, which leads back to the scene where the survey was
  // begun.
  for (const _ of [1, 2]) await command(page, 'goBack');
  // The words are still in the field, so the survey's frame was kept and not loaded anew while it
  // was covered.
  await expect(survey.getByRole('textbox')).toHaveValue('Quick and kind');
  await pressInFrame(survey, 'Send');
  await expect(page.getByText('Thank you, that helps us a lot').first()).toBeInViewport();
});
