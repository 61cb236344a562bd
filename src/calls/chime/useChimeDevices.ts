/*
 * Holds the state of microphone and camera for the screen and passes changes on to the host's
 * module. A camera switched on before the meeting is only noted here; whoever handles the start
 * has to apply it.
 */
import {useMemo, useState} from 'react';
import {hostModules} from '../../platform/host/hostModules';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useMicrophone} from '../call-kit/useMicrophone';
import {CAMERA_VIEW, type CameraView} from '../view/CallControls';

const chime = () => hostModules.QLRAmazonChime;

/** The user's microphone and camera. What is switched before the meeting holds from its start. */
export function useChimeDevices(isStarted: boolean) {
  const {isMuted, setMuted} = useMicrophone(value => chime()?.setMute?.(value));
  const [isVideoOn, drawVideoOn] = useState(false);
  const [cameraView, drawCameraView] = useState<CameraView>(CAMERA_VIEW.FRONT);
  // Lets the setters keep their identity and still see whether the meeting has started.
  const latest = useLatest({isStarted});

  const camera = useMemo(
    () => ({
      setVideoOn(value: boolean) {
        if (latest.current.isStarted) chime()?.setCameraOn?.(value);
        drawVideoOn(value);
      },
      setCameraView(value: CameraView) {
        // The module is given no view, only told to switch; the value just records which camera is
        // shown.
        chime()?.switchCamera?.();
        drawCameraView(value);
      },
    }),
    [latest],
  );

  return {isMuted, setMuted, isVideoOn, cameraView, ...camera};
}
