/*
 * Runs the conversation workers against a scripted server and checks what reaches the store, the
 * server and the device. A test hands startWorkers the workers it needs and a table of answers by
 * path, dispatches actions as a screen would, and then reads the state, the recorded requests or
 * the promise it passed along with the action. Tests about repeated requests use fake timers, so
 * that minutes of waiting pass at once. The state of the line and the session lives in shared
 * modules, not in the store, so a test that changes it can affect the ones after it.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {bringLineBack, requestFailure, startWorkers, until} from '../../../tests/node/workers';
import {chatSession} from '../../core/chatSession';
import type {LooseRecord} from '../../core/records';
import {isPassingFailure, RequestError} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {linkOpener} from '../../platform/network/linkOpener';
import {FileManager} from '../../platform/providers/fileManager';
import {appServices} from '../appServices';
import {serverLine} from '../serverLine';
import {landingCountsWorker} from '../unread/landingCountsWorker';
import {contextUpdateWorker, deleteWorker, disclaimerWorker, readWorker} from './changeWorkers';
import {deviceActionsWorker} from './deviceActions';
import {
  collectionLoadWorker,
  collectionReloadWorker,
  conversationLoadWorker,
  existingCaseWorker,
} from './loadWorkers';
import {newestMessagesWorker, refreshWorker} from './refreshWorker';

const BASE = '/livechat/conversation';

// Many of these tests provoke failures on purpose, so errors and warnings on the console are muted
// to keep them from burying a real one.
beforeEach(() => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
// Fake timers have to go after each test: several others wait for a real setTimeout and would hang
// with a stopped clock.
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/**
 * Builds the payload of COLLECTION_LOADED. The empty participants come before the spread, so a
 * conversation that brings its own keeps them.
 */
const load = (...conversations: LooseRecord[]) => ({
  conversationResponse: {results: conversations.map(conversation => ({participants: [], ...conversation}))},
});

// An address without a scheme gets https, and one that has a scheme, also an app's own, goes
// through unchanged. A javascript address must reject the dispatcher's promise and not reach
// linkOpener at all.
test.each([
  ['example.com/a', 'https://example.com/a'],
  ['shop://cart', 'shop://cart'],
  ['mailto:a@example.com', 'mailto:a@example.com'],
  ['javascript://%0aalert(1)', undefined],
])('a button with the address %s opens %s', async (url, opened) => {
  const open = vi.spyOn(linkOpener, 'open').mockResolvedValue();
  const {dispatch} = startWorkers([deviceActionsWorker], {});
  const outcome = new Promise<unknown>((resolve, reject) => {
    dispatch('@conversation/OPEN_URL', {url}, {resolve, reject});
  });
  // Both branches wait for the promise to settle, so the calls are counted after the worker is
  // done, also in the row where nothing may be opened.
  await (opened ? outcome : expect(outcome).rejects.toThrow());
  expect(open.mock.calls).toEqual(opened ? [[opened]] : []);
});

// The list fails twice and arrives at the third request, and the look-up of its people fails once
// in the meantime. Lists and people are repeated independently, each on its own timer.
test('a list that fails comes soon after, and so do its people', async () => {
  vi.useFakeTimers();
  const fail = () => Promise.reject(requestFailure('', 502));
  // The second conversation names its participants as text where a list belongs. It must still be
  // listed beside the first, and must not make the whole list fail.
  const list = {
    results: [
      {id: '1', participants: ['P_1']},
      {id: '2', participants: 'nobody'},
    ],
  };
  const lists = [fail, fail, () => list, fail, () => list];
  const users = [fail, () => [{userId: 'P_1'}]];
  const {dispatch, state, requests} = startWorkers([collectionLoadWorker, collectionReloadWorker], {
    [`${BASE}/fetch`]: () => lists.shift()?.(),
    [`${BASE}/chatUsers`]: () => users.shift()?.(),
  });
  const countLists = () => requests.filter(({path}) => path === `${BASE}/fetch`).length;

  dispatch('@conversation/COLLECTION_LOAD', {});
  await vi.advanceTimersByTimeAsync(5900);
  // Two requests have gone out after 5.9 seconds and the third is answered by 6.1, so the first
  // two waits add up to about six seconds.
  expect(countLists()).toBe(2);
  await vi.advanceTimersByTimeAsync(200);
  expect(state().chatConversations.conversations.ids).toEqual(['1', '2']);
  // The list is shown although the look-up of P_1 has just failed; the person follows within the
  // next two seconds.
  expect(state().usersMap.allUsers).not.toHaveProperty('P_1');
  await vi.advanceTimersByTimeAsync(2000);
  expect(state().usersMap.allUsers).toHaveProperty('P_1');

  dispatch('@conversation/COLLECTION_LOAD', {});
  await vi.advanceTimersByTimeAsync(60000);
  // Three requests belong to the first load and two to the second, which fails once and then
  // succeeds. After that success nothing more is asked within the minute.
  expect(countLists()).toBe(5);
});

