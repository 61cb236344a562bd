/*
 * Joins the provider's meeting to the in-call layout. `useZoomVideoSession` supplies the session
 * and the people in it, `useUserStatus` their microphone and camera state, and `useZoomControls`
 * the handlers behind the buttons. Those for sound and picture ask the package for the present
 * state, request the change and report it only if it was not refused. Unmounting the view leaves
 * the meeting, whatever took it off the screen.
 */
import {useCallback, useLayoutEffect, useState} from 'react';
import {CustomizationConfig} from '../../core/customisation/customizationConfig';
import {to} from '../../core/utils/to';
import {getCameraPermission, isPermissionGranted} from '../../media/permissions';
import {useOtherConfigs} from '../../ui-foundation/contexts/ApplicationConfigContext';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIntl} from '../../ui-foundation/intl/IntlProvider';
import {useCustomerVideoLogger} from '../log/videoLoggers';
import {getMicPermission} from '../setup/callPermissions';
import {CAMERA_VIEW, type CallControlsProps, type CameraView} from '../view/CallControls';
import {InCallLayout} from '../view/InCallLayout';
import {useControlReports} from '../view/useControlReports';
import {useShapes} from '../view/useShapes';
import type {InCallViewProps} from '../view/VideoCallScreenContainer';
import {getLabelForAudioDevice} from './audioDeviceManager';
import {FullScreenVideo, MinifiedUsersPreview, nameOf} from './ParticipantVideoTile';
import {useCallAudioDevices} from './useCallAudioDevices';
import {useUserStatus} from './useUserStatus';
import {useZoomVideoSession} from './useZoomVideoSession';
import {useZoomProvider, useZoomVideoHelper} from './zoomProvider';

/** A call through the provider ZOOM while it runs. It leaves the meeting when it goes. */
export function VideoCallView(props: InCallViewProps) {
  const {draggableViewState, animationComponents, participantMap, onEndCall, onError} = props;
  // The wrapper drops whatever the session might pass along. Without an argument the container
  // treats the end as the other side's.
  const meeting = useZoomVideoSession({draggableViewState, onEndCall: () => onEndCall(), onError});
  const {isInSession, mySelf, fullScreenUser} = meeting;
  const {isVideoOn} = useUserStatus(mySelf);
  const fullScreenStatus = useUserStatus(fullScreenUser);
  const areNamesShown = CustomizationConfig.shouldShowAgentInitial(useOtherConfigs());
  const shapes = useShapes(animationComponents);
  const tile = {participantMap, draggableViewState, shapes};
  const controls = useZoomControls(props, meeting, isVideoOn);
  const latest = useLatest(meeting);
  // The tiles are memoised and would all be drawn again for a new handler. This one stays the same
  // and looks up the meeting's newest at the moment of the press.
  const onPressPreview = useCallback<typeof meeting.onPressPreview>(
    user => latest.current.onPressPreview(user),
    [latest],
  );

  useLeaveWithView(draggableViewState);

  return (
    <InCallLayout
      {...props}
      isConnected={isInSession}
      controls={controls}
      audioDevices={useCallAudioDevices(isInSession, draggableViewState)}
      labelOfDevice={getLabelForAudioDevice}
      fullScreenPerson={{
        name: areNamesShown ? nameOf(fullScreenUser, participantMap) : undefined,
        isMuted: fullScreenStatus.isMuted,
      }}
      shapes={shapes}
    >
      <FullScreenVideo user={fullScreenUser} {...tile} />
      <MinifiedUsersPreview minifiedUsers={meeting.minifiedUsers} onPressPreview={onPressPreview} {...tile} />
    </InCallLayout>
  );
}

function useLeaveWithView(draggableViewState: InCallViewProps['draggableViewState']): void {
  // Both values are dependencies of the effect below, so they must stay the same while the call
  // runs: a new one would run the cleanup and leave the meeting with the view still there.
  const {leaveSession} = useZoomProvider();
  const logCustomer = useCustomerVideoLogger(draggableViewState);
  // Before the package's own root view goes.
  useLayoutEffect(
    () => () => {
      // The cleanup of a layout effect runs within the commit that removes the view, whereas that
      // of `useEffect` may come after it. When the user has hung up, `leaveSession` has already
      // been called once by then, so it has to bear a second call.
      leaveSession();
      logCustomer('User left the call as screen unmounted');
    },
    [leaveSession, logCustomer],
  );
}

function useZoomControls(
  {draggableViewState, onEndCall}: InCallViewProps,
  {microphone, mySelf}: ReturnType<typeof useZoomVideoSession>,
  isVideoOn: boolean,
): CallControlsProps {
  const {session, leaveSession} = useZoomProvider();
  const videoHelper = useZoomVideoHelper();
  const intl = useIntl();
  const {reportMute, reportCamera, reportFlip} = useControlReports(draggableViewState);
  // `switchCamera` is called without saying which camera is wanted, so the side in use is kept
  // here, starting from the front.
  const [cameraView, setCameraView] = useState<CameraView>(CAMERA_VIEW.FRONT);

  return {
    isMuted: microphone.isMuted,
    isVideoOn,
    async onPressAudio() {
      // The meeting knows best what holds.
      const [wasMuted, unknown] = await to(session.getMySelf().then(user => user.isMuted()));
      // Permission is needed only for opening the microphone. With `wasMuted` true it is asked
      // for, then `setMuted(false)` and `reportMute(false)` follow; with `wasMuted` false the
      // sound is switched off without a question. If the state can't be read, nothing happens.
      if (unknown || (wasMuted && !(await isPermissionGranted([getMicPermission()], intl)))) return;
      const [, refusal] = await to(microphone.setMuted(!wasMuted));
      if (!refusal) reportMute(!wasMuted);
    },
    async onPressVideo() {
      const [wasOn, unknown] = await to(session.getMySelf().then(user => user.isVideoOn()));
      // The sense is the reverse of the microphone's: permission is asked for when the camera was
      // off, before `setVideoOn(true)`.
      if (unknown || (!wasOn && !(await isPermissionGranted([getCameraPermission()], intl)))) return;
      const [, refusal] = await to(videoHelper.setVideoOn(!wasOn));
      if (!refusal) reportCamera(!wasOn);
    },
    async onPressSwitchCamera() {
      if (!mySelf || !isVideoOn) return;
      const next = cameraView === CAMERA_VIEW.FRONT ? CAMERA_VIEW.BACK : CAMERA_VIEW.FRONT;
      const [, refusal] = await to(videoHelper.switchCamera());
      // A refused switch must not move `cameraView`, or the next report would name the wrong side.
      if (refusal) return;
      setCameraView(next);
      reportFlip(next);
    },
    onPressDisconnect() {
      // The explicit `false` makes the container log and track this as the user's own hang-up,
      // with no announcement.
      leaveSession();
      onEndCall({callEndedByOtherParticipant: false});
    },
  };
}
