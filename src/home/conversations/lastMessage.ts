import {weakMapMemoize} from 'reselect';
import type {ChatConversation, ChatMessage} from '../../core/records';
import type {ChatConversationsState} from '../../state/conversations/chatConversationsReducer';
import type {ConversationParts} from '../../state/conversations/partsReducer';
import {getConversationsParticipants, getSortedConversations} from '../../state/conversations/selectors';
import {getLastNonEventMessage} from '../../state/messages/predicates';
import {ownValue} from '../../state/ownValue';
import type {UsersState} from '../../state/users/usersReducer';

/** What a list shows of a conversation: its latest message that says something, loaded or told by the server. */
export function getShownMessage(
  conversation: ChatConversation,
  parts: ConversationParts,
): ChatMessage | undefined {
  const messages = ownValue(parts, conversation.id)?.messages.items ?? [];
  return getLastNonEventMessage(messages) ?? conversation.lastMessage;
}

/** The conversations that have something to show, the latest activity first. */
export const getConversationsToShow = weakMapMemoize(
  (state: ChatConversationsState, users: UsersState): ChatConversation[] => {
    const conversations = getSortedConversations(state).data;
    const participants = getConversationsParticipants(conversations, users);
    return conversations.filter(conversation => {
      const message = getShownMessage(conversation, state.conversationParts);
      return ownValue(participants, message?.sender) !== undefined;
    });
  },
);