test('a list that the server goes on refusing is asked for no more after some minutes', async () => {
  vi.useFakeTimers();
  const {dispatch, requests} = startWorkers([collectionLoadWorker, collectionReloadWorker], {
    [`${BASE}/fetch`]: () => Promise.reject(requestFailure('', 401)),
  });
  dispatch('@conversation/COLLECTION_LOAD', {});
  await vi.advanceTimersByTimeAsync(600_000);
  // That is the first request and seven repeats. Ten minutes are long enough to show that the
  // repeats come to an end.
  expect(requests).toHaveLength(8);
});

test('whether a session is over is asked with polls, of which the host hears nothing', async () => {
  vi.useFakeTimers();
  const {dispatch, requests} = startWorkers([collectionLoadWorker, collectionReloadWorker], {
    [`${BASE}/fetch`]: () => Promise.reject(requestFailure('', 401)),
  });
  // Whoever registers here takes over the asking. This listener answers each wanted poll with
  // another 401, so the refusal stands and the worker has no reason to fetch the list a second
  // time.
  const forget = serverLine.onPollWanted(() => serverLine.report(false, 401));
  dispatch('@conversation/COLLECTION_LOAD', {});
  await vi.advanceTimersByTimeAsync(600_000);
  expect(requests).toHaveLength(1);
  // The line is shared by all tests in this module. Without removing the listener and reporting
  // success, the next test would begin with a refused line and a poll that keeps refusing.
  forget();
  serverLine.report(true);
});

// The session counts as refused before the list is even asked for. The 503 is then not followed by
// a repeat: a whole minute later the failure still stands, though a good answer is waiting. Ending
// the session releases the wait, and within 100 ms the failure is gone.
test('what waits for a session that is refused waits no more once that is over', async () => {
  vi.useFakeTimers();
  serverLine.report(false, 401);
  const answers = [() => Promise.reject(requestFailure('', 503)), () => ({results: []})];
  const {dispatch, state} = startWorkers([collectionLoadWorker, collectionReloadWorker], {
    [`${BASE}/fetch`]: () => answers.shift()?.(),
  });
  const hasFailed = () => state().chatConversations.conversations.failedLoads > 0;
  dispatch('@conversation/COLLECTION_LOAD', {});
  await vi.advanceTimersByTimeAsync(60_000);
  expect(hasFailed()).toBe(true);
  // The next session needn't poll.
  chatSession.end();
  await vi.advanceTimersByTimeAsync(100);
  expect(hasFailed()).toBe(false);
});

