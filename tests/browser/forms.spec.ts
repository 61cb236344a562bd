/*
 * Fills in the forms that the bot sends and checks what the visitor sees, what the server receives
 * and what survives failures, scrolling and new messages. `openForm` starts a conversation, has
 * the bot send a form and returns its element, and the tests look up fields inside it. Settings
 * and failing answers are given through `dev` before the step that they are meant to affect.
 * `sentValues` reads the last message back from the server's log, while payments are looked up
 * there by the path of the vault.
 */
import type {Locator, Page} from '@playwright/test';
import {type Dev, expect, latest, restingPlace, type SentRequest, test, write} from './test';

test.use({viewport: {width: 390, height: 700}});

/** Opens a conversation in which the bot sends a form, and gives that form. */
async function openForm(page: Page, dev: Dev, kind: string, title: string): Promise<Locator> {
  await write(page, 'Hello');
  await expect(page.getByText('What is it about?').last()).toBeVisible();
  await dev('say', {kind});
  // The title is the only part told apart by its text, so the form is reached by going two
  // elements up from it.
  const form = page.getByTestId('formTitle').filter({hasText: title}).locator('xpath=../..');
  await expect(form).toBeAttached();
  return form;
}

const everyField = (page: Page, dev: Dev) => openForm(page, dev, 'form with every field', 'Summer school');

/**
 * One option closes the sheet by itself, while several need "Done". The helper returns only when
 * the sheet is gone, so the next click cannot land on it.
 */
async function choose(page: Page, box: Locator, ...options: string[]) {
  await box.click();
  const sheet = page.getByRole('dialog');
  for (const name of options) await sheet.getByTestId('options').filter({hasText: name}).click();
  if (options.length > 1) await sheet.getByText('Done').click();
  await expect(sheet).toHaveCount(0);
}

/** What the chat server was told of a form's values last. */
async function sentValues(dev: Dev) {
  const requests = await dev<SentRequest[]>('requests');
  // The newest message counts, as the "Hello" that opened the conversation went to the same path.
  // Without any message the result is undefined.
  return requests.findLast(({path}) => path.endsWith('/conversation/send'))?.body.messagePayload;
}

test('a form says what is wrong, and sends what was entered', async ({page, dev, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  const form = await everyField(page, dev);
  await form.getByText('Apply').click();
  // Sending the empty form has to bring the first faulty field into view, together with its whole
  // label.
  await expect(form.getByText("Hold on! This field can't be blank").first()).toBeInViewport();
  await expect(form.getByTestId(/^labelVor- und/)).toBeInViewport({ratio: 1});
  // This box may lie further down the form, so it only has to exist, not to be in view.
  await expect(form.getByText('Hold on! This option has to be selected')).toBeAttached();

  await form.getByLabel(/^Vor- und Nachname/).fill('Ida Lund');
  await form.getByLabel(/^E-mail\./).fill('ida@example.com');
  // Ends in another domain than the address above, to provoke the message about values that do not
  // match.
  await form.getByLabel(/^E-mail, once more/).fill('ida@example.org');
  // Eight digits without separators: 12052001 is expected to be sent as 12/05/2001.
  await form.getByLabel(/^Birthday/).pressSequentially('12052001');
  await form.getByLabel(/^Card number/).pressSequentially('4111111111111111');
  // The ferry question depends on the country, so it must not exist before Scotland is chosen.
  await expect(form.getByLabel(/^Which ferry/)).toHaveCount(0);
  await choose(page, form.getByLabel(/^Country, /), 'Scotland');
  await expect(form.getByLabel(/^Which ferry/)).toBeAttached();
  await choose(page, form.getByLabel(/^City, /), 'Glasgow');
  await choose(page, form.getByLabel(/^What do you drink/), 'Tea', 'Water');
  for (const box of [/No shoes/, /Be kind/, /terms/]) await form.getByRole('checkbox', {name: box}).click();
  await form.getByText('Apply').click();
  await expect(form.getByText('Entered values do not match with E-mail field')).toBeInViewport();

  await form.getByLabel(/^E-mail, once more/).fill('ida@example.com');
  await form.getByText('Apply').click();
  await expect(page.getByText('Thank you for submitting your contact details')).toBeAttached();
  const sent = await sentValues(dev);
  // `toMatchObject` passes over fields that are not listed. The course was never chosen here, so
  // its value is one that the form came with, and the untouched phone number goes out as a bare
  // plus sign.
  expect(sent?.attachment).toMatchObject({
    filledForm: {
      plainFieldValues: {
        name: 'Ida Lund',
        birthday: '12/05/2001',
        phone: '+',
        country: 'scotland',
        city: 'glasgow',
        course: 'felt-for-beginners',
        drinks: ['tea', 'water'],
        terms: true,
      },
    },
  });
  expect(sent?.text).toContain('Course\nFelt for beginners\n\n');
  // The readable text leaves out the card number, and also the phone, although its "+" is among
  // the values above.
  expect(sent?.text).not.toMatch(/4111|Mobile phone/);
});

test('a field that the server checks changes others, and nothing that was typed is lost', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  const form = await everyField(page, dev);
  const [course, notes] = [form.getByLabel(/^Course, /), form.getByLabel(/^A word to/)];
  // The answer takes 1.5 seconds, long enough to type the note before it changes the form.
  await dev('respond', {path: '/livechat/conversation/validate', delay: 1500});
  await choose(page, course, 'Glaze for beginners');
  await notes.fill('No nuts');
  // The room shows that the answer has been taken in. Only after that does the next line prove
  // that the note was not overwritten.
  await expect(form.getByLabel(/^Room/)).toHaveValue('Kiln house');
  await expect(notes).toHaveValue('No nuts');

  // One failed check must not leave the room of the former course standing: it still has to change
  // from "Kiln house" to "Studio".
  await dev('respond', {path: '/livechat/conversation/validate', status: 503});
  await choose(page, course, 'Wheel for beginners');
  await expect(form.getByLabel(/^Room/)).toHaveValue('Studio');
  await expect(course).toHaveText(/Wheel for beginners/);
});

