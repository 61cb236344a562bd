/*
 * Drives whole conversations through the page while `dev` plays the agent and the chat server: it
 * writes histories, sends messages and events, and makes requests slow or fail. A test usually
 * sets up history, configuration and failures before `openMessenger`, acts as the user, and then
 * checks the page, the recorded requests or the announcements to a screen reader. `holdBack` stops
 * a request until the function it returns is called, which opens a gap where the order of events
 * matters. Numbered histories let a test name a message by its place.
 */
import type {Page, Route} from '@playwright/test';
import {
  beginConversation,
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

/**
 * The same words can stand in more than one place, so the last match is taken as the newest.
 * Patterns such as `/^1\. /` are anchored and include the dot, which keeps message 1 apart from 11
 * or 21.
 */
const bubble = (page: Page, text: string | RegExp) => page.getByText(text).last();

/** Scrolls until the newest of 40 messages is out of sight. */
async function readBack(page: Page): Promise<void> {
  // The wheel acts on whatever lies under the pointer, so the pointer has to be over the list
  // first. The wait for message 30 at the end lets the scrolling run out before a test goes on.
  await bubble(page, /^40\. /).hover();
  await page.mouse.wheel(0, -900);
  await expect(page.getByTestId('scrollToBottomIndicator')).toBeVisible();
  await restingPlace(bubble(page, /^30\. /));
}

test('reading back goes through all pages, and what comes in meanwhile waits below', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('history', {userId: '42', messages: 70});
  await openMessenger(latest);
  await expect(bubble(page, /^70\. /)).toBeInViewport();

  await bubble(page, /^70\. /).hover();
  const first = bubble(page, /^1\. /);
  // One turn of the wheel gets only as far as the messages already loaded. The short timeout makes
  // the loop turn it again soon, until the oldest page has arrived.
  await expect(async () => {
    await page.mouse.wheel(0, -3000);
    await expect(first).toBeInViewport({timeout: 100});
  }).toPass();
  const before = await restingPlace(first);

  await dev('say', {userId: 'C_42', as: 'agent', text: 'Are you still there?'});
  const pill = page.getByRole('button', {name: '1 Unread Message'});
  await expect(pill).toBeVisible();
  // The new message is added below, so the line being read may shift by less than 3 pixels.
  expect(Math.abs((await restingPlace(first)).y - before.y)).toBeLessThan(3);

  await pill.click();
  await expect(bubble(page, 'Are you still there?')).toBeInViewport();
  await expect(page.getByRole('heading', {name: 'New Messages'})).toBeInViewport();

  // Whoever writes goes to the end, also while somebody else is typing, and can write on.
  await expect(async () => {
    await page.mouse.wheel(0, -3000);
    await expect(bubble(page, 'Are you still there?')).not.toBeInViewport({timeout: 100});
  }).toPass();
  // The sign of typing also stands at the end of the list. The user's own message must still be
  // brought into view with it there.
  await dev('say', {userId: 'C_42', as: 'agent', kind: 'typing'});
  await write(page, 'Here I am');
  await expect(bubble(page, 'Here I am')).toBeInViewport();
  await expect(page.getByRole('textbox')).toBeFocused();
});

test('whoever reads back stays there, also with a message below that could not be sent', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('history', {userId: '42', messages: 40});
  await openMessenger(latest);
  await dev('respond', {method: 'POST', path: '/livechat/conversation/send', status: 503});
  await write(page, 'A new shade, please');
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await readBack(page);
  await dev('say', {userId: 'C_42', as: 'agent', kind: 'typing'});
  // The typing sign makes the list longer at its end. Once it has come to rest, a list that
  // wrongly followed its end would have brought the failed message into view.
  await restingPlace(page.getByTestId('incomingMessage'));
  await expect(page.getByText("Couldn't send.")).not.toBeInViewport();
});