// The list starts as messages 20 to 39, and the page before them is slow. Meanwhile the newest
// page, 80 to 99, replaces the list, because 40 to 79 lie between. When 0 to 19 finally arrive
// they no longer adjoin anything, so the worker drops them and asks for what precedes 80.
test('an older page that comes after the newest one has left a gap is asked for anew, from where the list begins now', async () => {
  const history = Array.from({length: 100}, (_, index) => ({
    id: `m_${index}`,
    creationTime: index + 1,
    messagePayload: {text: `${index}`},
  }));
  // The second answer in pages puts its resolve function here, which lets the test decide when the
  // slow page arrives.
  let answerLate: (page: unknown) => void = () => {};
  const {dispatch, messages, state} = startWorkers([conversationLoadWorker], {
    [`${BASE}/fetchMessages`]: () => pages.shift()?.(),
    [`${BASE}/chatUsers`]: () => [],
  });
  const cursor = () => state().chatConversations.conversationParts['1'].messages.cursorInfo.beforeCursor;
  const page = (from: number, to: number) => ({results: history.slice(from, to), hasMore: from > 0});
  // Answers are used up in the order of the requests. The fourth is not for a load of the test's
  // own but for the request that the worker makes by itself after the late page.
  const pages = [
    () => page(20, 40),
    () => new Promise(resolve => (answerLate = resolve)),
    () => page(80, 100),
    () => page(60, 80),
  ];
  const load = async (before?: string) => {
    dispatch('@conversation/CONVERSATION_LOAD', {conversationId: '1', cursor: before});
    // One turn of the event loop is enough for a ready answer to reach the store, so the next
    // cursor is read from the updated list. The slow page simply stays open.
    await new Promise(resolve => setTimeout(resolve, 0));
  };
  await load();
  await load(cursor());
  await load();
  answerLate(page(0, 20));
  await until(() => expect(messages()).toHaveLength(40));
  expect(messages().map(({id}) => id)).toEqual(history.slice(60).map(({id}) => id));
  // The cursor is made of the direction, the creation time and the id of the oldest message held:
  // m_60 has index 60 and therefore creation time 61.
  expect(cursor()).toBe('B_61_m_60');
});

test('before a message that was withdrawn, and was the only one here, the older ones come at once', async () => {
  const page = (id: string, hasMore: boolean) => ({
    results: [{id, creationTime: 1, messagePayload: {text: id}}],
    hasMore,
  });
  const {dispatch, messages, requests, state} = startWorkers([conversationLoadWorker], {
    // More than one could go on for ever.
    [`${BASE}/fetchMessages`]: () => (requests.length > 5 ? new Promise(() => {}) : page('old', false)),
    [`${BASE}/chatUsers`]: () => [],
  });
  const conversationId = '1';
  dispatch('@conversation/CONVERSATION_LOADED', {
    conversationId,
    conversationMessagesResponse: page('last', true),
  });
  dispatch('@chat/MESSAGE_REMOVED', {conversationId, chatMessageId: 'last'});
  // The cursor is read after the removal, on purpose: it has to outlive the message it was made
  // from, or there would be nothing from which to ask for older ones.
  const {cursorInfo} = state().chatConversations.conversationParts[conversationId].messages;
  dispatch('@conversation/CONVERSATION_LOAD', {conversationId, cursor: cursorInfo.beforeCursor});
  await until(() => expect(messages().map(({id}) => id)).toEqual(['old']));
  // If the cursor counted as lost because its message is gone, loadPage would throw the page away
  // and start over. A single request shows that it took the page as it came.
  expect(requests).toHaveLength(1);
});

// With a creation time a cursor can be made from the withdrawn message, so a second request goes
// out and fails with 400. Without one no cursor exists, and the load ends after one request
// without an error. Either way the conversation must count as loaded.
test.each([
  ['cannot be had', 1, requestFailure(BASE, 400)],
  ['cannot be named, since the server tells no times', undefined, undefined],
])(
  'after a page of withdrawn messages the user can write, also when the page before it %s',
  async (_, creationTime, failure) => {
    const gone = {id: 'gone', deleted: true, creationTime};
    const {dispatch, requests, state} = startWorkers([conversationLoadWorker], {
      [`${BASE}/fetchMessages`]: () =>
        requests.length > 1 ? Promise.reject(failure) : {results: [gone], hasMore: true},
      [`${BASE}/chatUsers`]: () => [],
    });
    const outcome = new Promise((resolve, reject) =>
      dispatch('@conversation/CONVERSATION_LOAD', {conversationId: '1'}, {resolve, reject}),
    );
    // The promise rejects in the first row and resolves with undefined in the second; the catch
    // turns both into a value that can be compared with the expected failure.
    expect(await outcome.catch(error => error)).toBe(failure);
    expect(requests).toHaveLength(failure ? 2 : 1);
    expect(state().chatConversations.conversationParts['1'].messages.loaded).toBe(true);
  },
);

