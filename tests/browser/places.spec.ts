/*
 * Follows a place from the map into the chat and on to a maps app, and checks what is said when
 * the position cannot be had. Browser permissions are set before the messenger opens, and options
 * given on opening choose the position, the system and the missing apps. Where an address is to be
 * opened, the page's means of doing so are first replaced by recorders, and the test then polls
 * the recorded list.
 */
import type {Page} from '@playwright/test';
import {expect, latest, test} from './test';

/** The addresses that the phone was asked to open from now on. */
async function watchAddresses(page: Page): Promise<() => Promise<string[]>> {
  // The replacements belong to the current document, so they have to be made after the messenger
  // has been opened. Loading the page again would drop both them and the list.
  await page.evaluate(() => {
    const opened: string[] = [];
    // This catches clicks that a script makes on a link. Like the replaced window.open, it records
    // the address and leaves the page where it is.
    HTMLAnchorElement.prototype.click = function () {
      opened.push(this.href);
    };
    window.open = address => {
      opened.push(String(address));
      return null;
    };
    Object.assign(window, {opened});
  });
  // Each call reads the list from the page anew, which is what lets expect.poll wait for an
  // address.
  return () => page.evaluate(() => (window as unknown as {opened: string[]}).opened);
}

const share = (page: Page) => page.getByRole('button', {name: 'Share Current Location'});

test('the user’s place is sent from the map, and opens in the phone’s maps app', async ({
  page,
  context,
  openMessenger,
}) => {
  await context.grantPermissions(['geolocation']);
  await openMessenger({...latest, location: '51.5,-0.08'});
  await share(page).dblclick();
  await expect(page.getByTestId('locationMarker')).toBeVisible();
  // More than one button may have this name by now, and a locator that matches several would be
  // refused, so the last is taken.
  await share(page).last().click();
  const opened = await watchAddresses(page);
  // 51.5 degrees are 51°30'. For the longitude, 0.08 × 60 gives 4.8 minutes, and the remaining 0.8
  // × 60 gives 48 seconds; the minus sign becomes W.
  const map = page.getByRole('link', {name: '51°30\'0.0"N 0°4\'48.0"W'});
  await map.focus();
  await page.keyboard.press('Enter');
  // The list must hold exactly one address, so a press that opened the place twice would fail as
  // well.
  await expect.poll(opened).toEqual([expect.stringMatching(/^geo:51.5,-0.08\?q=51.5,-0.08\(/)]);
});

test('an iPhone without the chosen maps app shows the place on the web', async ({
  page,
  dev,
  openMessenger,
}) => {
  await dev('history', {userId: '42', messages: 1, kinds: ['location']});
  await openMessenger({...latest, os: 'ios', missingApps: 'comgooglemaps'});
  const opened = await watchAddresses(page);
  await page.getByTestId('mapView').click();
  await page.getByText('Open in Google Maps').click();
  await expect.poll(opened).toEqual([expect.stringMatching(/^https:.*query=51.5274,-0.0777$/)]);
});

for (const [location, message] of [
  ['off', 'Turn On Location Services'],
  ['late', 'Unable to show location preview at the moment. Please try again later.'],
] as const) {
  test(`a phone whose location is ${location} says what to do`, async ({page, context, openMessenger}) => {
    await context.grantPermissions(['geolocation']);
    await openMessenger({...latest, location});
    await share(page).click();
    await expect(page.getByText(message)).toBeVisible();
  });
}

test('a refused permission is explained', async ({page, context, openMessenger}) => {
  await context.clearPermissions();
  await openMessenger(latest);
  await share(page).click();
  await expect(page.getByText('Precise location access is required for this feature')).toBeVisible();
});
