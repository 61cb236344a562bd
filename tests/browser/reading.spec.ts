/*
 * Checks what the user gets to see and what the server is told when messages arrive late, broken,
 * covered or out of order. The dev server plays the agent and can be told to answer a path badly,
 * and its log of requests shows what the messenger has really sent. Faults and routes are set up
 * before the step that triggers the request, mostly before the messenger opens. Where waiting
 * matters, the page's clock is replaced so that minutes pass at once.
 */
import type {Page, Route} from '@playwright/test';
import {expect, holdBack, latest, type SentRequest, test, write} from './test';

/** Puts the page behind another one, or in front again. */
const setVisible = (page: Page, isVisible: boolean) =>
  page.evaluate(
    state => {
      // The property is set on the document itself and hides the browser's own. It has to be
      // configurable, or the second call could not define it again. The event is sent by hand
      // because changing the value alone notifies nobody.
      Object.defineProperty(document, 'visibilityState', {value: state, configurable: true});
      document.dispatchEvent(new Event('visibilitychange'));
    },
    isVisible ? 'visible' : 'hidden',
  );

test('what an agent writes counts as read only once its conversation is in front', async ({
  page,
  openMessenger,
  dev,
}) => {
  // Installed before the messenger opens, so that the timers it starts are already under the
  // test's control.
  await page.clock.install();
  await openMessenger({user: '42'});
  await page
    .getByRole('button', {name: /^Conversation with/})
    .first()
    .click();
  await expect(page.getByRole('textbox')).toBeEditable();
  // Counts the logged requests whose body has the given type. Requests without a body are passed
  // over.
  const published = async (type: string) =>
    (await dev<SentRequest[]>('requests')).filter(({body}) => body?.type === type).length;
  // Takes the way of hiding and of showing again as functions, so that both cases go through the
  // same steps. The count is taken after hiding and before the agent writes, so reports about
  // earlier messages don't disturb the comparison.
  const expectUnread = async (text: string, hide: () => Promise<unknown>, show: () => Promise<unknown>) => {
    await hide();
    const before = await published('MESSAGE_READ');
    await dev('say', {userId: 'C_42', as: 'agent', text});
    // The text is asked to be in the page rather than visible, as the conversation is meant to be
    // out of sight at this point.
    await expect(page.getByText(text).last()).toBeAttached();
    // Five seconds pass on the page's clock, so that a report which is merely delayed would have
    // been sent before the count is compared.
    await page.clock.runFor(5000);
    expect(await published('MESSAGE_READ')).toBe(before);
    await show();
    // Exactly one more report is expected, so showing the conversation must not report the message
    // twice.
    await expect.poll(() => published('MESSAGE_READ')).toBe(before + 1);
  };

  await expectUnread(
    'Written to a hidden page',
    () => setVisible(page, false),
    () => setVisible(page, true),
  );
  await expectUnread(
    'Written below a menu',
    () => page.getByRole('button', {name: 'Chat actions menu'}).click(),
    () => page.keyboard.press('Escape'),
  );

  // Who goes away without having seen it finds it at home.
  await setVisible(page, false);
  await dev('say', {userId: 'C_42', as: 'agent', text: 'One more thing'});
  await expect(page.getByText('One more thing').last()).toBeAttached();
  // The messenger is closed and opened while the page still counts as hidden, so this message has
  // never been in front. The two before it were reported as read, which leaves 1 for the badge.
  await page.evaluate(() => {
    window.host?.close();
    window.host?.open({});
  });
  await setVisible(page, true);
  await expect(page.getByTestId('unreadMessageCount').first()).toHaveText('1');
});

