/*
 * Draws a running Chime call by fitting the meeting from the context into the shared in-call
 * layout. The layout gets the buttons and the sound devices, and the video tiles lie inside it.
 * Which person fills the screen is local state here, while microphone and camera belong to the
 * meeting. Each press on a control is logged, passed to the meeting's devices and reported.
 */
import {createContext, useContext, useState} from 'react';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {CAMERA_VIEW, type CallControlsProps} from '../view/CallControls';
import {InCallLayout} from '../view/InCallLayout';
import {useControlReports} from '../view/useControlReports';
import {useShapes} from '../view/useShapes';
import type {InCallViewProps} from '../view/VideoCallScreenContainer';
import {ChimeVideoTiles} from './ChimeVideoTiles';
import {getLabelForAudioDevice} from './useChimeAudioDevices';
import type {ChimeMeeting} from './useChimeMeeting';

/** The meeting goes on behind the view that tells of an error. */
export const ChimeMeetingContext = createContext<ChimeMeeting | undefined>(undefined);

export function ChimeCallScreenContent(props: InCallViewProps) {
  const meeting = useContext(ChimeMeetingContext);
  // The context is undefined outside its provider, and everything below needs the meeting.
  if (!meeting) throw new Error('The in-call view needs its meeting');
  const {draggableViewState, participantMap} = props;
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  const shapes = useShapes(props.animationComponents);
  const controls = useChimeCallControls(props, meeting);
  // The agent is large at first, and the choice starts afresh when this view is mounted again.
  const [isSelfFocused, setSelfFocused] = useState(false);

  return (
    <InCallLayout
      {...props}
      isConnected={meeting.isConnected}
      controls={controls}
      audioDevices={meeting.audioDevices}
      labelOfDevice={getLabelForAudioDevice}
      shapes={shapes}
    >
      <ChimeVideoTiles
        videoTiles={meeting.videoTiles}
        participantMap={participantMap}
        isSelfFocused={isSelfFocused}
        draggableViewState={draggableViewState}
        shapes={shapes}
        onPressPreview={() => {
          // The names describe the picture after the press: while `isSelfFocused` is still false,
          // the log says that Customer is on the large video.
          const [large, small] = isSelfFocused ? ['Agent', 'Customer'] : ['Customer', 'Agent'];
          logCustomer(`${large} is on large video and ${small} on smaller one`);
          setSelfFocused(!isSelfFocused);
        }}
      />
    </InCallLayout>
  );
}

function useChimeCallControls(
  {draggableViewState, onEndCall}: InCallViewProps,
  {devices}: ChimeMeeting,
): CallControlsProps {
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  const {reportMute, reportCamera, reportFlip} = useControlReports(draggableViewState);
  const {isMuted, isVideoOn, cameraView} = devices;
  return {
    isMuted,
    isVideoOn,
    onPressAudio() {
      // `isMuted` is the state before the press. If it is false, MUTE is logged, and both the
      // device and the report get true.
      logCustomer(`Mute state changed to: ${isMuted ? 'UNMUTE' : 'MUTE'} by agent`);
      // The result is not awaited, so the report below tells of the press and not of its success.
      void devices.setMuted(!isMuted);
      reportMute(!isMuted);
    },
    onPressVideo() {
      logCustomer(`Camera state changed to: ${isVideoOn ? 'OFF' : 'ON'} by agent`);
      devices.setVideoOn(!isVideoOn);
      reportCamera(!isVideoOn);
    },
    onPressSwitchCamera() {
      // The next view is worked out once, so that the device and the report agree on it.
      const next = cameraView === CAMERA_VIEW.FRONT ? CAMERA_VIEW.BACK : CAMERA_VIEW.FRONT;
      logCustomer('Camera flipped by agent');
      devices.setCameraView(next);
      reportFlip(next);
    },
    onPressDisconnect: () => onEndCall({callEndedByOtherParticipant: false}),
  };
}