test('older messages follow also when nothing of the newest page is shown', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('history', {userId: '42', messages: 40});
  // Lets the real answer through but gives each message in it a content that is not displayed. It
  // applies to one request only, so the newest page stays empty and 20 is the newest message left
  // to see.
  const hidePage = async (route: Route) => {
    const response = await route.fetch();
    const json = await response.json();
    for (const message of json.results) message.messagePayload = {events: [{type: 'NOT_SHOWN'}]};
    await route.fulfill({response, json});
  };
  await page.route('**/fetchMessages*', hidePage, {times: 1});
  await openMessenger(latest);
  await expect(bubble(page, /^20\. /)).toBeInViewport();
});

test('older messages follow also when all newer ones were withdrawn, before the chat is opened or between two visits', async ({
  page,
  openMessenger,
  dev,
}) => {
  const {conversationId} = await dev<{conversationId: string}>('history', {userId: '42', messages: 80});
  const ids: string[] = [];
  // The route reads this at each request, so a lower number later withdraws more messages without
  // a new route.
  let kept = 40;
  await page.route('**/fetchMessage*', async route => {
    const response = await route.fetch();
    const json = await response.json();
    // The pattern matches the request for a page and the one for a single message. A page has its
    // messages in `results`, and a single message is the whole answer.
    for (const message of json.results ?? [json]) {
      // The number at the start of the text says which message it is: "57. …" gives 57. It also
      // serves as the index in `ids`, where 0 stays empty.
      const number = Number.parseInt(message.messagePayload.text, 10);
      ids[number] = message.id;
      message.deleted = number > kept;
    }
    await route.fulfill({response, json});
  });
  await openMessenger({user: '42'});
  await page.getByText(/^80\. /).click();
  await expect(bubble(page, /^40\. /)).toBeInViewport();

  await page.evaluate(() => window.host?.command('goBack'));
  await expect(page.getByPlaceholder('Write a message')).toHaveCount(0);
  kept = 20;
  // Index and number are the same, so this slice covers messages 21 to 40. The events are what
  // tells the page, which is not in the conversation now, that these have changed.
  for (const messageId of ids.slice(21, 41)) {
    const event = {conversationId, sender: 'P_101', payload: {type: 'MESSAGE_UPDATED', messageId}};
    await dev('event', {userId: 'C_42', event});
  }
  // Each event makes the page fetch one message. All 20 must have been asked for before the second
  // visit, or it would start from the old state.
  await expect
    .poll(
      async () =>
        (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/fetchMessage')).length,
    )
    .toBe(20);
  await page.getByText(/^80\. /).click();
  await expect(bubble(page, /^20\. /)).toBeInViewport();
});

test('what came in meanwhile is found from its beginning, however long it is, and then counts as read', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('history', {userId: '42', messages: 40});
  await openMessenger(latest);
  await readBack(page);
  // The second text is 14 characters repeated 200 times, 2800 in all, and far taller than the
  // screen. Its end can't be in view together with the heading, yet the count must drop to 0.
  for (const text of ['Hello?', 'A long story. '.repeat(200)])
    await dev('say', {userId: 'C_42', as: 'agent', text});
  const pill = page.getByTestId('scrollToUnreadMessage');
  await expect(pill).toHaveText('2 Unread Messages');
  await pill.click();
  await expect(page.getByRole('heading', {name: 'New Messages'})).toBeInViewport();
  await expect(pill).toHaveText('0 Unread Messages');
});

test('a message that could not be sent can be sent again, and is sent once', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger(latest);
  // The failure is used up by the first attempt, so the retry gets through.
  await dev('respond', {method: 'POST', path: '/livechat/conversation/send', status: 503});
  await write(page, 'A new shade, please');
  await page.getByRole('button', {name: "Couldn't send."}).click();
  await page.getByRole('button', {name: 'Retry'}).click();
  await expect(page.getByText("Couldn't send.")).toHaveCount(0);
  // The agent answers what has arrived.
  await expect(bubble(page, 'Consider it done.')).toBeVisible();
  // The message that failed turns into the one that was sent. A retry that added a new bubble
  // would give a count of 2.
  await expect(page.getByText('A new shade, please')).toHaveCount(1);
});

