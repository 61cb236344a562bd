/*
 * Fills a conversation with prepared kinds of messages, presses the buttons in them, and compares
 * what the page shows with what the chat server received. Each test opens the messenger through
 * `show`, which writes the history first. `answers` turns the recorded sends into short values, so
 * one send too many or too few shows in a single comparison. Where a send is to fail or a setting
 * is to differ, `dev` has to say so before the press or the opening that depends on it.
 */
import {button, expect, latest, restingPlace, type SentRequest, test, waitForToast, write} from './test';

const showing = test.extend<{show: (...kinds: string[]) => Promise<void>; answers: () => Promise<unknown[]>}>(
  {
    /** Opens a conversation that has these kinds of messages. */
    show: async ({dev, openMessenger}, use) => {
      await use(async (...kinds) => {
        await dev('history', {userId: '42', messages: kinds.length, kinds});
        await openMessenger(latest);
      });
    },
    answers: async ({dev}, use) => {
      // Gives one value for each send, in the order received: its text, or else the number of its
      // attachments. A photo without words gives 1, and a send with neither gives undefined, which
      // keeps its place in the list.
      await use(async () =>
        (await dev<SentRequest[]>('requests'))
          .filter(({path}) => path === '/livechat/conversation/send')
          .map(
            ({body: {messagePayload}}) => messagePayload?.text || messagePayload?.mediaAttachments?.length,
          ),
      );
    },
  },
);

showing('one tap answers a card, once, and the card shows what was chosen', async ({page, show, answers}) => {
  await show('card');
  // Both clicks land before the card has surely been redrawn, so the second one must be ignored by
  // the card itself. A second send would make the list at the end two entries long.
  await button(page, 'Change the address').dblclick();
  await expect(page.getByText('Change the address').last()).toBeInViewport();
  await expect(button(page, 'Change the address')).toHaveAttribute('aria-pressed', 'true');
  await expect(button(page, 'Cancel it')).toBeDisabled();
  expect(await answers()).toEqual(['Change the address']);
});

showing('an answer that could not be sent says so, and the card is open again', async ({page, show, dev}) => {
  await show('card');
  await dev('respond', {path: '/livechat/conversation/send', status: 500});
  await button(page, 'Cancel it').click();
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await expect(button(page, 'Change the address')).toBeEnabled();
});

showing(
  'a press on a product that could not be sent says so, and can be repeated',
  async ({page, show, dev, answers}) => {
    await show('product card');
    await dev('respond', {path: '/livechat/conversation/send', status: 500});
    await button(page, 'Keep one for me').click();
    await waitForToast(page, "Couldn't send.");
    // A round of the poll presses first and counts afterwards. The failed press accounts for one
    // send, so a count of 2 or more needs a repeated press that got through.
    const pressAgain = async () => {
      await button(page, 'Keep one for me').click();
      return (await answers()).length;
    };
    await expect.poll(pressAgain).toBeGreaterThan(1);
  },
);

showing('a button that also calls something outside answers its card once', async ({page, show, answers}) => {
  await show('stock card');
  await button(page, 'Yes, please look').click();
  // The reply comes after the answer has reached the server, so the sends can be read once,
  // without polling.
  await expect(page.getByText('I am not sure that I understand')).toBeVisible();
  await expect(button(page, 'Yes, please look')).toBeDisabled();
  // The press causes two sends: one without text or attachments, which `answers` gives as
  // undefined, and then the answer itself.
  expect(await answers()).toEqual([undefined, 'Yes, please look']);
});

showing('buttons start what they stand for', async ({page, show, answers}) => {
  await show('every button');
  await button(page, 'Scan a code').click();
  // Reads the second argument of each call the host has recorded. Calls without one give undefined
  // instead of throwing, so they don't disturb the search for the action.
  const actions = () =>
    page.evaluate(() => window.host?.calls.map(({args}) => (args[1] as {actionId?: string})?.actionId));
  await expect.poll(actions).toContain('open-scanner');
  expect(await answers()).toEqual([]);
});

/**
 * The refused and the accepted file below both consist of these same bytes, so only the name and
 * the type handed over with them differ.
 */
const PIXEL = 'R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

showing(
  'a button asks for a photo, takes no other kind, and whoever changes their mind has sent nothing',
  async ({page, show, answers}) => {
    await show('card');
    const choose = async () => {
      await button(page, 'Send a photo').click();
      // The button takes pictures only, so there is no way to pick any other file.
      await expect(button(page, 'Choose File')).toHaveCount(0);
      // The wait begins before the press that opens the chooser, because an event fired before
      // anybody listens would be lost.
      const chooser = page.waitForEvent('filechooser');
      await button(page, 'Choose from library').click();
      return chooser;
    };
    const cancelled = await choose();
    // Playwright holds the chooser back, so there is no window to dismiss. The event that a
    // browser fires on the input after a dismissal is sent by hand.
    await cancelled.element().dispatchEvent('cancel');
    await expect(button(page, 'Send a photo')).toBeEnabled();
    expect(await answers()).toEqual([]);

    const pick = async (name: string, mimeType: string) =>
      (await choose()).setFiles({name, mimeType, buffer: Buffer.from(PIXEL, 'base64')});
    // A type that is not accepted brings up an alert, which has to be confirmed before the card
    // can be pressed again for the next file.
    await pick('dent.gif', 'image/gif');
    await page.getByRole('alertdialog').getByText('OK', {exact: true}).click();
    expect(await answers()).toEqual([]);

    await pick('dent.png', 'image/png');
    await expect.poll(answers).toEqual([1]);
    await expect(button(page, 'Send a photo')).toBeDisabled();
  },
);

