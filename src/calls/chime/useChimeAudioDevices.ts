/*
 * Keeps the list of sound devices and the selected one in step with the host's module. A list
 * arrives on request or through a change event; the first one with devices makes the module choose
 * a default, later ones only ask which device is active. If that fails, the first device of the
 * list is requested. The selection shown changes only after the module has answered, so it follows
 * where the sound really goes.
 */
import {useCallback, useMemo, useState} from 'react';
import {toJson} from '../../core/utils/toJson';
import {hostModules} from '../../platform/host/hostModules';
import type {ChimeAudioDevice} from '../../platform/host/hostModuleTypes';
import {platform} from '../../platform/platform';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import type {IntlFormatter} from '../../ui-foundation/intl/types';
import {
  useCustomerVideoLogger,
  useVideoCallProviderErrorLogger,
  useVideoCallProviderLogger,
} from '../log/videoLoggers';
import {
  AUDIO_DEVICE_TYPES,
  type CallAudioDevice,
  type CallAudioDevices,
  getAudioDeviceType,
  isSameDevice,
} from '../view/AudioDevicePicker';

/**
 * Just this answer counts as a refusal; whatever else the module says is taken as success.
 */
const REFUSED = 'NO';
const BUILT_IN: string[] = [AUDIO_DEVICE_TYPES.HANDSET, AUDIO_DEVICE_TYPES.BUILTIN_SPEAKER];

const chime = () => hostModules.QLRAmazonChime;
const describe = (device: CallAudioDevice | undefined) => `name: ${device?.label}, type: ${device?.type}`;

/** An iPhone names each device itself. */
export function getLabelForAudioDevice(device: CallAudioDevice, intl: IntlFormatter): string {
  const {type, label} = device;
  // The type is blanked, so that the label alone decides the name.
  if (platform.isIOS) return getAudioDeviceType({type: '', label}, intl);
  const kind = getAudioDeviceType(device, intl);
  // Built-in devices, and those lacking a type or label, go by their kind. Otherwise the label is
  // added up to its first bracket: "Car (hands-free)" becomes the kind followed by "(Car)".
  return !type || !label || BUILT_IN.includes(type) ? kind : `${kind} (${label.split('(')[0].trim()})`;
}

const isSelectedAudioDeviceAvailable = (
  devices: readonly ChimeAudioDevice[],
  selected: CallAudioDevice,
): boolean => devices.some(device => isSameDevice(device, selected));

/** Sends the sound to another one of these devices. The module has the last word on that. */
function useChimeSelectAudioDevice(
  selected: CallAudioDevice | undefined,
  setSelected: (device: CallAudioDevice) => void,
) {
  const logCustomer = useCustomerVideoLogger();
  const logProviderError = useVideoCallProviderErrorLogger();
  const latest = useLatest(selected);
  return useCallback(
    (device: CallAudioDevice, devices: readonly ChimeAudioDevice[]) => {
      // Taken before the module is asked, so that a refusal is logged with the device that was
      // selected at the time of the request.
      const before = latest.current;
      logCustomer(`New audio device selected by agent, ${describe(device)}`);
      // The answer comes through a callback. `devices` is the list that the choice was made from,
      // and a device that isn't in it is never shown as selected.
      chime()?.setupAudioDevice?.(device as ChimeAudioDevice, answer => {
        if (answer === REFUSED)
          logProviderError(`Customer unable to change audio device, ${describe(before)}`);
        else if (isSelectedAudioDeviceAvailable(devices, device)) setSelected(device);
      });
      // Written right after the request, without waiting for the module's answer.
      logCustomer(`Audio devices list closed by selecting audio device, ${describe(device)}`);
    },
    [latest, logCustomer, logProviderError, setSelected],
  );
}

/** The sound devices of a meeting, as the module lists them. */
export function useChimeAudioDevices() {
  const logProvider = useVideoCallProviderLogger();
  const [available, setAvailable] = useState<readonly ChimeAudioDevice[]>([]);
  const [selected, setSelected] = useState<CallAudioDevice>();
  const latest = useLatest(available);
  const select = useChimeSelectAudioDevice(selected, setSelected);

  const actions = useMemo(() => {
    /** The phone itself sends the sound elsewhere when a headset comes or goes. */
    const followActive = (devices: readonly ChimeAudioDevice[]) =>
      chime()?.getSelectedAudioDevice?.(device => {
        // Without an active device the selection stays as it was.
        if (!device) return;
        // An active device missing from the list can't be shown, so the first of the list is
        // requested instead. There is one, because `update` calls this only with a list that isn't
        // empty.
        logProvider(`Audio device currently active, ${describe(device)}`);
        if (isSelectedAudioDeviceAvailable(devices, device)) setSelected(device);
        else select(devices[0], devices);
      });

    /** Once there are devices, the one of highest priority gets the sound. */
    const selectDefault = (devices: readonly ChimeAudioDevice[]) =>
      chime()?.setupDefaultAudioDevice?.(answer => {
        // A refusal leads to a request for the first device. On success the module is asked what
        // it chose, since its answer doesn't name the device.
        logProvider(`Chime tried to switch to high priority device, didSucceed: ${toJson(answer)}`);
        if (answer === REFUSED) select(devices[0], devices);
        else followActive(devices);
      });

    const update = (given: ChimeAudioDevice[]) => {
      // The value comes from the host, so anything but an array is treated as an empty list.
      const devices = Array.isArray(given) ? given : [];
      // Must be read before the ref is overwritten. Going from [] to [handset, headset] selects
      // the default; going on to [handset] only follows the active device. After an empty list,
      // the next devices count as the first again.
      const areFirst = latest.current.length === 0;
      // Set at once and not left to the next render, so that a second list arriving before it
      // isn't taken for the first.
      latest.current = devices;
      setAvailable(devices);
      // An empty list asks nothing of the module and leaves the last selection in place.
      if (devices.length > 0) (areFirst ? selectDefault : followActive)(devices);
    };

    return {
      onSelect: (device: CallAudioDevice) => select(device, latest.current),
      list: () =>
        chime()?.listAudioDevices?.(devices => {
          logProvider(`List of audio devices initially connected with device, payload: ${toJson(devices)}`);
          update(devices);
        }),
      onChange(devices: ChimeAudioDevice[]) {
        logProvider(`List of audio devices connected with device changed, newList: ${toJson(devices)}`);
        update(devices);
      },
    };
  }, [latest, logProvider, select]);

  const devices: CallAudioDevices = {available, selected, onSelect: actions.onSelect};
  return {devices, list: actions.list, onChange: actions.onChange};
}