test('whoever presses twice sends once, and can write on', async ({page, openMessenger, dev}) => {
  await openMessenger(latest);
  const input = page.getByRole('textbox');
  await input.fill('A new shade, please');
  await page.getByRole('button', {name: 'Send Message'}).dblclick();
  await expect(input).toBeFocused();
  // Types into whatever has the focus, without naming the input, which is what a user does who
  // writes on.
  await page.keyboard.type('The dent is small');
  // As a busy phone hands them over: both at once.
  await page.getByRole('button', {name: 'Send Message'}).evaluate((button: HTMLElement) => {
    // Both clicks happen within one task, so the page can't be redrawn in between. A button that
    // is disabled only by the next drawing would send twice.
    button.click();
    button.click();
  });
  await expect(bubble(page, 'I am sorry about that.')).toBeVisible();
  const sent = (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/send'));
  expect(sent.map(({body}) => body.messagePayload?.text)).toEqual([
    'A new shade, please',
    'The dent is small',
  ]);
});

test('a typed text can be read whole after the phone is turned', async ({page, openMessenger}) => {
  await page.setViewportSize({width: 844, height: 390});
  await openMessenger(latest);
  const input = page.getByRole('textbox');
  await input.fill('Could you send me a new shade for the lamp, and a bulb with it?');
  // The text is 18 pixels to a line, and the rest is cut off: a height of 40 counts as 2 lines,
  // and 20 as 1.
  const lines = () => input.evaluate(({clientHeight}) => Math.floor(clientHeight / 18));
  expect(await lines()).toBe(1);
  await page.setViewportSize({width: 390, height: 844});
  await expect.poll(lines).toBeGreaterThan(2);
});

test('a conversation that takes long to delete leaves the user where they have gone meanwhile', async ({
  page,
  openMessenger,
  expectEvent,
}) => {
  // The deletion stays open while the user goes back home. Its late end must neither take them
  // somewhere else nor close the conversation they begin next.
  const letGo = await holdBack(page, '**/livechat/conversation/delete*');
  await openMessenger({user: '42'});
  await page
    .getByRole('button', {name: /^Conversation with/})
    .first()
    .click();
  await page.getByRole('button', {name: 'Chat actions menu'}).click();
  await page.getByRole('button', {name: 'Delete conversation'}).click();
  await page.getByText('Delete', {exact: true}).click();
  await page.getByRole('button', {name: 'Go back'}).click();
  letGo();
  await expectEvent('CONVERSATION_DELETED');
  await page.getByRole('button', {name: 'Start a conversation'}).first().click();
  await expect(page.getByRole('textbox')).toBeEditable();
});

test('a conversation that could not be fetched is fetched at the next visit', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({user: '42'});
  // The list of conversations has come without the next one, and the one that may bring it is on its way.
  await expect(page.getByRole('button', {name: /^Conversation with/}).first()).toBeVisible();
  // What this returns is not kept, so the list stays held back to the end. The conversation can
  // then reach the page only through the request for its own id.
  await holdBack(page, '**/livechat/conversation/fetch?*');
  const {conversationId} = await dev<{conversationId: string}>('history', {userId: '42', messages: 3});
  await dev('respond', {path: `/livechat/conversation/fetch/${conversationId}`, status: 500});
  // Closing and opening again makes a fresh visit of each call. The first uses up the prepared
  // failure, and the second must ask the server again instead of keeping the error.
  const visit = () =>
    page.evaluate(id => {
      window.host?.close();
      window.host?.open({scope: 'CONVERSATION', params: {conversationId: id}});
    }, conversationId);
  await visit();
  await expect(page.getByText('Something went wrong')).toBeVisible();
  await visit();
  await expect(bubble(page, /^3\. /)).toBeVisible();
  await expect(page.getByRole('textbox')).toBeEditable();
});

