/*
 * Runs the typing publisher worker on fake time against a server whose answer each test may
 * choose. `start` returns `type`, which dispatches one typing action, and `published`, which reads
 * back from the recorded requests what the server was told, in order. The tests cover repeats in a
 * long spell, silence during a pause, and requests that fail.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import {sendUserTypingEvent, userTypingPublisherWorker} from './outgoingTyping';

beforeEach(() => {
  vi.useFakeTimers();
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});
afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

function start(answer: () => unknown = () => undefined) {
  const {dispatch, requests} = startWorkers([userTypingPublisherWorker], {'/livechat/event/publish': answer});
  const type = (isTyping: boolean, conversationId = '1') => {
    const action = sendUserTypingEvent(isTyping, conversationId);
    dispatch(action.type, action.payload);
  };
  const published = () => requests.map(({body}) => (body as {type: string}).type.split('_')[0]);
  return {type, published};
}

test('a minute of typing is told three times, and its end once', async () => {
  const {type, published} = start();
  // The worker skips a stop that no start came before, so this one adds no STOP to the list.
  type(false);
  for (let second = 0; second < 60; second += 1) {
    type(true);
    await vi.advanceTimersByTimeAsync(1000);
  }
  type(false);
  await vi.advanceTimersByTimeAsync(60000);
  expect(published()).toEqual(['START', 'START', 'START', 'STOP']);
});

test('a pause in the typing is not told, and typing after it is told at once', async () => {
  const {type, published} = start();
  type(true);
  await vi.advanceTimersByTimeAsync(40000);
  expect(published()).toEqual(['START']);
  type(true);
  await vi.advanceTimersByTimeAsync(1);
  expect(published()).toEqual(['START', 'START']);
});

test('after a failure the next keystroke tries again', async () => {
  const {type, published} = start(() => {
    throw requestFailure('/publish', 500);
  });
  type(true);
  // Gives the rejected START time to put a stop into the worker's channel. That ends the spell and
  // publishes STOP, whose own failure puts nothing back.
  await vi.advanceTimersByTimeAsync(10);
  type(true);
  expect(published()).toEqual(['START', 'STOP', 'START']);
});
