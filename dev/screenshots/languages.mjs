// Puts the main screens of each language on one sheet and lists the texts that are cut off:
// `npm run languages -- de fr`, with `WIDTH=320`, `SKIN=CLASSIC` or `THEME=DARK` before it. `RARE=1` opens the screens that
// few people ever see: alerts, failures, the end of a conversation.
import {mkdir, readFile} from 'node:fs/promises';
import {join} from 'node:path';
import {chromium} from '@playwright/test';
import buildPage from '../../tests/browser/buildPage.ts';
import {findChromium} from '../chromium.mjs';
import {startServer} from '../server/server.ts';

/**
 * The values arrive as text, hence the `Number` for the width below. `RARE` counts as set with any
 * text in it, even `0`.
 */
const {WIDTH = '360', SKIN = 'MODERN', THEME = 'LIGHT', RARE} = process.env;
const folder = join(import.meta.dirname, '../../test-results/languages');
const phone = {width: Number(WIDTH), height: 740};
const locales = process.argv.slice(2);
if (!locales.length) throw new Error('Name the languages: npm run languages -- de fr');

await mkdir(folder, {recursive: true});
/**
 * Building gives back the function that takes the page away again, which is called once browser
 * and server are closed.
 */
const removePage = await buildPage();
const server = await startServer({page: process.env.HOST_PAGE});
/**
 * The two switches give Chromium a made-up camera and microphone and answer its question for them,
 * so calls open without hardware or a dialogue.
 */
const browser = await chromium.launch({
  executablePath: findChromium(),
  args: ['--use-fake-device-for-media-stream', '--use-fake-ui-for-media-stream'],
});
// One language after the other, since they share a server, and `reset` for one would wipe what
// another is showing.
for (const locale of locales) await photographLanguage(locale);
await browser.close();
await server.close();
await removePage();

