/*
 * Runs the release of notification events against a pretended server on a fake clock. A test
 * dispatches batches, moves the time on and compares the texts in the store, the requests made or
 * the actions put. Most servers come from `start`, whose table of delays can be changed while a
 * test runs, which is how a failure is mended. The cases cover order, repeated tries, refusals,
 * the gathering of messages while others are drawn, names of senders and typing indicators.
 */
import type {Task} from 'redux-saga';
import {cancel, fork, take} from 'redux-saga/effects';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {bringLineBack, requestFailure, startWorkers} from '../../../tests/node/workers';
import type {LooseRecord} from '../../core/records';
import {RequestError} from '../../core/rest/requestError';
import {collectionLoadWorker, conversationLoadWorker} from '../conversations/loadWorkers';
import {newestMessagesWorker} from '../conversations/refreshWorker';
import {serverLine} from '../serverLine';
import {notificationEventsWorker} from './orderedRelease';

const SENDER = 'P_7';
/**
 * Negative entries in the table of delays are marks and not waits: `start` throws for them before
 * it sets a timer.
 */
const OFFLINE = -1;
const REFUSED = -2;

beforeEach(() => {
  // The clock begins at 1000, so action times such as 999 or 900 lie just before the start of a
  // test.
  vi.useFakeTimers({now: 1000});
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

/** A server that needs so many milliseconds for each message; nothing means that it fails. */
function start(
  delays: Record<string, number | undefined>,
  worker: () => Generator = notificationEventsWorker,
  findUsers: () => unknown = () => [{userId: SENDER}],
) {
  const workers = startWorkers([worker], {
    '/livechat/conversation/fetchMessage': async ({messageId}: {messageId: string}) => {
      // Looked up at each request, so a change to the table takes effect with the next try.
      const delay = delays[messageId];
      if (delay === undefined) throw requestFailure('/fetchMessage', 500);
      if (delay === REFUSED) throw requestFailure('/fetchMessage', 404);
      // Without a status the error stands for a request that got no answer.
      if (delay === OFFLINE) throw new RequestError({message: '', method: 'GET', path: '/fetchMessage'});
      await new Promise(resolve => setTimeout(resolve, delay));
      return {id: messageId, sender: SENDER, creationTime: 1000, messagePayload: {text: messageId}};
    },
    '/livechat/conversation/chatUsers': findUsers,
  });
  // One call is one batch; two calls make two batches.
  const receive = (...events: {type: string; payload: LooseRecord}[]) =>
    workers.dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {events});
  // An entry without text is an indicator, so messages and typing can be compared in one list.
  const texts = () => workers.messages().map(({messagePayload}) => messagePayload?.text ?? 'typing');
  return {...workers, receive, texts};
}

/**
 * Carries only the id, so the text has to be fetched.
 */
const message = (messageId: string) => ({type: 'NEW_MESSAGE', payload: {conversationId: '1', messageId}});
const typing = (state: 'START' | 'STOP', actionTime: number) => ({
  type: `CHAT_USER_${state}_TYPING`,
  payload: {conversationId: '1', sender: SENDER, actionTime},
});

test('a slow message holds back those behind it, also of a later batch, and one that fails holds nobody', async () => {
  const {receive, texts} = start({slow: 300, quick: 10, lost: undefined, last: 10});
  receive(message('slow'), message('quick'));
  receive(message('lost'), message('last'));
  // At 200 ms 'quick' has long been fetched but stands behind 'slow', which needs 300. At 400 ms
  // all are free, and 'lost' has given up its place without a message.
  await vi.advanceTimersByTimeAsync(200);
  expect(texts()).toEqual([]);
  await vi.advanceTimersByTimeAsync(200);
  expect(texts()).toEqual(['slow', 'quick', 'last']);
});

test.each([
  ['the network has swallowed', OFFLINE],
  ['a broken server could not give', undefined],
])('a message that %s comes once the server answers', async (_, failure) => {
  const delays: Record<string, number | undefined> = {missed: failure, next: 10};
  const {receive, texts} = start(delays);
  receive(message('missed'), message('next'));
  // 'next' does not wait here: the failed fetch resolves its place without data.
  await vi.advanceTimersByTimeAsync(2500);
  expect(texts()).toEqual(['next']);
  // Mended before the line comes back, so that the try which this sets off succeeds. The message
  // then stands behind 'next', as its first place is gone.
  delays.missed = 10;
  bringLineBack();
  await vi.advanceTimersByTimeAsync(100);
  expect(texts()).toEqual(['next', 'missed']);
  delays.missed = undefined;

  delays.other = failure;
  receive(message('other'));
  await vi.advanceTimersByTimeAsync(100);
  // This time no line comes back: the message is mended 100 ms after its arrival and has to come
  // within the next 2100 ms by the repeated try alone.
  delays.other = 10;
  await vi.advanceTimersByTimeAsync(2100);
  expect(texts()).toEqual(['next', 'missed', 'other']);
});

test('of all that a broken server never gives one message a minute is asked for in the end, however many polls it answers', async () => {
  const delays: Record<string, number | undefined> = {};
  const {receive, requests, texts} = start(delays);
  // None of these ids is in the table, so each fetch fails with status 500.
  const ids = Array.from({length: 40}, (_, index) => `${index}`);
  receive(...ids.map(message));
  // An hour in steps of 15 seconds makes 240 reports of a working line. If each of them set off a
  // try of all 40 messages, that would be 9600 requests.
  for (let seconds = 0; seconds < 3600; seconds += 15) {
    await vi.advanceTimersByTimeAsync(15_000);
    serverLine.report(true);
  }
  // Each at once, each a second time soon after, and then in turn.
  expect(requests.length).toBeLessThan(40 + 40 + 70);

  // One that stays broken holds up none of the others.
  for (const id of ids.slice(0, -1)) delays[id] = 10;
  // Just over two minutes have to be enough for the 39 mended messages, while the last one goes on
  // failing.
  await vi.advanceTimersByTimeAsync(125_000);
  expect(texts()).toHaveLength(39);
});

test('a request that hangs on a dead line holds up none of the other messages once the line is back', async () => {
  const delays: Record<string, number | undefined> = {};
  const {receive, texts} = start(delays);
  receive(message('second'), message('third'), message('hangs'));
  // Long enough for the early second tries to fail as well, before the table changes.
  await vi.advanceTimersByTimeAsync(2100);
  // From now on 'hangs' takes 50 seconds to answer, and the other two would be there in 10 ms.
  Object.assign(delays, {hangs: 50_000, second: 10, third: 10});
  await vi.advanceTimersByTimeAsync(3000);
  expect(texts()).toEqual([]);
  bringLineBack();
  await vi.advanceTimersByTimeAsync(100);
  expect(texts()).toEqual(['second', 'third']);
  // Longer than the 50 seconds that the hanging request needs, so it too is shown in the end.
  await vi.advanceTimersByTimeAsync(60_000);
  expect(texts()).toEqual(['second', 'third', 'hangs']);
});

test('a message whose first fetch fails comes soon after, however many others are never given', async () => {
  const delays: Record<string, number | undefined> = {};
  const {receive, texts} = start(delays);
  // Eight messages that fail for five minutes first, so that the new ones meet a backlog.
  receive(...Array.from({length: 8}, (_, index) => message(`never ${index}`)));
  await vi.advanceTimersByTimeAsync(300_000);
  // Each row gives the id, how long its fetch stays broken, and by when it must be shown, both
  // counted in milliseconds from its arrival.
  for (const [id, brokenFor, latest] of [
    ['once', 1000, 2500],
    ['twice', 3000, 4500],
  ] as const) {
    receive(message(id));
    await vi.advanceTimersByTimeAsync(brokenFor);
    delays[id] = 10;
    // What remains until the latest moment: 2500 - 1000 and 4500 - 3000 both leave 1500 ms.
    await vi.advanceTimersByTimeAsync(latest - brokenFor);
    expect(texts()).toContain(id);
  }
});

test('what a lost line has held back comes at once when it is back, before what is never given', async () => {
  const delays: Record<string, number | undefined> = {};
  const {receive, texts} = start(delays);
  receive(...Array.from({length: 8}, (_, index) => message(`never ${index}`)));
  await vi.advanceTimersByTimeAsync(60_000);
  Object.assign(delays, {missed: OFFLINE, too: OFFLINE});
  receive(message('missed'), message('too'));
  // Ten minutes without a line, after which the two messages must still be wanted.
  await vi.advanceTimersByTimeAsync(600_000);
  Object.assign(delays, {missed: 10, too: 10});
  bringLineBack();
  // Only 100 ms are given, so neither message may have to queue behind the eight that still fail.
  await vi.advanceTimersByTimeAsync(100);
  expect(texts()).toEqual(['missed', 'too']);
});

/** For so long, all that is asked is refused. */
test.each([
  ['while tokens are renewed', 401, 500],
  ['while tokens are renewed for long', 401, 3000],
  ['by a server that lags', 404, 3000],
  ['by a server that lags for long', 403, 30_000],
  ['for ten minutes, as are the polls', 401, 600_000],
  ['for ten minutes, as are the polls', 403, 600_000],
])(
  'what was announced and is refused %s (%i for %i ms) comes in order once it is given',
  async (_, status, duration) => {
    // Read by the routes at each request, so one assignment ends the refusal for all of them.
    let isRefusing = true;
    const refuse = () => Promise.reject(requestFailure('', status));
    // The workers from the conversations folder run too, because a refused message makes the
    // release ask for its conversation by way of actions.
    const workers = startWorkers(
      [notificationEventsWorker, newestMessagesWorker, conversationLoadWorker, collectionLoadWorker],
      {
        '/livechat/conversation/fetchMessage': ({messageId}: {messageId: string}) =>
          isRefusing
            ? refuse()
            : {id: messageId, creationTime: Number(messageId), messagePayload: {text: messageId}},
        // The page is there, but lacks what is new.
        '/livechat/conversation/fetchMessages': () =>
          isRefusing && status !== 404 ? refuse() : {results: []},
        '/livechat/conversation/fetch': () => (isRefusing ? refuse() : {results: []}),
        '/livechat/conversation/chatUsers': () => [],
      },
    );
    // The conversation has a loaded page from the start, which is the condition for asking for its
    // newest messages.
    workers.dispatch('@conversation/CONVERSATION_LOADED', {
      conversationId: '1',
      conversationMessagesResponse: {results: [{id: '1', creationTime: 1, messagePayload: {text: '1'}}]},
    });
    const events = ['2', '3', '4'].map(message);
    workers.dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {events});
    // Message 5 brings its content along and needs no fetch, while 2 to 4 are refused. In the end
    // it must still stand behind them.
    const given = {id: '5', creationTime: 5, messagePayload: {text: '5'}};
    workers.dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {
      events: [{type: 'NEW_MESSAGE', payload: {conversationId: '1', messageId: '5', chatMessage: given}}],
    });
    for (let passed = 0; passed < duration; passed += 500) {
      await vi.advanceTimersByTimeAsync(500);
      // `passed` is the time before the step, so 14500 means that 15 seconds are over. The case of
      // 30000 ms thus reports two refusals, that of 600000 ms forty, and the short ones none.
      if (passed % 15_000 === 14_500) serverLine.report(false, status);
    }
    // The host is told of each refused session.
    expect(workers.requests.length).toBeLessThan(50);
    isRefusing = false;
    // The refusal is over, but nothing has told the workers so yet; the report of a working line
    // follows after this.
    await vi.advanceTimersByTimeAsync(15_000);
    serverLine.report(true);
    await vi.advanceTimersByTimeAsync(20_000);
    expect(workers.messages().map(({id}) => id)).toEqual(['1', '2', '3', '4', '5']);
  },
);

