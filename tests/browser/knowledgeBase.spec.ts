/*
 * Checks the help articles: finding them through folders and search, reading them, following their
 * links and going on to a conversation. Each screen opens on top of the last and those below stay
 * in the page, so the helpers take the last match to reach the one in front. An article is shown
 * in a frame, and its content is looked up through `articlePage`. Paging, retries and late answers
 * are provoked through `dev` and counted in the request log.
 */
import type {Page} from '@playwright/test';
import {expect, pressInFrame, type SentRequest, test} from './test';

const ARTICLES = '/livechat/knowledge-base/articles-search';
const CATEGORIES = '/livechat/knowledge-base/categories-search';

/** On the screen on top: those below it keep their rows. */
const row = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).last();
const searchField = (page: Page) => page.getByPlaceholder('Search articles').last();

/** Rolls on until the row is there. */
async function scrollTo(page: Page, name: string): Promise<void> {
  // The wheel acts on whatever is under the pointer, so the pointer goes over the list first.
  await page.mouse.move(200, 600);
  await expect
    .poll(
      async () => {
        // Rolls once, then looks at once without waiting. The poll repeats this every 50
        // milliseconds for up to a minute, which leaves time for pages that are still loading.
        await page.mouse.wheel(0, 1500);
        return row(page, name).isVisible();
      },
      {intervals: [50], timeout: 60_000},
    )
    .toBe(true);
}

test('whoever has looked for help from home comes back home', async ({page, openMessenger}) => {
  await openMessenger();
  const search = row(page, 'Search articles');
  await search.click();
  await expect(searchField(page)).toBeVisible();
  await page.getByRole('button', {name: 'Go back'}).last().click();
  // The focus has to return to the row that opened the search, not to the top of the page.
  await expect(search).toBeFocused();
  await expect(searchField(page)).toHaveCount(0);
});

test('a folder can be read to its last article, and is there at once when it is opened again', async ({
  page,
  openMessenger,
  dev,
}) => {
  // Hundreds of rows are rolled through twice, which needs more than the usual time; this triples
  // the limit.
  test.slow();
  await page.clock.install();
  await openMessenger();
  await row(page, 'See All').click();
  await expect(page.getByText('Articles(338)')).toBeVisible();
  await row(page, 'See All').click();
  await row(page, 'Care from A to Z').click();
  await expect(page.getByText('Articles(300)')).toBeVisible();

  // A page that fails is not asked for again by itself, nor are those behind it.
  await dev('respond', {path: ARTICLES, status: 500, delay: 1500});
  const failure = page.waitForResponse(response => response.status() === 500);
  // Gives the page numbers of all article searches in the order they were made.
  const askedPages = async () => {
    const requests = await dev<SentRequest[]>('requests');
    return requests.filter(({path}) => path === ARTICLES).map(({body}) => body.page?.page);
  };
  await page.mouse.move(200, 600);
  // The 1 is the page that fails. A second 1 or a 2 would mean that rolling alone kept on asking.
  await expect
    .poll(async () => {
      await page.mouse.wheel(0, 1500);
      return askedPages();
    })
    .toEqual([0, 0, 1]);
  // By then nothing rolls any more.
  await failure;
  // Five seconds are let pass on the page's clock, so a retry on a timer would show up in the next
  // line.
  await page.clock.runFor(5000);
  expect(await askedPages()).toEqual([0, 0, 1]);
  // A little back and then on again is a fresh move by the reader, and that may ask for the failed
  // page once more.
  await page.mouse.wheel(0, -100);
  await scrollTo(page, 'Giving glasses away');

  // Either icon will do, so the test does not depend on which look is in use.
  await page.getByTestId('modernBackIcon').or(page.getByTestId('classicBackIcon')).last().click();
  await expect(page.getByText('Articles(300)')).toHaveCount(0);
  // With the categories held back for a minute, a folder that shows its first article must have it
  // from the earlier visit.
  await dev('respond', {path: CATEGORIES, delay: 60_000});
  await row(page, 'Care from A to Z').click();
  await expect(row(page, 'Baskets: the first day')).toBeVisible();
  // The first article of the page that had failed.
  await scrollTo(page, 'Door mats: the first day');
});