async function photographLanguage(locale) {
  const table = JSON.parse(
    await readFile(join(import.meta.dirname, `../../src/locales/tables/${locale}.json`), 'utf8'),
  );
  const english = JSON.parse(
    await readFile(join(import.meta.dirname, '../../src/locales/tables/en.json'), 'utf8'),
  );
  // Takes the English text where the language has none and fills the placeholders: `{count} more`
  // with a count of 1 gives `1 more`, and a name without a value leaves nothing. A key that
  // neither table knows throws.
  const say = (key, values = {}) =>
    (table[key] ?? english[key]).replace(/\{(\w+)\}/g, (_, name) => values[name] ?? '');
  const context = await browser.newContext({viewport: phone, permissions: ['camera', 'microphone']});
  const page = await context.newPage();
  page.setDefaultTimeout(20_000);
  const pictures = [];
  // What people and brands write may end in an ellipsis; the messenger's own texts may not.
  const ownTexts = Object.values({...english, ...table})
    .filter(text => !text.startsWith('{'))
    .map(text => text.split(/\{\w+\}/).map(part => part.replace(/[.*+?^$()|[\]\\/]/g, '\\$&')))
    .map(parts => new RegExp(`^${parts.join('.+')}$`, 'iu'));
  // Entries carry the name of the screen, so a text is listed once for each screen that cuts it
  // off, however often it stands there.
  const cutOff = new Set();

  /** Opens a screen and takes its picture; one that cannot be reached is reported, and the next one follows. */
  async function show(name, open) {
    try {
      await open();
      await page.waitForTimeout(700);
    } catch (error) {
      console.log(`${locale}: ${name} did not open. ${String(error).split('\n')[0]}`);
    }
    // A text counts when it matches one of the tables: `Hi {name}!` has become `^Hi .+!$`, in
    // either case of letters. Texts that begin with a placeholder were left out above, as `{name}`
    // alone would become `^.+$` and match whatever people wrote.
    for (const text of await page.evaluate(findCutOff))
      if (ownTexts.some(own => own.test(text))) cutOff.add(`${name}: ${text}`);
    // The picture is taken after a failed `open` too, so each call of `show` fills its own place
    // on the sheet.
    pictures.push((await page.screenshot()).toString('base64'));
  }
  // Loads the page anew, which ends whatever the last screen had open. `address` is spread last
  // and can replace the defaults.
  const start = address =>
    page.goto(
      `${server.url}/?${new URLSearchParams({autoboot: '1', locale, skin: SKIN, theme: THEME, ...address})}`,
    );
  // The exact name keeps `Close` from finding `Close conversation`. Of several matches the last in
  // the document is taken.
  const button = name => page.getByRole('button', {name, exact: true}).last();
  // Gives the development server an order: `say` sends a message, `respond` sets the answer for a
  // path, `reset` clears what earlier orders left behind.
  const tell = (handle, body) =>
    fetch(`${server.url}/dev/${handle}`, {
      method: 'POST',
      headers: {'content-type': 'application/json'},
      body: JSON.stringify(body ?? {}),
    });
  // Sends the kinds one by one, so they arrive in the order given, and then waits once for the
  // whole batch.
  const receive = async (...kinds) => {
    for (const kind of kinds) await tell('say', {kind});
    await page.waitForTimeout(1_500);
  };

  // Each skin has its own way from the home screen to the whole list.
  const allConversations = () =>
    page.getByText(say('seeAllYourConversations')).or(page.getByText(say('moreConversation', {count: 1})));

  // The order matters, as a screen without `start` goes on from the one before: `conversations`
  // clicks on what `home` left open, and `errors`, `attachments` and `records` stay in the
  // conversation that `conversation` has begun.
  async function showMainScreens() {
    await show('home', async () => {
      await start({user: 'ida'});
      await allConversations().waitFor();
    });
    await show('conversations', () => allConversations().click());
    await show('conversation', async () => {
      await start({landing: 'NEW_CONVERSATION'});
      await page.getByRole('textbox').last().fill('Hello');
      await button(say('a11y_sendMessage')).click();
      await page.waitForTimeout(1_500);
      await receive('missed call', 'ended call', 'co-browse ended', 'contact form');
    });
    await show('errors', async () => {
      await receive('form with every field');
      await page.getByText('Apply').last().click();
    });
    await show('attachments', async () => button(say('a11y_addAttachment')).click());
    await show('records', async () => {
      // Closes what the `attachments` screen has left open.
      await page.keyboard.press('Escape');
      await receive(
        'declined call',
        'co-browse requested',
        'co-browse failed',
        'secure form that has expired',
      );
      await button(say('a11y_scrollToBottom')).click();
    });
    await show('article', async () => {
      await start({user: 'otto'});
      await button(say('seeAll')).click();
    });
    await show('call', async () => {
      await start({user: 'ida'});
      await button(say('a11y_conversationWithUser', {userName: 'Nora Lindqvist'})).click();
      await button(say('a11y_chatActionsMenu')).click();
      // The label comes from the brand's actions, where it has no translations, so it is looked
      // for in English whatever the language.
      await page.getByText('Video call').last().click();
      await page.waitForTimeout(2_000);
    });
  }

  // Opens the last conversation of one user and waits until there is a field to write in. Callers
  // add only what differs, such as a `location`.
  const openTalk = async address => {
    await start({user: '42', scope: 'CONVERSATION', landing: 'LAST_CONVERSATION', ...address});
    await page.getByRole('textbox').last().waitFor();
    await page.waitForTimeout(1_000);
  };
  const chooseAction = async name => {
    await button(say('a11y_chatActionsMenu')).click();
    await page.getByText(name).last().click();
  };

  async function showRareScreens() {
    await show('no start', async () => {
      // Has to be ordered before the start, since the handshake belongs to it. The high count
      // covers repeated tries as well.
      await tell('respond', {path: '/livechat/handshake', status: 500, times: 1000});
      await start();
      await page.getByText(say('a11y_tryAgain')).waitFor();
    });
    // Takes back the failing handshake, which would otherwise stop the starts that follow.
    await tell('reset');

    // The context was opened with camera and microphone allowed. They are taken away for one
    // screen and given back below, together with the location that the next screens need.
    await context.clearPermissions();
    await show('refused permission', async () => {
      await openTalk();
      await button(say('a11y_shareCurrentLocation')).click();
    });
    await context.grantPermissions(['camera', 'microphone', 'geolocation']);
    await show('no location', async () => {
      await openTalk({location: 'off'});
      await button(say('a11y_shareCurrentLocation')).click();
    });
    await show('location', async () => {
      await openTalk({location: '51.5,-0.08'});
      await button(say('a11y_shareCurrentLocation')).click();
      await page.getByTestId('locationMarker').waitFor();
    });

    await show('calls', async () => {
      await openTalk();
      await receive('outgoing audio call', 'incoming call', 'call being set up', 'running call');
    });
    await show('rating', async () => {
      await openTalk();
      await receive('long');
      await button(say('feedbackDislikeActionAccessibilityLabel')).click();
    });
    await show('failed upload', async () => {
      await openTalk();
      await button(say('a11y_addAttachment')).click();
      // Listening starts before the click and is awaited after it, or the event could pass
      // unheard.
      const chooser = page.waitForEvent('filechooser');
      await page.getByText(say('chooseFromLibrary')).click();
      await (await chooser).setFiles(join(import.meta.dirname, '../server/pictures/workshop-photo.jpg'));
      await page.getByTestId('closeIcon').waitFor();
      // Set before the message is sent, so that the upload meets status 413, which means that the
      // content is too large.
      await tell('respond', {path: '/livechat/upload', status: 413});
      await button(say('a11y_sendMessage')).click();
      await page.waitForTimeout(1_500);
    });
    await show('co-browsing', async () => {
      await openTalk();
      await tell('say', {kind: 'co-browse invite without terms', as: 'agent'});
      await button('Yes, please').click();
      await page.waitForTimeout(1_500);
      await page.evaluate(() => window.host.agent.join());
    });
    await show('control', async () => {
      await button(say('cobrowseAlertPositiveActionLabel')).click();
      await page.waitForTimeout(1_000);
      await page.evaluate(() => window.host.agent.askForControl());
    });
    // Ends the session that `co-browsing` began and `control` went on with. It stands outside
    // `show` because it needs no picture.
    await page.evaluate(() => window.host.agent.end());
    await show('agent’s screen', async () => {
      await tell('reset');
      await openTalk();
      await tell('say', {kind: 'agent screen, emptyFirst', as: 'agent'});
      await page.getByText('Look at my screen').click();
      await button(say('a11y_closeAgentScreen')).click();
    });
    await show('closed conversation', async () => {
      await tell('reset');
      await openTalk();
      await chooseAction('Close conversation');
      // This is the button of the confirmation. Without `exact` the search would also find the
      // action and the question, which contain the same word.
      await page.getByText('Close', {exact: true}).last().click();
    });
    await show('leaving a call', async () => {
      await start({user: 'ida'});
      await button(say('a11y_conversationWithUser', {userName: 'Nora Lindqvist'})).click();
      await chooseAction('Video call');
      await button(say('a11y_minimizeScreen')).click();
      await button(say('a11y_goBack')).click();
      await button(say('a11y_closeLiveChat')).click();
    });

    await show('nothing found', async () => {
      await start({landing: 'KNOWLEDGE_BASE_LIST'});
      await page.getByRole('textbox').last().fill('xyzzy');
    });
    await show('end of an article', async () => {
      await start({landing: 'KNOWLEDGE_BASE_LIST'});
      await page.getByText('When will my order arrive?').click();
      await page.getByText(say('articleHelpfulQuestion')).scrollIntoViewIfNeeded();
    });
  }

  // Clears what the language before has left on the server.
  await tell('reset');
  await (RARE ? showRareScreens() : showMainScreens());
  await context.close();

  // Four pictures stand in a row, each with a gap of 12: at a width of 360 the sheet is 1488 wide,
  // and eight pictures make two rows of 752, which is the height of 740 and the gap.
  const sheet = await browser.newPage({
    viewport: {width: 4 * (phone.width + 12), height: Math.ceil(pictures.length / 4) * 752},
  });
  await sheet.setContent(
    `<body style="margin:0;display:flex;flex-wrap:wrap;gap:12px;background:#888">${pictures.map(picture => `<img width=${phone.width} src="data:image/png;base64,${picture}">`).join('')}`,
  );
  await sheet.screenshot({path: join(folder, `${locale}${RARE ? '-rare' : ''}.png`)});
  await sheet.close();
  console.log(`${locale}: ${cutOff.size ? [...cutOff].join('\n    ') : 'nothing is cut off'}`);
}

