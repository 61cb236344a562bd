/*
 * Keeps the sound output of a call in two phases. Before the meeting a pick is merely remembered,
 * and when the meeting begins the wanted device is handed to the device manager. The manager's
 * news fill the list of devices and the active one, from which the wanted one is derived. Picks by
 * the user and automatic picks after a change of the list go through the same `select`.
 */
import {useEffect, useState} from 'react';
import {to} from '../../core/utils/to';
import {useLatest, usePrevious, useUpdateEffect} from '../../ui-foundation/contexts/hooks';
import type {DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {type CallAudioDevice, type CallAudioDevices, isSameDevice} from '../view/AudioDevicePicker';
import {
  type AudioDeviceManager,
  type AudioDevicesNews,
  createAudioDeviceManager,
  didAudioDevicesChange,
  isHeadset,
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
  // Created once: a later `audioHelper` would be ignored, which works because the provider keeps
  // its parts for the whole call.
  const [manager] = useState(() => createAudioDeviceManager(audioHelper));
  const [available, setAvailable] = useState(NONE);
  const [active, setActive] = useState<CallAudioDevice>();
  const [chosen, setChosen] = useState<CallAudioDevice>();
  // With two headsets and nothing chosen, the active one is wanted. If the earpiece is active
  // instead, the first headset is.
  const headsets = available.filter(isHeadset);
  /** Waits for the meeting. Where the phone's other sounds go says nothing about a call, unless it is a headset. */
  const wanted =
    available.find(device => isSameDevice(device, chosen)) ??
    headsets.find(device => isSameDevice(device, active)) ??
    headsets[0];
  const selected = (!isInSession && wanted) || active;

  const select = async (device: CallAudioDevice) => {
    if (!isInSession) return setChosen(device);
    // Shown at once, before the phone has answered. An error brings back the device that was
    // active when this `select` was made.
    setActive(device);
    const [, error] = await to(manager.setupAudioDevice(device));
    if (error) setActive(active);
  };
  // Depends on the session alone, so a later change of `wanted` does not send the sound elsewhere
  // during the meeting.
  useUpdateEffect(() => {
    if (isInSession && wanted) void select(wanted);
  }, [isInSession]);
  useAudioDeviceChangeListener(manager, isInSession, news => {
    if (news.selectedAudioDevice) setActive(news.selectedAudioDevice);
    // News may carry one half without the other, and an empty list leaves the last known devices
    // in place.
    if (news.availableAudioDeviceList?.length) setAvailable(news.availableAudioDeviceList);
  });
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
  manager: AudioDeviceManager,
  isInSession: boolean,
  onChange: (news: AudioDevicesNews) => void,
): void {
  const latest = useLatest(onChange);
  // The beginning of a meeting may send the sound elsewhere: what is there is read again then.
  useEffect(() => {
    if (isInSession || manager.isReadyBeforeMeeting) return manager.follow(news => latest.current(news));
  }, [manager, isInSession, latest]);
}

function useSetHighestPriorityDevice(
  available: readonly CallAudioDevice[],
  selected: CallAudioDevice | undefined,
  select: (device: CallAudioDevice) => void,
): void {
  const before = usePrevious(available);
  useEffect(() => {
    // The effect runs after every render, so this comparison with the list of the render before
    // keeps it from overruling the user's pick when no device came or went.
    if (available.length === 0 || !didAudioDevicesChange(available, before)) return;
    const device = setHighPriorityDevice(available, selected);
    if (!isSameDevice(device, selected)) select(device);
  });
}
