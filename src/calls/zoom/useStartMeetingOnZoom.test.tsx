// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import type {ContextType, ReactNode} from 'react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {afterEach, expect, test, vi} from 'vitest';
import {rootReducer} from '../../state/rootReducer';
import {VideoCallLogger} from '../log/VideoCallLogger';
import {useStartMeetingOnZoom} from './useStartMeetingOnZoom';
import {ZoomProviderContext} from './zoomProvider';

const meeting = {sessionName: 's', token: 't', passcode: 'p'};
/**
 * The participant brings no details, so token and passcode are taken from the meeting.
 */
const call = {
  conversation: {providerDetails: {meeting}},
  participant: {},
  isOfferAccepted: true,
  onJoined() {},
};

afterEach(() => vi.useRealTimers());

// A row tells how the package answers the request to join, whether the start event follows, and
// which error the hook must give.
test.each([
  ['that is refused', async () => Promise.reject(new Error('No')), false, 'UNKNOWN_ERROR'],
  ['of which nothing is heard', async () => {}, false, 'UNKNOWN_ERROR'],
  ['that begins', async () => {}, true, undefined],
])('a meeting %s: the call has failed with %s', async (_, joinSession, begins, error) => {
  vi.useFakeTimers();
  // Replaced as soon as the hook subscribes. It listens to one event, so the name needs no check.
  let tellOfStart = () => {};
  const addListener = (_name: string, listener: () => void) => {
    tellOfStart = listener;
    return () => {};
  };
  const provider = {joinSession, addListener, session: {}} as unknown as ContextType<
    typeof ZoomProviderContext
  >;
  const wrapper = ({children}: {children?: ReactNode}) => (
    <Provider store={createStore(rootReducer)}>
      <VideoCallLogger>
        <ZoomProviderContext value={provider}>{children}</ZoomProviderContext>
      </VideoCallLogger>
    </Provider>
  );
  const {result, unmount} = renderHook(() => useStartMeetingOnZoom(call), {wrapper});
  // The start is told after the hook has begun joining and before time passes, so the waiting
  // timer is cleared.
  if (begins) act(() => tellOfStart());
  // Exactly the longest time that the hook waits. The asynchronous form also lets the rejected
  // promise settle.
  await act(() => vi.advanceTimersByTimeAsync(60_000));
  expect(result.current).toBe(error);
  unmount();
});
