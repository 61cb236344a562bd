/*
 * Checks the home screen: its list of conversations, its menu, its cards and the ways from there
 * into a conversation and back. Most tests sign in as a user who already has conversations, while
 * the one about clearing the session starts without a user. Answers and settings given through
 * `dev` come before the step that they affect, and cards and limits before the messenger opens.
 * Besides the screen, the tests look at events sent to the host and at the requests that the
 * server has logged.
 */
import type {Page} from '@playwright/test';
import {
  beginConversation,
  button,
  expect,
  holdBack,
  type SentRequest,
  test,
  waitForToast,
  write,
} from './test';

const rows = (page: Page) => page.getByTestId('chatConversationSingleEntity');
/**
 * The function runs inside the page and cannot see variables of the test, so the name is handed
 * over as an argument.
 */
const command = (page: Page, name: string) => page.evaluate(wanted => window.host?.command(wanted), name);
const choose = async (page: Page, action: string) => {
  await page.getByRole('button', {name: 'More Options menu'}).click();
  await page.getByRole('button', {name: action}).click();
};

test('home keeps up with its conversations until they are read', async ({page, openMessenger, dev}) => {
  await openMessenger({user: '42'});
  // A locator is looked up anew at each use, so this means whichever row is first at that moment.
  const latest = rows(page).first();
  await expect(latest.getByTestId('unreadMessageCount')).toHaveText('2');
  // Not every conversation has a case number to speak of.
  await expect(rows(page).nth(1)).toHaveAccessibleDescription(/^[^{]+$/);

  // The row has to show the words without the tags, and this one message raises the count from 2
  // to 3.
  await dev('say', {userId: 'C_42', as: 'agent', text: 'Your shade is <b>packed</b>'});
  await expect(latest).toContainText('Your shade is packed');
  await expect(latest).toContainText('just now');
  await expect(latest.getByTestId('unreadMessageCount')).toHaveText('3');

  await latest.click();
  await expect(page.getByText('Your shade is').last()).toBeVisible();
  // Going back before the server has been told could still show the old count. Some requests have
  // no body, hence the `?.`.
  await expect
    .poll(async () => (await dev<SentRequest[]>('requests')).map(({body}) => body?.type))
    .toContain('MESSAGE_READ');
  await page.getByRole('button', {name: 'Go back'}).click();
  await expect(latest.getByTestId('unreadMessageCount')).toHaveCount(0);
});

test('home takes nobody for a newcomer while the list of conversations is on its way, or fails', async ({
  page,
  openMessenger,
  dev,
}) => {
  // Both this failure and the hold have to be in place before the messenger opens, as it asks for
  // the list at once.
  await dev('respond', {path: '/livechat/conversation/fetch', status: 500, times: 1});
  const letGo = await holdBack(page, '**/livechat/conversation/fetch*');
  await openMessenger({user: '42', skin: 'MODERN'});
  const heading = page.getByRole('heading', {name: 'Your conversations'});
  await expect(heading).toBeVisible();
  // Waiting starts before the request is let go, because an answer that comes earlier would be
  // missed.
  const failure = page.waitForResponse(response => response.status() === 500);
  letGo();
  await failure;
  // The heading is checked while the list is on its way and again after the failure. The rows can
  // only come from a further attempt.
  await expect(heading).toBeVisible();
  await expect(rows(page).first()).toBeVisible();
});

test('a conversation whose first message could not be sent is found again', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({user: '42', landing: 'NEW_CONVERSATION'});
  await dev('respond', {path: '/livechat/conversation/send', status: 500});
  await write(page, 'Hello?');
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await page.getByRole('button', {name: 'Go back'}).click();
  // The server refused the only message, yet the conversation has to be listed.
  await rows(page).first().click();
  await page.getByText("Couldn't send.").click();
  await button(page, 'Retry').click();
  // The bot answers only what it has received, so its question shows that the retry went through.
  await expect(page.getByText('What is it about?').last()).toBeVisible();
});

test('closing all conversations asks first, says when it fails, and can be asked for by the host', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger({user: '42'});
  // Fails the first attempt. The visitor must be told, the host gets its own event, and the later
  // attempt has to work.
  await dev('respond', {path: '/livechat/conversation/closeAll', status: 500});
  await choose(page, 'Close all conversations');
  await button(page, 'Close all').click();
  await expect(page.getByText('They could not be closed. Please try again.')).toBeVisible();
  await expectEvent('ALL_CONVERSATIONS_CLOSE_FAILED');
  await page.getByRole('button', {name: 'OK'}).click();

  // Also while a conversation covers the home screen.
  await rows(page).first().click();
  // The command from the host leads to the same question, so nothing is closed until the button is
  // pressed.
  await command(page, 'closeAllConversations');
  await button(page, 'Close all').click();
  await waitForToast(page, 'All conversations have been closed');
  await expectEvent('ALL_CONVERSATIONS_CLOSED');
});

test('the language changes in the same sheet, and at once', async ({page, openMessenger}) => {
  await openMessenger({user: '42', skin: 'MODERN'});
  await choose(page, 'Change language');
  await button(page, 'Français').click();
  // Nothing is opened again in between: the greeting and the heading have to change on the screen
  // that is already there.
  await expect(page.getByText('Ravis de vous voir')).toBeVisible();
  await expect(page.getByText('Vos conversations', {exact: true})).toBeVisible();
});