/** Runs in the page: texts that end in an ellipsis or behind a line limit, or whose letters reach below their box. */
function findCutOff() {
  // Playwright sends only the text of this function to the page, so nothing from outside its body
  // can be used here.
  const canvas = document.createElement('canvas').getContext('2d');
  // Finds the baseline of the last line and adds the depth of the deepest letter in the text. With
  // a top of 100, an ascent of 15 and a depth of 5 the letters end at 120, and a box that ends at
  // 118 counts as cutting them, with one pixel of tolerance.
  const reachesBelow = element => {
    canvas.font = getComputedStyle(element).font;
    const {fontBoundingBoxAscent, actualBoundingBoxDescent} = canvas.measureText(element.textContent);
    const letters = document.createRange();
    letters.selectNodeContents(element);
    const baseline = (Array.from(letters.getClientRects()).at(-1)?.top ?? 0) + fontBoundingBoxAscent;
    return baseline + actualBoundingBoxDescent > element.getBoundingClientRect().bottom + 1;
  };
  return [...document.querySelectorAll('[dir], [class*="css-text"]')]
    .filter(element => {
      const {textOverflow, overflow, overflowX} = getComputedStyle(element);
      const isLimited = textOverflow === 'ellipsis' || overflow === 'hidden' || overflowX === 'hidden';
      // The tolerance takes up rounding: in a box 100 wide, 101 still passes and 102 is cut.
      const isCut =
        element.scrollWidth > element.clientWidth + 1 || element.scrollHeight > element.clientHeight + 2;
      // Boxes that do not clip show their whole text, so they are left out, as are hidden ones and
      // those at most two pixels wide.
      const isSeen = isLimited && element.clientWidth > 2 && element.checkVisibility();
      return isSeen && (isCut || reachesBelow(element));
    })
    .map(element => element.textContent);
}
