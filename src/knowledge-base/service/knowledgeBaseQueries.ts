import {useMemo} from 'react';
import {useStore} from 'react-redux';
import type {StoreAction} from '../../core/records';
import {
  type ArticlePage,
  type CategoryPage,
  DEFAULT_CATEGORY,
  fetchedArticles,
  fetchedCategories,
  getArticles,
  getCategories,
  type KnowledgeBaseState,
} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {getKnowledgeBaseState, type RootState} from '../../state/rootState';
import {useStoreDispatch} from '../../state/useStoreDispatch';
import {heldPagesFirst, type ListAnswer, STANDARD_PAGE_SIZE} from '../paginated-query/heldPages';
import {type PageRequest, usePaginatedQuery} from '../paginated-query/usePaginatedQuery';
import {type Entity, keyExtractors} from './entities';
import {knowledgeBaseApi} from './knowledgeBaseApi';
import {mergeResult} from './mergeResult';
import {articlesBody, categoriesBody, type EntitiesRequest} from './requestBodies';

interface QueryOptions<Page> {
  request?: {
    categoryId?: string;
    /** Shows only what is held already, unless the user searches. */
    skip?: boolean;
    endpoint?: string;
    page?: {size?: number};
  };
  /** To start from while the store has nothing of the category. */
  lastResponse?: {results?: Page};
  /** The user looks for something, so what is held is not what is wanted. */
  isSearching?: boolean;
}

/** What is asked for, with what stands in for all that is left out. */
const getParams = <Page>({request = {}, lastResponse = {}}: QueryOptions<Page>) => ({
  initialData: lastResponse.results,
  shouldSkip: request.skip,
  pageSize: request.page?.size || STANDARD_PAGE_SIZE,
  categoryId: request.categoryId || DEFAULT_CATEGORY,
  endpoint: request.endpoint,
});

/** What differs between the categories and the articles of a category. */
interface Source<Page extends ListAnswer> {
  listField: keyof Page & string;
  countField: keyof Page & string;
  getHeld: (state: KnowledgeBaseState, categoryId: string) => Page | undefined;
  fetchPage: (request: EntitiesRequest & {query?: string; endpoint?: string}) => Promise<Page>;
  fetched: (page: Page & {categoryId: string}) => StoreAction;
  keyExtractor: (entity: Entity) => unknown;
}

const categoriesSource: Source<CategoryPage> = {
  listField: 'result',
  countField: 'totalHits',
  getHeld: getCategories,
  fetchPage: request => knowledgeBaseApi.fetchKnowledgeBaseCategories(categoriesBody(request)),
  fetched: fetchedCategories,
  keyExtractor: keyExtractors.CATEGORIES,
};

const articlesSource: Source<ArticlePage> = {
  listField: 'contentRecommendations',
  countField: 'count',
  getHeld: getArticles,
  fetchPage: ({endpoint, ...request}) =>
    knowledgeBaseApi.fetchKnowledgeBaseArticles({payload: articlesBody(request), endpoint}),
  fetched: fetchedArticles,
  keyExtractor: keyExtractors.ARTICLES,
};

function useKnowledgeBaseQuery<Page extends ListAnswer>(
  {listField, countField, getHeld, fetchPage, fetched, keyExtractor}: Source<Page>,
  {isSearching = false, ...options}: QueryOptions<Page>,
) {
  const store = useStore<RootState>();
  const dispatch = useStoreDispatch();
  const {initialData, shouldSkip, pageSize, categoryId, endpoint} = getParams(options);

  const held = {
    getHeld: () => getHeld(getKnowledgeBaseState(store.getState()), categoryId) ?? initialData,
    listField,
    countField,
  };
  const loadPage = heldPagesFirst<Page>({
    ...held,
    fetchPage: async ({pageInfo, query}) => {
      // What is not held is not shown either, unless the user searches for it.
      if (shouldSkip && !query) return {...held.getHeld(), [listField]: undefined} as unknown as Page;
      return fetchPage({categoryId, pageNumber: pageInfo.pageNumber ?? 0, pageSize, query, endpoint});
    },
  });

  const query = usePaginatedQuery({
    pageSize,
    queryFn: loadPage,
    responseAdapter: (answer: Page, {query: __searchQuery}: PageRequest) => ({
      data: {...answer, __searchQuery},
      hasMore: answer.hasMore,
    }),
    onSuccess(loaded) {
      const {__searchQuery, ...answer} = loaded ?? {};
      if (__searchQuery || shouldSkip) return;
      dispatch(fetched({...(answer as Page), categoryId}));
    },
  });
  const {data, isLoading = true, isFailed = false} = query;
  const merged = useMemo(
    () => mergeResult({data: data as Page | Page[], listField, keyExtractor}),
    [data, listField, keyExtractor],
  );
  // A known category is there at once, also where the server is asked for the latest or cannot be reached.
  const known = (isLoading || isFailed) && !isSearching ? held.getHeld() : undefined;
  return {
    ...query,
    data: known ?? merged,
    isLoading: isLoading && !known,
    isFailed: isFailed && !known,
    /** Also where the user sees nothing of it. */
    hasFailed: isFailed,
  };
}

export const useKnowledgeBaseCategories = (options: QueryOptions<CategoryPage>) =>
  useKnowledgeBaseQuery(categoriesSource, options);

export const useKnowledgeBaseArticles = (options: QueryOptions<ArticlePage>) =>
  useKnowledgeBaseQuery(articlesSource, options);