test('a half-written text stays when the messages cannot be loaded', async ({page, openMessenger, dev}) => {
  const path = '/livechat/conversation/fetchMessages';
  // The delay leaves time to fill in the field before the failure arrives. The high number of
  // failures keeps automatic tries from succeeding until the answer is lifted further down.
  await dev('respond', {path, status: 500, delay: 1500, times: 99});
  await openMessenger(latest);
  await page.getByRole('textbox').fill('Is the lamp');
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await expect(page.getByRole('textbox')).toHaveValue('Is the lamp');
  // It is tried again by itself.
  await dev('respond', {path, times: 0});
  await expect(page.getByText('Shall I send you a new shade').last()).toBeVisible();
  // Checked a second time, because the messages that have now arrived could have replaced the
  // field along with the error.
  await expect(page.getByRole('textbox')).toHaveValue('Is the lamp');
});

test('a web page in place of an answer is asked for again', async ({page, openMessenger, dev}) => {
  const page200 = {headers: {'content-type': 'text/html'}, body: '<!doctype html><p>We are back soon</p>'};
  // With the question mark, this path is not also the beginning of the fetchMessages path below.
  await dev('respond', {path: '/livechat/conversation/fetch?', ...page200});
  await dev('respond', {path: '/livechat/conversation/fetchMessages', ...page200});
  await openMessenger(latest);
  await expect(page.getByText('Shall I send you a new shade').last()).toBeVisible();
  // The agent's next message meets a different failure, a status that asks the client to slow
  // down, and still has to appear.
  await dev('respond', {path: '/livechat/conversation/fetchMessage', status: 429});
  await dev('say', {userId: 'C_42', as: 'agent', text: 'Are you still there?'});
  await expect(page.getByText('Are you still there?').last()).toBeVisible();
  // A list that could not be read must not be taken for an empty one, which would lead to a new
  // conversation.
  expect((await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/new'))).toEqual([]);
});

test('a new conversation that something else answers says that it has failed', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('respond', {path: '/livechat/conversation/new', body: '<html><p>Please log in</p></html>'});
  await openMessenger({landing: 'NEW_CONVERSATION'});
  await expect(page.getByText('Something went wrong')).toBeVisible();
});

test('conversations are listed while the names of their people cannot be had', async ({
  page,
  openMessenger,
  dev,
}) => {
  // Two failures are lined up. The row has to be there with its text regardless, and the person's
  // name has to turn up in the end without anything being pressed.
  await dev('respond', {path: '/livechat/conversation/chatUsers', status: 503, times: 2});
  await openMessenger({user: '42'});
  const latestRow = page.getByRole('button', {name: /^Conversation with/}).first();
  await expect(latestRow).toContainText('Bot');
  await expect(latestRow).toContainText('Shall I send you a new shade');
  await expect(latestRow).toContainText('Nora Lindqvist');
});

test('two quick presses on an answer send it once, also above a notice that can be put away', async ({
  page,
  openMessenger,
  dev,
}) => {
  // Lets the real answer through and adds the notice to each conversation in it, so that
  // everything else stays as the server gave it.
  const addNotice = async (route: Route) => {
    const response = await route.fetch();
    const json = await response.json();
    for (const conversation of json.results) {
      conversation.disclaimerCard = {description: 'Chats are kept for a year', canDismiss: true};
    }
    await route.fulfill({response, json});
  };
  // Set before the messenger opens, since the conversations are fetched while it does so.
  await page.route('**/conversation/fetch?*', addNotice);
  await openMessenger(latest);
  await expect(page.getByText('Chats are kept for a year')).toBeVisible();
  await dev('say', {userId: 'C_42', kind: 'quick replies'});
  const answer = page.getByTestId(/quickReply/i).last();
  await expect(answer).toBeVisible();
  const text = (await answer.textContent()) ?? '';
  // The double press lands 4 pixels from the right edge and 2 from the bottom. A box at 100, 200
  // that is 80 wide and 40 high gives 176, 238. The zeros stand in for a missing box, which
  // Playwright reports as null.
  const box = await answer.boundingBox();
  // The corner next to the notice's button belongs to the answer.
  await page.mouse.dblclick((box?.x ?? 0) + (box?.width ?? 0) - 4, (box?.y ?? 0) + (box?.height ?? 0) - 2);
  // The agent's answer.
  await expect(page.getByText(/^(I see|Got it|Let me write|Understood)/)).toBeVisible();
  // The notice is still there, so neither press has reached its button.
  await expect(page.getByText('Chats are kept for a year')).toBeVisible();
  const sent = (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/send'));
  // The whole list is compared, so a second copy of the answer would fail here.
  expect(sent.map(({body}) => body.messagePayload?.text)).toEqual([text]);
});

test('fixed answers can be chosen also after an event, and while somebody types', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger(latest);
  // The id is kept because the typing event below has to name the conversation it belongs to.
  const {conversationId} = await dev<{conversationId: string}>('say', {userId: 'C_42', kind: 'no typing'});
  await expect(page.getByText('Please choose one of these')).toBeVisible();
  await dev('say', {userId: 'C_42', kind: 'agent joined'});
  await expect(page.getByText('Nora has joined the conversation').last()).toBeVisible();
  await dev('event', {
    userId: 'C_42',
    event: {id: 't1', conversationId, sender: 'P_101', payload: {type: 'CHAT_USER_START_TYPING'}},
  });
  // Waits until the typing shows, so that the press really happens while somebody types.
  await expect(page.getByTestId('incomingMessage')).toBeVisible();
  await page.getByText('Yes, send it').click();
  const sent = async () =>
    (await dev<SentRequest[]>('requests'))
      .filter(({path}) => path.endsWith('/send'))
      .map(({body}) => body.messagePayload?.text);
  await expect.poll(sent).toEqual(['Yes, send it']);
});

test('texts that are written quickly arrive in order on a bad network', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger(latest);
  // Requests to this path wait until letGo is called, so the later texts are written while the
  // first is still without an answer.
  const letGo = await holdBack(page, '**/livechat/conversation/send');
  const texts = ['The first', 'The second', 'The third'];
  for (const text of texts) await write(page, text);
  // The texts have to be on screen before any request is let through, that is, without waiting for
  // the server.
  for (const text of texts) await expect(page.getByText(text, {exact: true})).toBeVisible();
  letGo();
  // Takes the texts in the order in which the server logged them. Requests to other paths and
  // those without a text add nothing to the list.
  await expect
    .poll(async () =>
      (await dev<SentRequest[]>('requests')).flatMap(({path, body}) =>
        path.endsWith('/send') ? (body.messagePayload?.text ?? []) : [],
      ),
    )
    .toEqual(texts);
});