showing('what another device or the agent changes shows at once', async ({page, show, dev}) => {
  await show('card');
  // Each field alone must lock the card. The check for an enabled button at the start of a round
  // waits until the previous field has been taken back, so no lock is credited to the wrong field.
  for (const field of ['submitted', 'cancelled', 'shouldFreeze']) {
    await expect(button(page, 'Cancel it')).toBeEnabled();
    await dev('change', {userId: '42', attachment: {[field]: true}});
    await expect(button(page, 'Cancel it'), field).toBeDisabled();
    await dev('change', {userId: '42', attachment: {[field]: false}});
  }
  // The last field must be seen to be off before the conversation is closed, or the final check
  // could pass because of `shouldFreeze` instead of the closing.
  await expect(button(page, 'Cancel it')).toBeEnabled();
  await page.evaluate(() => window.host?.command('closeConversation'));
  await page.getByRole('alertdialog').getByText('Close', {exact: true}).click();
  await expect(button(page, 'Cancel it')).toBeDisabled();
});

showing(
  'a card that cannot be drawn is named, and takes nothing else along',
  async ({page, show, answers}) => {
    await show('odd card', 'broken card');
    await expect(page.getByText('Attachment', {exact: true})).toBeVisible();
    await button(page, 'Still works').click();
    await expect.poll(answers).toEqual(['Still works']);
  },
);

showing('a carousel goes on card by card, and keeps its place when the phone turns', async ({page, show}) => {
  await show('twelve cards');
  const take = (day: number) => button(page, `Take day ${day}`);
  await expect(take(1)).toBeInViewport({ratio: 1});
  await expect(button(page, 'Previous item')).toHaveCount(0);
  // What is not in view is out of reach for the keyboard and screen readers.
  await take(1).focus();
  // From day 1 the focus must skip the buttons of the cards to the right and land on the arrow.
  await page.keyboard.press('Tab');
  await expect(button(page, 'Next item')).toBeFocused();

  await button(page, 'Next item').click();
  await button(page, 'Next item').click();
  await expect(take(3)).toBeInViewport({ratio: 1});
  await restingPlace(take(3));
  // Turned to 844 pixels, the phone has room for day 4 beside day 3. Back at 390 day 4 no longer
  // fits, which shows that day 3 is the card that was kept. This has to be checked before the
  // click below, since a click scrolls its target into view.
  await page.setViewportSize({width: 844, height: 390});
  await expect(take(4)).toBeInViewport({ratio: 1});
  await page.setViewportSize({width: 390, height: 844});
  await expect(take(4)).not.toBeInViewport({ratio: 1});

  await take(3).click();
  await expect(page.getByText('Take day 3').last()).toBeInViewport();
  await expect(take(3)).toHaveAttribute('aria-pressed', 'true');
});

showing('words in a card open the address that was meant', async ({page, show}) => {
  await show('rich text address');
  // The route and the wait belong to the context and not to the page, so they also cover a request
  // from a newly opened tab.
  await page.context().route('https://example.com/**', route => route.fulfill({body: 'Ink'}));
  const opened = page.context().waitForEvent('request', request => request.url().includes('example.com'));
  await page.getByRole('link', {name: 'all sizes'}).first().press('Enter');
  expect((await opened).url()).toBe('https://example.com/?size=1&colour=Ink');
});

showing('a wide screen shows several cards of a carousel at once', async ({page, show}) => {
  await page.setViewportSize({width: 760, height: 900});
  await show('twelve cards');
  await button(page, 'Take day 2').click();
  await expect(button(page, 'Take day 2')).toHaveAttribute('aria-pressed', 'true');
});

showing('messages that mean harm do none: the user reads them and writes on', async ({page, show}) => {
  // All four stand in one conversation, so a message that froze the page or lay over the input
  // would keep the user's own words from being written and seen.
  await show('endless labels', 'endless markdown', 'disguised app', 'card over everything');
  await expect(page.getByText('I stay in my bubble')).toBeInViewport();
  await write(page, 'Who are you?');
  await expect(page.getByText('Who are you?').last()).toBeInViewport();
});

showing(
  'a brand sets how wide choices are, and the space on each side of buttons',
  async ({page, show, dev}) => {
    // At a minimum of 60% two choices would need 120% of the width, so they can't share a row and
    // must start at the same x.
    const attachment = {
      quickSelect: {button: {minWidth: '60%'}},
      carousel: {item: {button: {overrides: {marginLeft: 40, marginRight: 4, marginTop: 20}}}},
    };
    await dev('config', {application: {otherConfigs: {theme: {styles: {chatMessage: {attachment}}}}}});
    await show('quick select card', 'carousel');
    const first = await restingPlace(button(page, 'Alder lamp'));
    const second = await restingPlace(button(page, 'Morning mug'));
    expect(second.x, 'they stand below each other').toBe(first.x);

    const card = await restingPlace(page.getByLabel('Carousel Item 1 of 4'));
    const choice = await restingPlace(button(page, 'I like this one').first());
    // The space is measured between the outer edges of card and button. With a card from 10 to 310
    // and a button from 50 to 306, left is 40 and right is 4, as configured above.
    expect({
      left: choice.x - card.x,
      right: card.x + card.width - choice.x - choice.width,
      bottom: card.y + card.height - choice.y - choice.height,
    }).toEqual({left: 40, right: 4, bottom: 16 + 20});
  },
);