test('options that could not be loaded are asked for again', async ({page, dev, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  // Set before the form exists, so that no earlier lookup can slip through with a good answer. The
  // second opening of the list has to succeed.
  await dev('respond', {path: '/livechat/conversation/lookup', status: 500, times: 2});
  const form = await everyField(page, dev);
  await form.getByLabel(/^Course, /).click();
  await expect(page.getByText('Sorry, Something went wrong!')).toBeVisible();
  await page.getByRole('dialog').getByText('Cancel').click();
  await form.getByLabel(/^Course, /).click();
  await expect(page.getByText('Wheel for beginners')).toBeVisible();
});

test('a phone number brings its country along, and a country its dial code', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  const form = await openForm(page, dev, 'contact form', 'How can we reach you?');
  const [flag, number] = [form.getByLabel(/^Country code/), form.getByLabel(/^Phone/)];
  await expect(number).toHaveValue('+44');
  // The zero in brackets, the spaces and the dash all go: (0)151 234-56789 becomes 15123456789
  // behind the +49.
  await number.fill('+49 (0)151 234-56789');
  await expect(number).toHaveValue('+49 15123456789');

  await flag.click();
  // Typed without its accent, and still expected to find the country. Choosing it swaps +49 for
  // +225 and keeps the rest of the number.
  await page.getByRole('dialog').getByLabel('Search').last().fill('cote');
  await page.getByText('Côte d’Ivoire').click();
  await expect(number).toHaveValue('+225 15123456789');
  await expect(page.getByRole('dialog')).toHaveCount(0);
  // The caret ends up before the final 9. Backspace takes the 8 away, and 0 and 1 go in there,
  // which turns 15123456789 into 151234567019. If the caret jumped to the end after a key, the
  // number would end in 7091 instead.
  await number.press('End');
  await number.press('ArrowLeft');
  await number.press('Backspace');
  await number.press('0');
  await number.press('1');
  await expect(number).toHaveValue('+225 151234567019');
});

