/*
 * Times the root reducer in Node.js, without a page. For each action and history size it fills a
 * store through the reducer itself, then applies the same action to that same state many times.
 * The results form a table with a row for each action and a column for each size. Vite loads the
 * reducer, so that its source is transformed as the app's is.
 */
import {createServer} from 'vite';
import type {ChatMessage, StoreAction} from '../../src/core/records';
import type {RootState} from '../../src/state/rootState';

type RootReducer = typeof import('../../src/state/rootReducer').rootReducer;

const HISTORY_SIZES = [100, 1_000, 10_000];
const RUNS = 300;
const BUSY = 'conversation-0';

const makeMessage = (index: number): ChatMessage => ({
  id: `message-${index}`,
  conversationId: BUSY,
  clientMessageId: `client-${index}`,
  sender: index % 2 ? 'C_1' : 'P_7',
  creationTime: 1_700_000_000_000 + index * 1_000,
  messagePayload: {messageType: 313, text: `Message ${index}`},
});

const page = (first: number, size: number) => ({
  type: '@conversation/CONVERSATION_LOADED',
  payload: {
    conversationId: BUSY,
    conversationMessagesResponse: {
      results: Array.from({length: size}, (_, index) => makeMessage(first + index)),
      hasMore: true,
    },
  },
});

/**
 * Lists the conversations first, then loads the history into the busy one. Messages get the
 * indices 0 to historySize - 1, so makeMessage(historySize) is the first new one.
 */
function fillStore(reduce: RootReducer, historySize: number): RootState {
  const results = Array.from({length: 500}, (_, index) => ({
    id: `conversation-${index}`,
    participants: ['C_1', 'P_7'],
    lastMessage: {creationTime: index},
  }));
  const listed = reduce(undefined, {
    type: '@conversation/COLLECTION_LOADED',
    payload: {conversationResponse: {results}},
  });
  return reduce(listed, page(0, historySize));
}

const actions: Record<string, (historySize: number) => StoreAction> = {
  'receive a message': size => ({
    type: '@chat/MESSAGE_RECEIVED',
    payload: {chatMessage: makeMessage(size), conversationId: BUSY, alternateUserIds: ['P_7']},
  }),
  'show a sent message': size => ({
    type: '@chat/MESSAGE_SEND_SUCCESS',
    payload: {chatMessage: makeMessage(size), conversationId: BUSY, transientId: 'TRANSIENT_ID_1'},
  }),
  'start typing': size => ({
    type: '@user/AGENT_START_TYPING',
    payload: {conversationId: BUSY, userId: 'P_7', actionTime: 1_700_000_000_000 + size * 1_000},
  }),
  'merge the newest page': size => page(size - 19, 20),
};

function medianTime(run: () => void): number {
  const times = Array.from({length: RUNS}, () => {
    const start = performance.now();
    run();
    return performance.now() - start;
  });
  // RUNS has to stay even, or this index isn't whole and the result is undefined.
  return times.sort((a, b) => a - b)[RUNS / 2];
}

/** What one action costs the reducers, in milliseconds, with 500 conversations and a growing history in one. */
export async function measureReducers() {
  const vite = await createServer({server: {middlewareMode: true}, appType: 'custom', logLevel: 'error'});
  const {rootReducer} = (await vite.ssrLoadModule('/src/state/rootReducer.ts')) as {rootReducer: RootReducer};
  // The loaded module stays usable after the server has closed.
  await vite.close();
  const table = Object.entries(actions).map(([name, makeAction]) => {
    const costs = HISTORY_SIZES.map(size => {
      const state = fillStore(rootReducer, size);
      const action = makeAction(size);
      return [`${size} messages`, Number(medianTime(() => rootReducer(state, action)).toFixed(3))];
    });
    return [name, Object.fromEntries(costs)];
  });
  return Object.fromEntries(table);
}
