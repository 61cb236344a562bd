import type {ChatMessage, ConversationId, MessageId} from '../../core/records';
import {getChatConversationPartsById} from '../../state/conversations/chatConversationSelectors';
import {getConversationMessageItem} from '../../state/conversations/messagesReducer';
import type {RootState} from '../../state/rootState';

/** A message of a conversation, for `select`. */
export const findMessage = (
  state: RootState,
  conversationId: ConversationId | undefined,
  messageId: MessageId | undefined,
): ChatMessage | undefined =>
  messageId
    ? getConversationMessageItem(getChatConversationPartsById(state, conversationId)?.messages, messageId)
    : undefined;
