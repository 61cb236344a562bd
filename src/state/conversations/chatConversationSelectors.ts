/*
 * Answers questions about conversations from the root state, such as which one is on top, whether
 * the list is known and how many are open. Selectors that take the root state pick the part they
 * need and hand it to narrower ones from `selectors` and `chatConversation`. The rest work on
 * plain values, such as an id or a conversation.
 */
import type {ChatConversation, ConversationId, UserId} from '../../core/records';
import {isNewConversationId} from '../messages/reservedIds';
import {
  getActiveConversationIds,
  getChatConversationsState as getActiveState,
} from '../native/nativeSelectors';
import {ownValue} from '../ownValue';
import {getChatConversationsState, getNativeState, type RootState} from '../rootState';
import {getLastMessage, getReadStatusList} from './chatConversation';
import type {ConversationsState} from './conversationsReducer';
import {
  getConversationById,
  getConversationPartsById,
  getConversations,
  getConversationsById,
} from './selectors';

/** The conversation whose screen is on top. */
export const getActiveConversationIdFromState = (state: RootState): ConversationId | undefined =>
  getActiveConversationIds(getActiveState(getNativeState(state)))?.[0];

export const getChatConversationById = (state: RootState, id: ConversationId | undefined) =>
  getConversationById(getConversations(getChatConversationsState(state)), id);

export const getChatConversationPartsById = (state: RootState, id: ConversationId | undefined) =>
  getConversationPartsById(getChatConversationsState(state), id);

/** Begun on the server, and with something in it. */
export const isConversationValid = (conversation: ChatConversation | undefined) =>
  Boolean(getLastMessage(conversation)) && !isNewConversationId(conversation?.id);

/** Counts what is known here; the selector of this name in `selectors` reads the server's count. */
export const getNumberOfOpenConversation = (byId: ConversationsState['byId']): number =>
  Object.values(byId).filter(
    conversation => isConversationValid(conversation) && !conversation.closed && !conversation.deleted,
  ).length;

export const getNumberOfOpenConversationFromState = (state: RootState) =>
  getNumberOfOpenConversation(getConversationsById(getConversations(getChatConversationsState(state))));

/** Also once the list could not be loaded. */
export const areConversationsLoaded = (state: RootState) =>
  getConversations(getChatConversationsState(state)).loaded;

/**
 * Stricter than `areConversationsLoaded`: after a first load that failed, `loaded` is true but
 * `failedLoads` is 1, so this is still false.
 */
export function areConversationsKnown(state: RootState): boolean {
  const {loaded, failedLoads} = getConversations(getChatConversationsState(state));
  return loaded && failedLoads === 0;
}

/**
 * Has no `g` flag, which would make the shared pattern remember its position from one test to the
 * next.
 */
const CASE_ID = /^CASE_(\w+)/;

export const isCaseId = (id: string | undefined) => CASE_ID.test(id ?? '');
/**
 * `\w` matches underscores too, so `CASE_12_ab` captures `12_ab`, and the split leaves `12`. An id
 * without the prefix gives undefined.
 */
export const getCaseId = (id: string | undefined) => CASE_ID.exec(id ?? '')?.[1].split('_')[0];

/**
 * A user without an entry in the read status list has 0 unread.
 */
export const getConversationUnreadCount = (
  conversation: ChatConversation | undefined,
  userId: UserId | undefined,
) => getReadStatusList(conversation)?.find(status => status.userId === userId)?.unreadCount ?? 0;

/**
 * True for an empty list, since `every` holds when there are no ids. An id with no stored
 * conversation counts as not closed.
 */
export const getAreAllConversationsClosed = ({ids, byId}: ConversationsState) =>
  ids.every(id => ownValue(byId, id)?.closed);
