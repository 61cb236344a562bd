/*
 * Sends, opens, turns, saves and reopens pictures, videos and documents in the chat and its
 * preview. Tests built on `showing` put one prepared message into the history and open the
 * messenger on it, while the others open it first and then attach files or let the server say
 * something. The preview is mostly recognised by the file name it shows. Failures, delays and held
 * requests are set up before the action that meets them, since they apply to requests still to
 * come.
 */
import {fileURLToPath} from 'node:url';
import type {Page} from '@playwright/test';
import {button, expect, holdBack, latest, restingPlace, test, write} from './test';

/**
 * Resolved from this module's own address, so the paths hold whatever directory the tests are
 * started in.
 */
const pictures = (...names: string[]) =>
  names.map(name => fileURLToPath(new URL(`../../dev/server/pictures/${name}`, import.meta.url)));

/**
 * Looked up anew at each use, so it moves on to a newer message with attachments as soon as one
 * appears.
 */
const collage = (page: Page) => page.getByTestId('multiAttachment').last();
/** The file that the open preview shows. */
const title = (page: Page, name: string) => page.getByText(name, {exact: true});

/**
 * Picks files through the page's own chooser and returns once each has its close icon. The count
 * is compared with the names of this call alone, so nothing may be attached beforehand.
 */
async function attach(page: Page, ...names: string[]): Promise<void> {
  await button(page, /attachment/i).click();
  // Waiting starts before the press and is awaited after it. Otherwise the chooser could open
  // before anyone listens.
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Choose from library').click();
  await (await chooser).setFiles(pictures(...names));
  await expect(page.getByTestId('closeIcon')).toHaveCount(names.length);
}

const showing = test.extend<{show: (kind: string, address?: Record<string, string>) => Promise<void>}>({
  show: async ({dev, openMessenger}, use) => {
    // The test receives a function rather than an open page, because it chooses the kind of
    // message itself. The history has to be in place before the messenger opens and reads it.
    // Entries of `address` come after `latest` and win over it.
    await use(async (kind, address) => {
      await dev('history', {userId: '42', messages: 1, kinds: [kind]});
      await openMessenger({...latest, ...address});
    });
  },
});

