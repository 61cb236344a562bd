/*
 * Builds one hook per call action. Each hook looks up whether the running call has video, and
 * returns a callback that sends the matching analytics action with optional details.
 */
import {useCallback} from 'react';
import {ACTION, type ActionId} from '../../core/analytics/actions';
import {useTrackAnalyticsEvent} from '../../shell/contexts/globalAnalytics';
import {useRunningCall} from '../host/runningCall';

/**
 * Distributes over a union of ids: `VIDEO_CALL_LAUNCHED` yields `LAUNCHED`, and ids without the
 * prefix drop out.
 */
type NameAfter<Prefix extends string, Id> = Id extends `${Prefix}${infer Name}` ? Name : never;
/**
 * The intersection admits a name only if both prefixes have it, so the lookup in `ACTION` cannot
 * miss for either kind of call.
 */
type CallAction = NameAfter<'VIDEO_CALL_', ActionId> & NameAfter<'AUDIO_CALL_', ActionId>;

/** Reports what the user does in a call. Each action is there twice: for calls with and without pictures. */
const trackerOf =
  <Details extends Record<string, unknown> = never>(name: CallAction) =>
  (): ((details?: Details) => void) => {
    const {isVideoCall} = useRunningCall();
    const trackEvent = useTrackAnalyticsEvent();
    return useCallback(
      details => {
        const action = ACTION[`${isVideoCall ? 'VIDEO' : 'AUDIO'}_CALL_${name}`];
        trackEvent({action, params: {additional: details}});
      },
      [isVideoCall, trackEvent],
    );
  };

export const useTrackCallLaunchClicked = trackerOf('LAUNCH_CLICKED');
export const useTrackCallLaunched = trackerOf('LAUNCHED');
export const useTrackCallEnd = trackerOf('END_CLICKED');
export const useTrackCallMuteState = trackerOf<{isMuted: boolean; fromCallKit: boolean}>('MUTE_STATE');
export const useTrackCallCameraStatus = trackerOf<{isCameraOn: boolean}>('CAMERA_STATUS');
export const useTrackCallFlipCamera = trackerOf('FLIP_CAMERA');