test('the keyboard alone leads from home to an answer, and to the end of the conversation', async ({
  page,
  openMessenger,
}) => {
  const pressAt = async (name: string | RegExp, key: 'Tab' | 'Shift+Tab' = 'Tab') => {
    const wanted = button(page, name);
    await expect(wanted.first()).toBeVisible();
    // Looks at the focus before it presses the key, so it stops on the wanted button and doesn't
    // run past it. Enter then goes to the element that has the focus, as no locator is clicked.
    const isReached = async () => {
      if (await wanted.and(page.locator(':focus')).count()) return true;
      await page.keyboard.press(key);
      return false;
    };
    await expect.poll(isReached, {intervals: [10]}).toBe(true);
    await page.keyboard.press('Enter');
  };

  await openMessenger({user: '42'});
  await expect(page.getByRole('button', {name: 'Start a conversation'})).toBeVisible();
  await pressAt(/^Conversation with/);
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  await page.getByRole('textbox').focus();
  await page.keyboard.type('A new shade, please');
  await pressAt('Send Message');
  await expect(page.getByRole('textbox')).toBeFocused();
  await expect(bubble(page, 'Consider it done.')).toBeVisible();

  // What lies under an open menu or question is out of reach, and the focus comes back when they close.
  await pressAt('Chat actions menu', 'Shift+Tab');
  await pressAt('Download transcript');
  await expect(page.getByTestId('moreOptions')).toBeFocused();
  // The focus is back on the button of the menu, so Enter opens it again. With the focus lost, the
  // next step would have no menu to search.
  await page.keyboard.press('Enter');
  await pressAt('Close conversation');
  await expect(page.getByText('Close this conversation?')).toBeVisible();
  await pressAt('Close');
  await expect(page.getByText('The conversation has been closed')).toBeVisible();
  await pressAt('Start a conversation');
  await expect(page.getByRole('textbox')).toBeEditable();
});

test('the arrow keys go through all messages', async ({page, openMessenger, dev}) => {
  await dev('history', {userId: '42', messages: 50});
  await openMessenger(latest);
  await page.getByRole('group', {name: /^Message, 50\. /}).focus();
  // From 50 to 1 takes 49 steps, and older pages must load on the way. A press that finds nothing
  // above yet does no harm, since the poll goes on pressing until message 1 has the focus.
  const hasArrived = async () => {
    await page.keyboard.press('ArrowUp');
    return page
      .getByRole('group', {name: /^Message, 1\. /})
      .and(page.locator(':focus'))
      .count();
  };
  await expect.poll(hasArrived, {intervals: [10], timeout: 60_000}).toBe(1);
});

test('nothing can be sent to a conversation that the server is still to create', async ({
  page,
  openMessenger,
}) => {
  // The greeting already stands there while the conversation doesn't exist on the server. Text
  // sent in this state would have no conversation to go to, so input and menu stay locked until
  // the answer is let go.
  const letGo = await holdBack(page, '**/livechat/conversation/new*');
  await openMessenger({user: '42', landing: 'NEW_CONVERSATION'});
  const menu = page.getByRole('button', {name: 'Quick message menu'});
  await expect(bubble(page, /^Hi, I am Wren/)).toBeVisible();
  await expect(menu).toBeDisabled();
  await expect(page.getByRole('textbox')).not.toBeEditable();
  letGo();
  await expect(page.getByRole('textbox')).toBeEditable();
  await expect(menu).toBeEnabled();
});

