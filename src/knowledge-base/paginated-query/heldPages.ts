import type {LooseRecord} from '../../core/records';
import type {PageRequest, PendingPage} from './usePaginatedQuery';

export const STANDARD_PAGE_SIZE = 15;

/** An answer with a list in one of its fields. */
export interface ListAnswer extends LooseRecord {
  hasMore?: boolean;
}

interface HeldPages<Answer> {
  /** The answer that is there already, with the items of all its pages. Read for every request. */
  getHeld: () => Answer | undefined;
  /** The field with the list, and the one with the number of all items, whether they are held or not. */
  listField: keyof Answer & string;
  countField: keyof Answer & string;
  fetchPage: (request: PageRequest) => PendingPage<Answer>;
}

interface PageParams<Item> {
  /** What is held. */
  initialData?: readonly Item[];
  pageNumber?: number;
  pageSize?: number;
  query?: string;
}

/** One page of what is held. The server is asked when that does not fill it, and always for a search. */
export function getRequestParams<Item>({
  initialData = [],
  pageNumber = 0,
  pageSize = STANDARD_PAGE_SIZE,
  query,
}: PageParams<Item>): {shouldFetch: boolean; data?: Item[]; hasMore?: boolean} {
  const end = (pageNumber + 1) * pageSize;
  if (query || end > initialData.length) return {shouldFetch: true};
  const data = initialData.slice(pageNumber * pageSize, end);
  return {shouldFetch: false, data, hasMore: initialData.length > end};
}

export function getHeldPage<Answer extends ListAnswer>(
  {getHeld, listField, countField}: Omit<HeldPages<Answer>, 'fetchPage'>,
  {pageInfo: {pageNumber = 0, size: pageSize = STANDARD_PAGE_SIZE}, query}: Omit<PageRequest, 'requestType'>,
): Answer | undefined {
  const held = getHeld();
  const items = held?.[listField];
  if (!held || !Array.isArray(items)) return undefined;
  const {shouldFetch, data, hasMore} = getRequestParams({initialData: items, pageNumber, pageSize, query});
  if (shouldFetch) return undefined;
  const hasMoreBehind = held.hasMore ?? Number(held[countField] ?? 0) > (pageNumber + 1) * pageSize;
  return {...held, [listField]: data, hasMore: hasMore || hasMoreBehind};
}

/** The page function of a list that is there in part: what is held comes first. */
export const heldPagesFirst =
  <Answer extends ListAnswer>({fetchPage, ...held}: HeldPages<Answer>) =>
  (request: PageRequest): PendingPage<Answer> => {
    const page = getHeldPage(held, request);
    return page ? Promise.resolve(page) : fetchPage(request);
  };
