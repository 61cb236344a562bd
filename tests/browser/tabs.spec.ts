/*
 * Browser tests of a messenger that lives in one tab of a host app. They leave the Chat tab,
 * change something meanwhile, come back and check what of the conversation is still there. The
 * page is driven through its buttons, as a user would, and through window.host, as the app would,
 * while the dev fixture lets the agent speak and tells which requests reached the server. Steps of
 * one test go on from the screen that the step before left, so their order matters.
 */
import type {Page} from '@playwright/test';
import {
  button,
  type Dev,
  expect,
  holdBack,
  pressInFrame,
  type SentRequest,
  signIn,
  test,
  write,
} from './test';

const tabs = {app: 'tabs', user: '42'};
const composer = (page: Page) => page.getByPlaceholder('Write a message');
/**
 * The function runs in the page and sees no variables of the test, so name and payload travel as
 * its argument. Without window.host nothing is called and nothing fails; only the expectation that
 * follows can notice.
 */
const command = (page: Page, name: string, payload?: object) =>
  page.evaluate(wanted => window.host?.command(wanted.name, wanted.payload), {name, payload});
/**
 * An unchanged count shows that a returning tab went on with its conversation rather than begin
 * another.
 */
const countBegun = async (dev: Dev) =>
  (await dev<SentRequest[]>('requests')).filter(({path}) => path === '/livechat/conversation/new').length;
const pushAbout = (cId: string) => ({type: 'NOTIFICATION', data: {et: 'LIVE_CHAT_MOBILE_NOTIFICATION', cId}});

test('whoever comes back to the chat tab finds what they have left there', async ({
  page,
  dev,
  openMessenger,
  expectEvent,
}) => {
  const lookAround = async () => {
    await button(page, 'Shop').click();
    await button(page, 'Chat').click();
    // By then a screen that comes anew has begun what it is for.
    await page.clock.runFor(2000);
  };
  // The clock has to be installed before openMessenger loads the page, so that the page's timers
  // follow it and lookAround can run them forward.
  await page.clock.install();
  await openMessenger(tabs);
  await button(page, 'Start a conversation').click();
  await composer(page).fill('My lamp is');
  await lookAround();
  await expect(composer(page)).toHaveValue('My lamp is');
  // A draft could also be restored into a second conversation, which the count of 1 rules out.
  expect(await countBegun(dev)).toBe(1);

  await test.step('the answer to a survey still arrives', async () => {
    await dev('say', {kind: 'survey', as: 'agent'});
    await button(page, 'Start').click();
    const survey = page.frameLocator('iframe');
    await expect(survey.getByText('Send', {exact: true})).toBeVisible();
    // The tab is left while the survey is open, so the press on Send comes from a frame that has
    // been through the switch.
    await lookAround();
    await pressInFrame(survey, 'Send');
    await expect(page.getByText('Thank you, that helps us a lot')).toBeVisible();
  });
  await command(page, 'goBack');
  await expect(composer(page)).toHaveCount(0);

  await test.step('the push that the tab was opened for is done with', async () => {
    await button(page, 'Shop').click();
    const {conversationId} = await dev<{conversationId: string}>('say', {
      userId: 'C_42',
      as: 'agent',
      text: 'It is here',
    });
    await page.evaluate(push => window.host?.open({}, push), pushAbout(conversationId));
    await expect(composer(page)).toBeVisible();
    await command(page, 'goBack');
    await expect(composer(page)).toHaveCount(0);
    // The user has already gone back from the conversation that the push opened. If the push were
    // applied again on return, the composer would reappear.
    await lookAround();
    await expect(composer(page)).toHaveCount(0);
  });

  await test.step('somebody else finds nothing of it', async () => {
    await button(page, 'Start a conversation').click();
    await expect(composer(page)).toBeVisible();
    await button(page, 'Shop').click();
    await signIn(page, dev, 'ida');
    // The new user has to be in place before Chat is opened, or the checks could still meet the
    // old one.
    await expectEvent('UPDATE_USER_SUCCESS');
    await button(page, 'Chat').click();
    // A composer is also absent while the tab is loading, so the start button is awaited first to
    // give its absence a meaning.
    await expect(button(page, 'Start a conversation')).toBeVisible();
    await expect(composer(page)).toHaveCount(0);
  });
});

