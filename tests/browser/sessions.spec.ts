/*
 * Checks what survives a change of session and what must go: conversations, unsent texts,
 * half-written texts and requests of the host. A session changes through a sign-in, a logout or a
 * user the app names itself, and the tests wait for the matching host event before they look at
 * the result. What was sent, and on whose behalf, is read from the dev server's request log.
 * Failed answers are arranged just before the request they are meant for.
 */
import type {Page} from '@playwright/test';
import {
  beginConversation,
  type Dev,
  expect,
  holdBack,
  latest,
  type SentRequest,
  signIn,
  test,
  write,
} from './test';

const HANDSHAKE = '/livechat/handshake/appHandshake';
/**
 * Holds for livechat paths other than the handshake: /livechat/event/push matches, while
 * /livechat/handshake/appHandshake does not.
 */
const isChat = ({path}: SentRequest) => /^\/livechat\/(?!handshake)/.test(path);

test('a change of user that fails leaves nothing of the one before', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger({user: '42'});
  const shade = page.getByText('Shall I send you a new shade');
  await expect(shade.first()).toBeVisible();
  // The length of the log serves as a mark. Slicing from it later leaves what was requested after
  // this point.
  const before = (await dev<SentRequest[]>('requests')).length;

  await dev('respond', {path: HANDSHAKE, status: 500, times: 2});
  await signIn(page, dev, '43');
  await expectEvent('UPDATE_USER_FAILED');
  // Keeps the next handshake waiting, so the state between the two users lasts long enough to be
  // looked at.
  const letGo = await holdBack(page, `**${HANDSHAKE}`);
  await page.getByText(/try again/i).click();
  await expect(page.getByLabel('Waving Hand, graphic')).toBeVisible();
  // Checked while the handshake is held back. Afterwards the new user's screen would hide whether
  // the old text had been left standing.
  await expect(shade).toHaveCount(0);
  letGo();
  await expectEvent('UPDATE_USER_SUCCESS');
  await expect(page.getByRole('button', {name: 'Start a conversation'})).toBeVisible();

  const later = (await dev<SentRequest[]>('requests')).slice(before).filter(isChat);
  // Picks paths by the user id in the request's header, so it shows on whose behalf something was
  // asked.
  const pathsOf = (id: string) =>
    later.flatMap(({path, headers}) => (headers['x-user-id'] === id ? path : []));
  // Signing the device off is the one thing still done for the former user. Any further request
  // under that id would fail the comparison.
  expect(pathsOf('C_42')).toEqual(['/livechat/event/push/unregister-device']);
  expect(pathsOf('C_43')).toContain('/livechat/conversation/fetch');
});

test('a logout in an open conversation sends nothing any more, and is no lost session', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger({user: '42'});
  await page
    .getByRole('button', {name: /^Conversation with/})
    .first()
    .click();
  await expect(page.getByRole('textbox')).toBeEditable();
  const count = () => page.evaluate(() => window.host?.events.length ?? 0);
  // Events up to here belong to the opening, and an AUTH_SESSION_STATUS among them would say
  // nothing about the logout.
  const before = await count();
  await page.evaluate(() => window.host?.command('logout'));
  await expectEvent('ANONYMOUS_SESSION_CREATION_SUCCESS');
  await expect(page.getByRole('button', {name: 'Start a conversation'})).toBeVisible();

  const events = await page.evaluate(start => window.host?.events.slice(start), before);
  expect(events?.filter(({type}) => type === 'AUTH_SESSION_STATUS')).toEqual([]);
  const requests = (await dev<SentRequest[]>('requests')).filter(isChat);
  // Covers the whole log, including the time around the logout: a chat request without a token
  // would mean that something was still sent after the session was dropped.
  expect(requests.filter(({headers}) => !headers['x-chat-token'])).toEqual([]);
});

