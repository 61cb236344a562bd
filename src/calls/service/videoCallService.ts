import {getSessionContext, pathSegment, restClient} from '../../core/rest/restClient';
import {compactObject} from '../../core/utils/objects';
import type {OutboundCall} from '../../sync/appServices';
import {rejectVideoCall} from '../../sync/notifications/callNotifications';
import {type CallInfo, readCallInfo} from './callInfo';

export const BASE_PATH = '/video-chat/conversation';

/** So long may it take to find an agent. */
const INITIATE_TIMEOUT = 60_000;

type CallId = string | undefined;

export interface NewCall {
  /** Who has hung up before the server knew the call leaves it once it does. */
  isWanted: () => boolean;
  /** The chat conversation from which the user calls. */
  caseId?: string;
  /** The new call's own id. */
  conversationId: CallId;
  audioOnly: boolean;
  params?: OutboundCall['params'];
}

export interface CallLogRecord {
  videoConversationId: string;
  logMessage: string;
  logTime: number;
  loggerSnType: string;
  loggerSnUserId: string;
}

export function requireCallInfo(data: unknown): CallInfo {
  const info = readCallInfo(data);
  if (!info) throw new Error('The answer is empty');
  return info;
}

/** What the call screens ask of the chat server. Nothing here is tried twice. */
export const videoCallService = {
  async initiateVideoCall({isWanted, caseId, conversationId, audioOnly, params}: NewCall): Promise<CallInfo> {
    // The user may sign out meanwhile.
    const context = await getSessionContext();
    const {data} = await restClient.post(
      `${BASE_PATH}/initiate/${pathSegment(caseId)}`,
      {
        audioOnly,
        ...compactObject({
          messageText: params?.messageText || undefined,
          clickedButtonId: params?.sourceButtonId,
          postBackChatMessageId: params?.messageId,
        }),
        videoChatConversationId: conversationId,
      },
      {context, timeout: INITIATE_TIMEOUT},
    );
    if (!isWanted()) rejectVideoCall({conversationId, context});
    return requireCallInfo(data);
  },

  /** Accepts a call that comes in. */
  async getVideoCallDetails(id: CallId): Promise<CallInfo> {
    const path = `${BASE_PATH}/accept/${pathSegment(id)}?shouldWaitForConnection=true`;
    return requireCallInfo((await restClient.post(path)).data);
  },

  async rejoinConversation(id: CallId): Promise<CallInfo> {
    return requireCallInfo((await restClient.post(`${BASE_PATH}/rejoin/${pathSegment(id)}`)).data);
  },

  async fetchVideoConversationAndParticipant(id: CallId): Promise<CallInfo> {
    const {data} = await restClient.get(`${BASE_PATH}/fetch/conversation/${pathSegment(id)}`);
    return requireCallInfo(data);
  },

  async markConnected(call: {videoConversationId: CallId; meetingId: string}): Promise<void> {
    const id = pathSegment(call.videoConversationId);
    const meetingId = encodeURIComponent(call.meetingId);
    await restClient.get(`${BASE_PATH}/participant/connected/${id}?meetingId=${meetingId}`);
  },

  async logVideoCallEvents(records: readonly CallLogRecord[]): Promise<void> {
    await restClient.post(`${BASE_PATH}/log/event`, records);
  },
};