// Sixty loads bring thirty different senders, each twice, and no look-up succeeds. The point is
// that the number of requests depends on the time that passes and not on the number of people.
test('people whom a broken server does not name are asked for together, less and less often', async () => {
  vi.useFakeTimers();
  let isBroken = true;
  let loads = 0;
  const {dispatch, requests, state} = startWorkers([conversationLoadWorker], {
    [`${BASE}/fetchMessages`]: () => {
      loads += 1;
      return {results: [{id: 'm', sender: `P_${loads % 30}`, messagePayload: {text: 'Hi'}}]};
    },
    [`${BASE}/chatUsers`]: () => (isBroken ? Promise.reject(requestFailure('', 500)) : []),
  });
  const countLookUps = () => requests.filter(({path}) => path === `${BASE}/chatUsers`).length;
  for (let opening = 0; opening < 60; opening += 1)
    dispatch('@conversation/CONVERSATION_LOAD', {conversationId: '1'});
  await vi.advanceTimersByTimeAsync(600_000);
  // The first ten minutes cover the phase in which the waits still grow. Counting starts
  // afterwards, when they have settled at one look-up a minute for everybody together: 10 in 600
  // seconds.
  const before = countLookUps();
  await vi.advanceTimersByTimeAsync(600_000);
  expect(countLookUps() - before).toBe(10);

  isBroken = false;
  bringLineBack();
  await vi.advanceTimersByTimeAsync(100);
  // Once the line is back, one request is enough for all thirty. The server answers with an empty
  // list, and yet thirty people are in the store, so those it does not name are entered as well.
  expect(countLookUps() - before).toBe(11);
  expect(Object.keys(state().usersMap.allUsers)).toHaveLength(30);
});

test('a list that was asked for before all conversations were deleted does not bring them back', async () => {
  const lists = [{results: [{id: '1', participants: []}]}, {results: []}];
  const {dispatch, state} = startWorkers([collectionLoadWorker], {[`${BASE}/fetch`]: () => lists.shift()});
  dispatch('@conversation/COLLECTION_LOAD', {});
  // Dispatched while the first list is still on its way. The load is dropped and begun again, and
  // the second answer, the empty one, is what the store gets.
  dispatch('@conversation/CONVERSATIONS_UPDATED', {includeAll: true, deleted: true});
  const list = () => state().chatConversations.conversations;
  await vi.waitFor(() => expect(list().loaded).toBe(true));
  expect(list().ids).toEqual([]);
});

// An answer without a proper list of results says nothing about the history. It has to fail as
// something passing and leave the conversation not loaded, since an empty history would look final
// to the user.
test.each([
  ['an empty record', {}],
  ['a list that is none', {results: 'none', hasMore: false}],
])('a history that is answered with %s is not taken for empty', async (_, odd) => {
  // The second answer mixes a good message with a bare number and a record whose id is an object.
  // Just the good one may end up in the list.
  const answers = [
    odd,
    {results: [{id: 'm', messagePayload: {text: 'Hi'}}, 7, {id: {}, messagePayload: 'x'}]},
  ];
  const {dispatch, state, messages} = startWorkers([conversationLoadWorker], {
    [`${BASE}/fetchMessages`]: () => answers.shift(),
    [`${BASE}/chatUsers`]: () => [],
  });
  const load = () =>
    new Promise((resolve, reject) => {
      dispatch('@conversation/CONVERSATION_LOAD', {conversationId: '1'}, {resolve, reject});
    });
  await expect(load()).rejects.toSatisfy(isPassingFailure);
  expect(state().chatConversations.conversationParts['1'].messages.loaded).toBe(false);
  await load();
  expect(messages().map(({id}) => id)).toEqual(['m']);
});

