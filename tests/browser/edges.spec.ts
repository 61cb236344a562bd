/*
 * Runs browser tests of a messenger under awkward conditions: malformed payloads, configuration
 * with nulls or wrong types, and overlays, drags and presses that compete with each other. Each
 * test prepares its conditions through `dev` calls or intercepted requests, opens the messenger,
 * then plays the user through `page` and, in several cases, the embedding app through
 * `window.host`. Setup that the messenger reads while starting has to come before `openMessenger`;
 * messages sent with `dev('say')` afterwards arrive in a running one. Most checks are Playwright's
 * retrying assertions, so a one-off measurement is taken only after something has been seen to
 * appear, disappear or rest.
 */
import {button, expect, latest, pressBanner, restingPlace, test, write} from './test';

/**
 * The one id serves as event id, message id and chat message id, so messages sent in the same test
 * need different ids. The conversation is left undefined here because it is known only after a
 * first message has been sent; the caller spreads this object and puts the real value over it.
 */
const textMessage = (id: string, messagePayload: object) => ({
  id: `event-${id}`,
  conversationId: undefined as string | undefined,
  sender: 'P_7',
  payload: {
    type: 'NEW_MESSAGE',
    messageId: id,
    chatMessage: {id, sender: 'P_7', creationTime: Date.now(), messagePayload},
  },
});

test('a message that nobody could draw takes no other from the screen', async ({
  page,
  dev,
  openMessenger,
}) => {
  const application = {persistentMenuConfig: {buttons: 'none'}, attachmentTypes: {}, maskingConfigs: {}};
  await dev('config', {
    application: {...application, otherConfigs: {conversationScreen: {composerActions: {}}}},
  });
  // The route has to stand before the messenger opens, or the first fetch would pass unchanged.
  // The real answer is kept and only the card is put into it, with a record of languages as its
  // description.
  await page.route(/\/conversation\/fetch\?/, async route => {
    const response = await route.fetch();
    const json = await response.json();
    for (const conversation of json.results) conversation.disclaimerCard = {description: {en: 'Our hours'}};
    await route.fulfill({response, json});
  });
  await openMessenger(latest);
  await expect(page.getByRole('textbox')).toBeVisible();
  const {conversationId} = await dev<{conversationId: string}>('say', {text: 'Before them all'});
  // Each key becomes the message id and each value its payload. Together they cover very long
  // markup (2000 quote signs, 1500 unclosed tags), records where text is expected, nulls for
  // optional parts, and lists with items of the wrong type.
  const odd = {
    quoted: {text: `${'>'.repeat(2000)} Quoted`, markdownText: true},
    nested: {text: `${'<b>'.repeat(1500)}Deep down`},
    record: {text: {en: 'Hello'}, attachment: {type: 'CARD', templateType: true, buttons: 'none'}},
    events: {events: [null], text: 'With an empty event'},
    nulls: {text: 'Without links', textEntities: null, attachment: null, quickReplies: null},
    entities: {
      text: 'With odd links',
      textEntities: [null, {url: 7}, 'x'],
      quickReplies: {quickReplies: 'yes'},
    },
  };
  // Entries are awaited one at a time, which keeps their order: `entities` is sent last and is
  // therefore the newest when its text is looked for below. `conversationId` must follow the
  // spread, since the spread brings an undefined one.
  for (const [id, messagePayload] of Object.entries(odd)) {
    await dev('event', {userId: 'C_42', event: {...textMessage(id, messagePayload), conversationId}});
  }
  // Its answers to choose from are drawn only as long as it is the newest.
  await expect(page.getByText('With odd links').last()).toBeAttached();
  await dev('say', {text: 'After them all'});
  // These are the texts that must have survived, from before, between and after the odd messages.
  // `quoted` and `record` are sent too, but nothing is expected of their own text. Being attached
  // is enough, as older lines may have been scrolled out of view.
  for (const text of [
    'Before them all',
    /Deep down/,
    'With an empty event',
    'Without links',
    'With odd links',
    'After them all',
  ]) {
    await expect(page.getByText(text).last()).toBeAttached();
  }
  await write(page, 'And I can answer');
  await expect(page.getByText('And I can answer').last()).toBeVisible();
});

