// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {getHeldPage, heldPagesFirst} from './heldPages';
import {PaginatedRequest, REQUEST_TYPE} from './PaginatedRequest';
import {type PageRequest, type PaginatedQueryOptions, usePaginatedQuery} from './usePaginatedQuery';

interface Answer {
  page: unknown;
  hasMore?: boolean;
}

/** A list whose pages are answered by hand, in any order. */
async function openList(options: PaginatedQueryOptions<Answer, unknown> = {}) {
  // Requests stand here in the order in which queryFn was called, so an index in a test means the
  // nth request, not the nth page.
  const asked: (PageRequest & {answer: (answer: Answer) => void; fail: (message: string) => void})[] = [];
  const cancel = vi.fn();
  const hook = renderHook(() =>
    usePaginatedQuery<Answer, unknown>({
      queryFn: request => {
        // The executor runs at once, so the request is in asked before queryFn returns.
        const answer = new Promise<Answer>((resolve, reject) => {
          asked.push({...request, answer: resolve, fail: message => reject(new Error(message))});
        });
        // All requests share one mock, which therefore counts the cancellations of the whole hook.
        return Object.assign(answer, {cancel});
      },
      // A settle without its third argument passes undefined, so there are more pages until a test
      // says false.
      responseAdapter: ({page, hasMore = true}) => ({data: page, hasMore}),
      ...options,
    }),
  );
  // The async act waits for the awaits that follow the answer, so the new state is drawn before
  // the test goes on.
  const settle = (index: number, page: unknown, hasMore?: boolean) =>
    act(async () => asked[index].answer({page, hasMore}));
  const fail = (index: number, message = 'Network Error') => act(async () => asked[index].fail(message));
  // Read anew on each call, because every drawing replaces result.current.
  const list = () => hook.result.current;
  return {...hook, asked, cancel, settle, fail, list};
}

test('pages follow one another until there are no more, and each is asked for once', async () => {
  const {asked, settle, list} = await openList({pageSize: 2});
  expect(list()).toMatchObject({isLoading: true, data: {}});
  // Does nothing yet: hasMore is unknown until the first page has come.
  act(() => list().fetchNext());
  await settle(0, ['a', 'b']);
  // Both calls fall before the next drawing. The second is still turned away, because the first
  // has already set isLoadingMore in the ref that fetchNext reads.
  act(() => {
    list().fetchNext();
    list().fetchNext();
  });
  expect(list()).toMatchObject({isLoadingMore: true, data: ['a', 'b']});
  await settle(1, ['c'], false);
  act(() => list().fetchNext());

  expect(list()).toMatchObject({data: ['a', 'b', 'c'], isLoadingMore: false});
  expect(asked.map(({pageInfo}) => pageInfo)).toEqual([
    {pageNumber: 0, size: 2},
    {pageNumber: 1, size: 2},
  ]);
});

test('pages that are records stand in a list once there are several', async () => {
  const {settle, list} = await openList();
  for (const [index, page] of [{p: 1}, {p: 2}, {p: 3}].entries()) {
    await settle(index, page);
    // The last round leaves request 3 unanswered, which is why the reload below is request 4.
    act(() => list().fetchNext());
  }
  expect(list().data).toEqual([{p: 1}, {p: 2}, {p: 3}]);
  act(() => void list().reload());
  await settle(4, {p: 9});
  expect(list().data).toEqual({p: 9});
});

test('a page that has failed is asked for again, and none is left out', async () => {
  const {asked, settle, fail, list} = await openList();
  await settle(0, ['a']);
  act(() => list().fetchNext());
  await fail(1);
  // Loading more keeps the earlier meta, and a failure does not move pageInfo on. The next page is
  // still 1, so the pages asked for are 0, 1, 1, 2.
  expect(list()).toMatchObject({isFailedLoadingMore: true, hasMore: true, data: ['a']});
  act(() => list().fetchNext());
  await settle(2, ['b']);
  act(() => list().fetchNext());

  expect(list().data).toEqual(['a', 'b']);
  expect(asked.map(({pageInfo}) => pageInfo.pageNumber)).toEqual([0, 1, 1, 2]);
});