test('a message that the server never gives is asked for no more after some minutes', async () => {
  const {receive, requests} = start({gone: REFUSED});
  receive(message('gone'));
  await vi.advanceTimersByTimeAsync(300_000);
  // The count after five minutes has to be the same after a further hour.
  const {length} = requests;
  expect(length).toBeLessThan(10);
  await vi.advanceTimersByTimeAsync(3_600_000);
  expect(requests).toHaveLength(length);
});

test('a message is shown at once, and those that come while it is drawn follow together, before what is said of them', async () => {
  // Drawing takes 100 ms here, which makes the time in which messages gather visible to the test.
  vi.stubGlobal('requestIdleCallback', (resolve: () => void) => setTimeout(resolve, 100));
  const {receive, texts} = start({});
  const tell = (type: string, id: string, details?: LooseRecord) => {
    const chatMessage = {id, sender: SENDER, creationTime: 1, messagePayload: {text: id}, ...details};
    receive({type, payload: {conversationId: '1', messageId: id, chatMessage}});
  };
  tell('NEW_MESSAGE', 'known sender');
  // Lets the drawing of this message end and its sender become known, so that neither delays the
  // next.
  await vi.advanceTimersByTimeAsync(1000);
  tell('NEW_MESSAGE', 'first');
  // No time passes, only what is already due runs: the first message must not wait for idle time.
  await vi.advanceTimersByTimeAsync(0);
  expect(texts()).toEqual(['known sender', 'first']);
  for (const id of ['second', 'taken back', 'third']) tell('NEW_MESSAGE', id);
  tell('MESSAGE_UPDATED', 'taken back', {deleted: true});
  // Half of the drawing time: the later messages are there but still held back.
  await vi.advanceTimersByTimeAsync(50);
  expect(texts()).toEqual(['known sender', 'first']);
  // Now 150 ms have passed since 'first'. Both remaining messages appear together, and the update
  // has taken the deleted one out.
  await vi.advanceTimersByTimeAsync(100);
  expect(texts()).toEqual(['known sender', 'first', 'second', 'third']);
  vi.unstubAllGlobals();
});

