/*
 * Checks in a phone-sized window what becomes of payments, dislikes and ratings when a request
 * fails, an answer is slow or the page changes underneath. The hook below begins a conversation
 * before each test, and `dev` then makes the bot say a template and decides how the server answers
 * a path. Such an answer has to be set before the press that sends the request. Results are read
 * from the screen, and from the server's log of requests where it matters how often or with what
 * something was sent.
 */
import type {Page} from '@playwright/test';
import {type Dev, expect, restingPlace, type SentRequest, signIn, test, waitForToast, write} from './test';

test.use({viewport: {width: 390, height: 900}});

test.beforeEach(async ({page, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  await write(page, 'Hello');
  // The bot's question shows that the conversation has begun, so nothing that `dev` says later can
  // come before it.
  await expect(page.getByText('What is it about?').last()).toBeVisible();
});

async function pay(page: Page, dev: Dev): Promise<void> {
  await dev('say', {kind: 'secure form'});
  await page.getByLabel(/^Name on the card/).fill('Ida Lund');
  // Typed key by key, so that the field has to cope with each digit as it comes, as it would under
  // a real keyboard.
  await page.getByLabel(/^Card number/).pressSequentially('4111111111111111');
  await page.getByLabel(/^Expires/).pressSequentially('1239');
  await page.getByLabel(/^Security code/).pressSequentially('123');
  await page.getByText('Pay £78').click();
}

test('nobody pays twice when the payment has arrived and the reply has not, also after a restart', async ({
  page,
  dev,
  openMessenger,
}) => {
  // The card data goes to `/vault/secure-data` and the reply to this path, so failing only this
  // one leaves a payment that has arrived without its message.
  await dev('respond', {path: '/livechat/conversation/send', status: 500});
  await pay(page, dev);
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await expect(page.getByText('Paid. Thank you!')).toBeVisible();

  // Opening the messenger again stands for the restart: both the paid form and the unsent reply
  // have to be there afterwards.
  await openMessenger({landing: 'LAST_CONVERSATION', scope: 'CONVERSATION'});
  await expect(page.getByText('Paid. Thank you!')).toBeVisible();
  await page.getByRole('button', {name: "Couldn't send."}).click();
  const retry = page.getByRole('button', {name: 'Retry'});
  await expect(retry).toBeVisible();
  // A reply that belongs to a finished payment can be tried again but not thrown away.
  await expect(page.getByText('Delete', {exact: true})).toHaveCount(0);
  await retry.click();
  await expect(page.getByText("Couldn't send.")).toHaveCount(0);
  const requests = await dev<SentRequest[]>('requests');
  // The log covers the first press and the retry, so a retry that paid again would make this two.
  expect(requests.filter(({path}) => path === '/vault/secure-data')).toHaveLength(1);
  // The vault's own request is searched too, so neither the card number nor the name may leave the
  // page in readable form.
  expect(JSON.stringify(requests)).not.toMatch(/4111 ?1111|Ida Lund/);
});

test('a visitor who signs in while a payment is on its way does not pay again', async ({
  page,
  dev,
  expectEvent,
}) => {
  // Three seconds keep the payment on its way while the visitor signs in below.
  await dev('respond', {path: '/vault/secure-data', delay: 3000});
  await pay(page, dev);
  await signIn(page, dev, '44');
  await expectEvent('UPDATE_USER_SUCCESS');
  await expect(page.getByText('Paid. Thank you!')).toBeVisible();
  await expect(page.getByText("Couldn't send.")).toBeVisible();
});

test('a dislike is sent once, however its questions are left', async ({page, dev}) => {
  // Reads the log afresh at each call, which lets the poll at the end wait for a late request.
  const dislikes = async () =>
    (await dev<SentRequest[]>('requests')).filter(({path}) => path.endsWith('/submit-feedback'));
  await dev('say', {kind: 'long'});
  await page.getByRole('button', {name: 'Bad Response'}).click();
  await page.getByRole('checkbox', {name: 'was wrong'}).click();
  await page.getByRole('dialog').getByText('Send', {exact: true}).click();
  await expect(page.getByText('What went wrong?')).toHaveCount(0);
  await dev('say', {kind: 'markdown'});
  // Two messages have this button by now. The filter leaves the one that can still be pressed, as
  // Playwright refuses to click when several elements match.
  await page.getByRole('button', {name: 'Bad Response', disabled: false}).click();
  await expect(page.getByText('What went wrong?')).toBeVisible();
  const backdrop = page.getByRole('dialog').getByRole('button', {name: 'Go back'});
  // A point near the top edge, because the default is the middle of the backdrop, which the sheet
  // may cover.
  await backdrop.click({position: {x: 200, y: 30}});
  await expect(page.getByText('What went wrong?')).toHaveCount(0);
  // The first dislike was left by Send with one reason, the second by the backdrop with no
  // answers, hence no `filledForm`. A dislike sent twice would add a third entry.
  await expect
    .poll(async () => (await dislikes()).map(({body}) => body.filledForm))
    .toEqual([{plainFieldValues: {reasons: {values: ['wrong']}}}, undefined]);
});

test('what was said after a dislike is there again when it could not be sent', async ({page, dev}) => {
  await dev('say', {kind: 'long'});
  await dev('respond', {path: '/livechat/conversation/message-feedback/submit-feedback', status: 500});
  await page.getByRole('button', {name: 'Bad Response'}).click();
  await page.getByLabel(/^Anything else/).fill('Too long');
  await page.getByRole('dialog').getByText('Send', {exact: true}).click();
  await waitForToast(page, 'Feedback not submitted. Please try again');
  // After the failure the same button has to be usable again, and it leads back to the text that
  // was typed.
  await page.getByRole('button', {name: 'Bad Response', disabled: false}).click();
  await expect(page.getByLabel(/^Anything else/)).toHaveValue('Too long');
});

test('an alert leaves the questions after a dislike open, with what was begun there', async ({page, dev}) => {
  await dev('say', {kind: 'long'});
  await page.getByRole('button', {name: 'Bad Response'}).click();
  const comment = page.getByLabel(/^Anything else/);
  await comment.fill('Too long');
  // The host's change of theme is what brings up the alert over the open questions.
  await page.evaluate(() => window.host?.command('updateThemeMode', {themeMode: 'DARK'}));
  const alert = page.getByRole('alertdialog');
  await alert.getByRole('button').first().click();
  await expect(alert).toBeHidden();
  // The caret goes behind "Too long", so the words typed next are added to what had been begun.
  await comment.press('End');
  await page.keyboard.type(' for me');
  await expect(comment).toHaveValue('Too long for me');
});

test('on a phone held sideways, the keyboard leaves the field that is being filled in to be seen', async ({
  page,
  dev,
}) => {
  await page.setViewportSize({width: 844, height: 390});
  await dev('say', {kind: 'long'});
  await page.getByRole('button', {name: 'Bad Response'}).click();
  const comment = page.getByLabel(/^Anything else/);
  await comment.scrollIntoViewIfNeeded();
  await comment.click({force: true});
  await expect(comment).toBeFocused();

  // One keyboard makes the page smaller, the other lies over it.
  await page.setViewportSize({width: 844, height: 190});
  // A ratio of 1 asks for the whole field within the 190 pixels that are left, not just an edge of
  // it.
  await expect(comment).toBeInViewport({ratio: 1});
  await page.keyboard.type('Too long');
  await expect(comment).toHaveValue('Too long');
  await page.setViewportSize({width: 844, height: 390});
  await expect(page.getByText('What went wrong?')).toBeInViewport({ratio: 1});
  // The window stays 390 high and only the visual viewport reports 190. The property changes
  // silently, so the resize event has to be sent by hand.
  await page.evaluate(() => {
    Object.defineProperty(window.visualViewport, 'height', {value: 190});
    window.visualViewport?.dispatchEvent(new Event('resize'));
  });
  await expect(async () => {
    await comment.hover({force: true});
    await page.mouse.wheel(0, 500);
    const last = await restingPlace(page.getByText('Somebody may write'));
    // `toBeInViewport` would still count all 390 pixels, so the lower edge is compared by itself:
    // a line at 150 with a height of 30 ends at 180 and passes, one at 170 ends at 200 and does
    // not.
    expect(last.y + last.height).toBeLessThan(190);
  }).toPass();
});

test('a real keyboard fills a form while a screen reader is on', async ({page, dev, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION', screenReader: '1'});
  await write(page, 'Hello');
  await expect(page.getByText('What is it about?').last()).toBeVisible();
  await dev('say', {kind: 'secure form'});
  await page.getByLabel(/^Name on the card/).focus();
  // The answers follow the order of the fields. The Tab after the last one moves on to the pay
  // button, which Space then presses.
  for (const answer of ['Ida Lund', '4111111111111111', '1239', '123']) {
    await page.keyboard.type(answer, {delay: 40});
    await page.keyboard.press('Tab');
  }
  await page.keyboard.press('Space');
  await expect(page.getByText('Paid. Thank you!')).toBeVisible();
});

test('the focus stays at a rating that could not be sent, and goes to the thanks for one that was', async ({
  page,
  dev,
}) => {
  // Installed before the template appears, so that its rest after a press runs on this clock and
  // can be skipped.
  await page.clock.install();
  await dev('say', {kind: 'recommendation without a comment'});
  const three = page.getByRole('button', {name: 'Rating, 3'});
  await dev('respond', {path: '/livechat/conversation/send', status: 500});
  await three.press('Enter');
  await waitForToast(page, 'Feedback not submitted. Please try again');
  await expect(three).toBeFocused();
  // A template rests a little after each press.
  await page.clock.runFor(5000);
  await three.press('Enter');
  await expect(page.locator(':focus')).toHaveText(/Thank you for telling us/);
});

test('the focus goes from a field to the message that its form has expired', async ({page, dev}) => {
  await dev('say', {kind: 'secure form'});
  await page.getByLabel(/^Card number/).focus();
  // The form is still valid when the change arrives and runs out a second later, while the field
  // has the focus.
  await dev('change', {attachment: {expiryTimestamp: Date.now() + 1000}});
  await expect(page.getByText('Form has expired')).toBeFocused();
});
