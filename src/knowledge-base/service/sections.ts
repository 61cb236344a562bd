/*
 * Turns loaded categories and articles into the sections that a category's screen lists.
 * chooseSections first settles how many categories may stand on top, has both sections built, and
 * then picks those that suit the search and the screen type. Each section carries its own key
 * extractor, so a list can show both kinds of entity.
 */
import {namesOf} from '../../core/utils/names';
import type {ArticlePage, CategoryPage} from '../../state/knowledgeBase/knowledgeBaseReducer';
import {ENTITY_TYPE, type Entity, type EntityType, keyExtractors} from './entities';

export const SCREEN_TYPE = namesOf('CATEGORIES_AND_ARTICLES', 'CATEGORIES_ONLY');
export type ScreenType = keyof typeof SCREEN_TYPE;

/** So many categories stand above the articles. */
export const MAX_UPFRONT_CATEGORIES = 3;

export interface KnowledgeBaseSection {
  [field: string]: unknown;
  key: EntityType;
  type: EntityType;
  /** How many there are in all. */
  metrics?: number;
  data: readonly Entity[];
  keyExtractor: (entity: Entity) => string | undefined;
  shouldShowSeeAll?: boolean;
  searchId?: string;
}

interface LoadedEntities {
  categories: CategoryPage;
  articles: ArticlePage;
  /** All when it is left out. */
  upfrontCategoriesCount?: number;
}

/**
 * Without a count, slice(0, undefined) keeps all categories and "see all" stays off. With a count
 * of 3 and 5 hits, three are shown and it is on; with 3 hits it is off. The comparison uses the
 * server's total, not the number loaded.
 */
export function buildKnowledgeBaseSections({
  categories,
  articles,
  upfrontCategoriesCount,
}: LoadedEntities): Record<EntityType, KnowledgeBaseSection> {
  const {CATEGORIES, ARTICLES} = ENTITY_TYPE;
  return {
    CATEGORIES: {
      key: CATEGORIES,
      type: CATEGORIES,
      metrics: categories.totalHits,
      data: (categories.result ?? []).slice(0, upfrontCategoriesCount),
      keyExtractor: keyExtractors.CATEGORIES,
      shouldShowSeeAll:
        upfrontCategoriesCount !== undefined && (categories.totalHits ?? 0) > upfrontCategoriesCount,
    },
    ARTICLES: {
      key: ARTICLES,
      type: ARTICLES,
      metrics: articles.count,
      searchId: articles.searchId,
      data: articles.contentRecommendations ?? [],
      keyExtractor: keyExtractors.ARTICLES,
    },
  };
}

interface ShownEntities extends Omit<LoadedEntities, 'upfrontCategoriesCount'> {
  screenType: ScreenType;
  searchQuery: string;
}

/** Where a category has no articles, its whole screen belongs to the categories in it. */
export const isCategoryMode = ({articles, screenType}: Pick<ShownEntities, 'articles' | 'screenType'>) =>
  !articles.count || screenType === SCREEN_TYPE.CATEGORIES_ONLY;

/** What a category's screen lists, without sections that would be empty. */
export function chooseSections({searchQuery, screenType, ...loaded}: ShownEntities): KnowledgeBaseSection[] {
  // An article count of 0 or none at all lifts the limit, as does a screen for categories only.
  const sections = buildKnowledgeBaseSections({
    ...loaded,
    upfrontCategoriesCount: isCategoryMode({...loaded, screenType}) ? undefined : MAX_UPFRONT_CATEGORIES,
  });
  const {CATEGORIES, ARTICLES} = sections;
  const isForCategoriesOnly = screenType === SCREEN_TYPE.CATEGORIES_ONLY;
  // A search comes before the screen type: it lists articles alone, even on a screen for
  // categories only. If it finds none, the result is an empty list.
  const shown = searchQuery ? [ARTICLES] : isForCategoriesOnly ? [CATEGORIES] : [CATEGORIES, ARTICLES];
  return shown.filter(({data}) => data.length > 0);
}