/** Numbers as texts, records in place of truths, and in every list items that are none. */
function distort(value: unknown): unknown {
  // Four foreign items go in front of the real ones, which are distorted in turn: `[1, true]`
  // becomes `[null, 7, 'x', {}, '1', {is: true}]`. The added 7 stays a number because it doesn't
  // pass through `distort` itself. Strings and null come back unchanged, and records keep their
  // keys.
  if (Array.isArray(value)) return [null, 7, 'x', {}, ...value.map(distort)];
  if (typeof value === 'number') return String(value);
  if (typeof value === 'boolean') return {is: value};
  if (typeof value !== 'object' || value === null) return value;
  return Object.fromEntries(Object.entries(value).map(([key, field]) => [key, distort(field)]));
}

test('a server that writes everything in another way leaves a messenger that can be used', async ({
  page,
  openMessenger,
}) => {
  await page.route(/\/livechat\/(handshake|conversation|event)\//, async route => {
    const response = await route.fetch();
    const text = await response.text();
    // An empty body is passed on as it is, because `JSON.parse('')` would throw inside the route
    // handler.
    await route.fulfill({response, body: text && JSON.stringify(distort(JSON.parse(text)))});
  });
  await openMessenger({user: '42'});
  await page.getByText(/new shade/).click();
  await write(page, 'And I can answer');
  await expect(page.getByText('And I can answer').last()).toBeVisible();
});

test('an alert and a tapped notification are never hidden by an open menu', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({user: '42'});
  const menu = page.getByRole('button', {name: 'More Options menu'});
  await menu.click();
  const action = page.getByText('Close all conversations').last();
  await expect(action).toBeVisible();
  // The theme command comes from the host while the menu is open, and it raises an alert. The
  // menu's entry must then be gone without anyone having closed the menu.
  await page.evaluate(() => window.host?.command('updateThemeMode', {themeMode: 'DARK'}));
  const alert = page.getByRole('alertdialog');
  await expect(alert).toBeVisible();
  await expect(action).toBeHidden();
  await alert.getByRole('button').first().click();
  await expect(alert).toBeHidden();

  // The menu is opened a second time so that the tapped notification meets it open as well.
  await menu.click();
  await expect(action).toBeVisible();
  const {conversationId} = await dev<{conversationId: string}>('say', {text: 'A word from us'});
  // The function runs inside the page and can't see the test's variables, so the id is handed over
  // as an argument.
  await page.evaluate(
    cId =>
      window.host?.command('handlePushNotification', {
        data: {cId, et: 'LIVE_CHAT_MOBILE_NOTIFICATION'},
      }),
    conversationId,
  );
  await expect(page.getByRole('textbox')).toBeVisible();
  await expect(action).toBeHidden();
  await expect(page.getByText('A word from us').last()).toBeInViewport();
});

test('a banner that is dragged away with a mouse opens nothing', async ({page, dev, openMessenger}) => {
  await openMessenger({user: '42'});
  await expect(page.getByText('Good to see you')).toBeVisible();
  const banner = page.getByTestId('notificationButton');
  // The box is measured anew on each call, from the banner's present place. The mouse goes 30
  // pixels up and only 3 sideways between press and release, so the gesture is an upward drag.
  const drag = async () => {
    const box = await banner.boundingBox();
    if (!box) throw new Error('There is no banner');
    await page.mouse.move(box.x + 200, box.y + 60);
    await page.mouse.down();
    await page.mouse.move(box.x + 203, box.y + 30);
    await page.mouse.up();
  };
  await dev('say', {text: 'Look here'});
  // Once it can be pressed, it rests.
  await banner.click({trial: true});
  await drag();
  await expect(banner).toBeHidden({timeout: 3000});
  await expect(page.getByRole('textbox')).toBeHidden();

  // A second banner shows that the drag has dismissed only the first: this one is pressed, and now
  // the conversation opens.
  await dev('say', {text: 'Look again'});
  await pressBanner(page);
  await expect(page.getByRole('textbox')).toBeVisible();
});

