import {afterEach, expect, test, vi} from 'vitest';
import {startWorkers} from '../../../tests/node/workers';
import {appState} from '../../platform/device/appState';
import type {AppStateName} from '../../platform/services';
import {appStateRefreshWorker, refreshWorker} from './refreshWorker';

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('whoever comes back after five minutes gets the list and the opened conversations anew', () => {
  vi.useFakeTimers();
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
  dispatch('@conversation/CONVERSATION_LOADED', {conversationId: '1', conversationMessagesResponse: {}});
  const stayAway = (duration: number) => {
    actions.length = 0;
    change('background');
    vi.advanceTimersByTime(duration);
    change('active');
    return actions.map(({type}) => type);
  };
  expect(stayAway(299_000)).toEqual([]);
  expect(stayAway(300_000)).toEqual([
    '@chat/REFRESH',
    '@conversation/COLLECTION_LOAD',
    '@conversation/CONVERSATION_LOAD',
  ]);
});