test('clearing the session ends the old one on the server, and no other', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  // No user is given, so this is an anonymous session, the kind that can be cleared.
  await openMessenger();
  await beginConversation(page, 'Where is my order?');
  await page.getByRole('button', {name: 'Go back'}).click();
  await expect(rows(page)).toHaveCount(1);

  await choose(page, 'Leave and clear this device');
  await expectEvent('ANONYMOUS_SESSION_CLEARED');
  await page.getByRole('button', {name: 'Back to the start'}).click();
  await expect(page.getByRole('button', {name: 'Start a conversation'})).toBeVisible();

  const requests = await dev<SentRequest[]>('requests');
  // Keeps the order of the log, so the first fetch belongs to the old session and the last one to
  // the new.
  const tokensOf = (wanted: string) =>
    requests.filter(({path}) => path.endsWith(wanted)).map(({headers}) => headers['x-chat-token']);
  const [oldToken] = tokensOf('/conversation/fetch');
  // Exactly one session is closed, and with the old token. Closing with the new token would end
  // the session that has just begun.
  expect(tokensOf('/close-session')).toEqual([oldToken]);
  expect(tokensOf('/conversation/fetch').at(-1)).not.toBe(oldToken);
});

test('with as many conversations open as allowed, the button says why or leads to the latest', async ({
  page,
  openMessenger,
  dev,
}) => {
  const allow = (maximumOpenConversations: object) =>
    dev('config', {application: {otherConfigs: {allScreens: {maximumOpenConversations}}}});
  // This user has three conversations, which is over the limit of two, so the button is blocked
  // from the start.
  await allow({limit: 2, replaceNewConversationButton: false, label: 'Two at a time, please'});
  await openMessenger({user: '42'});
  await page.getByTestId('startConversationDisabled').click();
  await waitForToast(page, 'Two at a time, please');

  await allow({limit: 2, replaceNewConversationButton: true, label: 'Go on talking'});
  // Opened again so that the changed setting is read. The same limit now turns the button into a
  // way to the latest conversation.
  await openMessenger({user: '42'});
  await page.getByRole('button', {name: 'Go on talking'}).click();
  await expect(page.getByText('Shall I send you a new shade').last()).toBeVisible();
});

test('a card with odd fields shows what can be read, and takes nothing else away', async ({
  page,
  openMessenger,
  dev,
}) => {
  // One entry is null, and one has objects where a list of buttons and a text belong. The last is
  // sound and must not suffer from its neighbours.
  const cards = [
    null,
    {id: 'broken', type: 'INFO_CARD', title: 'Half a card', adaptedButtons: {}, description: {}},
    {id: 'articles', type: 'KNOWLEDGE_BASE', heading: 'Good to know'},
  ];
  await dev('config', {application: {cardConfigs: [{cards}]}});
  await openMessenger({user: '42', skin: 'MODERN'});
  await expect(page.getByText('Good to know')).toBeVisible();
  await expect(page.getByText('Half a card')).toBeVisible();
  // The cards must not cost the visitor the list of conversations either.
  await expect(rows(page)).toHaveCount(3);
});

test('a message is copied by the keyboard alone, and none is empty', async ({page, openMessenger}) => {
  await openMessenger({user: '42'});
  await rows(page).first().click();
  // A message that is only an image still needs words, or a screen reader would find nothing
  // there.
  await expect(page.getByRole('button', {name: 'Image is shared in this message.'})).toBeVisible();

  const message = (text: string) => page.getByRole('group', {name: text});
  await page.getByRole('textbox').focus();
  // Past the menu and the button that reads the message aloud.
  for (const _ of [1, 2, 3]) await page.keyboard.press('Shift+Tab');
  await expect(message('Shall I send you a new shade')).toBeFocused();
  // The arrow moves to the message before, and Enter opens what can be done with it.
  await page.keyboard.press('ArrowUp');
  await page.keyboard.press('Enter');
  await page.getByRole('button', {name: 'Copy Text'}).press('Enter');
  await waitForToast(page, 'Text copied successfully.');
  // After copying, the focus returns to the message it came from, so the keyboard can go on from
  // there.
  await expect(message('That should not have left the workshop')).toBeFocused();
});

test('a call from home takes the welcome from no later conversation', async ({page, openMessenger, dev}) => {
  // The call is a button inside a card, so it starts from home and not from a conversation.
  const call = {id: 'call', type: 'VIDEO_CALL', title: 'Call us now'};
  const cards = [{id: 'shop', type: 'INFO_CARD', title: 'The shop', adaptedButtons: [call]}];
  await dev('config', {application: {cardConfigs: [{cards}]}});
  await openMessenger({user: 'ida', skin: 'MODERN', calls: 'none'});
  await button(page, 'Call us now').click();
  await button(page, 'OK').click();
  await expect(page.getByPlaceholder('Write a message')).toBeEditable();
  await page.getByRole('button', {name: 'Go back'}).click();
  await page.getByRole('button', {name: 'Start a conversation'}).click();
  // The call has opened a conversation of its own. The next one is new and still has to begin with
  // the greeting.
  await expect(page.getByText(/I am Wren/).last()).toBeVisible();
});

test('buttons still answer after the clock was set back', async ({page, openMessenger, dev}) => {
  await openMessenger({user: '42'});
  const followLink = async () => {
    // The new tab is awaited before the click that opens it, and closed again so that the
    // messenger stays in front.
    const opened = page.context().waitForEvent('page');
    await page.getByRole('link', {name: 'Follow the parcel'}).click();
    await (await opened).close();
  };
  await beginConversation(page, 'Where is my lamp?');
  await dev('say', {kind: 'card'});
  await followLink();

  // Sets the clock back two hours after a first press. Code that ignores a press too soon after
  // the last would now measure about minus two hours, and could take every press for too early.
  await page.evaluate(() => {
    const {now} = Date;
    Date.now = () => now() - 2 * 60 * 60 * 1000;
  });
  await followLink();
  await button(page, 'Go back').click();
  await button(page, 'Start a conversation').click();
  await expect(page.getByText('Where is my lamp?')).toHaveCount(0);
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
});
