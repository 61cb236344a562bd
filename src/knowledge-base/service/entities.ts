/*
 * Brings categories and articles into one shape for display, with an icon and a scene that depend
 * on the type. The adapters and the key extractors are tables keyed by the same type names, so a
 * new type needs an entry in both.
 */
import {namesOf} from '../../core/utils/names';
import {SCENE_NAMES} from '../../shell/navigation/sceneNames';
import type {
  KnowledgeBaseArticle,
  KnowledgeBaseCategory,
} from '../../state/knowledgeBase/knowledgeBaseReducer';
import type {IconName} from '../../ui-foundation/icons/names';

export const ENTITY_TYPE = namesOf('CATEGORIES', 'ARTICLES');
export type EntityType = keyof typeof ENTITY_TYPE;
export type Entity = KnowledgeBaseCategory | KnowledgeBaseArticle;

/** The id of an entity, by its type. */
export const keyExtractors = {
  CATEGORIES: (category: KnowledgeBaseCategory) => category.id,
  // Undefined when the article came without content, which callers have to expect.
  ARTICLES: (article: KnowledgeBaseArticle) => article.knowledgeBaseContent?.id,
};

export interface AdaptedItem {
  id?: string;
  title?: string;
  description?: string;
  imageUrl?: string;
  iconName: IconName;
  /** The scene that shows it. */
  route: string;
  modifiedTime?: number | string;
  markUpText?: string;
}

const adapters: Record<EntityType, (entity: Entity) => AdaptedItem> = {
  CATEGORIES: (category: KnowledgeBaseCategory) => ({
    id: category.id,
    title: category.name,
    description: category.description,
    imageUrl: category.thumbnail,
    iconName: 'feed',
    route: SCENE_NAMES.KnowledgeBase,
  }),
  ARTICLES: ({knowledgeBaseContent}: KnowledgeBaseArticle) => ({
    id: knowledgeBaseContent?.id,
    title: knowledgeBaseContent?.content?.title,
    iconName: 'knowledge-base',
    route: SCENE_NAMES.KBArticle,
    modifiedTime: knowledgeBaseContent?.modifiedTime,
    markUpText: knowledgeBaseContent?.content?.markUpText,
  }),
};

/** What a row, or the head of an article, shows of a category or an article. */
export function getAdaptedItem({type, entity}: {type: string; entity?: Entity}): Partial<AdaptedItem> {
  // Only the table's own keys count, so a type such as 'toString' gives an empty record instead of
  // an inherited function. Without an entity the icon and the route are still there, and the other
  // fields are undefined.
  return Object.hasOwn(adapters, type) ? adapters[type as EntityType](entity ?? {}) : {};
}
