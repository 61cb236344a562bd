import {shallowEqual, useSelector} from 'react-redux';
import type {ConversationId} from '../../core/records';
import {getUnreadCount} from '../../state/conversations/chatConversation';
import {
  getCaseId,
  getChatConversationById,
  getChatConversationPartsById,
  isCaseId,
} from '../../state/conversations/chatConversationSelectors';
import {
  getConversationIdFromCaseId,
  getConversationParticipants,
  getConversations,
  getTotalUnreadCount,
  isConversationInvalid,
} from '../../state/conversations/selectors';
import {getChatConversationsState, getUsersState, type RootState} from '../../state/rootState';
import {getChatUser} from '../../state/users/usersSelectors';

/** The conversation behind an id like "CASE_12"; nothing while its case is not known. Any other id stands for itself. */
export function resolveConversationId(state: RootState, id: ConversationId): ConversationId | undefined {
  if (!isCaseId(id)) return id;
  return getConversationIdFromCaseId(getConversations(getChatConversationsState(state)), getCaseId(id));
}

/** What the store knows of a conversation. Messages stand under the id as it is given, a case's id included. */
export function useConversationState(id: ConversationId) {
  const resolvedId = useSelector((state: RootState) => resolveConversationId(state, id)) ?? '';
  const conversation = useSelector((state: RootState) => getChatConversationById(state, resolvedId));
  const isInvalid = useSelector((state: RootState) =>
    isConversationInvalid(getConversations(getChatConversationsState(state)), resolvedId),
  );
  const messages = useSelector((state: RootState) => getChatConversationPartsById(state, id)?.messages);
  // Each message changes the conversation, and hardly ever who takes part in it.
  const participants = useSelector(
    (state: RootState) => getConversationParticipants(conversation, getUsersState(state)),
    shallowEqual,
  );
  const chatUser = useSelector((state: RootState) => getChatUser(getUsersState(state)));
  const unreadElsewhere = useSelector((state: RootState) =>
    getTotalUnreadCount(getConversations(getChatConversationsState(state)), conversation?.id),
  );

  const unreadCount = getUnreadCount(conversation) ?? 0;
  return {conversation, isInvalid, messages, participants, chatUser, unreadCount, unreadElsewhere};
}
