/*
 * Runs the one server request that begins a call, chosen by whether it is outbound, rejoined or
 * incoming. It waits for the permissions, then hands the answer to `onReady` or returns an error
 * for the screen to show. Values that may change while the request runs are read through a ref, so
 * that they do not send it again.
 */
import {useEffect, useState} from 'react';
import {hasNoItems} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {toJson} from '../../core/utils/toJson';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useRunningCall} from '../host/runningCall';
import {useApiErrorLogger, useCustomerVideoLogger} from '../log/videoLoggers';
import type {CallInfo} from '../service/callInfo';
import {videoCallService} from '../service/videoCallService';
import type {VideoCallLaunchParams} from '../videoCallLauncher';

/** How each kind of call begins on the server, and what the log says of it. */
function planOf(launchParams: VideoCallLaunchParams, audioOnly: boolean) {
  const {caseId, conversationId, outboundCallParams: params} = launchParams;
  // Checked first, so an outbound call is initiated even if it is also marked as in progress.
  if (launchParams.isOutbound) {
    return {
      line: 'User started outbound call',
      failure: 'Could not initiate outbound call',
      run: () => videoCallService.initiateVideoCall({caseId, conversationId, audioOnly, params}),
    };
  }
  return launchParams.isCallInProgress
    ? {
        line: 'User rejoins call',
        failure: 'Could not rejoin call',
        run: () => videoCallService.rejoinConversation(conversationId),
      }
    : {
        line: 'User accepted incoming call',
        failure: 'Could not accept call ',
        run: () => videoCallService.getVideoCallDetails(conversationId),
      };
}

/**
 * Names the gap for the log only. An outbound call passes without an attendee, as that may still
 * come with the accepted offer; an incoming one with a meeting but no attendee gives "Attendee
 * details are empty". If both are absent, the meeting is named.
 */
function whatIsMissing({conversation, participant}: CallInfo, isOutbound: boolean): string | undefined {
  const {providerDetails} = conversation;
  const hasAttendee = !hasNoItems(participant.participantProviderDetails?.attendee);
  if (!hasNoItems(providerDetails) && (isOutbound || hasAttendee)) return undefined;
  return hasNoItems(providerDetails?.meeting) ? 'Meeting details are empty' : 'Attendee details are empty';
}

/** Tells the server, once the user has given the permissions, that the call begins. */
export function useCallSetup({
  launchParams,
  permissionsGranted,
  hasBegun,
  onReady,
}: {
  launchParams: VideoCallLaunchParams;
  permissionsGranted: boolean;
  /** The agent has answered before the server did, which needs to say nothing any more. */
  hasBegun: boolean;
  onReady: (info: CallInfo) => void;
}) {
  const {isVideoCall} = useRunningCall();
  const logCustomer = useCustomerVideoLogger();
  const logApiError = useApiErrorLogger();
  const [error, setError] = useState<Error>();
  const latest = useLatest({launchParams, hasBegun, onReady, isVideoCall});

  useEffect(() => {
    if (!permissionsGranted) return;
    // Belongs to this run of the effect. The request itself is not cancelled, but after the
    // cleanup its answer neither logs nor changes state.
    let isGone = false;
    const {launchParams, isVideoCall} = latest.current;
    const {line, failure, run} = planOf(launchParams, !isVideoCall);

    const setUp = async () => {
      logCustomer(line);
      const [info, reason] = await to(run());
      if (isGone) return;
      if (reason) {
        logApiError(`${failure} due to error ${toJson(reason)}`);
        // Read anew after the wait, since the agent may have accepted meanwhile; the failure is
        // then logged but not shown.
        if (!latest.current.hasBegun) setError(new Error('FETCH_CONVERSATIONS_FAILED'));
        return;
      }
      logCustomer('Customer joined the incoming call');
      // Comes before the check, so the screen gets even an incomplete answer, and what is missing
      // sets no error here.
      latest.current.onReady(info);
      const missing = whatIsMissing(info, Boolean(launchParams.isOutbound));
      if (missing) logApiError(`Could not call start meeting on zoom, reason: ${missing}`);
    };
    void setUp();
    return () => {
      isGone = true;
    };
  }, [permissionsGranted, latest, logCustomer, logApiError]);

  return error;
}