// A 404 means that the case has no conversation yet, so one is created. A 400 means that the
// request itself was wrong, and creating something from the same id would make no sense.
test.each([
  ['that the server does not know gets a conversation', 404, '@conversation/EXISTING_CASE_ADDED', 1],
  ['whose id the server refuses does not', 400, '@conversation/EXISTING_CASE_ADD_FAILED', 0],
])('a case %s', async (_, status, outcome, created) => {
  const {dispatch, actions, requests} = startWorkers([existingCaseWorker], {
    [`${BASE}/fetch/case/12`]: () => {
      throw requestFailure('/fetch/case', status);
    },
    [`${BASE}/new`]: () => ({id: '9', participants: []}),
  });
  dispatch('@conversation/EXISTING_CASE_ADD', {
    caseId: '12',
    conversationId: '__CASE__12',
    context: {page: 'cart'},
  });
  await vi.waitFor(() => expect(actions.at(-1)?.type).toBe(outcome));
  const bodies = requests.filter(({path}) => path === `${BASE}/new`).map(({body}) => body);
  // The fields of the context stand in the body beside caseId, not nested in a record of their
  // own.
  expect(bodies).toEqual(created ? [{createCase: true, caseId: '12', page: 'cart'}] : []);
});

// The answer for case 1 never comes. If the cases were handled one after the other, case 2 would
// wait behind it for good.
test('a case is opened while another one is still being fetched', async () => {
  const {dispatch, state} = startWorkers([existingCaseWorker], {
    [`${BASE}/fetch/case/1`]: () => new Promise(() => {}),
    [`${BASE}/fetch/case/2`]: () => ({id: '22', participants: []}),
  });
  for (const caseId of ['1', '2'])
    dispatch('@conversation/EXISTING_CASE_ADD', {caseId, conversationId: `__CASE__${caseId}`});
  await vi.waitFor(() => expect(state().chatConversations.conversations.byCaseId['2']).toBe('22'));
});

test('a refused disclaimer shows its old status again', async () => {
  const {dispatch, state} = startWorkers([disclaimerWorker], {
    [`${BASE}/updateDisclaimer/1`]: () => {
      throw requestFailure('/updateDisclaimer', 500);
    },
  });
  dispatch('@conversation/COLLECTION_LOADED', load({id: '1', disclaimerCard: {disclaimerStatus: 'OPEN'}}));
  const status = () => state().chatConversations.conversations.byId['1'].disclaimerCard?.disclaimerStatus;
  const outcome = new Promise((resolve, reject) => {
    dispatch(
      '@conversation/DISCLAIMER_STATUS_CHANGE',
      {conversationId: '1', disclaimerStatus: 'ACCEPTED'},
      {resolve, reject},
    );
  });
  // Checked right after the dispatch, before any answer can have arrived: the new status is shown
  // first and taken back when the server refuses.
  expect(status()).toBe('ACCEPTED');
  await expect(outcome).rejects.toThrow();
  expect(status()).toBe('OPEN');
});

// After a 502 nobody knows whether the server has deleted anything, so the conversation stays and
// the user is told of the failure. When the second try gets a 404, the conversation is gone on the
// server, which counts as success.
test('a conversation can be deleted again when the answer was lost, and only then is it gone', async () => {
  Object.assign(appServices, {clearTTSCacheForConversation: () => {}});
  const failures = [requestFailure('', 502), requestFailure('', 404)];
  const {dispatch, state} = startWorkers([deleteWorker], {
    [`${BASE}/delete`]: () => Promise.reject(failures.shift()),
  });
  dispatch('@conversation/COLLECTION_LOADED', load({id: '1'}));
  const remove = () =>
    new Promise((resolve, reject) => {
      dispatch('@conversation/CONVERSATIONS_DELETE', {conversationId: '1'}, {resolve, reject});
    });
  await expect(remove()).rejects.toThrow();
  expect(state().chatConversations.conversations.ids).toContain('1');
  await remove();
  expect(state().chatConversations.conversations.ids).not.toContain('1');
});

