import {useCallback} from 'react';
import {ACTION, type ActionId} from '../../core/analytics/actions';
import type {AnalyticsEvent} from '../../core/analytics/events';
import {useTrackAnalyticsEvent} from '../../shell/contexts/globalAnalytics';
import {useRunningCall} from '../host/runningCall';

type NameAfter<Prefix extends string, Id> = Id extends `${Prefix}${infer Name}` ? Name : never;
type CallAction = NameAfter<'VIDEO_CALL_', ActionId> & NameAfter<'AUDIO_CALL_', ActionId>;

/** Reports what the user does in a call. Each action is there twice: for calls with and without pictures. */
export function useTrackCall(): (action: CallAction, details?: object) => void {
  const {isVideoCall} = useRunningCall();
  const trackEvent = useTrackAnalyticsEvent();
  return useCallback(
    (name, details) => {
      const action = ACTION[`${isVideoCall ? 'VIDEO' : 'AUDIO'}_CALL_${name}`];
      trackEvent({action, params: details as AnalyticsEvent});
    },
    [isVideoCall, trackEvent],
  );
}