// Each entry brings the open page into one state with no way to write on. The shared test below
// then starts a new conversation from there, so an entry has to leave the page connected and the
// button in sight.
for (const [what, happen] of [
  [
    'is deleted while it is open',
    async (page, dev) => {
      await expect(bubble(page, /^Shall I send you/)).toBeVisible();
      const hello = {userId: 'C_42', as: 'agent', text: 'Hello'};
      // The call also tells which conversation the message went to, and the event needs that id to
      // close the right one.
      const {conversationId} = await dev<{conversationId: string}>('say', hello);
      const payload = {type: 'CONVERSATION_UPDATED', deleted: true};
      await dev('event', {userId: 'C_42', event: {id: 'e1', conversationId, sender: 'P_101', payload}});
      await expect(page.getByText('The conversation has been closed')).toBeVisible();
      await expect(page.getByRole('button', {name: 'Quick message menu'})).toHaveCount(0);
    },
  ],
  [
    'the server does not know',
    async page => {
      const push = {data: {et: 'LIVE_CHAT_MOBILE_NOTIFICATION', cId: 'unknown'}};
      await page.evaluate(data => window.host?.command('handlePushNotification', data), push);
      await expect(page.getByText('Sorry, Something went wrong!')).toBeVisible();
    },
  ],
  [
    'could not be begun without a connection',
    async page => {
      await page.context().setOffline(true);
      await page.getByRole('button', {name: 'Go back'}).click();
      await page.getByText('Start a conversation').click();
      await expect(page.getByText('Sorry, Something went wrong!')).toBeVisible();
      // The connection comes back before the shared part, which needs the server to begin a
      // conversation.
      await page.context().setOffline(false);
    },
  ],
] as [string, (page: Page, dev: Dev) => Promise<void>][]) {
  test(`from a conversation that ${what}, the way leads on to a new one`, async ({
    page,
    openMessenger,
    dev,
  }) => {
    await openMessenger({user: '42', landing: 'LAST_CONVERSATION'});
    await happen(page, dev);
    await page.getByText('Start a conversation').last().click();
    await expect(page.getByText(/Something went wrong|has been closed/)).toHaveCount(0);
    await expect(page.getByRole('textbox').last()).toBeEditable();
  });
}

test('the last conversation opens, and no new one begins, when the list fails at first', async ({
  page,
  openMessenger,
  dev,
}) => {
  // An answer that failed must not be taken for an empty list, or the messenger would begin a new
  // conversation beside the one that exists.
  await dev('respond', {path: '/livechat/conversation/fetch', status: 503});
  await openMessenger(latest);
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  const paths = (await dev<SentRequest[]>('requests')).map(({path}) => path);
  expect(paths).not.toContain('/livechat/conversation/new');
});

test('messages count as read once they are there, however long they take', async ({
  page,
  openMessenger,
  dev,
}) => {
  // The messages come 2.5 seconds late. A receipt sent when the conversation opens would have no
  // message to name, which is why the id in it is checked as well.
  await dev('respond', {path: '/livechat/conversation/fetchMessages', delay: 2500});
  await openMessenger(latest);
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  const receipts = async () =>
    (await dev<SentRequest[]>('requests')).filter(({body}) => body?.type === 'MESSAGE_READ');
  await expect.poll(receipts).toHaveLength(1);
  expect((await receipts())[0].body.messageId).toBeTruthy();
});

test('with as many open conversations as allowed, the latest appears instead of a new one', async ({
  page,
  openMessenger,
  dev,
}) => {
  // The user already has one open conversation, which is as many as the limit allows, so the
  // request for a new one leads to that one.
  const otherConfigs = {allScreens: {maximumOpenConversations: {limit: 1}}};
  await dev('config', {application: {otherConfigs}});
  await openMessenger({user: '42', landing: 'NEW_CONVERSATION'});
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  await write(page, 'A new shade, please');
  await expect(bubble(page, 'Consider it done.')).toBeVisible();
  const paths = (await dev<SentRequest[]>('requests')).map(({path}) => path);
  expect(paths).not.toContain('/livechat/conversation/new');
});

test('typing leaves the messages alone', async ({page, openMessenger}) => {
  await openMessenger(latest);
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  // The handle leaves the array in the page, where the observer goes on filling it while the test
  // types. Only its length is fetched at the end.
  const changes = await page.evaluateHandle(() => {
    const seen: MutationRecord[] = [];
    // Finds the list by going up from a message to the nearest element that takes the focus. The
    // input lies outside it, so its own changes aren't counted.
    const list = document.querySelector('[data-testid^="liveChatMessageShall"]')?.closest('[tabindex="0"]');
    if (!list) throw new Error('There is no list');
    new MutationObserver(records => seen.push(...records)).observe(list, {
      subtree: true,
      childList: true,
      attributes: true,
      characterData: true,
    });
    return seen;
  });
  await page.getByRole('textbox').pressSequentially('Yes, please');
  await expect(page.getByRole('button', {name: 'Send Message'})).toBeVisible();
  // A single entry would mean that a keystroke had redrawn something among the messages. The
  // button for sending is awaited first, so the typing has taken effect by now.
  expect(await changes.evaluate(seen => seen.length)).toBe(0);
});

