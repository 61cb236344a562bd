/*
 * Collects the categories and articles of the knowledge base page by page, under the id of the
 * category they were asked for. The reducer adds a page's items to those already held and takes
 * the page's other fields as they come, so `hasMore` and the totals describe the latest answer.
 * The selectors read the same entries, and share the reducer's key for the top when no category is
 * given.
 */
import type {LooseRecord, StoreAction} from '../../core/records';
import {getUniqueElementsFromArray} from '../../core/utils/objects';
import {prefixTypes} from '../actions/types';
import {ownValue} from '../ownValue';

export const KNOWLEDGE_BASE_ACTION_TYPES = prefixTypes('@knowledgeBase/', [
  'CATEGORIES_LOADED',
  'ARTICLES_LOADED',
]);

/** Stands for the top of the knowledge base where no category is named. */
export const DEFAULT_CATEGORY = 'ROOT';

export interface KnowledgeBaseCategory extends LooseRecord {
  id?: string;
  name?: string;
  description?: string;
  /** The address of a picture. */
  thumbnail?: string;
}

export interface KnowledgeBaseContent extends LooseRecord {
  id?: string;
  content?: {title?: string; markUpText?: string} & LooseRecord;
  modifiedTime?: number | string;
  /** "EXTERNAL" for an article that is kept outside the knowledge base. */
  originType?: string;
  externalPermalink?: string;
  mappingDetails?: {communityPermalink?: string}[];
}

export interface KnowledgeBaseArticle extends LooseRecord {
  knowledgeBaseContent?: KnowledgeBaseContent;
}

/** The fields of the last page, with the items of all pages so far. */
export interface CategoryPage extends LooseRecord {
  result?: KnowledgeBaseCategory[];
  hasMore?: boolean;
  /** Of all pages. */
  totalHits?: number;
}

export interface ArticlePage extends LooseRecord {
  contentRecommendations?: KnowledgeBaseArticle[];
  hasMore?: boolean;
  /** Of all pages. */
  count?: number;
  searchId?: string;
}

/** One page of the server's answer about a category. */
export const fetchedCategories = (payload: CategoryPage): StoreAction => ({
  type: KNOWLEDGE_BASE_ACTION_TYPES.CATEGORIES_LOADED,
  payload,
});
export const fetchedArticles = (payload: ArticlePage): StoreAction => ({
  type: KNOWLEDGE_BASE_ACTION_TYPES.ARTICLES_LOADED,
  payload,
});

/**
 * Categories and articles arrive through separate actions, so an entry can hold one without the
 * other.
 */
export interface KnowledgeBaseState {
  byId: Readonly<Record<string, {categories?: CategoryPage; articles?: ArticlePage}>>;
}

/**
 * Puts the added items behind the held ones and keeps one for each id, so a page that overlaps the
 * last does not double its items: 1 and 2 followed by 2 and 3 leave one each of 1, 2 and 3. The
 * defaults cover a first page, which has nothing before it, and an answer without a list.
 */
const appendNew = <Item>(items: Item[] = [], added: Item[] = [], getId: (item: Item) => unknown): Item[] =>
  getUniqueElementsFromArray([...items, ...added], getId);

export function knowledgeBaseReducer(
  state: KnowledgeBaseState = {byId: {}},
  {type, payload}: StoreAction,
): KnowledgeBaseState {
  // Runs for every action of the store, before the type is known, so a missing payload must not
  // throw here.
  const categoryId = (payload as {categoryId?: string} | undefined)?.categoryId || DEFAULT_CATEGORY;
  const entry = ownValue(state.byId, categoryId);
  switch (type) {
    case KNOWLEDGE_BASE_ACTION_TYPES.CATEGORIES_LOADED: {
      const page = payload as CategoryPage;
      const result = appendNew(entry?.categories?.result, page.result, category => category.id);
      // The order of the spreads matters: `result` comes after `page`, or the page's own items
      // would replace the merged list. Spreading `entry` keeps the articles of the same category.
      return {byId: {...state.byId, [categoryId]: {...entry, categories: {...page, result}}}};
    }
    case KNOWLEDGE_BASE_ACTION_TYPES.ARTICLES_LOADED: {
      const page = payload as ArticlePage;
      // An article's id lies one level down, in its content, unlike that of a category.
      const contentRecommendations = appendNew(
        entry?.articles?.contentRecommendations,
        page.contentRecommendations,
        article => article.knowledgeBaseContent?.id,
      );
      return {byId: {...state.byId, [categoryId]: {...entry, articles: {...page, contentRecommendations}}}};
    }
    default:
      return state;
  }
}

/**
 * Undefined until a first page has arrived, which lets callers tell "not loaded" from a page
 * without items.
 */
export const getCategories = (state: KnowledgeBaseState | undefined, categoryId = DEFAULT_CATEGORY) =>
  ownValue(state?.byId, categoryId)?.categories;
export const getArticles = (state: KnowledgeBaseState | undefined, categoryId = DEFAULT_CATEGORY) =>
  ownValue(state?.byId, categoryId)?.articles;