test('a search shows what fits the text that stands in the field', async ({page, openMessenger, dev}) => {
  await dev('respond', {path: CATEGORIES, status: 500});
  await openMessenger({landing: 'KNOWLEDGE_BASE_LIST'});
  const failure = page.getByText('Sorry, Something went wrong! Please try again');
  await expect(failure).toBeVisible();

  await dev('respond', {path: ARTICLES, delay: 2000});
  // Picks the answer by the text in its request, because the search for "wool" goes to the same
  // path.
  const lateAnswer = page.waitForResponse(answer => answer.request().postData()?.includes('"mug"') ?? false);
  await searchField(page).fill('mug');
  // "mug" has to be on its way before the text changes, otherwise there would be no late answer to
  // test.
  await expect.poll(async () => JSON.stringify(await dev('requests'))).toContain('"queryText":"mug"');
  await searchField(page).fill('wool');
  await expect(row(page, 'Washing wool')).toBeVisible();
  await (await lateAnswer).finished();
  // The late answer has arrived. An idle moment gives the page the chance to handle it before the
  // check that "wool" still stands.
  await page.evaluate(() => new Promise<void>(done => requestIdleCallback(() => done())));
  await expect(row(page, 'Washing wool')).toBeVisible();

  await searchField(page).fill('xyzzy');
  await expect(page.getByText('Search Results(0)')).toBeVisible();
  await searchField(page).fill('');
  // The categories failed when the screen opened, so emptying the field has to bring them in after
  // all and remove the message.
  await expect(page.getByText('Categories(8)')).toBeVisible();
  await expect(failure).toHaveCount(0);
});

/** Opens an article out of a folder at the top. */
async function openArticle(page: Page, folder: string, title: string): Promise<void> {
  await row(page, 'See All').click();
  await row(page, folder).click();
  await row(page, title).click();
}
const goBack = (page: Page) => page.getByRole('button', {name: 'Go back'}).last().click();
const articlePage = (page: Page) => page.frameLocator('iframe').last();

test('an article shows all of its text, whatever it brings along', async ({page, openMessenger}) => {
  await openMessenger({landing: 'KNOWLEDGE_BASE_LIST'});
  await openArticle(page, 'Hard to show', 'A wide photo');
  for (const title of [
    'A wide photo',
    'A photo that never comes',
    'A wide table',
    'Code for your own pages',
    'Ein sehr langes Wort',
    'As high as the window',
    'With a film',
  ]) {
    // The first article is already open; the others are opened from the folder that `goBack`
    // returns to.
    if (title !== 'A wide photo') await row(page, title).click();
    const text = articlePage(page).locator('#qlr-kb-webview');
    // `window` is that of the frame here. In a frame 640 high, an article of 700 is cut off and
    // one of 600 leaves a gap, so only equal heights pass.
    const measure = () =>
      text.evaluate((article: HTMLElement) => ({
        isCutOff: article.offsetHeight > window.innerHeight || article.scrollWidth > window.innerWidth,
        hasGap: article.offsetHeight < window.innerHeight,
      }));
    // Polled, as the height can still change while pictures load or fail to.
    await expect.poll(measure, {message: title}).toEqual({isCutOff: false, hasGap: false});
    await expect(text).toBeInViewport();
    await goBack(page);
  }
});