test('nobody waits for long for the name of a sender, and all names are asked for together', async () => {
  // The lookup of users never answers, so the messages can only appear because the wait for it is
  // limited.
  const {receive, requests, texts} = start({}, undefined, () => new Promise(() => {}));
  const from = (sender: string, id: string) => ({
    type: 'NEW_MESSAGE',
    payload: {conversationId: '1', messageId: id, chatMessage: {id, sender, messagePayload: {text: id}}},
  });
  receive(from('P_8', 'first'), from('P_8', 'second'), from('P_9', 'third'));
  await vi.advanceTimersByTimeAsync(600);
  expect(texts()).toEqual(['first', 'second', 'third']);
  // Three messages from two senders may cost no more than two requests in all.
  expect(requests).toHaveLength(2);
});

test('the report that an agent has come names them, also when their name comes late', async () => {
  const {receive, actions, texts} = start({}, undefined, async () => {
    await new Promise(resolve => setTimeout(resolve, 3000));
    return [{userId: SENDER, firstName: 'Nora'}];
  });
  const messagePayload = {text: 'Nora is here', events: [{type: 'AGENT_ASSIGNED', newAgentId: SENDER}]};
  receive({
    type: 'NEW_MESSAGE',
    payload: {conversationId: '1', messageId: '1', chatMessage: {id: '1', sender: SENDER, messagePayload}},
  });
  // The name needs 3000 ms, so the message is shown without it, and an action that follows later
  // has to bring it.
  await vi.advanceTimersByTimeAsync(600);
  expect(texts()).toHaveLength(1);
  await vi.advanceTimersByTimeAsync(3000);
  expect(actions.at(-1)).toMatchObject({
    payload: {additional: {currentlyAssignedUser: {firstName: 'Nora'}}},
  });
});

