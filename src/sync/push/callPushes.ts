import {InternalEventEmitter} from '../../core/events/internalEvents';
import type {ConversationId, LooseRecord} from '../../core/records';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext, pathSegment, restClient} from '../../core/rest/restClient';
import {toPlainRecord} from '../../core/utils/objects';
import {to} from '../../core/utils/to';
import {getIncomingCall} from '../../state/call/callSelectors';
import {getVideoCallState} from '../../state/native/nativeSelectors';
import {getCallState, getNativeState, type RootState} from '../../state/rootState';
import {appServices} from '../appServices';
import {conversationService} from '../conversations/conversationService';
import {currentClient} from '../currentClient';
import {PUSH_NOTIFICATION_EVENT_TYPES} from './messengerNotification';

export interface CallPush extends LooseRecord {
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

interface LeftCall {
  conversationId?: ConversationId;
  /** The session in whose name the call was begun, when it may be over by now. */
  context?: RestRequestContext;
}

/** Ends a call on the server, or declines it. */
export async function disconnectVideoCall({conversationId, context}: LeftCall): Promise<void> {
  const path = `/video-chat/conversation/leave/${pathSegment(conversationId)}`;
  // The session may end with the call, and must not take the request along.
  await restClient.post(path, undefined, {context: context ?? (await getSessionContext())});
}

/** The same when nobody waits for it, nor hears of its failure. */
export function rejectVideoCall(call: LeftCall): void {
  disconnectVideoCall(call).catch(() => {});
}

/** Is this the call on the screen? */
export function isRunningCall(conversationId: ConversationId | undefined): boolean {
  const state = currentClient.getStore()?.getState();
  return (
    Boolean(conversationId) &&
    getVideoCallState(getNativeState(state))?.currentConversation === conversationId
  );
}

/** So stands the record of a call in its conversation until somebody answers. */
const RINGING: readonly unknown[] = ['VIDEO_CALL_STARTING', 'VIDEO_CALL_INITIATED'];

/** The server has one way to decline a call and to leave it, also for the user's other devices. */
async function hasBeenAnswered({videoConversationId, cId, caseId}: CallPush): Promise<boolean> {
  const state: RootState | undefined = currentClient.getStore()?.getState();
  const incoming = state && getIncomingCall(getCallState(state));
  const known = incoming?.videoConversationId === videoConversationId ? incoming?.conversationId : undefined;
  const conversationId = cId ?? caseId ?? known;
  if (!conversationId) return false;
  const [page] = await to(conversationService.fetchConversation(conversationId));
  const record = page?.results
    ?.map(({messagePayload}) => messagePayload?.attachment)
    .find(attachment => attachment?.videoChatConversationId === videoConversationId);
  const {state: callState} = toPlainRecord(record?.currentState);
  return Boolean(callState) && !RINGING.includes(callState);
}

async function declineUnanswered(call: CallPush): Promise<void> {
  // The user may sign out meanwhile.
  const context = await getSessionContext();
  if (!(await hasBeenAnswered(call))) rejectVideoCall({conversationId: call.videoConversationId, context});
}

/** In milliseconds. Later nobody waits for an answer. */
const LONGEST_RINGING = 60_000;

/** A call can start the app, and the user decline it, before there is a session to tell the server with. */
export function declineCall(call: CallPush): void {
  if (currentClient.isBootCompleted()) {
    void declineUnanswered(call);
    return;
  }
  const events = InternalEventEmitter.getInstance();
  const stopWaiting = () => events.off('BOOT_COMPLETE', onBoot);
  const timer = setTimeout(stopWaiting, LONGEST_RINGING);
  const onBoot = () => {
    clearTimeout(timer);
    stopWaiting();
    void declineUnanswered(call);
  };
  events.on('BOOT_COMPLETE', onBoot);
}

/** What a call push, or the end of a call in the system's own screen, means for the messenger. */
export function handleVideoCallNotification(data: CallPush): void {
  if (data.type !== PUSH_NOTIFICATION_EVENT_TYPES.VIDEO_CALL_STARTING) return;
  const {videoConversationId, callUUID, conversation, participant, participantName} = data;
  const caseId = data.cId ?? data.caseId;

  if (data.callEnded) {
    if (isRunningCall(videoConversationId)) appServices.hideVideoCall();
    else declineCall(data);
    return;
  }
  // A call that was not picked up is left to the call kit.
  if (!videoConversationId || !caseId || !data.callPicked) return;

  appServices.showVideoCall({
    conversationId: videoConversationId,
    caseId,
    audioOnly: data.audioOnly === 'true',
    callUUID,
    conversation,
    participant,
    participantName,
  });
  appServices.navigate('ExistingConversationView', {conversationId: data.cId ?? videoConversationId});
}
