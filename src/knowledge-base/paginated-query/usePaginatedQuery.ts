import {useLayoutEffect, useRef, useState} from 'react';
import {EMPTY_OBJECT, insertIf} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useOnceOnlineAgain} from '../../ui-foundation/contexts/onlineAgain';
import {
  DEFAULT_PAGE_SIZE,
  FETCH_STATUS,
  type PageInfo,
  PaginatedRequest,
  type QueryFlags,
  REQUEST_TYPE,
  type RequestType,
} from './PaginatedRequest';

export interface PageRequest<Query = string> {
  requestType: RequestType;
  pageInfo: PageInfo;
  query?: Query;
}

export type PendingPage<Answer> = Promise<Answer> & {cancel?: () => void};

export interface AdaptedAnswer<Page> {
  data?: Page;
  hasMore?: boolean;
  totalCount?: number;
}

export interface PaginatedQueryOptions<Answer, Page, Query = string> {
  /** Fetches one page. */
  queryFn?: (request: PageRequest<Query>) => PendingPage<Answer>;
  responseAdapter?: (
    answer: Answer,
    request: PageRequest<Query>,
  ) => AdaptedAnswer<Page> | undefined | Promise<AdaptedAnswer<Page> | undefined>;
  pageSize?: number;
  onSuccess?: (data: Page | undefined) => void;
  onError?: (error: Error) => void;
  onSettled?: (outcome: {type: 'SUCCESS'; data?: Page} | {type: 'ERROR'; data: Error}) => void;
  cancelOnUnmount?: boolean;
}

/** Pages that are lists become one list. Of pages that are records the first stands alone, more of them are a list. */
type LoadedData<Page> = Page extends readonly unknown[] ? Page : Page | Page[];

interface QueryMeta extends Partial<QueryFlags> {
  /** The page to ask for next. */
  pageInfo?: PageInfo;
  hasMore?: boolean;
  totalCount?: number;
  error?: Error;
}

interface QueryState<Page> {
  data: LoadedData<Page> | Readonly<Record<string, never>>;
  meta: QueryMeta;
}

const CANCELLED = 'Request cancelled by user';

const isFromStart = (type: RequestType) => type === REQUEST_TYPE.FETCH || type === REQUEST_TYPE.REFRESH;

/** Loads a list page by page from any source. The first page is asked for when the view shows. */
export function usePaginatedQuery<Answer, Page, Query = string>(
  options: PaginatedQueryOptions<Answer, Page, Query>,
) {
  const latest = useLatest(options);
  const [{onSuccess, onError, onSettled, cancelOnUnmount = true}] = useState(options);
  const [state, setState] = useState<QueryState<Page>>({data: EMPTY_OBJECT, meta: {}});
  // Several calls may follow one another before the next drawing.
  const current = useRef(state);

  const [operations] = useState(() => {
    let held: PendingPage<Answer> | undefined;
    let latestRequest: PaginatedRequest | undefined;
    let latestQuery: Query | undefined;

    const change = (meta: QueryMeta, data = current.current.data) => {
      current.current = {data, meta};
      setState(current.current);
    };

    async function run(requestType: RequestType, query?: Query): Promise<void> {
      const {queryFn, responseAdapter, pageSize = DEFAULT_PAGE_SIZE} = latest.current;
      if (!queryFn) return;
      const fromStart = isFromStart(requestType);
      const {meta} = current.current;
      const pageInfo = {...insertIf(fromStart, {pageNumber: 0}, meta.pageInfo), size: pageSize};
      const request = new PaginatedRequest({requestType, pageInfo});
      latestRequest = request;
      latestQuery = query;
      change({
        ...(requestType === REQUEST_TYPE.LOAD_MORE && meta),
        ...request.generateFlags(FETCH_STATUS.LOADING),
        pageInfo,
      });

      const info: PageRequest<Query> = {requestType, pageInfo, query};
      const load = async () => {
        held = queryFn(info);
        return (await responseAdapter?.(await held, info)) ?? {};
      };
      const [answer, error] = await to<AdaptedAnswer<Page>>(load());
      if (error?.message === CANCELLED) return;

      // An answer that another request has overtaken is kept by those who store it, but no longer shown.
      const settle = (changes: QueryMeta, data?: QueryState<Page>['data']) => {
        if (latestRequest !== request) return;
        const status = error ? FETCH_STATUS.ERROR : FETCH_STATUS.SUCCESS;
        change({...current.current.meta, ...request.generateFlags(status), ...changes}, data);
      };

      if (error) {
        onError?.(error);
        onSettled?.({type: 'ERROR', data: error});
        settle({error});
        return;
      }
      const {data, hasMore, totalCount} = answer;
      settle(
        {hasMore, totalCount, pageInfo: request.getUpdatedPageInfo()},
        request.getUpdatedData(data, current.current.data) as QueryState<Page>['data'],
      );
      onSuccess?.(data);
      onSettled?.({type: 'SUCCESS', data});
    }

    return {
      /** Asks for the next page, unless there is none or it is on its way. */
      fetchNext({query}: {query?: Query} = {}): void {
        const {hasMore, isLoadingMore} = current.current.meta;
        if (hasMore && !isLoadingMore) void run(REQUEST_TYPE.LOAD_MORE, query);
      },
      reload: ({query}: {query?: Query} = {}) => run(REQUEST_TYPE.FETCH, query),
      refresh: () => run(REQUEST_TYPE.REFRESH),
      tryAgain: () => run(REQUEST_TYPE.FETCH, latestQuery),
      cancelRequest(): void {
        held?.cancel?.();
        held = undefined;
      },
    };
  });

  useLayoutEffect(() => {
    // Shown again after it was hidden, the view still says what was looked for.
    void operations.tryAgain();
    if (cancelOnUnmount) return operations.cancelRequest;
  }, [operations, cancelOnUnmount]);

  useOnceOnlineAgain(Boolean(state.meta.isFailed), operations.tryAgain);

  return {...operations, ...state.meta, data: state.data};
}
