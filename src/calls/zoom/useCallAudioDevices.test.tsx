// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import type {ContextType, ReactNode} from 'react';
import {Provider} from 'react-redux';
import {createStore} from 'redux';
import {expect, test, vi} from 'vitest';
import {registerHostModules} from '../../platform/host/findHostModule.web';
import {rootReducer} from '../../state/rootReducer';
import {DRAGGABLE_VIEW_STATE} from '../../ui-foundation/kit/overlays/draggableView';
import {VideoCallLogger} from '../log/VideoCallLogger';
import {useCallAudioDevices} from './useCallAudioDevices';
import {ZoomProviderContext} from './zoomProvider';

/**
 * The devices of this test come from the host module registered below, so the audio helper needs
 * no methods.
 */
const provider = {audioHelper: {}} as ContextType<typeof ZoomProviderContext>;
const store = createStore(rootReducer);
const wrapper = ({children}: {children?: ReactNode}) => (
  <Provider store={store}>
    <VideoCallLogger>
      <ZoomProviderContext value={provider}>{children}</ZoomProviderContext>
    </VideoCallLogger>
  </Provider>
);

test('a call stays with the headset in use when another one is there, too', async () => {
  const setupAudioDevice = vi.fn();
  registerHostModules({
    QLRAudioDevices: {
      setupAudioDevice,
      // The wired headset comes before the buds, so a hook that simply took the first headset
      // would choose the wrong one.
      getAudioDevices: async () => [
        'Phone (EARPIECE)',
        'Headphones (WIRED_HEADSET)',
        'Fern Buds (BLUETOOTH)',
      ],
      getSelectedAudioDevice: async () => 'Fern Buds (BLUETOOTH)',
    },
  });
  const {result, rerender} = renderHook(
    ({isInSession}) => useCallAudioDevices(isInSession, DRAGGABLE_VIEW_STATE.EXPANDED_VIEW),
    {wrapper, initialProps: {isInSession: false}},
  );
  // The devices are read asynchronously. The meeting may begin once the buds are known as the
  // active device.
  await vi.waitFor(() => expect(result.current.selected?.label).toBe('Fern Buds'));
  // Entering the session makes the hook hand its wanted device to the phone.
  await act(async () => rerender({isInSession: true}));
  expect(result.current.selected?.label).toBe('Fern Buds');
  // The label alone could hide a short detour over the wired headset, so the calls to the phone
  // are checked as well.
  expect(setupAudioDevice).not.toHaveBeenCalledWith('Headphones (WIRED_HEADSET)');
});
