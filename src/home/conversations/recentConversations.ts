import {weakMapMemoize} from 'reselect';
import type {ChatConversation, ChatMessage} from '../../core/records';
import {getLastMessage} from '../../state/conversations/chatConversation';
import type {ChatConversationsState} from '../../state/conversations/chatConversationsReducer';
import type {ConversationParts} from '../../state/conversations/partsReducer';
import {getSortedConversations} from '../../state/conversations/selectors';
import {getLastNonEventMessage, isOutgoingMessage} from '../../state/messages/predicates';
import {ownValue} from '../../state/ownValue';

/** What a list shows of a conversation: its latest message that has been sent, loaded or told by the server. */
export function getShownMessage(
  conversation: ChatConversation,
  parts: ConversationParts,
): ChatMessage | undefined {
  const messages = ownValue(parts, conversation.id)?.messages.items ?? [];
  const sent = messages.filter(message => !isOutgoingMessage(message));
  return getLastNonEventMessage(sent) ?? getLastMessage(conversation);
}

/** The conversations that have something to show, the latest activity first. */
export const getFilteredConversations = weakMapMemoize((state: ChatConversationsState): ChatConversation[] =>
  getSortedConversations(state).data.filter(
    conversation => getShownMessage(conversation, state.conversationParts) !== undefined,
  ),
);

const SHOWN = 3;

/** Those that the home screen has room for. */
export const getRecentConversations = <Item>(conversations: readonly Item[]): readonly Item[] =>
  conversations.slice(0, SHOWN);

/** What has been loaded of these conversations. */
export const getRecentConversationParts = weakMapMemoize(
  (conversations: readonly ChatConversation[], parts: ConversationParts): ConversationParts =>
    Object.fromEntries(
      conversations.flatMap(({id = ''}) => (Object.hasOwn(parts, id) ? [[id, parts[id]]] : [])),
    ),
);
