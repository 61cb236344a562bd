import type {ConversationId, UserId} from '../../core/records';
import {generateUuidV4} from '../../core/utils/uuid';
import {getRTDClient} from '../../sync/realtime/rtdClient';

const REPLY_PEEK_TYPES = {REPLY_PEEK: 'REPLY_PEEK'} as const;

interface ReplyPeek {
  /** What stands in the input box; an empty text takes the last peek back. */
  text: string;
  conversationId: ConversationId;
  senderId?: UserId;
  caseId?: string;
  appId?: string;
}

/** Shows the agent what the user is typing. */
export function publishReplyPeek({text, conversationId, senderId, caseId, appId}: ReplyPeek): void {
  getRTDClient()?.publish({
    appId,
    id: generateUuidV4(),
    conversationId,
    sender: senderId,
    creationTime: Date.now(),
    payload: {text, caseId, type: REPLY_PEEK_TYPES.REPLY_PEEK},
  });
}
