import type {Page} from '@playwright/test';
import {getJSForTextInput, RELAY} from '../../src/knowledge-base/web-pages/pageScripts';
import {button, type Dev, expect, pressInFrame, type SentRequest, test, waitForToast} from './test';

/**
 * Compares only the end of the path, so `/send` also finds `/livechat/conversation/send`.
 */
const requestsTo = async (dev: Dev, path: string) =>
  (await dev<SentRequest[]>('requests')).filter(request => request.path.endsWith(path));

/** A conversation exists a moment after its screen. */
const say = (dev: Dev, kind: string) => expect(() => dev('say', {kind})).toPass();

const survey = (page: Page) => page.frameLocator('iframe[title="Survey"]');
const startButton = (page: Page) => button(page, 'Start');

/** The home screen below has one of its own. */
const seeAll = (page: Page) => page.getByRole('button', {name: 'See All'}).nth(1);

// An outcome of "Start" means that the survey counts as unanswered: its button is back in use and
// no answer went out.
for (const [kind, press, outcome] of [
  ['survey', 'Send', 'Thank you, that helps us a lot'],
  ['survey that reports twice', 'Send', 'Thank you, that helps us a lot'],
  ['survey with a second button', 'Send', 'Answered'],
  ['survey that fails', 'Send', 'Start'],
  ['survey with an advertisement', 'Not now', 'Start'],
]) {
  test(`after "${press}" a ${kind} says "${outcome}", above the same conversation`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    await openMessenger({landing: 'NEW_CONVERSATION'});
    await say(dev, kind);
    await startButton(page).click();
    await pressInFrame(survey(page), press);

    await expect(page.getByText(outcome, {exact: true})).toBeVisible();
    await expect(page.locator('iframe')).toHaveCount(0);
    await expect(page.getByPlaceholder('Write a message')).toBeVisible();
    const isAnswered = outcome !== 'Start';
    // One request also for the survey that reports twice, so the second report must not send a
    // second answer.
    expect(await requestsTo(dev, '/send')).toHaveLength(isAnswered ? 1 : 0);
    if (!isAnswered) await expect(startButton(page)).toBeEnabled();
  });
}

// The menu has no kind, so nothing is said in the chat and the button is reached through the menu
// instead.
for (const [holder, kind] of [
  ['a card', 'card with surveys'],
  ['a choice', 'choice with a survey'],
  ['the menu of the chat'],
]) {
  test(`a survey opens from ${holder}, again after it was left, and is answered once`, async ({
    page,
    dev,
    openMessenger,
    server,
  }) => {
    const rate = {id: 'about-lamp', title: 'About the lamp', type: 'SURVEY_POST_BACK'};
    const buttons = [{...rate, surveyUrl: `${server.url}/pages/survey`}];
    // Set before the messenger opens, so that the menu is already part of the configuration it
    // starts with.
    await dev('config', {application: {persistentMenuConfig: {buttons}}});
    await openMessenger({landing: 'NEW_CONVERSATION'});
    if (kind) await say(dev, kind);
    const open = async () => {
      if (!kind) await button(page, 'Quick message menu').click();
      await button(page, 'About the lamp').click();
    };
    await open();
    await pressInFrame(survey(page), 'Not now');
    await expect(page.locator('iframe')).toHaveCount(0);
    // Set only after the survey was left once, so the failure meets the answer itself.
    await dev('respond', {path: '/livechat/conversation/send', status: 500});
    await open();
    await pressInFrame(survey(page), 'Send');
    await waitForToast(page, "Couldn't send.");
    // Only the answer is missing.
    await open();
    // Opening again shows no form to fill in: it sends the kept answer. The refused request and
    // its repetition make 2.
    await expect.poll(() => requestsTo(dev, '/send')).toHaveLength(2);
    const [{body}, {body: again}] = await requestsTo(dev, '/send');
    expect(body.messagePayload?.attachment).toMatchObject({type: 'SURVEY_POST_BACK', buttonId: 'about-lamp'});
    // The repetition carries the same body as the first attempt, so nothing was answered anew.
    expect(again).toEqual(body);
    await expect(page.locator('iframe')).toHaveCount(0);
    if (kind?.startsWith('card')) await expect(button(page, 'About the lamp')).toBeDisabled();
  });
}

test('nobody fills in a survey twice because the chat has not heard of it', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({landing: 'NEW_CONVERSATION'});
  await say(dev, 'survey');
  await dev('respond', {path: '/livechat/conversation/send', status: 500});
  await startButton(page).click();
  await pressInFrame(survey(page), 'Send');
  await waitForToast(page, 'Feedback not submitted. Please try again');
  // This press does not touch the frame. The answer given before is enough for the thanks to
  // appear.
  await startButton(page).click();
  await expect(page.getByText('Thank you, that helps us a lot')).toBeVisible();
  await expect(page.locator('iframe')).toHaveCount(0);
});