test('a visitor who signs in keeps the conversation, what was still to be sent, and what is being written', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger();
  await beginConversation(page, 'Where is my order?');
  await expect(page.getByText('Your order HR-20418')).toBeAttached();

  await dev('respond', {path: '/livechat/conversation/send', status: 503});
  await write(page, 'It is a lamp');
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  // The answer takes three seconds, so the sign-in begins while this text is still on its way. The
  // text before it has already failed, which gives one of each case.
  await dev('respond', {path: '/livechat/conversation/send', delay: 3000, status: 503});
  await write(page, 'A green one');
  const input = page.getByPlaceholder('Write a message');
  await input.fill('It came on');
  // The first sign-in fails, and the second one works.
  await dev('respond', {path: HANDSHAKE, status: 500, times: 2});
  await signIn(page, dev, '44');
  await expectEvent('UPDATE_USER_FAILED');
  await page.getByText(/try again/i).click();
  await expectEvent('UPDATE_USER_SUCCESS');

  await expect(page.getByText('Where is my order?').last()).toBeVisible();
  await expect(input).toHaveValue('It came on');
  // Both texts are kept as unsent: the one that had failed, and the one whose request was under
  // way during the change.
  await expect(page.getByText("Couldn't send.")).toHaveCount(2);
  await page.getByRole('button', {name: "Couldn't send."}).first().click();
  await page.getByRole('button', {name: 'Retry'}).click();
  await expect(page.getByText("Couldn't send.")).toHaveCount(1);
  // The retry has to send the existing message, not add a second one with the same text.
  await expect(page.getByText('It is a lamp')).toHaveCount(1);
  const sent = async () => (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/send'));
  // The text was written by the visitor but is sent by the signed-in user, so both the header and
  // the sender in the body must carry the new id.
  await expect
    .poll(async () => (await sent()).at(-1))
    .toMatchObject({
      headers: {'x-user-id': 'C_44'},
      body: {sender: 'C_44', messagePayload: {text: 'It is a lamp'}},
    });
  const [first, ...others] = await sent();
  // Compares the field names and their order, so a retried message has the same shape as the first
  // one that was sent.
  expect(Object.keys(others.at(-1)?.body ?? {})).toEqual(Object.keys(first.body));
});

test('a first message that is being written is there again when the user begins anew, or signs in', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger();
  const begin = page.getByRole('button', {name: 'Start a conversation'});
  const input = page.getByPlaceholder('Write a message');
  const name = page.getByLabel('First name').last();
  await begin.click();
  await input.fill('It came on');
  await name.fill('Ida');
  await page.getByRole('button', {name: 'Go back'}).click();
  await expect(input).toHaveCount(0);
  // Within a second of the last press it is taken for a double one.
  await expect(async () => {
    // Presses only while the field is missing. The block may run several times, and the short
    // limits let a try that was ignored end soon so that the next can begin.
    if (!(await input.isVisible())) await begin.click({timeout: 2000});
    await expect(input).toHaveValue('It came on', {timeout: 2000});
  }).toPass();
  await expect(name).toHaveValue('Ida');
  await signIn(page, dev, '44');
  await expectEvent('UPDATE_USER_SUCCESS');
  // The sign-in replaces the session under an open form, and the text in it has to stay.
  await expect(input).toHaveValue('It came on');
});

test('half a text stays in its conversation when the visitor signs in and begins another', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger();
  const input = page.getByPlaceholder('Write a message');
  await beginConversation(page, 'Where is my order?');
  await expect(page.getByText('Your order HR-20418')).toBeAttached();
  await input.fill('It came on');
  await page.getByRole('button', {name: 'Go back'}).click();
  await signIn(page, dev, '44');
  await expectEvent('UPDATE_USER_SUCCESS');
  await page.getByRole('button', {name: 'Start a conversation'}).click();
  await expect(input).toBeEditable();
  // The half-written text belongs to the earlier conversation and must not be carried into the new
  // one.
  await expect(input).toHaveValue('');
  await page.getByRole('button', {name: 'Go back'}).click();
  await page.getByRole('button', {name: 'Conversation with Wren'}).click();
  // Going back to that conversation brings its text again, although the user has changed in
  // between.
  await expect(input).toHaveValue('It came on');
});

test('a text that could not be sent is there again after a restart, and gone with its user', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  await openMessenger(latest);
  await dev('respond', {path: '/livechat/conversation/send', status: 503});
  await write(page, 'It is a lamp');
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  // Looks through everything stored, names and values alike, for the name under which unsent texts
  // are kept.
  const kept = () => page.evaluate(() => JSON.stringify(localStorage).includes('qlr-chat-unsent'));
  // Polled, since the text may be stored a moment after the failure shows.
  await expect.poll(kept).toBe(true);

  // Loading the page again plays the restart. What the test needs from before survives in the
  // browser's storage.
  await openMessenger(latest);
  await expect(page.getByText('It is a lamp')).toBeVisible();
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await signIn(page, dev, '43');
  await expectEvent('UPDATE_USER_SUCCESS');
  // The stored copy has to go too, or the text would be back for another user after the next
  // start.
  await expect.poll(kept).toBe(false);
});