test('what was opened without a connection is there as soon as there is one', async ({
  page,
  context,
  openMessenger,
}) => {
  await openMessenger({landing: 'KNOWLEDGE_BASE_LIST'});
  await row(page, 'See All').click();
  await expect(row(page, 'Care from A to Z')).toBeVisible();
  const failure = page.getByText('Sorry, Something went wrong! Please try again');
  await context.setOffline(true);
  await row(page, 'Care from A to Z').click();
  await expect(failure).toBeVisible();
  // Nothing is pressed after the connection returns: the folder, and later the article, have to
  // load by themselves.
  await context.setOffline(false);
  await expect(page.getByText('Articles(300)')).toBeVisible();

  await context.setOffline(true);
  await row(page, 'Baskets: the first day').click();
  await expect(failure).toBeVisible();
  await context.setOffline(false);
  await expect(articlePage(page).locator('body')).toContainText(/\w/);
  await expect(failure).toHaveCount(0);
});

test('every link of an article leads where it says, and none takes the place of the article', async ({
  page,
  openMessenger,
}) => {
  await openMessenger({landing: 'KNOWLEDGE_BASE_LIST'});
  await openArticle(page, 'Hard to show', 'Links of every kind');
  // Replaces both ways of opening an address, so that each is written down and the page is never
  // left.
  await page.evaluate(() => {
    const opened: string[] = [];
    Object.assign(window, {opened, open: (url: string) => void opened.push(url)});
    HTMLAnchorElement.prototype.click = function () {
      opened.push(this.href);
    };
  });
  // An entry without an address is a link that must open nothing.
  const links: [text: string, address?: string][] = [
    ['The same in a window of its own', 'https://example.com/help?window=new'],
    ['Without a scheme', 'https://www.example.com/help'],
    ['With the scheme of the page', 'https://example.com/help'],
    ['Call us', 'tel:+442079460018'],
    ['Write a mail', 'mailto:hello@example.com'],
    ['Your order in our app', 'hazelreed://orders/20418'],
    ['A page of ours without a host'],
    ['A script'],
    ['Our help pages', 'https://example.com/help'],
    ['To the end of this article'],
  ];
  for (const [text, address] of links) {
    await pressInFrame(articlePage(page), text);
    const opened = () => page.evaluate(() => (window as unknown as {opened: string[]}).opened);
    // Links that open nothing give no sign to wait for, so they are covered by the count after the
    // loop.
    if (address) await expect.poll(async () => (await opened()).at(-1), {message: text}).toBe(address);
  }
  // Seven of the ten links have an address. An eighth entry would come from one that should have
  // opened nothing.
  expect(await page.evaluate(() => (window as unknown as {opened: string[]}).opened)).toHaveLength(7);
  // The last link jumps within the article, which also shows that no other link has replaced it.
  await expect(articlePage(page).getByText('The end.')).toBeInViewport();
});

test('an article that did not help leads to a conversation, a related one, or a workflow', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger({skin: 'MODERN'});
  await row(page, 'How to send something back').click();
  await expect(articlePage(page).getByText('Print the label')).toBeVisible();

  await row(page, 'No').click();
  await expect(page.getByText('Still facing an issue? Chat with our team').first()).toBeVisible();
  const requests = await dev<SentRequest[]>('requests');
  // The body is compared as a whole, so a further field would fail the test.
  expect(requests.find(({path}) => path.endsWith('/submit/feedback'))?.body).toEqual({
    articleId: 'article-6',
    helpFul: false,
  });
  await row(page, 'Start a conversation').click();
  await expect(page.getByPlaceholder('Write a message')).toBeVisible();
  // Leads back to the article, from which the related one is opened next.
  await goBack(page);

  await row(page, 'When do I get my money back?').click();
  await expect(articlePage(page).getByText('Three days after')).toBeVisible();
  await goBack(page);
  // The first article must still be there beneath the related one, with its text loaded.
  await expect(articlePage(page).getByText('Print the label')).toBeVisible();
  await goBack(page);

  await row(page, 'Delivery').click();
  await row(page, 'When will my order arrive?').click();
  // The button sits inside the article, and the workflow that it starts is shown in a frame as
  // well.
  await pressInFrame(articlePage(page), 'Find my parcel');
  await expect(articlePage(page).getByText('Do you have your order number at hand?')).toBeVisible();
});