test('a form that could not be sent comes back as it was filled in', async ({page, dev, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  const form = await openForm(page, dev, 'contact form', 'How can we reach you?');
  await form.getByLabel(/^First name/).fill('Ida');
  await form.getByLabel(/^E-mail/).fill('ida@example.com');
  await dev('respond', {path: '/livechat/conversation/send', status: 500, delay: 500});
  await form.getByText('Send').click();
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  // The values have to be back in the same form once the failure is known.
  await expect(form.getByLabel(/^First name/)).toHaveValue('Ida');
});

test('a screen reader hears that a payment has arrived once that is known, and not; tried again it is the same one', async ({
  page,
  dev,
  openMessenger,
}) => {
  await page.clock.install();
  await openMessenger({...latest, screenReader: '1'});
  await dev('say', {kind: 'secure form'});
  const field = (name: string) => page.getByTestId(`templateTextInput${name}`);
  await field('Name on the card').fill('Ida Lund');
  await field('Card number').fill('4111 1111 1111 1111');
  await field('Expires').fill('12/31');
  await field('Security code').fill('123');
  // Only announcements about the outcome of the payment are kept, so the exact lists below are not
  // upset by others.
  const announcements = async () =>
    (await page.evaluate(() => window.host?.announcements ?? [])).filter(text =>
      /try again|submitted/i.test(text),
    );
  await dev('respond', {path: '/vault/secure-data', status: 500});
  await page.getByText('Pay £78').click();
  await expect.poll(announcements).toEqual(['Error occurred. Try again']);
  // A template rests a little after each press.
  await page.clock.fastForward(1000);
  await page.getByText('Pay £78').click();
  // Success may be announced only after the second press, and the earlier error is not repeated.
  await expect
    .poll(announcements)
    .toEqual(['Error occurred. Try again', expect.stringContaining('Form submitted successfully')]);
  const requests = await dev<SentRequest[]>('requests');
  const payments = requests.filter(({path}) => path === '/vault/secure-data').map(({body}) => body);
  const payment = {data: expect.any(String), eKey: expect.any(String)};
  expect(payments).toEqual([payment, payment]);
  // The second attempt has to send the very body of the first rather than build a new one, which
  // is what makes it the same payment.
  expect(payments[1]).toEqual(payments[0]);
});

test('what is being filled in stays as it is, and where it is, while messages come in', async ({
  page,
  dev,
  openMessenger,
}) => {
  const styles = {chatMessage: {timeStamp: {align: 'horizontal'}}};
  // The theme is set before the messenger opens, so the conversation is drawn with it from the
  // start.
  await dev('config', {application: {otherConfigs: {theme: {styles}}}});
  await openMessenger(latest);
  await dev('say', {kind: 'secure form'});
  const field = page.getByTestId('templateTextInputSecurity code');
  await field.fill('123');
  const before = await restingPlace(field);
  for (const text of ['One more thing', 'Take your time', 'I am here']) {
    await dev('say', {text});
    // Attached is enough: the list must not move for the new message, which may therefore lie out
    // of view.
    await expect(page.getByText(text)).toBeAttached();
  }
  // Allows for less than three pixels of difference, while a list that made room for three
  // messages would move much further.
  expect(Math.abs((await restingPlace(field)).y - before.y)).toBeLessThan(3);
  await expect(field).toHaveValue('123');
  await expect(field).toBeFocused();
});

test('what was entered into a secure form stays for as long as its conversation is open', async ({
  page,
  dev,
  openMessenger,
}) => {
  // Eighty messages make the conversation long enough for the form to be scrolled far out of
  // sight.
  await dev('history', {userId: '42', messages: 80});
  await openMessenger({user: '42', landing: 'LAST_CONVERSATION'});
  await dev('say', {userId: 'C_42', kind: 'secure form'});
  const field = page.getByTestId('templateTextInputSecurity code');
  await field.fill('123');
  await field.blur();
  // Puts the pointer over the conversation, since the wheel rolls whatever lies beneath it.
  await page.getByTestId('formTitle').hover();
  await expect(async () => {
    await page.mouse.wheel(0, -3000);
    // Far rows leave the page altogether, so the value cannot live in the field alone. The short
    // timeout lets the loop roll on instead of waiting out a whole assertion.
    await expect(field).toHaveCount(0, {timeout: 100});
  }).toPass();
  await expect(async () => {
    await page.mouse.wheel(0, 3000);
    await expect(field).toHaveValue('123', {timeout: 100});
  }).toPass();

  // Leaving the conversation ends the keeping: the same form is empty when it is opened again.
  await page.getByRole('button', {name: 'Go back'}).click();
  await expect(field).toHaveCount(0);
  await page.getByText('Secure Form').click();
  await expect(field).toHaveValue('');
});
