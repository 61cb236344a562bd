import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext, pathSegment, restClient} from '../../core/rest/restClient';
import {compactObject} from '../../core/utils/objects';
import type {OutboundCall} from '../../sync/appServices';
import {isRunningCall, rejectVideoCall} from '../../sync/push/callPushes';
import {type CallInfo, readCallInfo} from './callInfo';

export const BASE_PATH = '/video-chat/conversation';

/** So long may it take to find an agent. */
const INITIATE_TIMEOUT = 60_000;

type CallId = string | undefined;

export interface NewCall {
  /** The chat conversation from which the user calls. */
  caseId?: string;
  /** The new call's own id. */
  conversationId: CallId;
  audioOnly: boolean;
  params?: OutboundCall['params'];
}

export interface VideoCallLogRecord {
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

/** Whoever has hung up before the server knew that they are in the call leaves it once it does. */
async function enter(id: CallId, path: string, body?: object, timeout?: number): Promise<CallInfo> {
  // The user may sign out meanwhile.
  const context = await getSessionContext();
  const {data} = await restClient.post(`${BASE_PATH}/${path}`, body, {context, timeout});
  if (!isRunningCall(id)) rejectVideoCall({conversationId: id, context});
  return requireCallInfo(data);
}

/** What the call screens ask of the chat server. Nothing here is tried twice. */
export const videoCallService = {
  initiateVideoCall: async ({caseId, conversationId, audioOnly, params}: NewCall): Promise<CallInfo> =>
    enter(
      conversationId,
      `initiate/${pathSegment(caseId)}`,
      {
        audioOnly,
        ...compactObject({
          messageText: params?.messageText || undefined,
          clickedButtonId: params?.sourceButtonId,
          postBackChatMessageId: params?.messageId,
        }),
        videoChatConversationId: conversationId,
      },
      INITIATE_TIMEOUT,
    ),

  /** Accepts a call that comes in. */
  getVideoCallDetails: async (id: CallId): Promise<CallInfo> =>
    enter(id, `accept/${pathSegment(id)}?shouldWaitForConnection=true`),

  rejoinConversation: async (id: CallId): Promise<CallInfo> => enter(id, `rejoin/${pathSegment(id)}`),

  async fetchVideoConversationAndParticipant(id: CallId): Promise<CallInfo> {
    const {data} = await restClient.get(`${BASE_PATH}/fetch/conversation/${pathSegment(id)}`);
    return requireCallInfo(data);
  },

  async markConnected(call: {videoConversationId: CallId; meetingId: string}): Promise<void> {
    const id = pathSegment(call.videoConversationId);
    const meetingId = encodeURIComponent(call.meetingId);
    await restClient.get(`${BASE_PATH}/participant/connected/${id}?meetingId=${meetingId}`);
  },

  async logVideoCallEvents(
    records: readonly VideoCallLogRecord[],
    context?: RestRequestContext,
  ): Promise<void> {
    await restClient.post(`${BASE_PATH}/log/event`, records, {context});
  },
};