test('word of the queue that comes late puts nobody back into it', async () => {
  const {receive, actions} = start({});
  const tell = (id: string, creationTime: number, event: LooseRecord) => {
    const chatMessage = {id, sender: SENDER, creationTime, messagePayload: {text: id, events: [event]}};
    receive({type: 'NEW_MESSAGE', payload: {conversationId: 'queued', messageId: id, chatMessage}});
  };
  // The assignment from time 2 arrives before the word of the queue from time 1.
  tell('agent', 2, {type: 'AGENT_ASSIGNED', newAgentId: SENDER});
  await vi.advanceTimersByTimeAsync(100);
  tell('queue', 1, {type: 'WORK_QUEUE_ASSIGNED', queueId: 'Q'});
  await vi.advanceTimersByTimeAsync(100);
  const updates = actions.filter(({type}) => type === '@conversation/CONVERSATIONS_UPDATED');
  // The updates are laid over each other in their order, so a late one that put the user back into
  // the queue would show in the result.
  expect(Object.assign({}, ...updates.map(({payload}) => payload))).toMatchObject({
    agentAssigned: true,
    workQueueAssigned: false,
  });
});

test('a message that the server refuses to give alone comes with its conversation, and is counted', async () => {
  const {receive, dispatch, actions, requests} = start({refused: REFUSED});
  const page = {results: [{id: '1', messagePayload: {text: 'first'}}]};
  // With its messages loaded, the conversation is asked for its newest ones too, and not just for
  // the list.
  dispatch('@conversation/CONVERSATION_LOADED', {conversationId: '1', conversationMessagesResponse: page});
  receive(message('refused'));
  await vi.advanceTimersByTimeAsync(100);
  expect(actions.slice(-2).map(({type}) => type)).toEqual([
    '@conversation/COLLECTION_LOAD',
    '@conversation/NEWEST_MESSAGES_LOAD',
  ]);
  const newest = {results: [{id: 'refused', messagePayload: {text: 'second'}}]};
  // No load worker runs in this test, so the answer to the actions above is dispatched by hand.
  dispatch('@conversation/CONVERSATION_LOADED', {conversationId: '1', conversationMessagesResponse: newest});
  await vi.advanceTimersByTimeAsync(600_000);
  expect(actions.at(-1)).toMatchObject({
    type: '@chat/MESSAGE_RECEIVED',
    payload: {chatMessage: {id: 'refused'}},
  });
  // The later try finds the message in the store and needs no second fetch.
  expect(requests).toHaveLength(1);
});