showing(
  'each tile opens its own file, and the pages turn by key, thumbnail and finger',
  async ({page, show}) => {
    await show('sevenImages');
    await collage(page).getByTestId('uploadedMedia').nth(2).click();
    await expect(title(page, 'mug.png')).toBeVisible();
    await page.keyboard.press('ArrowRight');
    await expect(title(page, 'plant.png')).toBeVisible();
    await button(page, 'View Media 7 of 7').click();
    await expect(title(page, 'workshop.png')).toBeVisible();
    // A finger on a row that still moves would only stop it.
    const current = page.getByTestId('uploadedMedia').and(page.locator(':not([inert] *)'));
    // The locator leaves out tiles inside an inert element, so it follows whichever page is the
    // active one.
    await restingPlace(current);

    const touch = await page.context().newCDPSession(page);
    // A call without positions sends an empty list of touch points, which is what the protocol
    // expects for the end of a touch.
    const move = (type: string, ...xs: number[]) =>
      touch.send('Input.dispatchTouchEvent', {
        type: type as 'touchMove',
        touchPoints: xs.map(x => ({x, y: 400})),
      });
    await move('touchStart', 80);
    // The finger goes right from 80 to 320 in twelve steps of 20, as one jump would not resemble a
    // drag. Moving right brings back the page before, so the seventh file gives way to the sixth.
    for (let x = 100; x <= 320; x += 20) await move('touchMove', x);
    await move('touchEnd');
    await expect(title(page, 'shop-window.png')).toBeVisible();

    await page.setViewportSize({width: 844, height: 390});
    await expect(title(page, 'shop-window.png')).toBeVisible();
    await expect(current).toBeInViewport();
    // The phone is turned back while the pages still move.
    await button(page, 'View Media 1 of 7').click();
    await page.setViewportSize({width: 390, height: 844});
    // The picture and the title are read one after the other and may belong to different pages
    // while the row moves. The pair is therefore read again until both agree. The short timeout
    // ends a mismatched attempt quickly, so that the source is read afresh. A source ending in
    // `/mug.png` is cut down to `mug.png`.
    await expect(async () => {
      const shown = (await current.locator('img').last().getAttribute('src')) ?? '';
      await expect(title(page, shown.replace(/.*\//, ''))).toBeVisible({timeout: 100});
    }).toPass();
    await page.keyboard.press('Escape');
    await expect(page.getByTestId('mediaCancelButton')).toHaveCount(0);
    // The focus goes back to the tile that opened the preview, although other pages were visited
    // since.
    await expect(collage(page).getByTestId('uploadedMedia').nth(2)).toBeFocused();
  },
);

showing('from right to left the pages go on to the left, and the strip with them', async ({page, show}) => {
  await show('sevenImages', {locale: 'ar', insetLeft: '47', insetRight: '47'});
  await collage(page).getByTestId('uploadedMedia').first().click();
  await page.keyboard.press('ArrowLeft');
  await expect(title(page, 'vase.png')).toBeVisible();
  // The first press led from file 1 to file 2, and five more lead to file 7, the last.
  for (let turns = 0; turns < 5; turns += 1) await page.keyboard.press('ArrowLeft');
  await expect(title(page, 'workshop.png')).toBeVisible();
  // A ratio of 1 demands the whole thumbnail, so the strip must have scrolled along with the
  // pages.
  await expect(page.getByRole('button', {pressed: true})).toBeInViewport({ratio: 1});
});

showing('a double press on the way out of the preview leaves the chat open', async ({page, show}) => {
  await show('image');
  await page.getByTestId('uploadedMedia').click();
  // Pressing while the preview still slides in could miss the button.
  await restingPlace(page.getByTestId('mediaCancelButton'));
  // The second press may come when the preview is already closing and land on what lies beneath.
  // The message field checked below shows that the chat survived it.
  await page.getByTestId('mediaCancelButton').dblclick();
  await expect(title(page, 'alder-lamp.png')).toHaveCount(0);
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
});

test('a photo is there at once, and stays while the server’s copy is fetched', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  await attach(page, 'workshop-photo.jpg');
  // Held back before sending, so the upload cannot finish until `letGo` is called, and the state
  // in between can be looked at for as long as needed.
  const letGo = await holdBack(page, '**/livechat/upload*');
  await dev('respond', {method: 'GET', path: '/files/', delay: 1500});
  await button(page, 'Send Message').click();
  // Matches only while the picture comes from a local blob. Once the server's address replaces it
  // the locator finds nothing, which the last check relies on.
  const own = page.getByTestId('multiAttachment').filter({has: page.locator('img[src^="blob:"]')});
  await own.getByTestId('uploadedMedia').click();
  const save = page.getByTestId('mediaDownloadButton');
  await expect(save).toHaveCount(0);
  // What others send meanwhile is none of its business.
  await dev('say', {userId: '42', kind: 'twoImages'});
  letGo();
  await expect(save).toBeVisible();
  await expect(title(page, 'workshop-photo.jpg')).toBeVisible();
  await page.keyboard.press('Escape');
  // The server's copy must be there before the local one is expected to be gone, so this check
  // comes first.
  await expect(page.getByTestId('uploadedMedia').locator('img[src*="/files/"]')).toBeAttached();
  await expect(own).toHaveCount(0);
});

test('nothing seems to be under way in the preview of a photo that could not be sent before a restart', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  await attach(page, 'lamp.png');
  await dev('respond', {path: '/livechat/upload', status: 503});
  await button(page, 'Send Message').click();
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  // The messenger is opened again only after the unsent message has reached local storage. Opened
  // earlier, it might find nothing to restore.
  await expect.poll(() => page.evaluate(() => 'qlr-chat-unsent' in localStorage)).toBe(true);
  await openMessenger(latest);
  await expect(page.getByText("Couldn't send.")).toBeVisible();
  await collage(page).getByTestId('uploadedMedia').click();
  await expect(title(page, 'lamp.png')).toBeVisible();
  await expect(page.getByRole('progressbar')).toHaveCount(0);
});

test('a photo that could not be loaded comes as soon as the phone is online again', async ({
  page,
  context,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  const isLamp = /lamp\.png/;
  await context.route(isLamp, route => route.abort());
  await dev('say', {kind: 'image'});
  const failure = page.getByText('Oops! I could not load the image').last();
  await expect(failure).toBeVisible();
  // The block is lifted while the phone is offline, so the picture cannot slip through at that
  // moment. What is left to bring it back is the return of the connection.
  await context.setOffline(true);
  await context.unroute(isLamp);
  await context.setOffline(false);
  await expect(page.getByTestId('uploadedMedia').last().locator('img').last()).toBeVisible();
  await expect(failure).toBeHidden();
});

test('a file that is too large says so while the others have gone out, and can be sent again', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  await attach(page, 'workshop-photo.jpg', 'lamp.png', 'mug.png');
  // One of the three uploads is refused. The other two stay together in their message, and the
  // third goes out later in one of its own, which the closing counts of 1 and 2 confirm.
  await dev('respond', {path: '/livechat/upload', status: 413});
  await button(page, 'Send Message').click();
  const reason = 'Upload failed. File size should not exceed 10MB.';
  await button(page, reason).click();
  await expect(page.getByText(reason)).toBeVisible();
  // The files go out side by side, so any of them can be the one that failed.
  const thumbnail = (pressed: boolean) => page.getByRole('button', {name: /^View Media/, pressed}).first();
  // Kept as text, because `thumbnail(true)` is looked up anew at each use and would find the other
  // thumbnail after the next press.
  const failed = await thumbnail(true).getAttribute('aria-label');
  await thumbnail(false).click();
  await expect(page.getByTestId('mediaDownloadButton')).toBeVisible();
  await button(page, failed ?? '').click();
  await button(page, 'Retry').click();
  await expect(button(page, reason)).toHaveCount(0);
  await expect(collage(page).getByTestId('uploadedMedia')).toHaveCount(1);
  await expect(page.getByTestId('multiAttachment').nth(-2).getByTestId('uploadedMedia')).toHaveCount(2);
});

showing(
  'a video plays on while its panel is used, and stops when the page is turned',
  async ({page, show}) => {
    await show('mixedMedia');
    await collage(page).getByTestId('renderVideo').click();
    const video = page.locator('video');
    const isPaused = () => video.evaluate((element: HTMLVideoElement) => element.paused);
    await expect.poll(isPaused).toBe(false);
    await button(page, 'Pause audio.').click();
    await expect.poll(isPaused).toBe(true);
    await page.getByText(/^-00:0/).click();
    // The slider can take the focus only if the press on the remaining time has left the panel in
    // place.
    await page.getByRole('slider', {name: 'video'}).focus();
    await page.keyboard.press('End');
    await expect(video).toHaveCount(0);
    await page.keyboard.press('Escape');
    await expect(page.getByRole('slider', {name: 'video'})).toHaveCount(0);
  },
);

for (const os of ['android', 'ios']) {
  showing(`on ${os} what is saved ends in the alert that tells the truth`, async ({page, show, dev}) => {
    await show('sameNames', {os});
    await collage(page).getByTestId('renderDocument').nth(1).click();
    const download = page.waitForEvent('download');
    await page.getByTestId('mediaDownloadButton').click();
    // Leaves room between the name and the ending, since two files share a name: `invoice (1).pdf`
    // would pass as well.
    expect((await download).suggestedFilename()).toMatch(/^invoice.*\.pdf$/);
    await expect(page.getByText('Download successful')).toBeVisible();
    await button(page, 'OK').click();

    // Nine refusals rather than one, so that a repeated request does not get the file after all.
    await dev('respond', {method: 'GET', path: '/generated/', status: 500, times: 9});
    // Turns to the other file, because the second one has already been fetched.
    await button(page, 'View Media 1 of 2').click();
    await page.getByTestId('mediaDownloadButton').click();
    await expect(page.getByText('Some error occurred')).toBeVisible();
  });
}

showing('a document opens, also after its copy was deleted from the device', async ({page, show}) => {
  await show('document');
  await page.getByTestId('renderDocument').click();
  // Waits for the new tab before pressing, and closes it so that the next call waits for a tab of
  // its own.
  const open = async () => {
    const opened = page.context().waitForEvent('page');
    await button(page, 'View Document').click();
    await (await opened).close();
  };
  await open();
  // `evaluate` waits for the promise, which resolves when the store has been emptied. The database
  // itself stays, so the page meets a missing file and not a missing store.
  await page.evaluate(
    () =>
      new Promise(resolve => {
        indexedDB.open('messenger-files').onsuccess = event => {
          const database = (event.target as IDBOpenDBRequest).result;
          const files = database.transaction('files', 'readwrite').objectStore('files');
          files.clear().onsuccess = resolve;
        };
      }),
  );
  await open();
});

test('a photo that is chosen while a question forbids typing waits for the answer', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger(latest);
  await button(page, /attachment/i).click();
  const chooser = page.waitForEvent('filechooser');
  await page.getByText('Choose from library').click();
  // The chooser is already open when the question arrives, so the files can still be handed over
  // while typing is forbidden.
  const library = await chooser;
  await dev('say', {userId: 'C_42', kind: 'no typing'});
  const answer = button(page, 'Yes, send it');
  await expect(answer).toBeVisible();
  await library.setFiles(pictures('lamp.png'));
  await answer.click();
  await expect(page.getByTestId('closeIcon')).toHaveCount(1);
});

test('a picture in a message that is gone says what it showed', async ({page, dev, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION', user: '42'});
  await write(page, 'Hello');
  const gone = '<img src="/pictures/nothing-here.png"';
  // The unfinished tag is completed twice. The first picture has an alternative text, which is
  // shown in its place. The second has only a size, so the general message appears.
  const text = `${gone} alt="The broken lamp"><p>and</p>${gone} width="400" height="300">`;
  await dev('say', {userId: '42', as: 'agent', text});
  await expect(page.getByText('The broken lamp', {exact: true})).toBeVisible();
  await expect(page.getByText('I could not load the image')).toBeVisible();
});
