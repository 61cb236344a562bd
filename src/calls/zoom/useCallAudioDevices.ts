import {useEffect, useState} from 'react';
import {to} from '../../core/utils/to';
import {useLatest, usePrevious} from '../../ui-foundation/contexts/hooks';
import type {DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {type CallAudioDevice, type CallAudioDevices, isSameDevice} from '../view/AudioDevicePicker';
import {
  type AudioDeviceManager,
  type AudioDevicesNews,
  createAudioDeviceManager,
  didAudioDevicesChange,
  setHighPriorityDevice,
} from './audioDeviceManager';
import {useZoomAudioHelper} from './zoomProvider';

const NONE: readonly CallAudioDevice[] = [];

/** Where the sound of a meeting can go, and where it goes. It follows what the user plugs in and out. */
export function useCallAudioDevices(
  isInSession: boolean,
  draggableViewState: DraggableViewState,
): CallAudioDevices {
  const audioHelper = useZoomAudioHelper();
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  const [manager] = useState(() => createAudioDeviceManager(audioHelper));
  const [available, setAvailable] = useState(NONE);
  const [selected, setSelected] = useState<CallAudioDevice>();

  useAudioDeviceChangeListener(isInSession ? manager : undefined, news => {
    if (news.selectedAudioDevice) setSelected(news.selectedAudioDevice);
    if (news.availableAudioDeviceList?.length) setAvailable(news.availableAudioDeviceList);
  });

  const select = async (device: CallAudioDevice) => {
    setSelected(device);
    const [, error] = await to(manager.setupAudioDevice(device));
    if (error) setSelected(selected);
  };
  useSetHighestPriorityDevice(available, selected, select);

  return {
    available,
    selected,
    onSelect(device) {
      logCustomer(`New audio device selected by user, type: ${device.type}`);
      logCustomer(`Audio devices list closed by selecting audio device, type: ${device.type}`);
      void select(device);
    },
  };
}

function useAudioDeviceChangeListener(
  manager: AudioDeviceManager | undefined,
  onChange: (news: AudioDevicesNews) => void,
): void {
  const latest = useLatest(onChange);
  useEffect(() => manager?.follow(news => latest.current(news)), [manager, latest]);
}

function useSetHighestPriorityDevice(
  available: readonly CallAudioDevice[],
  selected: CallAudioDevice | undefined,
  select: (device: CallAudioDevice) => void,
): void {
  const before = usePrevious(available);
  useEffect(() => {
    if (available.length === 0 || !didAudioDevicesChange(available, before)) return;
    const device = setHighPriorityDevice(available, selected);
    if (!isSameDevice(device, selected)) select(device);
  });
}