for (const cover of ['Change language', 'Delete all conversations']) {
  test(`a banner can be pressed over what has been opened before and after it came: ${cover}`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    await openMessenger({user: '42'});
    await page.getByRole('button', {name: 'More Options menu'}).click();
    // The order matters: the menu is opened before the banner comes, and the dialog or alert after
    // it, so the banner has to lie above both kinds.
    await dev('say', {text: 'Look here'});
    await expect(page.getByTestId('notificationButton')).toBeVisible();
    await page.getByText(cover).click();
    await expect(page.getByRole(/Delete/.test(cover) ? 'alertdialog' : 'dialog')).toBeVisible();
    await pressBanner(page);
    await expect(page.getByText('Look here').last()).toBeInViewport();
    await page.getByPlaceholder('Write a message').click();
    // Splitting gives one piece more than there are occurrences, so 2 means that the text was
    // announced exactly once; 1 would mean never, and 3 twice.
    expect(await page.evaluate(() => window.host?.announcements.join().split('Look here').length)).toBe(2);
  });
}

test('English that is cut off in an Arabic banner begins on the left, where its end has room for the "…"', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({user: '42', locale: 'ar'});
  // As with a brand's font whose letters are higher than its lines: that alone cuts nothing off.
  await page.addStyleTag({content: '#messenger div {line-height: 12px !important}'});
  const text = page.getByTestId('notificationDescription');
  // One repetition is 12 characters and fits, so it keeps the right side of an Arabic layout; 30
  // make 360 characters, which are cut off and must move to the left. `as const` keeps each pair a
  // tuple, so that `times` is typed as a number for `repeat`.
  for (const [times, side] of [
    [1, 'right'],
    [30, 'left'],
  ] as const) {
    await dev('say', {userId: 'C_42', as: 'agent', text: 'On its way. '.repeat(times)});
    await expect(text).toHaveCSS('text-align', side);
  }
});

test('a press belongs to what lay there when it began, also when a banner has come above that', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({user: '42'});
  await page.getByRole('button', {name: 'More Options menu'}).hover();
  await page.mouse.down();
  await dev('say', {text: 'Look here'});
  // The banner must be in view completely before the button is released; otherwise the release
  // could come before the banner covers anything.
  await expect(page.getByTestId('notificationButton')).toBeInViewport({ratio: 1});
  await page.mouse.up();
  await expect(page.getByText('Close all conversations')).toBeVisible();
});

test('the line that is being read stays where it is when answers to choose from come and go', async ({
  page,
  dev,
  openMessenger,
}) => {
  await dev('history', {userId: '42', messages: 40});
  await openMessenger(latest);
  const line = page.getByText(/^25\. /);
  // Wheel events go to whatever lies under the pointer, so the pointer is first put over the list.
  await page.getByText(/^40\. /).hover();
  await expect(async () => {
    await page.mouse.wheel(0, -300);
    await expect(line).toBeInViewport({timeout: 200});
  }).toPass();
  const before = await restingPlace(line);
  // Less than 3 pixels of difference counts as having stayed, which leaves room for rounding.
  const hasStayed = async () => Math.abs((await restingPlace(line)).y - before.y) < 3;
  await dev('say', {kind: 'quick replies'});
  const chip = page.getByRole('button', {name: 'After six'});
  await expect(chip).toBeVisible();
  expect(await hasStayed()).toBe(true);
  await dev('say', {text: 'Never mind'});
  await expect(chip).toBeHidden();
  expect(await hasStayed()).toBe(true);
});