test('a user of the app’s own finds nothing that the one before has written', async ({
  page,
  openMessenger,
  dev,
  expectEvent,
}) => {
  // The number is handed over as an argument, because the inner function runs in the page and
  // cannot see the variables of the test.
  const use = (customerNo: string) =>
    page.evaluate(no => window.host?.command('updateCustomUser', {customerNo: no}), customerNo);
  await openMessenger();
  await page.getByRole('button', {name: 'Start a conversation'}).click();
  // The first change comes while a new conversation is open, and the test writes on in it without
  // opening it again.
  await use('anna');
  await expectEvent('UPDATE_USER_SUCCESS');
  await dev('respond', {path: '/livechat/conversation/send', status: 503});
  await write(page, 'It is a lamp');
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  const input = page.getByPlaceholder('Write a message');
  // Now there is both a text that failed and one that is half written, and neither may reach the
  // next user.
  await input.fill('It came on');

  // The server knows the next one by the number.
  await page.route(`**${HANDSHAKE}`, route =>
    route.continue({postData: JSON.stringify({...route.request().postDataJSON(), chatSessionToken: null})}),
  );
  await use('ben');
  // The open conversation has to be left by itself, as nothing has been pressed since the change.
  await expect(input).toHaveCount(0);
  await page.getByRole('button', {name: 'Start a conversation'}).click();
  await expect(input).toBeEditable();
  await expect(input).toHaveValue('');
  await expect(page.getByText("Couldn't send.")).toHaveCount(0);
  expect(await page.evaluate(() => JSON.stringify(localStorage).includes('qlr-chat-unsent'))).toBe(false);
});

// The last number tells how many conversations are begun in total. After a logout, Hello has to
// begin a second one; after a sign-in it goes into the conversation that is already there.
for (const [how, user, act, conversations] of [
  ['a logout', '42', (page: Page) => page.evaluate(() => window.host?.command('logout')), 2],
  ['a sign-in', '', (page: Page, dev: Dev) => signIn(page, dev, '44'), 1],
] as const) {
  test(`what the host lets the user say is said once, also after ${how}`, async ({
    page,
    openMessenger,
    dev,
    expectEvent,
  }) => {
    await openMessenger({user});
    // The host closes and opens the messenger with two first messages. The one marked as sent by
    // the user is the one that has to go to the server.
    await page.evaluate(() => {
      const ofUser = {message: 'It is about order 7', isSentByUser: true};
      window.host?.close();
      window.host?.open({landingScreen: 'NEW_CONVERSATION', initialMessages: ['What is it about?', ofUser]});
    });
    const order = page.getByTestId('It is about order 7');
    await expect(order).toBeVisible();
    const sent = async (path: string) =>
      (await dev<SentRequest[]>('requests')).filter(request => request.path === path);
    // The host's message has to be out before the session changes, otherwise the count below could
    // not tell a repetition from a late first sending.
    await expect.poll(() => sent('/livechat/conversation/send')).toHaveLength(1);

    await act(page, dev);
    await expectEvent(user ? 'ANONYMOUS_SESSION_CREATION_SUCCESS' : 'UPDATE_USER_SUCCESS');
    await write(page, 'Hello');
    // One request is for the host's message and one for Hello. Saying the first again would make
    // it three.
    await expect.poll(() => sent('/livechat/conversation/send')).toHaveLength(2);
    expect(await sent('/livechat/conversation/new')).toHaveLength(conversations);
    // A logout leaves nothing of the earlier conversation on screen, while after a sign-in the
    // text is there once.
    await expect(order).toHaveCount(user ? 0 : 1);
  });
}

test('the call that the host asks for begins once, also when the visitor signs in after it', async ({
  page,
  context,
  openMessenger,
  dev,
  expectEvent,
}) => {
  // Granted beforehand, so that no question about the microphone holds up the call.
  await context.grantPermissions(['microphone']);
  await openMessenger();
  await beginConversation(page, 'Where is my order?');
  await expect(page.getByText('Your order HR-20418')).toBeAttached();
  await page.evaluate(() => {
    window.host?.close();
    window.host?.open({landingScreen: 'LAST_CONVERSATION', additional: {callType: 'AUDIO'}});
  });
  // The button can be pressed once the call has begun, so this also waits for the beginning.
  await page.getByRole('button', {name: 'End Call'}).click();
  await signIn(page, dev, '44');
  await expectEvent('UPDATE_USER_SUCCESS');
  // Sending a text after the sign-in gives a repeated call the time to show up in the log before
  // it is counted.
  await write(page, 'It is a lamp');
  await expect(page.getByTestId('It is a lamp')).toBeVisible();
  const calls = (await dev<SentRequest[]>('requests')).filter(({path}) => path.includes('/initiate'));
  expect(calls).toHaveLength(1);
});
