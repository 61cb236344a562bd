// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import type {ReactNode} from 'react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {expect, test, vi} from 'vitest';
import {registerHostModules} from '../../platform/host/findHostModule.web';
import {emitHostEvent} from '../../platform/host/hostEvents.web';
import {rootReducer} from '../../state/rootReducer';
import {RunningCallContext} from '../host/runningCall';
import {VideoCallLogger} from '../log/VideoCallLogger';
import {useChimeMeeting} from './useChimeMeeting';

const running = {conversationId: 'v', isVideoCall: true};
const store = createStore(rootReducer);
const wrapper = ({children}: {children?: ReactNode}) => (
  <Provider store={store}>
    <VideoCallLogger>
      <RunningCallContext value={running}>{children}</RunningCallContext>
    </VideoCallLogger>
  </Provider>
);

/**
 * The offer is already accepted, so the hook listens to the module from the first render. Meeting
 * and attendee are left empty, as the tests send the events themselves.
 */
const call = {
  conversation: {},
  participant: {},
  participantMap: new Map(),
  isOfferAccepted: true,
  error: undefined,
  onEndCall() {},
  onFailed() {},
  onJoined() {},
};

// The columns are the title, the events before the error, the error expected on the screen and the
// number of stops.
test.each([
  ['before it has begun ends it, since it could go on unseen', [], 'UNKNOWN_ERROR', 1],
  ['later changes nothing', ['OnMeetingStart'], undefined, 0],
])('an error of the meeting %s', (_, events, error, stops) => {
  const stopMeeting = vi.fn();
  // The hook calls the module's functions optionally, so those that a test doesn't name are
  // skipped.
  registerHostModules({QLRAmazonChime: {stopMeeting}});
  const {result, unmount} = renderHook(() => useChimeMeeting(call), {wrapper});
  // Each event gets its own `act`, so that the started state is rendered before the error arrives.
  for (const event of [...events, 'OnError']) act(() => emitHostEvent('QLRAmazonChime', event, {}));
  expect(result.current.error).toBe(error);
  // Checked before unmounting, which stops the meeting once more and would spoil the count.
  expect(stopMeeting).toHaveBeenCalledTimes(stops);
  unmount();
});

test('the sound is shown where the phone sends it, also after a headset has gone', () => {
  const [handset, headset] = ['HANDSET', 'BLUETOOTH'].map(type => ({type, label: type}));
  // Read only when the module is asked, so changing it plays the phone moving the sound.
  let active = headset;
  registerHostModules({
    QLRAmazonChime: {
      // Anything but a refusal makes the hook go on to ask for the active device.
      setupDefaultAudioDevice: answer => answer('YES'),
      getSelectedAudioDevice: answer => answer(active),
    },
  });
  const {result, unmount} = renderHook(() => useChimeMeeting(call), {wrapper});
  const change = (devices: object[]) =>
    act(() => emitHostEvent('QLRAmazonChime', 'OnAudioDevicesChange', devices));
  // The first list takes the way through the default device.
  change([handset, headset]);
  expect(result.current.audioDevices.selected).toEqual(headset);
  active = handset;
  // The second list skips the default and asks for the active device at once; the headset must not
  // stay selected.
  change([handset]);
  expect(result.current.audioDevices.selected).toEqual(handset);
  // Also clears the start timer, which would otherwise find no meeting details.
  unmount();
});