test('what a brand leaves out or gets wrong still leaves screens that can be used', async ({
  page,
  dev,
  openMessenger,
}) => {
  const actions = {ANY: [{type: 'DELETE_ALL', enableConfirmation: true}]};
  const cards = [{id: 'talk', type: 'CONVERSATION', agents: {shouldShow: true, images: [null, 7, {}]}}];
  const nothing = {newConversationButton: null, actions: null, upfrontActions: null};
  // Here a record stands where a list of actions could be, while `actions` itself is well formed
  // and must still work.
  const wrong = {actions, upfrontActions: {first: 'DELETE_ALL'}};
  const conversationScreen = {inputPlaceholderMessage: null};
  await dev('config', {
    application: {
      cardConfigs: [{cards}],
      otherConfigs: {allScreens: nothing, homeScreen: nothing, conversationScreen},
    },
  });
  await dev('config', {
    application: {
      otherConfigs: {
        homeScreen: wrong,
        theme: {styles: {header: {minHeight: '20%', logo: {width: '30%'}}}},
      },
    },
    handshake: {botUsers: [{userId: 7, firstName: 'Robin'}, null]},
  });
  await openMessenger({user: '42'});
  await page.getByRole('button', {name: 'More Options menu'}).click();
  await page.getByRole('button', {name: 'Delete'}).click();
  const alert = page.getByRole('alertdialog');
  // The action was configured with a type and a confirmation flag but no texts, so both button
  // labels have to come from defaults.
  await expect(alert.getByRole('button', {name: 'Yes'})).toBeVisible();
  await alert.getByRole('button', {name: 'Cancel'}).click();

  await button(page, 'Live Chat').click();
  await expect(page.getByRole('textbox', {name: 'Send your message here'})).toBeVisible();
  const logo = page.getByRole('img', {name: /Logo of/}).last();
  // A logo that isn't laid out yet counts as 0 and is polled again. The upper limit is read once
  // afterwards. A width of 30% falls between the two limits when the header is roughly 334 to 466
  // pixels wide.
  await expect.poll(async () => Math.round((await logo.boundingBox())?.width ?? 0)).toBeGreaterThan(100);
  expect((await logo.boundingBox())?.width).toBeLessThan(140);
});

test('right after a change to Arabic a scene is dragged away with the finger, not against it', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({user: '42', os: 'ios'});
  await page.evaluate(() => window.host?.command('updateLanguage', {locale: 'ar'}));
  const alert = page.getByRole('alertdialog');
  await alert.getByRole('button').first().click();
  await expect(alert).toBeHidden();
  await page.getByText(/new shade/).click();
  const input = page.getByRole('textbox');
  await expect(input).toBeInViewport();
  // Without this, dragging with the mouse could select text instead of only moving the scene.
  await page.addStyleTag({content: '* {user-select: none !important}'});
  const before = await restingPlace(input);
  await page.mouse.move(385, 400);
  await page.mouse.down();
  await page.mouse.move(235, 402, {steps: 10});
  // Measured while the button is still down, so it is the scene following the pointer that counts.
  // The pointer has gone 150 pixels to the left; the input must have gone more than 50 the same
  // way, for instance from 60 to below 10.
  expect((await input.boundingBox())?.x).toBeLessThan(before.x - 50);
  await page.mouse.up();
});

test('an alert leaves a half-filled sheet open, and lies above it', async ({page, dev, openMessenger}) => {
  await openMessenger(latest);
  await dev('say', {kind: 'form with every field'});
  await page.getByLabel(/^What do you drink/).click();
  const sheet = page.getByRole('dialog');
  await expect(sheet).toBeVisible();
  await page.evaluate(() => window.host?.command('updateThemeMode', {themeMode: 'DARK'}));
  const alert = page.getByRole('alertdialog');
  // A press on what is covered would not get through.
  await alert.getByRole('button').first().click();
  await expect(alert).toBeHidden();
  // The sheet was opened before the alert, and it has to outlast the alert's dismissal.
  await expect(sheet).toBeVisible();
});
