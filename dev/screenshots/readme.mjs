// Takes the README's first picture, home and a conversation side by side, from the running page: `npm run screenshot`.
import {mkdir} from 'node:fs/promises';
import {join} from 'node:path';
import {chromium} from '@playwright/test';
import {findChromium} from '../chromium.mjs';
import {startServer} from '../server/server.ts';

const picture = join(import.meta.dirname, '../../docs/messenger.png');
const phone = {width: 360, height: 720};
const statusBar = 30;

const server = await startServer({page: true});
const browser = await chromium.launch({executablePath: findChromium()});
const context = await browser.newContext({viewport: phone, deviceScaleFactor: 2, timezoneId: morningZone()});

const page = await context.newPage();
await page.goto(`${server.url}/?autoboot=1&user=ida&skin=MODERN&insetTop=${statusBar}`);
await page.getByText('See all your conversations').waitFor();
const home = await photograph();

await page.getByRole('button', {name: 'Conversation with Nora'}).nth(1).click();
await page.getByText('Between three and four.').last().waitFor();
const conversation = await photograph();

await mkdir(join(picture, '..'), {recursive: true});
const frame = await context.newPage();
const time = await page.evaluate(() => new Date().toTimeString().slice(0, 5));
await frame.setViewportSize({width: 2 * phone.width + 120, height: phone.height + 80});
await frame.setContent(`
  <style>
    body {margin: 0; display: flex; justify-content: center; align-items: center; gap: 40px; height: 100vh}
    figure {position: relative; margin: 0; overflow: hidden; border-radius: 32px; box-shadow: 0 0 0 1px #22302a26, 0 10px 28px #22302a33}
    img {display: block; width: ${phone.width}px}
    figcaption {position: absolute; top: 8px; left: 24px; font: 500 13px Roboto, sans-serif; color: #fff}
  </style>
  ${[home, conversation]
    .map(
      image => `<figure><img src="data:image/png;base64,${image}"><figcaption>${time}</figcaption></figure>`,
    )
    .join('')}`);
await frame.screenshot({path: picture, omitBackground: true});

await browser.close();
await server.close();
console.log(`The picture is in ${picture}`);

/** Once all pictures are there and nothing moves any more. */
async function photograph() {
  await page.waitForLoadState('networkidle');
  await page.waitForTimeout(1000);
  return (await page.screenshot()).toString('base64');
}

/** Where it is ten o'clock, so that the picture is the same whenever it is taken. The names count westwards. */
function morningZone() {
  const eastwards = ((10 - new Date().getUTCHours() + 36) % 24) - 12;
  return eastwards === 0 ? 'UTC' : `Etc/GMT${eastwards > 0 ? '-' : '+'}${Math.abs(eastwards)}`;
}
