import {type ComponentType, type RefObject, useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {hasNoItems} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {rejectVideoCall} from '../../sync/push/callPushes';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {startCallKit} from '../call-kit/callKit';
import {useRunningCall} from '../host/runningCall';
import {useApiErrorLogger} from '../log/videoLoggers';
import {useCallNotifications} from '../notifications/useCallNotifications';
import type {CallConversation, CallInfo, CallParticipant} from '../service/callInfo';
import {videoCallService} from '../service/videoCallService';
import type {VideoCallLaunchParams} from '../videoCallLauncher';
import {VIDEO_CALL_ERROR_TYPES} from './callErrorTypes';
import {useCallPermissions} from './callPermissions';
import {getParticipantMap, type ParticipantMap, useParticipantName} from './participantNames';
import {useTrackCallLaunchClicked, useTrackCallLaunched} from './trackCall';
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
  /** The call has come to nothing, and the user is told so. */
  onFailed: (error: unknown) => void;
  /** The user is in the meeting. */
  onJoined: (getMeetingId: () => Promise<string>) => void;
}

interface VideoCallScreenProps extends Pick<ProviderCallProps, 'onEndCall' | 'onFailed' | 'onJoined'> {
  launchParams: VideoCallLaunchParams;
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
  onFailed,
  onJoined,
  Call,
  mustFetchAcceptedCall = false,
}: VideoCallScreenProps) {
  const {isOutbound = false, isCallInProgress = false, participantName} = launchParams;
  const {conversationId} = useRunningCall();
  const logApiError = useApiErrorLogger();
  const [{conversation, participant}, setCall] = useState<CallInfo>(EMPTY_CALL);
  const [isOfferAccepted, setOfferAccepted] = useState(!isOutbound && !mustFetchAcceptedCall);
  const [offerError, setOfferError] = useState<unknown>();
  const hasFailed = useRef(false);
  const fail = useCallback(
    (reason: unknown) => {
      hasFailed.current = true;
      onFailed(reason);
    },
    [onFailed],
  );

  usePortraitLock();
  useTrackCallLaunch();
  const {permissionsGranted, permissionsError} = useCallPermissions(onEndCall);
  const setupError = useCallSetup({
    launchParams,
    permissionsGranted,
    hasBegun: isOutbound && isOfferAccepted,
    onReady(info) {
      // The server has begun it only now, and would keep the agent waiting.
      if (hasFailed.current) return rejectVideoCall({conversationId});
      // The offer may have been accepted before, and what came with it is newer.
      setCall(known => ({
        conversation: hasNoItems(known.conversation) ? info.conversation : known.conversation,
        participant: hasNoItems(known.participant) ? info.participant : known.participant,
      }));
      if (!isOutbound) setOfferAccepted(true);
    },
  });
  const error = permissionsError ?? setupError ?? offerError;

  const hasBegun = useLatest(isOfferAccepted);
  const acceptOffer = async (accepted: CallInfo) => {
    // Nobody would be there to talk, or to hang up.
    if (!isOutbound || hasFailed.current) return;
    if (mustFetchAcceptedCall) {
      const [info] = await to(videoCallService.fetchVideoConversationAndParticipant(conversationId));
      // The call may run by now, on the word of an earlier notification.
      if (hasFailed.current || (!info && hasBegun.current)) return;
      if (!info) {
        logApiError('Offer to join call accepted by customer but could not fetch conversation details');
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
    onEnded: useCallEndedByOtherParticipant({hasFailed, onEndCall}),
    onOfferAccepted: acceptOffer,
  });

  const {participantInfos} = conversation;
  const name = useParticipantName({isOutbound, participantName, participantInfos});
  // The phone shows a call that comes in by itself.
  useStartCallKit(name, isOfferAccepted && (isCallInProgress || isOutbound));

  const participantMap = useMemo(() => getParticipantMap(participantInfos), [participantInfos]);
  return (
    <Call
      conversation={conversation}
      participant={participant}
      participantMap={participantMap}
      isOfferAccepted={isOfferAccepted}
      error={error}
      onEndCall={onEndCall}
      onFailed={fail}
      onJoined={onJoined}
    />
  );
}

function useTrackCallLaunch(): void {
  const trackLaunchClicked = useTrackCallLaunchClicked();
  const trackLaunched = useTrackCallLaunched();
  // biome-ignore lint/correctness/useExhaustiveDependencies: once for each call
  useEffect(() => {
    trackLaunchClicked();
    trackLaunched();
  }, []);
}

/** The user closes the view that tells of an error. */
function useCallEndedByOtherParticipant({
  hasFailed,
  onEndCall,
}: {hasFailed: RefObject<boolean>} & Pick<ProviderCallProps, 'onEndCall'>): () => void {
  const announceEnd = useAnnounceCallEnd();
  return () => {
    if (hasFailed.current) return;
    announceEnd();
    onEndCall();
  };
}

/** Shows the call on the phone's own call screen, too. */
function useStartCallKit(participantName: string, isShownThere: boolean): void {
  const {callUUID, isVideoCall} = useRunningCall();
  useEffect(() => {
    const call = {et: 'VIDEO_CALL_MOBILE_NOTIFICATION', type: 'VIDEO_CALL_STARTING'};
    if (isShownThere) startCallKit(callUUID, participantName, isVideoCall, call);
  }, [isShownThere, callUUID, participantName, isVideoCall]);
}