test('a chat tab that comes back in another look, or for another user, is where it should be', async ({
  page,
  dev,
  openMessenger,
  expectEvent,
}) => {
  await openMessenger({...tabs, landing: 'NEW_CONVERSATION'});
  await composer(page).fill('My lamp is');
  await button(page, 'Shop').click();
  await command(page, 'updateThemeMode', {themeMode: 'DARK'});
  await button(page, 'Chat').click();
  await expect(composer(page)).toHaveCSS('color', 'rgb(255, 255, 255)');
  await expect(composer(page)).toHaveValue('My lamp is');
  await write(page, 'My lamp is broken');
  await expect(page.getByTestId('My lamp is broken')).toBeVisible();
  // Still 1 after sending: the message went into the conversation that was begun before the look
  // changed.
  expect(await countBegun(dev)).toBe(1);

  await button(page, 'Shop').click();
  await signIn(page, dev, 'ida');
  await expectEvent('UPDATE_USER_SUCCESS');
  const {conversationId} = await dev<{conversationId: string}>('say', {
    userId: 'C_ida',
    as: 'agent',
    text: 'Your parcel is here',
  });
  await page.evaluate(push => window.host?.open({}, push), pushAbout(conversationId));
  await expect(composer(page)).toBeVisible();
  await expect(page.getByTestId('Your parcel is here')).toBeVisible();
});

// A visitor who signs in keeps the conversation, so the text and the draft 'It is the' are
// expected again. From user 42 to ida the person changes: another conversation shows, and the
// draft must not follow, hence the empty one.
for (const {who, user, text, draft} of [
  {who: 'a visitor', user: '', text: 'My lamp is broken', draft: 'It is the'},
  {who: 'another user', user: '42', text: 'Shall I send you a new shade', draft: ''},
]) {
  test(`a chat tab opened while ${who} signs in shows their last conversation`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    await openMessenger({...tabs, user, landing: 'LAST_CONVERSATION'});
    await write(page, 'My lamp is broken');
    await expect(page.getByTestId('My lamp is broken')).toBeVisible();
    await composer(page).fill('It is the');
    // Taken here instead of a fixed number, because only what the sign-in adds matters.
    const begun = await countBegun(dev);

    await button(page, 'Shop').click();
    // Held back before the sign-in starts, so that Chat surely opens in the middle of it. Until
    // letSignIn is called no composer may show.
    const letSignIn = await holdBack(page, '**/livechat/handshake/**');
    await signIn(page, dev, 'ida');
    await button(page, 'Chat').click();
    await expect(composer(page)).toHaveCount(0);
    letSignIn();
    await expect(page.getByText(text)).toBeVisible();
    await expect(composer(page)).toHaveValue(draft);
    expect(await countBegun(dev)).toBe(begun);
  });
}

test('what comes while another tab shows is noticed, and the phone’s back button is the app’s', async ({
  page,
  dev,
  openMessenger,
}) => {
  const unread = () =>
    page.evaluate(() => {
      // The latest call whose first argument contains UNREAD wins. Before any such call the result
      // is undefined, not 0, so a poll for 0 waits for a real report.
      const [, payload] = window.host?.calls.findLast(({args}) => /UNREAD/.test(String(args[0])))?.args ?? [];
      return (payload as {unreadMessagesCount?: number})?.unreadMessagesCount;
    });
  await openMessenger({...tabs, landing: 'LAST_CONVERSATION'});
  await expect.poll(unread).toBe(0);
  await button(page, 'Shop').click();
  await dev('say', {userId: 'C_42', as: 'agent', text: 'Are you still there?'});
  await expect(page.locator('.notification')).toContainText('Are you still there?');
  await expect.poll(unread).toBe(1);
  // With another tab in front, Escape must not reach the chat: the composer is still there on
  // return, whereas in the test below the same key leaves the conversation.
  await page.keyboard.press('Escape');
  await button(page, 'Chat').click();
  await expect(composer(page)).toBeVisible();
  await expect.poll(unread).toBe(0);
});

test('a second messenger leaves the first one as it was', async ({page, dev, openMessenger}) => {
  await openMessenger({...tabs, landing: 'LAST_CONVERSATION'});
  await expect(composer(page)).toBeVisible();
  await button(page, 'Help').click();
  // Both messengers have a field with the same placeholder, so the second is looked for within its
  // section.
  const help = page.locator('section');
  await expect(help.getByPlaceholder('Write a message')).toBeVisible();
  await command(page, 'closeMessenger');
  await expect(help).toHaveCount(0);

  const {conversationId} = await dev<{conversationId: string}>('say', {userId: 'C_42', kind: 'text'});
  // From here on the key, the push, goBack and the close button must all work on the first
  // messenger again.
  await page.keyboard.press('Escape');
  await expect(composer(page)).toHaveCount(0);
  await command(page, 'handlePushNotification', pushAbout(conversationId));
  await expect(composer(page)).toBeVisible();
  await command(page, 'goBack');
  await expect(composer(page)).toHaveCount(0);
  await button(page, 'Close live chat').click();
  await expect(button(page, 'Open chat')).toBeVisible();
});
