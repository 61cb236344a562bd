import {type ComponentType, useEffect, useMemo, useState} from 'react';
import {hasNoItems} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {startCallKit} from '../call-kit/callKit';
import {useRunningCall} from '../host/runningCall';
import {useCallLog} from '../log/useCallLog';
import type {CallConversation, CallInfo, CallParticipant} from '../service/callInfo';
import {videoCallService} from '../service/videoCallService';
import {useCallNotifications} from '../signalling/useCallNotifications';
import type {VideoCallLaunchParams} from '../videoCallLauncher';
import {VIDEO_CALL_ERROR_TYPES} from './callErrorTypes';
import {useCallPermissions} from './callPermissions';
import {getParticipantMap, type ParticipantMap, useParticipantName} from './participantNames';
import {useTrackCall} from './trackCall';
import {useAnnounceCallEnd} from './useAnnounceCallEnd';
import {useCallSetup} from './useCallSetup';
import {usePortraitLock} from './usePortraitLock';

/** What a provider's own view of a call gets. */
export interface ProviderCallProps {
  conversation: CallConversation;
  participant: CallParticipant;
  participantMap: ParticipantMap;
  /** Whether there is somebody to meet: an outbound call waits for an agent. */
  isOfferAccepted: boolean;
  /** Why the call cannot begin. */
  error: unknown;
  onEndCall: () => void;
}

interface VideoCallScreenProps {
  launchParams: VideoCallLaunchParams;
  onEndCall: () => void;
  Call: ComponentType<ProviderCallProps>;
  /**
   * For providers whose meeting needs more than the notification of an accepted offer carries. Their incoming calls
   * too only count as accepted once the server has said so.
   */
  mustFetchAcceptedCall?: boolean;
}

const EMPTY_CALL = {conversation: {}, participant: {}};

/** Prepares a call: asks for permissions, begins the call on the server, and hears from there what becomes of it. */
export function VideoCallScreen({
  launchParams,
  onEndCall,
  Call,
  mustFetchAcceptedCall = false,
}: VideoCallScreenProps) {
  const {isOutbound = false, isCallInProgress = false, participantName} = launchParams;
  const {conversationId, callUUID, isVideoCall} = useRunningCall();
  const log = useCallLog();
  const [{conversation, participant}, setCall] = useState<CallInfo>(EMPTY_CALL);
  const [isOfferAccepted, setOfferAccepted] = useState(!isOutbound && !mustFetchAcceptedCall);
  const [offerError, setOfferError] = useState<unknown>();

  usePortraitLock();
  useTrackedLaunch();
  const {permissionsGranted, permissionsError} = useCallPermissions(onEndCall);
  const setupError = useCallSetup({
    launchParams,
    permissionsGranted,
    hasBegun: isOutbound && isOfferAccepted,
    onReady(info) {
      // The offer may have been accepted before, and what came with it is newer.
      setCall(known => ({
        conversation: hasNoItems(known.conversation) ? info.conversation : known.conversation,
        participant: hasNoItems(known.participant) ? info.participant : known.participant,
      }));
      if (!isOutbound) setOfferAccepted(true);
    },
  });
  const error = permissionsError ?? setupError ?? offerError;

  const announceEnd = useAnnounceCallEnd();
  const hasBegun = useLatest(isOfferAccepted);
  const acceptOffer = async (accepted: CallInfo) => {
    // Nobody would be there to talk, or to hang up.
    if (!isOutbound || error !== undefined) return;
    if (mustFetchAcceptedCall) {
      const [info] = await to(videoCallService.fetchVideoConversationAndParticipant(conversationId));
      // The call may run by now, on the word of an earlier notification.
      if (!info && hasBegun.current) return;
      if (!info) {
        log.apiError('Offer to join call accepted by customer but could not fetch conversation details');
        setOfferError(VIDEO_CALL_ERROR_TYPES.MEETING_ATTENDEE_EMPTY);
        return;
      }
      setCall(info);
    } else {
      // The agent can be quicker than the answer that tells who the user is in the meeting.
      setCall(known => ({
        conversation: hasNoItems(accepted.conversation) ? known.conversation : accepted.conversation,
        participant: hasNoItems(known.participant) ? accepted.participant : known.participant,
      }));
    }
    setOfferAccepted(true);
  };

  useCallNotifications(isCallInProgress, {
    // The user closes the view that tells of an error.
    onEnded() {
      if (error !== undefined) return;
      announceEnd();
      onEndCall();
    },
    onOfferAccepted: acceptOffer,
  });

  const {participantInfos} = conversation;
  const name = useParticipantName({isOutbound, participantName, participantInfos});
  useEffect(() => {
    // The phone shows a call that comes in by itself.
    if (!isOfferAccepted || !(isCallInProgress || isOutbound)) return;
    const call = {et: 'VIDEO_CALL_MOBILE_NOTIFICATION', type: 'VIDEO_CALL_STARTING'};
    startCallKit(callUUID, name, isVideoCall, call);
  }, [isOfferAccepted, isCallInProgress, isOutbound, callUUID, name, isVideoCall]);

  const participantMap = useMemo(() => getParticipantMap(participantInfos), [participantInfos]);
  return (
    <Call
      conversation={conversation}
      participant={participant}
      participantMap={participantMap}
      isOfferAccepted={isOfferAccepted}
      error={error}
      onEndCall={onEndCall}
    />
  );
}

function useTrackedLaunch(): void {
  const trackCall = useTrackCall();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each call
  useEffect(() => {
    trackCall('LAUNCH_CLICKED');
    trackCall('LAUNCHED');
  }, []);
}
