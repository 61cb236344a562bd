/*
 * Hands `CallHost` what a ZOOM call needs: the root that surrounds it, and a component that starts
 * the meeting and shows it in the draggable view.
 */
import {CallHost} from '../host/CallHost';
import type {ProviderCallProps} from '../setup/VideoCallScreen';
import {DraggableVideoCallView} from '../view/DraggableVideoCallView';
import {useStartMeetingOnZoom} from './useStartMeetingOnZoom';
import {VideoCallView} from './VideoCallView';
import {ZoomRoot} from './ZoomRoot';

function ZoomCall(props: ProviderCallProps) {
  // An error given from outside takes precedence over one from joining.
  const joinError = useStartMeetingOnZoom(props);
  return <DraggableVideoCallView {...props} error={props.error ?? joinError} InCallView={VideoCallView} />;
}

/** Shows the calls that run through the provider ZOOM. */
export const VideoCallOverlay = () => <CallHost provider="ZOOM" Root={ZoomRoot} Call={ZoomCall} />;