test('links open, and nothing in a message can run', async ({page, context, openMessenger, dev}) => {
  await context.route('https://example.com/**', route => route.fulfill({body: 'outside'}));
  await openMessenger(latest);
  // The image, the script and the first link would each set `hasRun` if they were carried out.
  // Browsers drop a tab inside an address, so a check for the plain word `javascript:` would
  // overlook that link.
  const text =
    '<b>Careful</b> <img src="/none" onerror="window.hasRun = true"><script>window.hasRun = true</script>' +
    '<a href="java\tscript:window.hasRun = true">trap</a> <a href="https://example.com/safe">way out</a>';
  await dev('say', {userId: 'C_42', as: 'agent', text});

  await bubble(page, 'trap').click();
  // The wait for the new page starts together with the click, since the page could otherwise open
  // unnoticed.
  const [outside] = await Promise.all([context.waitForEvent('page'), bubble(page, 'way out').click()]);
  await expect(outside).toHaveURL('https://example.com/safe');
  // The messenger and the outside page make two, so the first link has opened nothing.
  expect(context.pages()).toHaveLength(2);
  expect(await page.evaluate(() => 'hasRun' in window)).toBe(false);
});

test('a screen reader tells of a message also above one that failed and somebody who is typing', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('history', {userId: '42', messages: 8});
  await openMessenger({...latest, screenReader: '1'});
  await dev('respond', {method: 'POST', path: '/livechat/conversation/send', status: 503});
  await write(page, 'A new shade, please');
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await expect(page.locator('body')).toMatchAriaSnapshot('- text: A new shade, please');
  await dev('say', {userId: 'C_42', as: 'agent', kind: 'typing'});
  await expect(page.getByTestId('incomingMessage')).toBeVisible();
  // The message is placed above the failed one and the typing sign. It is new without being the
  // last thing in the list, and must be told all the same.
  await dev('say', {userId: 'C_42', text: 'Wren is here too'});
  const told = () => page.evaluate(() => window.host?.announcements.join());
  await expect.poll(told).toContain('Wren is here too');
  expect(await told(), 'what was there before is no news').not.toContain('You have sent');
});

test('a screen reader tells of each of several messages that come at once', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({...latest, screenReader: '1', os: 'ios'});
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  const texts = ['Hello Ida', 'It is packed', 'It is on its way', 'See you'];
  // The four are sent without waiting for one another, so several can arrive before the page is
  // redrawn. Announcing only the newest would lose the others.
  await Promise.all(texts.map(text => dev('say', {userId: '42', as: 'agent', text})));
  const told = () => page.evaluate(() => window.host?.announcements.join());
  for (const text of texts) await expect.poll(told).toContain(text);
});

test('a screen reader tells once of a message to a conversation that another one covers', async ({
  page,
  openMessenger,
  dev,
}) => {
  const add = () => dev<{conversationId: string}>('history', {userId: '42', messages: 3});
  // Two are added so that at least one differs from the conversation that is open.
  const added = [await add(), await add()];
  await openMessenger({...latest, screenReader: '1'});
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  // Without an id the message goes to a conversation chosen by the server, and the answer names
  // it. The push then opens the other one on top.
  const {conversationId} = await dev<{conversationId: string}>('say', {userId: 'C_42', text: 'Hello'});
  const other = added.find(conversation => conversation.conversationId !== conversationId);
  const data = {et: 'LIVE_CHAT_MOBILE_NOTIFICATION', cId: other?.conversationId};
  await page.evaluate(push => window.host?.command('handlePushNotification', {data: push}), data);
  // Two inputs show that the first conversation is still there underneath. Both could therefore
  // announce the same message.
  await expect(page.getByPlaceholder('Write a message')).toHaveCount(2);
  const count = (text: string) =>
    page.evaluate(wanted => window.host?.announcements.filter(told => told.includes(wanted)).length, text);
  for (const text of ['It is packed', 'It is on its way']) {
    await dev('say', {userId: 'C_42', conversationId, as: 'agent', text});
    await expect.poll(() => count(text)).toBeGreaterThan(0);
  }
  // Checked only after the second message was told, which gives a repeated announcement of the
  // first one time to appear.
  expect(await count('It is packed')).toBe(1);
});

