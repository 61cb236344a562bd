import {useMemo, useRef, useState} from 'react';
import {hostModules} from '../../platform/host/hostModules';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {setCallKitMute} from '../call-kit/callKit';
import {useCallKitMute} from '../call-kit/useCallKitMute';
import {useRunningCall} from '../host/runningCall';
import {useTrackCallMuteState} from '../setup/trackCall';
import {CAMERA_VIEW, type CameraView} from '../view/CallControls';

const chime = () => hostModules.QLRAmazonChime;

/** The user's microphone and camera. What is switched before the meeting holds from its start. */
export function useChimeDevices(isStarted: boolean) {
  const {callUUID} = useRunningCall();
  const [isMuted, drawMuted] = useState(true);
  const [isVideoOn, drawVideoOn] = useState(false);
  const [cameraView, drawCameraView] = useState<CameraView>(CAMERA_VIEW.FRONT);
  /** Known at once: the phone's own call screen answers to each change with an event. */
  const known = useRef(true);
  const latest = useLatest({isStarted});
  const trackMuteState = useTrackCallMuteState();

  const actions = useMemo(() => {
    const setMuted = (value: boolean) => {
      known.current = value;
      chime()?.setMute?.(value);
      drawMuted(value);
    };
    return {
      setMuted,
      setVideoOn(value: boolean) {
        if (latest.current.isStarted) chime()?.setCameraOn?.(value);
        drawVideoOn(value);
      },
      setCameraView(value: CameraView) {
        chime()?.switchCamera?.();
        drawCameraView(value);
      },
    };
  }, [latest]);

  useCallKitMute(muted => {
    if (muted === known.current) return;
    actions.setMuted(muted);
    trackMuteState({isMuted: !muted, fromCallKit: true});
  });

  return {
    isMuted,
    isVideoOn,
    cameraView,
    ...actions,
    setMuted(value: boolean) {
      actions.setMuted(value);
      setCallKitMute(callUUID, value);
    },
  };
}
