// @vitest-environment jsdom
import {cleanup, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {restClient} from '../../core/rest/restClient';
import {serverClock} from '../../core/rest/serverClock';
import {RunningCallContext} from '../host/runningCall';
import {useCallNotifications} from './useCallNotifications';

/**
 * Whole seconds, in hex because the cursors expected below carry the second in hex.
 */
const NOW = 0x6000_0000;
const call = {conversationId: 'v', isVideoCall: true};
const wrapper = ({children}: {children?: ReactNode}) => (
  <RunningCallContext value={call}>{children}</RunningCallContext>
);

type Answer = {results?: object[]; afterCursor?: string} | 'fails';

/** Polls with these answers, then with empty ones, and notes each poll's second and cursor. */
function listen(answers: Answer[], isRejoin = false) {
  // Both arrays are handed out still empty and fill up as the faked time advances.
  const polls: [seconds: number, cursor: string][] = [];
  vi.spyOn(restClient, 'post').mockImplementation((async (path: string) => {
    // Noted before the answer is chosen, so a poll that fails counts too; the cursor is whatever
    // follows "cursor=" in the path.
    polls.push([Date.now() / 1000 - NOW, path.split('cursor=')[1]]);
    // Takes the answer out of the caller's array. Once that is empty, `{}` stands for a page
    // without events or a new cursor.
    const answer = answers.shift() ?? {};
    if (answer === 'fails') throw new Error('No connection');
    return {data: answer};
  }) as never);
  const heard: string[] = [];
  const {unmount} = renderHook(
    () =>
      useCallNotifications(isRejoin, {
        onEnded: () => heard.push('ended'),
        onOfferAccepted: ({conversation}) => heard.push(`accepted ${conversation.id}`),
      }),
    {wrapper},
  );
  return {polls, heard, unmount};
}

beforeEach(() => {
  // The faked time has to be in place before the server clock reads its date: the cursors count
  // from the server's 0x60000078, not from the phone's 0x60000000.
  vi.useFakeTimers({now: NOW * 1000});
  // The phone's clock is two minutes slow.
  serverClock.read(new Date((NOW + 0x78) * 1000).toUTCString());
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
  vi.restoreAllMocks();
});

const event = (id: string, type: string, more: object) => ({
  id,
  payload: {type: `VIDEO_CALL_${type}`, ...more},
});

test('what happens to the call arrives once, by the poll or the inbox, and nothing of other calls', async () => {
  const accepted = event('1', 'OFFER_ACCEPTED', {conversation: {id: 'v'}});
  const {heard, unmount} = listen([
    {results: [accepted, event('2', 'ENDED', {videoConversationId: 'other'})], afterCursor: 'next'},
  ]);
  // Lets the first poll's answer come through, so that the inbox is the one to repeat notification
  // 1.
  await vi.advanceTimersByTimeAsync(0);
  const inbox = InternalEventEmitter.getInstance();
  inbox.emit('USER_INBOX_EVENTS', {nid: '1', ...accepted.payload});
  inbox.emit('USER_INBOX_EVENTS', {nid: '3', type: 'VIDEO_CALL_ENDED', videoConversationId: 'v'});
  unmount();
  inbox.emit('USER_INBOX_EVENTS', {nid: '4', type: 'VIDEO_CALL_ENDED', videoConversationId: 'v'});
  expect(heard).toEqual(['accepted v', 'ended']);
});

// The failure at second 0 does not use up the leniency of a rejoin: the retry at second 5 brings
// drop 1, which is passed over, and the page after it brings drop 2, which counts.
test('what had cut a call off in the same second ends it no more, but what does so later', async () => {
  const dropped = (id: string) => event(id, 'DROPPED', {videoConversationId: 'v'});
  const {heard} = listen(
    ['fails', {results: [dropped('1')], afterCursor: 'next'}, {results: [dropped('2')]}],
    true,
  );
  await vi.advanceTimersByTimeAsync(6000);
  expect(heard).toEqual(['ended']);
});

// Failures wait 5, 10 and then 15 seconds, hence polls at 0, 5, 15 and 30 with an unchanged
// cursor. The look-back is 30,000 seconds: 0x60000078 less 0x7530 is 0x5fff8b48.
test.each<[string, boolean, Answer[], [number, string][]]>([
  [
    'from long ago, on with each full page at once, and then every 30 seconds',
    false,
    [{results: [event('1', 'ENDED', {})], afterCursor: 'next'}],
    [
      [0, `A_5fff8b48${'0'.repeat(16)}`],
      [0, 'next'],
      [30, 'next'],
    ],
  ],
  [
    'from now after a rejoin, and later and later while it fails',
    true,
    ['fails', 'fails', 'fails'],
    [0, 5, 15, 30].map(second => [second, `A_60000078${'0'.repeat(16)}`]),
  ],
])('polls %s', async (_, isRejoin, answers, expected) => {
  const {polls, unmount} = listen(answers, isRejoin);
  await vi.advanceTimersByTimeAsync(31_000);
  unmount();
  // In both rows the next poll would fall on second 60, so a timer that outlived the unmount would
  // show up here.
  await vi.advanceTimersByTimeAsync(90_000);
  expect(polls).toEqual(expected);
});
