import type {Page} from '@playwright/test';
import {expect, test} from './test';

const ARTICLES = '/livechat/knowledge-base/articles-search';
const CATEGORIES = '/livechat/knowledge-base/categories-search';

interface SentRequest {
  path: string;
  body: {page?: {page: number}};
}

/** On the screen on top: those below it keep their rows. */
const row = (page: Page, name: string) => page.getByRole('button', {name, exact: true}).last();
const searchField = (page: Page) => page.getByPlaceholder('Search articles').last();

/** Rolls on until the row is there. */
async function scrollTo(page: Page, name: string): Promise<void> {
  await page.mouse.move(200, 600);
  await expect
    .poll(
      async () => {
        await page.mouse.wheel(0, 1500);
        return row(page, name).isVisible();
      },
      {intervals: [50]},
    )
    .toBe(true);
}

test('a folder can be read to its last article, and is there at once when it is opened again', async ({
  page,
  openMessenger,
  dev,
}) => {
  await openMessenger();
  await row(page, 'See All').click();
  await expect(page.getByText('Articles(338)')).toBeVisible();
  await row(page, 'See All').click();
  await row(page, 'Care from A to Z').click();
  await expect(page.getByText('Articles(300)')).toBeVisible();

  // A page that fails is not asked for again by itself, nor are those behind it.
  await dev('respond', {path: ARTICLES, status: 500});
  await page.mouse.move(200, 600);
  await page.mouse.wheel(0, 1500);
  const askedPages = async () => {
    const requests = await dev<SentRequest[]>('requests');
    return requests.filter(({path}) => path === ARTICLES).map(({body}) => body.page?.page);
  };
  await expect.poll(askedPages).toEqual([0, 0, 1]);
  await page.waitForTimeout(1500);
  expect(await askedPages()).toEqual([0, 0, 1]);
  await page.mouse.wheel(0, -100);
  await scrollTo(page, 'Giving glasses away');

  await page.getByTestId('modernBackIcon').or(page.getByTestId('classicBackIcon')).last().click();
  await expect(page.getByText('Articles(300)')).toHaveCount(0);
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
  await searchField(page).fill('mug');
  await expect.poll(async () => JSON.stringify(await dev('requests'))).toContain('"queryText":"mug"');
  await searchField(page).fill('wool');
  await expect(row(page, 'Washing wool')).toBeVisible();
  await page.waitForTimeout(2000);
  await expect(row(page, 'Washing wool')).toBeVisible();

  await searchField(page).fill('xyzzy');
  await expect(page.getByText('Search Results(0)')).toBeVisible();
  await searchField(page).fill('');
  await expect(page.getByText('Categories(8)')).toBeVisible();
  await expect(failure).toHaveCount(0);
});