// Without filters the closed conversation 3 is passed over and 2 is the latest open one. As soon
// as filters are given, even empty ones, closed conversations count too: c1 and c3 both match, and
// 3 has the later message.
test.each([
  ['the latest open conversation', undefined, '2'],
  ['the latest one that a filter matches', {field: 'caseId', filterType: 'IN', values: ['c1', 'c3']}, '3'],
  ['the latest of all without a condition', {}, '3'],
  ['none when none matches', {field: 'caseId', filterType: 'IN', values: ['c9']}, undefined],
])('a context that comes before the list is for %s', (_, filters, expected) => {
  const {dispatch, requests} = startWorkers([contextUpdateWorker], {
    [`${BASE}/updateConversationDetails`]: () => undefined,
  });
  // A list that could not be loaded is none.
  dispatch('@conversation/COLLECTION_LOAD_FAILED', undefined);
  dispatch('@conversation/CONVERSATION_CONTEXT_UPDATE', {context: {page: 'cart'}, filters});
  expect(requests).toEqual([]);
  // The time of the last message decides which conversation is the latest.
  const at = (creationTime: number) => ({lastMessage: {creationTime}});
  dispatch(
    '@conversation/COLLECTION_LOADED',
    load(
      {id: '1', closed: false, caseId: 'c1', ...at(1)},
      {id: '2', closed: false, caseId: 'c2', ...at(2)},
      {id: '3', closed: true, caseId: 'c3', ...at(3)},
    ),
  );
  // The posts went out during the dispatch above, so nothing has to be awaited. The id is cut from
  // the address, and where no conversation matches, no post may have been made.
  const updatedIds = vi.mocked(restClient.post).mock.calls.map(([url]) => url.split('conversationId=')[1]);
  expect(updatedIds).toEqual(expected ? [expected] : []);
});

test('a conversation that began elsewhere is listed once the server can be reached', async () => {
  const lists = [() => Promise.reject(requestFailure('', 502)), () => ({results: [{id: '7'}]})];
  const {dispatch, state} = startWorkers([collectionLoadWorker, collectionReloadWorker], {
    [`${BASE}/fetch`]: () => lists.shift()?.(),
  });
  dispatch('@conversation/COLLECTION_LOADED', load({id: '1'}));
  dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '7', chatMessage: {id: 'm', creationTime: 1}});
  // One answer left means that the first request has gone out, and the end of loading means that
  // its failure has been dealt with. The line may come back only then, when the worker is already
  // waiting for it.
  await vi.waitFor(() => expect(lists).toHaveLength(1));
  await vi.waitFor(() => expect(state().chatConversations.conversations.loading).toBe(false));
  bringLineBack();
  // The second answer holds just conversation 7, and 1 is still listed: a list adds to what is
  // there.
  await vi.waitFor(() => expect(state().chatConversations.conversations.ids).toEqual(['1', '7']));
});

// Four requests meet three failures and then a success. The message read first is reported once;
// after that failure the later one takes its place, since it covers the earlier. It is repeated
// after the 503 and the 401, and not after it was accepted.
test('what was read in a tunnel is told after it, as far as it was read by then', async () => {
  const lost = new RequestError({message: 'Lost', method: 'POST', path: ''});
  const outcomes = [lost, requestFailure('', 503), requestFailure('', 401)].map(
    error => () => Promise.reject(error),
  );
  const {dispatch, requests} = startWorkers([readWorker], {
    '/livechat/event/publish': () => outcomes.shift()?.() ?? 'told',
  });
  for (const lastReadMessageId of ['first', 'second']) {
    dispatch('@chat/NOTIFICATION_READ', {conversationId: '1', lastReadMessageId});
    await new Promise(resolve => setTimeout(resolve));
  }
  for (let times = 0; times < 3; times += 1) {
    bringLineBack();
    await new Promise(resolve => setTimeout(resolve));
  }
  const told = requests.map(({body}) => (body as {messageId: string}).messageId);
  expect(told).toEqual(['first', 'second', 'second', 'second']);
});

