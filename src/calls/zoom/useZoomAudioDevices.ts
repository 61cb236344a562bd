/*
 * Offers the earpiece and the speaker once the meeting runs and the package says that it can
 * switch between them. Until then the list is empty. A pick is shown immediately and taken back
 * when the package refuses it.
 */
import {useEffect, useState} from 'react';
import {to} from '../../core/utils/to';
import type {DraggableViewState} from '../../ui-foundation/kit/overlays/draggableView';
import {useCallLog} from '../log/useCallLog';
import type {CallAudioDevice, CallAudioDevices} from '../view/AudioDevicePicker';
import {useZoomSession} from './zoomSession';

const EARPIECE: CallAudioDevice = {type: 'EARPIECE'};
const SPEAKER: CallAudioDevice = {type: 'SPEAKER_PHONE'};
const NONE: readonly CallAudioDevice[] = [];

/** The package switches between the phone's earpiece and its speaker, unless a headset has taken over. */
export function useZoomAudioDevices(
  isInSession: boolean,
  draggableViewState: DraggableViewState,
): CallAudioDevices {
  const session = useZoomSession();
  const log = useCallLog(draggableViewState);
  const [devices, setDevices] = useState<Pick<CallAudioDevices, 'available' | 'selected'>>({available: NONE});

  useEffect(() => {
    if (!isInSession) return;
    // Belongs to one run of the effect: answers that arrive after the session has ended or the
    // view has gone are dropped.
    let isGone = false;
    const read = async () => {
      const [canSwitch] = await to(session.canSwitchSpeaker());
      const [isSpeakerOn] = await to(session.getSpeakerStatus());
      if (isGone || !canSwitch) return;
      setDevices({available: [EARPIECE, SPEAKER], selected: isSpeakerOn ? SPEAKER : EARPIECE});
    };
    void read();
    return () => {
      isGone = true;
    };
  }, [isInSession, session]);

  return {
    ...devices,
    async onSelect(device) {
      log.customer(`New audio device selected by user, type: ${device.type}`);
      log.customer(`Audio devices list closed by selecting audio device, type: ${device.type}`);
      setDevices({...devices, selected: device});
      // Compares the object itself, not its type. `onSelect` must get a device from `available`,
      // since a copy of the speaker would switch to the earpiece.
      const [, error] = await to(session.setSpeaker(device === SPEAKER));
      if (error) setDevices(devices);
    },
  };
}
