import {findEntities} from '../workflows';
import {type MakePayload, templatePayload} from './making';

interface Suggestions {
  title: string;
  entityType?: string;
  held: number;
  /** Of all that there is, the search behind the message finds so many. */
  limit?: number;
  totalCount?: number;
  hasMore?: boolean;
  more?: object;
}

const suggestions =
  ({
    title,
    entityType = 'KNOWLEDGE_BASE_CONTENT',
    held,
    limit,
    more,
    ...response
  }: Suggestions): MakePayload =>
  () =>
    templatePayload('QUILLMAR_ENTITIES', {
      title,
      entityType,
      request: {limit},
      response: {results: findEntities(entityType).slice(0, held), ...response},
      ...more,
    });

const entityType = 'GUIDED_WORKFLOW_CONTENT';

/** Articles and workflows that the bot has found, with more or less of them already in the message. */
export const suggestionKinds: Record<string, MakePayload> = {
  '30 articles held': suggestions({title: 'All of them are here', held: 30, totalCount: 30, hasMore: false}),
  '15 of 40 articles': suggestions({title: 'The first of forty', held: 15, limit: 40, totalCount: 40}),
  '40 workflows': suggestions({title: 'What is broken?', entityType, held: 10, limit: 40, totalCount: 40}),
  'articles to search': suggestions({
    title: 'Is it one of these?',
    held: 8,
    totalCount: 300,
    hasMore: true,
    more: {showSearchBar: true, searchPlaceholder: 'Look for another one'},
  }),
  'articles without a count': suggestions({title: 'Nobody has counted them', held: 4}),
};
