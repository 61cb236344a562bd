/*
 * Serves the help centre from fixed lists of articles and categories, along with the entities and
 * suggestions of the bot. Filters, queries and pages arrive as loosely shaped records, so the
 * small readers below first turn them into folder ids, a text and numbers, falling back to
 * defaults. The handlers then filter a list, cut a page out of it and describe what is left.
 * Feedback is the one thing that is stored in the world.
 */
import {articles, categories, categoriesOf, similarArticles} from '../brand/articles';
import type {Article} from '../brand/help/types';
import {findEntities} from '../brand/workflows';
import {asText, badRequest, isRecord, notFound, type Routes, type SignedExchange} from '../http/exchange';
import {nextId} from '../world/ids';
import type {World} from '../world/world';

const BASE = '/livechat/knowledge-base';

export const knowledgeBaseRoutes: Routes<SignedExchange> = {
  [`POST ${BASE}/articles-search`]: ({world, body}) => {
    const {page, size} = readPage(body.page);
    // The whole result is kept before slicing, since `count` and `hasMore` speak of all of it.
    // With 40 hits and a size of 15, page 1 holds hits 15 to 29, and `hasMore` is true because 30
    // is below 40.
    const found = articles
      .filter(article => isInFolders(article, foldersOf(body.filters)))
      .filter(article => matches(article, searchText(body.query)));
    return {
      contentRecommendations: found
        .slice(page * size, (page + 1) * size)
        .map(article => describeArticle(article, world)),
      count: found.length,
      hasMore: (page + 1) * size < found.length,
      searchId: nextId(),
    };
  },

  [`POST ${BASE}/categories-search`]: ({world, body}) => {
    // The first folder id alone counts. Without one, `parentId` is undefined and matches the
    // categories that have no parent.
    const [parentId] = Array.isArray(body.folderIds) ? body.folderIds : [];
    const start = Number(body.start ?? 0);
    // Unlike the article search, this one pages by row: `start` is an offset, not a page number.
    const end = start + Number(body.rows ?? 15);
    const found = categories.filter(category => category.parentId === parentId);
    return {
      result: found.slice(start, end).map(({id, name, description, picture}) => ({
        id,
        name,
        description,
        thumbnail: picture && `${world.origin}/pictures/${picture}`,
      })),
      totalHits: found.length,
      hasMore: end < found.length,
    };
  },

  [`POST ${BASE}/article/:id`]: ({world, params}) => describeArticle(requireArticle(params.id), world),

  [`POST ${BASE}/similar-articles/:id`]: ({params, query}) =>
    similarArticles(requireArticle(params.id).id, Number(query.rows) || 3).map(({id, title}) => ({
      id,
      content: {title},
    })),

  [`POST ${BASE}/submit/feedback`]: ({world, account, body}) => {
    requireArticle(asText(body.articleId));
    if (typeof body.helpFul !== 'boolean') throw badRequest('"helpFul" is true or false');
    // `userId` follows the spread, so a value in the body cannot stand in for the account's own.
    world.articleFeedback.push({...body, userId: account.user.userId});
  },

  /** The further pages of an entities message. */
  'POST /livechat/conversation/search-entities': ({body}) => {
    const request = isRecord(body.request) ? body.request : {};
    const {page, size} = readPage(request.page);
    // A missing or zero limit becomes undefined, and `slice` then keeps everything. The limit cuts
    // before the paging: with a limit of 20 and a size of 15, page 1 has at most five results and
    // `hasMore` is false.
    const found = findEntities(body.entityType).slice(0, Number(request.limit) || undefined);
    return {results: found.slice(page * size, (page + 1) * size), hasMore: (page + 1) * size < found.length};
  },

  /** What the bot would suggest for a question. */
  'POST /livechat/conversation/suggestions': ({body}) => {
    // An empty query matches each article, so it gets the first five.
    const results = articles.filter(article => matches(article, asText(body.query)));
    return results.slice(0, 5).map(({id, title}) => ({id, title}));
  },
};

function describeArticle({id, title, html, modifiedTime, link, isExternal}: Article, {origin}: World) {
  // An undefined `link` gets this built address. A null one means no permalink at all, which the
  // condition on `mappingDetails` below sees to; external articles carry their link in
  // `externalPermalink` instead.
  const communityPermalink = link ?? `https://example.com/help/${id}`;
  return {
    knowledgeBaseContent: {
      id,
      content: {title, markUpText: html?.replaceAll('{origin}', origin)},
      modifiedTime,
      ...(isExternal && {originType: 'EXTERNAL', externalPermalink: link}),
      ...(!isExternal && link !== null && {mappingDetails: [{communityPermalink}]}),
    },
  };
}

function requireArticle(id: string): Article {
  const article = articles.find(other => other.id === id);
  if (!article) throw notFound('There is no such article');
  return article;
}

function readPage(value: unknown) {
  const {page, size} = isRecord(value) ? value : {};
  // A size of zero or one that is not a number becomes 15, as an empty page would never lead
  // further.
  return {page: Number(page ?? 0), size: Number(size) || 15};
}

/** The folders that any of the filters names. */
function foldersOf(filters: unknown): unknown[] {
  if (!Array.isArray(filters)) return [];
  // Filters may hold further filters. One with the value `a` that contains another with the value
  // `b` gives `a` and `b` in one flat list.
  return filters
    .filter(isRecord)
    .flatMap(({filters: inner, values}) => [...(Array.isArray(values) ? values : []), ...foldersOf(inner)]);
}

/**
 * Without folders nothing is held back; otherwise one shared category is enough.
 */
const isInFolders = (article: Article, folders: unknown[]) =>
  folders.length === 0 || categoriesOf(article).some(id => folders.includes(id));

function searchText(query: unknown): string {
  const queries = isRecord(query) && Array.isArray(query.queries) ? query.queries.filter(isRecord) : [];
  // Further queries in the list are not read.
  return asText(queries[0]?.queryText);
}

/** What a reader sees of an article, for the search. */
const wordsOf = ({title, html = ''}: Article) => `${title} ${html.replace(/<[^>]*>/g, ' ')}`.toLowerCase();

function matches(article: Article, text: string): boolean {
  // Each word of the query must occur somewhere, in any order and also inside a longer word, so
  // `glaz` finds `Glazing`. Blank text splits into empty words, which every text includes, so it
  // matches all articles.
  const words = wordsOf(article);
  return text
    .toLowerCase()
    .split(/\s+/)
    .every(word => words.includes(word));
}