test('a sign of typing that comes ten minutes late shows nothing', async () => {
  const {receive, texts} = start({});
  // Gives -599000, ten minutes before the clock's start and far beyond the life of an indicator.
  receive(typing('START', 1000 - 600_000));
  await vi.advanceTimersByTimeAsync(200);
  expect(texts()).toEqual([]);
});

test('a session that ends takes what it was holding back with it', async () => {
  // Stands in for the owner of the session: it forks the worker and cancels it when the store is
  // cleared.
  const {receive, dispatch, texts} = start({slow: 300, quick: 10}, function* () {
    const session: Task = yield fork(notificationEventsWorker);
    yield take('CLEAR_STORE_NATIVE');
    yield cancel(session);
  });
  receive(message('slow'), message('quick'));
  // 'quick' is fetched by now and held behind 'slow'. Without the cancel both would appear at 300
  // ms.
  await vi.advanceTimersByTimeAsync(100);
  dispatch('CLEAR_STORE_NATIVE', {});
  await vi.advanceTimersByTimeAsync(400);
  expect(texts()).toEqual([]);
});

// Each row gives what arrives after the indicator is up, how long to wait beyond that, and what is
// then shown. The indicator still stands at 29300 ms and is gone at 31300 ms; a second start keeps
// it alive at 30100 ms.
test.each([
  ['a stop', [typing('STOP', 1500)], 0, []],
  ['a stop from before it', [typing('STOP', 900)], 0, ['typing']],
  ['its message', [message('hello')], 0, ['hello']],
  ['nothing for a while', [], 29000, ['typing']],
  ['nothing for longer', [], 31000, []],
  ['more typing', [typing('START', 1600)], 29800, ['typing']],
])('after %s an indicator shows what it should', async (_, events, passing, shown) => {
  const {receive, texts} = start({hello: 0});
  receive(typing('START', 999));
  await vi.advanceTimersByTimeAsync(200);
  expect(texts()).toEqual(['typing']);
  // The rows about mere waiting dispatch no batch at all, not even an empty one.
  if (events.length > 0) receive(...events);
  await vi.advanceTimersByTimeAsync(100 + passing);
  expect(texts()).toEqual(shown);
});
