/*
 * Builds a paginated query that can start from the attachment's own response and fetches further
 * pages through conversationService. Each answer is checked and reduced to its records and a
 * hasMore value, and the collected records are then made unique by id. Callers get the query's own
 * state with data replaced by that list.
 */
import {useMemo} from 'react';
import type {ConversationId} from '../../core/records';
import {EMPTY_ARRAY, getUniqueElementsFromArray, isPlainRecord} from '../../core/utils/objects';
import {conversationService} from '../../sync/conversations/conversationService';
import type {EntitiesAttachment, Entity} from '../../templates/entities/entityTypes';
import {heldPagesFirst, type ListAnswer, STANDARD_PAGE_SIZE} from '../paginated-query/heldPages';
import {usePaginatedQuery} from '../paginated-query/usePaginatedQuery';

interface EntitiesAnswer extends ListAnswer {
  results?: Entity[];
  totalCount?: number;
}

/** The entities of a message: first those that it holds, then further pages of the search behind it. */
export function useEntitiesQuery(attachment: EntitiesAttachment, conversationId: ConversationId | undefined) {
  const {entityType, request, response} = attachment;
  // A size of 0 falls back to the standard size too, since || is used and not ??.
  const pageSize = request?.page?.size || STANDARD_PAGE_SIZE;
  const query = usePaginatedQuery<EntitiesAnswer, Entity[]>({
    pageSize,
    queryFn: heldPagesFirst<EntitiesAnswer>({
      getHeld: () => response,
      listField: 'results',
      countField: 'totalCount',
      fetchPage: ({pageInfo: {pageNumber, size}}) =>
        conversationService.fetchQuillmarEntities({
          entityType,
          conversationId,
          request: {...request, page: {size, page: pageNumber}},
        }),
    }),
    responseAdapter(answer, {pageInfo: {pageNumber = 0}}) {
      if (!isPlainRecord(answer)) throw new Error('The answer holds no entities');
      const {results = [], hasMore} = answer;
      // Used when the answer itself has no hasMore. With a page size of 10 and a total of 25, page
      // 1 gives 20 < 25, so there is more, and page 2 gives 30 < 25, so there isn't.
      const isMoreKnown = (pageNumber + 1) * pageSize < (response?.totalCount ?? 0);
      return {data: results.filter(isPlainRecord), hasMore: hasMore ?? isMoreKnown};
    },
  });
  const data = useMemo(() => {
    const entities = Array.isArray(query.data) ? query.data : EMPTY_ARRAY;
    // An entity without an id is its own key, so several of them aren't taken for duplicates of
    // one another.
    return getUniqueElementsFromArray<Entity>(entities, entity => entity.id ?? entity);
  }, [query.data]);
  return {...query, data};
}
