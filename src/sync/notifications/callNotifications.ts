import type {ConversationId, LooseRecord} from '../../core/records';
import {pathSegment, restClient} from '../../core/rest/restClient';
import {getActiveConversationIdFromState} from '../../state/conversations/chatConversationSelectors';
import {getVideoCallState} from '../../state/native/nativeSelectors';
import {getIsCallInProgress} from '../../state/native/videoCall';
import {getNativeState} from '../../state/rootState';
import {appServices} from '../appServices';
import {currentClient} from '../currentClient';
import {PUSH_NOTIFICATION_EVENT_TYPES} from './record';

export interface CallNotification extends LooseRecord {
  type?: string;
  cId?: ConversationId;
  caseId?: string;
  videoConversationId?: ConversationId;
  callUUID?: string;
  callPicked?: boolean;
  callEnded?: boolean;
  /** "true" for a call without pictures. */
  audioOnly?: string;
  participant?: unknown;
  conversation?: unknown;
  participantName?: string;
}

async function leaveCall(videoConversationId: ConversationId | undefined): Promise<void> {
  await restClient.post(`/video-chat/conversation/leave/${pathSegment(videoConversationId)}`);
}

/** Nobody waits for it, nor hears of its failure. */
export function rejectVideoCall({conversationId}: {conversationId?: ConversationId}): void {
  leaveCall(conversationId).catch(() => {});
}

/** What a call push, or the end of a call in the system's own screen, means for the messenger. */
export function handleVideoCallNotification(data: CallNotification): void {
  if (data.type !== PUSH_NOTIFICATION_EVENT_TYPES.VIDEO_CALL_STARTING) return;
  const state = currentClient.getStore()?.getState();
  const {videoConversationId, callUUID, conversation, participant, participantName} = data;
  const caseId = data.cId ?? data.caseId;

  if (data.callEnded) {
    if (getIsCallInProgress(getVideoCallState(getNativeState(state)))) appServices.hideVideoCall?.();
    else rejectVideoCall({conversationId: videoConversationId});
    return;
  }
  // A call that was not picked up is left to the call kit.
  if (!videoConversationId || !caseId || !data.callPicked) return;

  appServices.showVideoCall?.({
    conversationId: videoConversationId,
    caseId,
    audioOnly: data.audioOnly === 'true',
    callUUID,
    conversation,
    participant,
    participantName,
  });
  const conversationId = data.cId ?? videoConversationId;
  if (!state || getActiveConversationIdFromState(state) !== conversationId) {
    appServices.navigate?.('ExistingConversationView', {conversationId});
  }
}