test('a message that was missed, and comes above what has been read, does not make that news', async ({
  page,
  openMessenger,
  dev,
}) => {
  await page.clock.install();
  // Removes the last message but one from the answer: of a, b, c only a and c are left. The gap is
  // therefore above the newest message.
  const missOne = async (route: Route) => {
    const response = await route.fetch();
    const json = await response.json();
    json.results.splice(-2, 1);
    await route.fulfill({response, json});
  };
  // Applies to one request, so the next fetch brings the missing message.
  await page.route('**/fetchMessages*', missOne, {times: 1});
  await openMessenger({...latest, screenReader: '1'});
  // By now the shortened answer has been used, and the newest message has been shown.
  await expect(page.getByText(/^Shall I send you/)).toBeVisible();
  await setVisible(page, false);
  // Ten minutes pass while the page is hidden, so on return it has been away long enough to need
  // its messages again.
  await page.clock.fastForward(600_000);
  await setVisible(page, true);
  await expect(page.getByText(/^Oh, I see it/)).toBeVisible();
  await dev('say', {userId: 'C_42', as: 'agent', text: 'One more thing'});
  const told = () => page.evaluate(() => window.host?.announcements.join());
  // Waits for the newer message to be announced, so the check after it looks at announcements made
  // later than the missed message came in.
  await expect.poll(told).toContain('One more thing');
  expect(await told()).not.toContain('Shall I send you');
});