test('the latest question is answered, however late the answers to older ones come', async () => {
  const onSuccess = vi.fn();
  const {settle, fail, list} = await openList({onSuccess});
  // Request 0 came from mounting, so this one is 1 and the next is 2. They are answered newest
  // first.
  act(() => void list().reload({query: 'la'}));
  act(() => void list().reload({query: 'lamp'}));
  await settle(2, ['lamps']);
  await settle(1, ['lakes']);
  await fail(0);

  expect(list()).toMatchObject({data: ['lamps'], isFailed: false});
  // The overtaken answer still reaches onSuccess, where it can be stored, though the list does not
  // show it.
  expect(onSuccess.mock.calls.map(([data]) => data)).toEqual([['lamps'], ['lakes']]);
});

test('an answer that cannot be read is a failure, and a cancelled request is nothing', async () => {
  const onSettled = vi.fn();
  const {settle, fail, list, cancel, unmount} = await openList({
    onSettled,
    // A text has no items, so map throws a TypeError inside the adapter. The hook treats that like
    // a failed request.
    responseAdapter: ({page}) => ({data: (page as {items: string[]}).items.map(String)}),
  });
  await settle(0, '<!doctype html>');
  expect(list()).toMatchObject({isFailed: true, isLoading: false});
  expect(onSettled).toHaveBeenCalledWith({type: 'ERROR', data: expect.any(TypeError)});

  act(() => void list().reload());
  unmount();
  // The message must match the hook's own constant exactly: run then returns before onSettled,
  // whose count stays at the one call from the first failure.
  await fail(1, 'Request cancelled by user');
  expect(cancel).toHaveBeenCalledTimes(1);
  expect(onSettled).toHaveBeenCalledTimes(1);
});

test.each([
  [REQUEST_TYPE.PULL_TO_REFRESH, ['new'], 1],
  [REQUEST_TYPE.SILENT_REFRESH, ['new'], 4],
  [REQUEST_TYPE.LOAD_PREV, ['new', 'old'], 3],
  [REQUEST_TYPE.LOAD_MORE, ['old', 'new'], 5],
])('a request of the type %s gives %j and the page %i', (requestType, data, pageNumber) => {
  // Starting from page 4 sets the outcomes apart: 1 starts over, 3 goes back, 4 stays and 5 goes
  // on.
  const request = new PaginatedRequest({requestType, pageInfo: {pageNumber: 4}});
  expect(request.getUpdatedData(['new'], ['old'])).toEqual(data);
  expect(request.getUpdatedPageInfo()).toEqual({pageNumber});
});

const items = (count: number) => Array.from({length: count}, (_, index) => index);

// Expected are the length of the page and its hasMore. With 30 items held, page 0 ends at 15 and
// has more although the server has none. With 16 held, page 1 would end at 30, so it is not
// served.
test.each([
  ['one full page, no more', {results: items(15), hasMore: false}, 0, [15, false]],
  ['two pages, no more behind them', {results: items(30), hasMore: false}, 0, [15, true]],
  ['the second of them', {results: items(30), hasMore: false}, 1, [15, false]],
  ['the total alone tells of more', {results: items(15), totalCount: 40}, 0, [15, true]],
  ['neither tells of more', {results: items(15)}, 0, [15, false]],
  ['less than a page', {results: items(14), hasMore: false}, 0, undefined],
  ['a page that is only begun', {results: items(16), hasMore: false}, 1, undefined],
  ['nothing', undefined, 0, undefined],
  ['something else in place of the list', {results: 'none' as unknown as number[]}, 0, undefined],
])('of held items (%s) a page is served only when it is full', (_, held, pageNumber, expected) => {
  const source = {getHeld: () => held, listField: 'results', countField: 'totalCount'} as const;
  const page = getHeldPage<{results?: number[]; hasMore?: boolean; totalCount?: number}>(source, {
    pageInfo: {pageNumber, size: 15},
  });
  expect(page && [page.results?.length, page.hasMore]).toEqual(expected);
});

test('a search goes to the server though its page is held', async () => {
  const fetchPage = vi.fn(async () => ({results: ['found']}));
  const held = {
    getHeld: () => ({results: ['a', 'b']}),
    listField: 'results',
    countField: 'totalCount',
  } as const;
  // Two items fill a page of two, so the first call is answered from what is held, with hasMore
  // added. The query alone sends the second call to fetchPage.
  const queryFn = heldPagesFirst<{results: string[]; totalCount?: number}>({...held, fetchPage});
  const pageInfo = {pageNumber: 0, size: 2};
  expect(await queryFn({requestType: 'FETCH', pageInfo})).toMatchObject({results: ['a', 'b']});
  expect(await queryFn({requestType: 'FETCH', pageInfo, query: 'found'})).toEqual({results: ['found']});
});
