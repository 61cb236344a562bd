/*
 * Checks when missed content is fetched again: after a long stay in the background and after a
 * long loss of the line. Fake timers stand for the time away, and the recorded actions or the
 * message list show whether a refresh took place. Absences on both sides of the threshold are
 * tried, the short one first.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import {appState} from '../../platform/device/appState';
import type {AppStateName} from '../../platform/services';
import {serverLine} from '../serverLine';
import {conversationLoadWorker} from './loadWorkers';
import {
  appStateRefreshWorker,
  lostLineRefreshWorker,
  newestMessagesWorker,
  refreshWorker,
} from './refreshWorker';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('whoever comes back after five minutes gets the list and the opened conversations anew', () => {
  vi.useFakeTimers();
  // Does nothing until a worker subscribes; from then on it is that worker's listener, and calling
  // it plays a change of the app's state.
  let change: (state: AppStateName) => void = () => {};
  vi.spyOn(appState, 'subscribe').mockImplementation(listener => {
    change = listener;
    return () => {};
  });
  const {dispatch, actions} = startWorkers([refreshWorker, appStateRefreshWorker], {});
  dispatch('@conversation/COLLECTION_LOADED', {
    conversationResponse: {
      results: [
        {id: '1', participants: []},
        {id: '2', participants: []},
      ],
    },
  });
  // Only '1' is opened, so the refresh below asks for newest messages once although the list has
  // two conversations.
  dispatch('@conversation/CONVERSATION_LOADED', {conversationId: '1', conversationMessagesResponse: {}});
  const stayAway = (duration: number) => {
    // Emptied in place, because the workers' recorder goes on writing to this same array.
    actions.length = 0;
    change('background');
    vi.advanceTimersByTime(duration);
    change('active');
    return actions.map(({type}) => type);
  };
  expect(stayAway(299_000)).toEqual([]);
  // Exactly 300 seconds already count as long, while 299 do not.
  expect(stayAway(300_000)).toEqual([
    '@chat/REFRESH',
    '@conversation/COLLECTION_LOAD',
    '@conversation/NEWEST_MESSAGES_LOAD',
  ]);
});

test('what was missed on a line that was lost for long is fetched, until the server gives it', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
  const page = {results: [{id: 'missed', messagePayload: {text: 'Missed'}}]};
  // The first request fails with a 503 and the second gets the page, so 'missed' can arrive only
  // if the load is tried again.
  const answers = [() => Promise.reject(requestFailure('', 503)), () => page];
  const {dispatch, messages} = startWorkers(
    [refreshWorker, lostLineRefreshWorker, newestMessagesWorker, conversationLoadWorker],
    {
      '/livechat/conversation/fetchMessages': () => answers.shift()?.(),
      '/livechat/conversation/chatUsers': () => [],
    },
  );
  // Brought by an event into a list that was never opened.
  dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage: {id: 'known', messagePayload: {}}});
  const ids = () => messages().map(({id}) => id);
  const loseLine = async (duration: number) => {
    serverLine.report(false);
    dispatch('@chat/CONNECTION_STATUS', {status: 'DISCONNECTED'});
    await vi.advanceTimersByTimeAsync(duration);
    serverLine.report(true);
    // Leaves three seconds of fake time after the line is back, enough for the failed load to be
    // repeated.
    await vi.advanceTimersByTimeAsync(3000);
  };
  await loseLine(200_000);
  expect(ids()).toEqual(['known']);
  await loseLine(300_000);
  expect(ids()).toContain('missed');
});
