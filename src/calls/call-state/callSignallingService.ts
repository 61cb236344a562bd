/*
 * Wraps the server requests that start, accept, confirm and end a call. Starting and accepting
 * both pass the answer through requireCallInfo; the other two resolve to nothing.
 */
import {pathSegment, restClient} from '../../core/rest/restClient';
import {compactObject} from '../../core/utils/objects';
import {disconnectVideoCall} from '../../sync/push/callPushes';
import type {CallInfo} from '../service/callInfo';
import {BASE_PATH, requireCallInfo} from '../service/videoCallService';

interface NewCall {
  conversationId?: string;
  audioOnly: boolean;
  messageText?: string;
  sourceButtonId?: string;
  postBackChatMessageId?: string;
  shouldWaitForConnection?: boolean;
}

/**
 * Here the id is the call's own, while createCall takes the id of the chat conversation.
 */
interface KnownCall {
  videoConversationId?: string;
}

/** What the workers of the call state ask of the chat server. */
export const callSignallingService = {
  async createCall({conversationId, sourceButtonId, ...call}: NewCall): Promise<CallInfo> {
    const path = `${BASE_PATH}/initiate/${pathSegment(conversationId)}`;
    // The server knows sourceButtonId as clickedButtonId. conversationId goes into the path and
    // stays out of the body.
    const {data} = await restClient.post(path, compactObject({...call, clickedButtonId: sourceButtonId}));
    return requireCallInfo(data);
  },
  async acceptCall({videoConversationId}: KnownCall): Promise<CallInfo> {
    const {data} = await restClient.post(`${BASE_PATH}/accept/${pathSegment(videoConversationId)}`);
    return requireCallInfo(data);
  },
  async markConnected(videoConversationId: string | undefined): Promise<void> {
    await restClient.get(`${BASE_PATH}/participant/connected/${pathSegment(videoConversationId)}`);
  },
  // disconnectVideoCall takes the call's id under the name conversationId.
  endCall: ({videoConversationId}: KnownCall): Promise<void> =>
    disconnectVideoCall({conversationId: videoConversationId}),
};