test('surveys that open by themselves come one after another, and once', async ({
  page,
  dev,
  openMessenger,
}) => {
  // The server has not heard that they were opened.
  await dev('respond', {path: '/livechat/conversation/markSurveyOpened', status: 500, times: 9});
  // Both messages carry a survey that opens itself, so one has to wait for the other.
  await dev('history', {userId: '42', messages: 2, kinds: ['survey that opens itself']});
  await openMessenger({user: '42', landing: 'LAST_CONVERSATION'});
  // Holds on to this very frame and not to whichever matches later. Waiting for it to be hidden
  // keeps the next press from landing in the first survey while it is closing.
  const first = await page.waitForSelector('iframe');
  await pressInFrame(survey(page), 'Send');
  await expect(page.getByText('Thank you, that helps us a lot')).toHaveCount(1);
  await first.waitForElementState('hidden');
  await pressInFrame(survey(page), 'Not now');

  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(startButton(page)).toBeEnabled();
  // Two surveys were opened but only the first was answered, hence a single request.
  expect(await requestsTo(dev, '/send')).toHaveLength(1);
});

test('a workflow shows when it is ready, and its end closes nothing but itself', async ({
  page,
  dev,
  openMessenger,
}) => {
  await openMessenger({landing: 'NEW_CONVERSATION', skin: 'MODERN'});
  await say(dev, 'guided workflows');
  await button(page, 'Send something back').click();
  const workflow = page.frameLocator('iframe');
  await pressInFrame(workflow, 'Yes');
  await pressInFrame(workflow, 'Done');
  await expect(page.locator('iframe')).toHaveCount(0);
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
});

test('a workflow that never gets ready says so', async ({page, dev, openMessenger}) => {
  await openMessenger({landing: 'NEW_CONVERSATION', skin: 'MODERN'});
  await say(dev, '40 workflows');
  await page.getByRole('button', {name: 'Measure a room'}).click();
  await expect(page.getByText('Sorry, Something went wrong! Please try again')).toBeVisible();
  await page.getByRole('button', {name: 'Go to home'}).click();
  await expect(page.getByText('Good to see you')).toBeVisible();
});

// Each row gives the kind, the length of the complete list and the number of searches it takes to
// get there. A list that is held in full needs none.
for (const [kind, last, requests] of [
  ['30 articles held', 30, 0],
  ['15 of 40 articles', 40, 2],
  ['40 workflows', 40, 3],
] as const) {
  test(`the whole list of "${kind}" ends with the ${last}th, which opens`, async ({
    page,
    dev,
    openMessenger,
  }) => {
    await openMessenger({landing: 'NEW_CONVERSATION', skin: 'MODERN'});
    await say(dev, kind);
    await seeAll(page).click();
    const rows = page.getByTestId('knowledgeBaseCellIcon');
    await expect(rows.first()).toBeVisible();
    // Scrolling to the last row can bring further rows, and with them a new last one. Each attempt
    // waits only half a second for the full count, then scrolls again from wherever the list now
    // ends.
    await expect(async () => {
      await rows.last().scrollIntoViewIfNeeded();
      await expect(rows).toHaveCount(last, {timeout: 500});
    }).toPass();
    // Counted once the list is complete, so a superfluous search on the way would show.
    expect(await requestsTo(dev, '/search-entities')).toHaveLength(requests);
    await rows.last().click();
    await expect(page.locator('iframe')).toHaveCount(1);
  });
}

test('after a page that failed, the list asks again only when the user scrolls', async ({
  page,
  dev,
  openMessenger,
}) => {
  // Installed before the messenger opens, so that its timers run on the controlled clock from the
  // start.
  await page.clock.install();
  await openMessenger({landing: 'NEW_CONVERSATION', skin: 'MODERN'});
  await say(dev, 'articles');
  const path = '/livechat/conversation/search-entities';
  await dev('respond', {path, status: 500, times: 99});
  await seeAll(page).click();
  const rows = page.getByTestId('knowledgeBaseCellIcon');
  await expect.poll(async () => (await requestsTo(dev, path)).length).toBe(1);
  // Fires whatever timers fall due within five seconds, without waiting for real. A repetition on
  // a timer would add to the count of 1.
  await page.clock.runFor(5000);
  expect(await requestsTo(dev, path)).toHaveLength(1);

  // Ends the refusals, of which many of the 99 are still left.
  await dev('respond', {path, times: 0});
  const before = await rows.count();
  // The wheel acts on what lies under the pointer, so the pointer has to be over the list first.
  await rows.last().hover();
  await page.mouse.wheel(0, 5);
  await expect.poll(() => rows.count()).toBeGreaterThan(before);
});

test('a phone hears only what a page itself reports, and pages keep their size', async ({page, server}) => {
  // Runs before the page's own scripts, so the bridge is there when they look for it. Frames get
  // one too, each with its own list, and the check below reads only that of the outer page.
  await page.addInitScript(() => {
    const heard: string[] = [];
    Object.assign(window, {heard, ReactNativeWebView: {postMessage: (text: string) => heard.push(text)}});
  });
  await page.addInitScript(RELAY);
  await page.goto(`${server.url}/pages/survey?happening=stranger`);
  await page.evaluate(getJSForTextInput(RELAY));
  await expect(page.frameLocator('iframe').getByText('Only this week.')).toBeVisible();
  await page.getByRole('button', {name: 'Send'}).click();

  const heard = () => page.evaluate(() => (window as unknown as {heard: string[]}).heard);
  // The whole list is compared, not just searched, so a message passed on from the embedded frame
  // would fail the test as an extra entry.
  await expect.poll(heard).toEqual(['{"action":"SURVEY_SUBMIT","payload":{"error":false}}']);
  await expect(page.getByPlaceholder('Tell us more')).toHaveCSS('font-size', '16px');
});
