import type {ChatConversation, ConversationId, UserId} from '../../core/records';
import {isNewConversationId} from '../messages/reservedIds';
import {
  getActiveConversationIds,
  getChatConversationsState as getActiveState,
} from '../native/nativeSelectors';
import {ownValue} from '../ownValue';
import {getChatConversationsState, getNativeState, type RootState} from '../rootState';
import type {ConversationsState} from './conversationsReducer';
import {getConversationById} from './selectors';

/** The conversation whose screen is on top. */
export const getActiveConversationIdFromState = (state: RootState): ConversationId | undefined =>
  getActiveConversationIds(getActiveState(getNativeState(state)))?.[0];

export const getChatConversationById = (state: RootState, id: ConversationId | undefined) =>
  getConversationById(getChatConversationsState(state).conversations, id);

/** Begun on the server, and with something in it. */
export const isConversationValid = (conversation: ChatConversation | undefined) =>
  Boolean(conversation?.lastMessage) && !isNewConversationId(conversation?.id);

/** Counts what is known here; the selector of this name in `selectors` reads the server's count. */
export const getNumberOfOpenConversation = (byId: ConversationsState['byId']): number =>
  Object.values(byId).filter(
    conversation => isConversationValid(conversation) && !conversation.closed && !conversation.deleted,
  ).length;

export const getNumberOfOpenConversationFromState = (state: RootState) =>
  getNumberOfOpenConversation(getChatConversationsState(state).conversations.byId);

/** Also once the list could not be loaded. */
export const areConversationsLoaded = (state: RootState) =>
  getChatConversationsState(state).conversations.loaded;

export function areConversationsKnown(state: RootState): boolean {
  const {loaded, failedLoads} = getChatConversationsState(state).conversations;
  return loaded && failedLoads === 0;
}

const CASE_ID = /^CASE_(\w+)/;

export const isCaseId = (id: string | undefined) => CASE_ID.test(id ?? '');
export const getCaseId = (id: string | undefined) => CASE_ID.exec(id ?? '')?.[1].split('_')[0];

export const getConversationUnreadCount = (
  conversation: ChatConversation | undefined,
  userId: UserId | undefined,
) => conversation?.readStatusList?.find(status => status.userId === userId)?.unreadCount ?? 0;

export const getAreAllConversationsClosed = ({ids, byId}: ConversationsState) =>
  ids.every(id => ownValue(byId, id)?.closed);