test('the Tab key goes through the messages from top to bottom', async ({page, openMessenger, dev}) => {
  await openMessenger(latest);
  for (const name of ['first', 'second'])
    await dev('say', {userId: 'C_42', as: 'agent', text: `<a href="https://example.com">${name}</a>`});
  // The speaker beside a message comes once the message stands.
  const speaker = 'xpath=following::*[@aria-label="Play audio."]';
  // The speaker would change the order of the stops if it came while the keys are being pressed.
  // From the first link the way is then its speaker, the next message, and the link inside it.
  await expect(page.getByRole('link', {name: 'second'}).locator(speaker)).toBeVisible();
  await page.getByRole('link', {name: 'first'}).focus();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('button', {name: 'Play audio.'}).and(page.locator(':focus'))).toBeVisible();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('group', {name: 'second'})).toBeFocused();
  await page.keyboard.press('Tab');
  await expect(page.getByRole('link', {name: 'second'})).toBeFocused();
});

test('a question with fixed answers takes one of them, and no text', async ({page, openMessenger, dev}) => {
  await openMessenger(latest);
  await dev('say', {userId: 'C_42', kind: 'no typing'});
  const answer = page.getByRole('button', {name: 'Yes, send it'});
  await expect(answer).toBeVisible();
  await expect(page.getByRole('textbox')).not.toBeEditable();

  await answer.click();
  // The answers go as soon as one is chosen, so a second one can't be given.
  await expect(answer).toHaveCount(0);
  await expect(bubble(page, 'Yes, send it')).toBeVisible();
  const sent = (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/send'));
  // The choice travels as the id of the button and not only as its words.
  expect(sent.map(({body}) => body.messagePayload?.attachment?.buttonId)).toEqual(['yes']);
});

test('a question can be answered below a message that failed, and what was being written waits for that', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({user: '42', landing: 'NEW_CONVERSATION'});
  await write(page, 'Hello');
  await expect(bubble(page, 'What is it about?')).toBeVisible();
  // Two sends fail: the text "This one fails" and the first answer, "No, wait". The second answer
  // gets through.
  await dev('respond', {path: '/livechat/conversation/send', status: 500, times: 2});
  await write(page, 'This one fails');
  await expect(page.getByText("Couldn't send.")).toBeVisible();

  const input = page.getByRole('textbox');
  await input.fill('And where is');
  await dev('say', {kind: 'no typing'});
  await button(page, 'No, wait').click();
  await expect(page.getByText("Couldn't send.")).toHaveCount(2);
  // The draft is put aside while the question stands, because the input takes no text then. It
  // returns once an answer has arrived, and it also outlasts a visit to the home screen.
  await expect(input).toHaveValue('');
  await button(page, 'Yes, send it').click();
  // The answer that got through replaces the failed one, and only the failed text is left.
  await expect(page.getByText("Couldn't send.")).toHaveCount(1);
  await expect(input).toHaveValue('And where is');

  await button(page, 'Go back').click();
  await expect(page.getByText('This one fails')).toHaveCount(0);
  await page.getByText('I am not sure that I understand').click();
  await expect(input).toHaveValue('And where is');
});

test('answers stand clear of the edge of the screen where the input is hidden', async ({
  page,
  openMessenger,
  dev,
}) => {
  const otherConfigs = {conversationScreen: {hideInputWhenManualResponseDisabled: true}};
  await dev('config', {application: {otherConfigs}});
  await openMessenger({...latest, insetBottom: '34'});
  await dev('say', {userId: 'C_42', kind: 'no typing'});
  const {y, height} = await restingPlace(button(page, 'Yes, send it'));
  // Counts from the lower edge of a screen 844 pixels high. A button that ends at 802 leaves 42:
  // the inset of 34 and a gap of 8.
  const spaceBelow = 844 - y - height;
  expect(spaceBelow).toBeCloseTo(34 + 8);
});