// The server counts 58 unread messages until it has been told what was read, and 3 from then on.
// The list arrives in between and shows 58, and the count must be put right without another load
// from the test.
test('what was read in a tunnel is unread no more, also when the list comes before the server knows', async () => {
  let unreadCount = 58;
  let isBroken = true;
  const {dispatch, state} = startWorkers(
    [readWorker, collectionLoadWorker, landingCountsWorker],
    {
      '/livechat/event/publish'() {
        if (isBroken) throw requestFailure('', 503);
        unreadCount = 3;
      },
      // The count belongs to C_1, who is the chat user in the state given to startWorkers below.
      [`${BASE}/fetch`]: () => ({
        results: [
          {id: '1', lastMessage: {id: 'm', creationTime: 5}, readStatusList: [{userId: 'C_1', unreadCount}]},
        ],
      }),
    },
    {},
    {chatUser: {userId: 'C_1'}},
  );
  const expectUnread = (count: number) =>
    until(() => expect(state().chatConversations.conversations.byId['1']?.unreadCount).toBe(count));
  dispatch('@chat/NOTIFICATION_READ', {conversationId: '1', lastReadMessageId: 'read'});
  dispatch('@conversation/COLLECTION_LOAD', {});
  await expectUnread(58);
  isBroken = false;
  bringLineBack();
  await expectUnread(3);
});

// Forty conversations wait, but just one request a minute goes out as a probe: 10 in ten minutes,
// where separate timers would make 400. When the line is back, each conversation gets its turn
// once.
test.each([
  ['read', readWorker, '/livechat/event/publish'],
  ['refreshed', refreshWorker, `${BASE}/fetchMessages`],
])(
  'of 40 conversations that a broken server cannot have %s, one is asked for, less and less often',
  async (_, worker, path) => {
    vi.useFakeTimers();
    let isBroken = true;
    const {dispatch, requests} = startWorkers([worker, newestMessagesWorker, conversationLoadWorker], {
      [path]: () => (isBroken ? Promise.reject(requestFailure('', 503)) : {results: []}),
    });
    const ids = Array.from({length: 40}, (_, index) => `${index}`);
    for (const conversationId of ids) {
      // Both rows prepare the same forty conversations. The loaded ones give refreshWorker
      // something to refresh, the read ones give readWorker something to report, and each row runs
      // just one of the two.
      dispatch('@conversation/CONVERSATION_LOADED', {conversationId, conversationMessagesResponse: {}});
      dispatch('@chat/NOTIFICATION_READ', {conversationId, lastReadMessageId: `last of ${conversationId}`});
    }
    dispatch('@chat/REFRESH', undefined);
    await vi.advanceTimersByTimeAsync(600_000);
    // Emptying the array in place keeps the one into which requests are recorded, so counting
    // starts anew after the waits have grown to their full length.
    requests.length = 0;
    await vi.advanceTimersByTimeAsync(600_000);
    expect(requests).toHaveLength(10);

    isBroken = false;
    requests.length = 0;
    bringLineBack();
    await vi.advanceTimersByTimeAsync(100);
    expect(requests).toHaveLength(40);
    await vi.advanceTimersByTimeAsync(600_000);
    // Ten further minutes add nothing, so no timer is left over from the time of the failures.
    expect(requests).toHaveLength(40);
  },
);

test('a transcript that comes after its user has left is neither kept nor opened', async () => {
  const createFile = vi.spyOn(FileManager, 'createFile').mockResolvedValue(undefined as never);
  const {dispatch} = startWorkers([deviceActionsWorker], {
    [`${BASE}/downloadChatTranscript`]: () => 'Secret',
  });
  const outcome = new Promise((resolve, reject) => {
    dispatch('@conversation/CONVERSATION_SAVE', {conversationId: '1'}, {resolve, reject});
  });
  // The session ends while the request is still open. The promise must settle all the same, or the
  // next line would wait until the test times out.
  chatSession.end();
  await outcome;
  expect(createFile).not.toHaveBeenCalled();
});
