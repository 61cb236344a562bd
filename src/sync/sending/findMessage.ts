import type {ChatMessage, ConversationId, MessageId} from '../../core/records';
import {getConversationMessageItem} from '../../state/conversations/messagesReducer';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {getChatConversationsState, type RootState} from '../../state/rootState';

/** A message of a conversation, for `select`. */
export const findMessage = (
  state: RootState,
  conversationId: ConversationId | undefined,
  messageId: MessageId | undefined,
): ChatMessage | undefined =>
  messageId
    ? getConversationMessageItem(
        getConversationMessagesById(getChatConversationsState(state), conversationId),
        messageId,
      )
    : undefined;
