/*
 * Joins two paged queries, one for categories and one for articles, into the state of a single
 * list. Both hooks run on every render, and chooseSections turns their data into sections. The
 * search text decides whose loading and failure count, and which query fetches the next page.
 */
import {useMemo} from 'react';
import type {CategoryPage} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {useKnowledgeBaseArticles, useKnowledgeBaseCategories} from './knowledgeBaseQueries';
import {chooseSections, isCategoryMode, SCREEN_TYPE, type ScreenType} from './sections';

interface SectionsOptions {
  categoryId?: string;
  screenType?: ScreenType;
  /** What stands in the search field. */
  searchQuery?: string;
  articlesEndpoint?: string;
  categoriesInitialData?: CategoryPage;
  upfrontArticlesDisabled?: boolean;
}

/** The categories and articles of a category, page by page, or the articles in it that fit a text. */
export function useKnowledgeBaseSections({
  categoryId,
  screenType = SCREEN_TYPE.CATEGORIES_AND_ARTICLES,
  searchQuery = '',
  articlesEndpoint,
  categoriesInitialData,
  upfrontArticlesDisabled = false,
}: SectionsOptions) {
  const isSearching = searchQuery !== '';
  const categories = useKnowledgeBaseCategories({
    request: {categoryId},
    lastResponse: {results: categoriesInitialData},
  });
  // On a screen for categories only, or when the caller has turned off articles up front, the
  // request is marked to be skipped.
  const articles = useKnowledgeBaseArticles({
    request: {
      categoryId,
      skip: screenType === SCREEN_TYPE.CATEGORIES_ONLY || upfrontArticlesDisabled,
      endpoint: articlesEndpoint,
    },
    isSearching,
  });

  // Taken out of the queries so that the sections are worked out anew when data changes, not on
  // every change of a loading flag.
  const [categoriesData, articlesData] = [categories.data, articles.data];
  const knowledgeBaseSections = useMemo(
    () => chooseSections({categories: categoriesData, articles: articlesData, searchQuery, screenType}),
    [categoriesData, articlesData, searchQuery, screenType],
  );

  const listsCategories = !isSearching && isCategoryMode({articles: articlesData, screenType});
  // While the user searches, the categories can neither delay nor spoil what is found.
  const shown = isSearching ? [articles] : [categories, articles];

  return {
    knowledgeBaseSections,
    categoriesData,
    articlesData,
    isLoading: shown.some(({isLoading}) => isLoading),
    isLoadingMore: shown.some(({isLoadingMore}) => isLoadingMore),
    isFailed: shown.some(({isFailed}) => isFailed),
    isFailedLoadingMore: shown.some(({isFailedLoadingMore}) => isFailedLoadingMore),
    // Only one list grows at the end: the categories in category mode, otherwise the articles,
    // with the current text so that the next page belongs to the same search.
    fetchMore: () => (listsCategories ? categories.fetchNext({}) : articles.fetchNext({query: searchQuery})),
    search: ({query}: {query: string}) => {
      // Emptying the field brings the categories back into view, so a failed request for them is
      // tried again. The caller waits for the articles only.
      if (!query && categories.hasFailed) void categories.reload({});
      return articles.reload({query});
    },
  };
}