test('whoever is at the input when the conversation is closed is led to the words that say so', async ({
  page,
  openMessenger,
}) => {
  await openMessenger(latest);
  await write(page, 'Goodbye');
  // The input disappears with the closing, and the focus it had would be lost. It must move to the
  // line that says what happened.
  await expect(page.getByText('The conversation has been closed')).toBeFocused();
});

test('the greeting is read once, however long the user has been at home', async ({page, openMessenger}) => {
  // The server notes when it has sent the greeting.
  await page.clock.install({time: Date.now() - 120_000});
  await openMessenger({screenReader: '1'});
  await beginConversation(page, 'Hello');
  const told = () => page.evaluate(() => window.host?.announcements.join());
  await expect.poll(told).toContain('What is it about?');
  // Splitting at a phrase gives one part more than the phrase occurs, so two parts mean that it
  // was told exactly once.
  expect((await told())?.split('Contact Details Form')).toHaveLength(2);
});

test('what was missed without a connection is there at once, each once and in order, and burdens the page no more than the rest', async ({
  page,
  openMessenger,
  dev,
}) => {
  const missed = Array.from({length: 100}, (_, index) => `Missed ${index + 1}`);
  await openMessenger(latest);
  await expect(bubble(page, /^Shall I send you/)).toBeVisible();
  await page.context().setOffline(true);
  // The page's connection is cut, and what comes waits for it there.
  for (const up of [false, true]) await dev('broker', {up});
  // The page is offline and its connection has been cut, so none of these hundred can arrive until
  // it is back.
  for (const text of missed) await dev('say', {userId: '42', as: 'agent', text});
  await page.context().setOffline(false);

  const rows = page.getByText(/^Missed \d+$/);
  await expect(page.getByText('Missed 100', {exact: true})).toBeInViewport();
  // More than a hundred messages are in the conversation, but fewer than 70 of the missed ones may
  // be in the page at a time.
  await expect.poll(() => rows.count()).toBeLessThan(70);

  const seen = new Set<string>();
  await page.getByText('Missed 100', {exact: true}).hover();
  await expect(async () => {
    const texts = await rows.allTextContents();
    const from = missed.indexOf(texts[0]);
    // What is drawn must be an unbroken stretch of the sequence. If it begins with "Missed 41" and
    // has 30 rows, it must equal entries 41 to 70, so a gap, a double or a swap fails.
    expect(texts).toEqual(missed.slice(from, from + texts.length));
    for (const text of texts) seen.add(text);
    await page.mouse.wheel(0, -600);
    // Fails until all hundred have been seen, and each failure starts another round one turn of
    // the wheel higher up.
    expect(seen.size).toBe(missed.length);
  }).toPass({intervals: [50]});
});

test('whoever reads a little above the end keeps their line, however much comes', async ({
  page,
  openMessenger,
  dev,
}) => {
  await dev('history', {userId: '42', messages: 40});
  await openMessenger(latest);
  const newest = bubble(page, /^40\. /);
  await restingPlace(newest);
  await newest.hover();
  await page.mouse.wheel(0, -200);
  const line = bubble(page, /^35\. /);
  const {y} = await restingPlace(line);
  // The messages are sent one after another, so the list has to hold its place again and again and
  // not just once.
  for (let index = 1; index <= 150; index += 1)
    await dev('say', {userId: '42', as: 'agent', text: `Missed ${index}`});
  await expect(page.getByText('150 Unread Messages')).toBeVisible();
  await expect.poll(() => page.getByText(/^Missed \d+$/).count()).toBeLessThan(100);
  // A precision of -1 allows a difference of up to 5 pixels.
  expect((await restingPlace(line)).y).toBeCloseTo(y, -1);
});
