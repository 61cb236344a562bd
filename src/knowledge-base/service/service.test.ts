/*
 * Checks how requests for folders and articles are built from a page, a category and a text, how
 * the two answers become the sections of a list, and how malformed answers are treated. The body
 * builders and chooseSections are called directly with plain values. Only the last test goes
 * through knowledgeBaseApi, with the post method of restClient replaced by a spy, so that each
 * answer can be set by hand.
 */
import {expect, test, vi} from 'vitest';
import {restClient} from '../../core/rest/restClient';
import type {ArticlePage, CategoryPage} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {knowledgeBaseApi} from './knowledgeBaseApi';
import {articlesBody, categoriesBody} from './requestBodies';
import {chooseSections, SCREEN_TYPE} from './sections';

const page = {pageNumber: 2, pageSize: 15};

test('the top of the knowledge base is asked for without a folder, any other by its id', () => {
  // Categories are paged by row, counted from zero: page 2 of 15 rows starts at 2 × 15 = 30.
  // Articles below get the page number itself.
  expect(categoriesBody({...page, categoryId: 'ROOT'})).toEqual({
    start: 30,
    rows: 15,
    scope: 'ONLY_TOP_LEVEL_FOLDERS',
  });
  expect(categoriesBody({...page, categoryId: 'care'})).toMatchObject({folderIds: ['care']});

  expect(articlesBody({...page, categoryId: 'ROOT'})).toMatchObject({filters: []});
  // An article belongs to a folder if it lies in it or is merely related to it, hence the OR over
  // two fields.
  expect(articlesBody({...page, categoryId: 'care'})).toMatchObject({
    page: {page: 2, size: 15},
    filters: [
      {
        filterType: 'OR',
        filters: [
          {field: 'KB_FOLDER_ID', filterType: 'IN', values: ['care']},
          {field: 'KB_RELATED_FOLDER_IDS', filterType: 'IN', values: ['care']},
        ],
      },
    ],
  });
});

test('articles come either by how well they fit a text or by their age', () => {
  // An empty text counts as no search: the newest come first and the body has no query at all.
  const all = articlesBody({...page, categoryId: 'ROOT', query: ''});
  expect(all).toMatchObject({sorts: [{key: 'KB_CREATED_DATE', order: 'DESC'}]});
  expect(all).not.toHaveProperty('query');

  // With a text the sorts must be gone, as the boosts decide the order: a hit in the title weighs
  // 4, in the body 2, in the tags 1.
  const found = articlesBody({...page, categoryId: 'ROOT', query: 'mug'});
  expect(found).not.toHaveProperty('sorts');
  expect(found).toMatchObject({
    query: {
      queries: [
        {boost: 4, field: 'KB_TITLE', queryText: 'mug'},
        {boost: 2, field: 'KB_MARK_UP_TEXT', queryText: 'mug'},
        {boost: 1, field: 'KB_TAGS_TEXT', queryText: 'mug'},
      ],
    },
  });
});

const categories = (totalHits: number): CategoryPage => ({
  result: Array.from({length: totalHits}, (_, index) => ({id: `folder-${index}`})),
  totalHits,
});
const articles = {contentRecommendations: [{knowledgeBaseContent: {id: 'one'}}], count: 1};
const {CATEGORIES_AND_ARTICLES, CATEGORIES_ONLY} = SCREEN_TYPE;

// Next to articles, five categories are cut to three with a "see all", while exactly three need
// none. Without articles nothing is cut, and a search drops the categories.
test.each<[string, CategoryPage, ArticlePage, string, string[]]>([
  ['five categories over articles', categories(5), articles, '', ['CATEGORIES 3 see all', 'ARTICLES 1']],
  ['three categories over articles', categories(3), articles, '', ['CATEGORIES 3', 'ARTICLES 1']],
  ['no articles', categories(5), {}, '', ['CATEGORIES 5']],
  ['no categories', {}, articles, '', ['ARTICLES 1']],
  ['a text in the search field', categories(5), articles, 'mug', ['ARTICLES 1']],
  ['nothing', {}, {}, '', []],
])('a category with %s lists the right rows', (_, known, found, searchQuery, shown) => {
  const describe = (screenType: keyof typeof SCREEN_TYPE) =>
    chooseSections({categories: known, articles: found, searchQuery, screenType}).map(
      ({type, data, shouldShowSeeAll}) => `${type} ${data.length}${shouldShowSeeAll ? ' see all' : ''}`,
    );
  expect(describe(CATEGORIES_AND_ARTICLES)).toEqual(shown);
  // On a screen for categories only, the same five are listed in full and without "see all", even
  // though articles are passed in.
  if (known.totalHits && !searchQuery) {
    expect(describe(CATEGORIES_ONLY)).toEqual([`CATEGORIES ${known.totalHits}`]);
  }
});

test('an answer of another kind is a failure, and one bad article in a list spoils no other', async () => {
  const post = vi.spyOn(restClient, 'post');
  const answer = (data: unknown) => post.mockResolvedValue({data, status: 200, headers: {}});
  const {fetchKnowledgeBaseArticle, fetchKnowledgeBaseArticles} = knowledgeBaseApi;

  // All of these come with status 200, so the rejection has to come from looking at the shape of
  // the data.
  for (const data of ['<!doctype html>', [], {knowledgeBaseContent: null}]) {
    answer(data);
    await expect(fetchKnowledgeBaseArticle('one')).rejects.toThrow();
  }
  answer({contentRecommendations: {}});
  await expect(fetchKnowledgeBaseArticles({payload: {}})).rejects.toThrow();

  const content = {title: {en: 'No text'}, markUpText: null};
  // The two entries without content are dropped. The third is kept and mended: the number 7
  // becomes the text '7', and a title or body that is no text becomes an empty one.
  answer({
    contentRecommendations: [null, {knowledgeBaseContent: null}, {knowledgeBaseContent: {id: 7, content}}],
  });
  const {contentRecommendations = []} = await fetchKnowledgeBaseArticles({payload: {}});
  expect(contentRecommendations.map(article => article.knowledgeBaseContent)).toEqual([
    expect.objectContaining({id: '7', content: {title: '', markUpText: ''}}),
  ]);
});
