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

/** One page of what is held; nothing when that does not fill it. */
export function getHeldPage<Answer extends ListAnswer>(
  {getHeld, listField, countField}: Omit<HeldPages<Answer>, 'fetchPage'>,
  {pageNumber = 0, size = STANDARD_PAGE_SIZE}: PageRequest['pageInfo'],
): Answer | undefined {
  const held = getHeld();
  const items = held?.[listField];
  const end = (pageNumber + 1) * size;
  if (!held || !Array.isArray(items) || end > items.length) return undefined;
  const hasMoreBehind = held.hasMore ?? Number(held[countField] ?? 0) > end;
  return {
    ...held,
    [listField]: items.slice(pageNumber * size, end),
    hasMore: items.length > end || hasMoreBehind,
  };
}

/** The page function of a list that is there in part: what is held comes first. A search always asks the server. */
export const heldPagesFirst =
  <Answer extends ListAnswer>({fetchPage, ...held}: HeldPages<Answer>) =>
  (request: PageRequest): PendingPage<Answer> => {
    const page = request.query ? undefined : getHeldPage(held, request.pageInfo);
    return page ? Promise.resolve(page) : fetchPage(request);
  };
