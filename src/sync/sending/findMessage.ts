import {getConversationMessageItem} from '../../state/conversations/messagesReducer';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import type {ChatMessage, ConversationId, MessageId} from '../../state/records';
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
