/*
 * Reads the conversations slice: the sorted list, single conversations and their fields, unread
 * totals, participants and message parts. Sorting needs both halves of the slice, because the
 * latest message may be known only from a message list; the later selectors take the conversations
 * alone. Selectors that build objects or arrays are memoized on the identity of their arguments,
 * so a change shows only when the state is replaced and not mutated.
 */
import {weakMapMemoize} from 'reselect';
import type {ChatConversation, ChatUser, ConversationId, UserId} from '../../core/records';
import {CASE_CONVERSATION_PREFIX} from '../messages/reservedIds';
import {ownValue} from '../ownValue';
import type {UsersState} from '../users/usersReducer';
import {getUsers} from '../users/usersSelectors';
import {getParticipants} from './chatConversation';
import type {ChatConversationsState} from './chatConversationsReducer';
import type {ConversationsState} from './conversationsReducer';
import {getUnfailedItems} from './messageList';
import type {ConversationParts} from './partsReducer';

// Of the whole slice.

export const getConversations = (state: ChatConversationsState) => state.conversations;
export const getConversationParts = (state: ChatConversationsState) => state.conversationParts;
export const getConversationPartsById = (state: ChatConversationsState, id: ConversationId | undefined) =>
  ownValue(state.conversationParts, id);
export const getConversationMessagesById = (state: ChatConversationsState, id: ConversationId | undefined) =>
  getConversationPartsById(state, id)?.messages;

/**
 * Keeps the shape of the plain state with `ids` reordered, so the selectors that take
 * `ConversationsState` accept it too.
 */
export interface SortedConversations extends ConversationsState {
  /** The conversations in the order of `ids`. */
  data: ChatConversation[];
}

/** A message that is still being sent has no time yet, and counts as the latest of all. */
function lastActivity(id: ConversationId, {byId}: ConversationsState, parts: ConversationParts): number {
  // The message list goes first and failed items are passed over. Without a usable item the
  // record's own `lastMessage` decides, and with neither the result is -1, which ranks below every
  // real time.
  const lastItem = getUnfailedItems(ownValue(parts, id)?.messages).at(-1);
  if (lastItem) return lastItem.creationTime ?? Number.MAX_VALUE;
  return ownValue(byId, id)?.lastMessage?.creationTime ?? -1;
}

/**
 * Sorts upwards and then reverses, so conversations with equal times end up in the opposite of
 * their order in `state.ids`. For a, b and c with the times 5, 9 and 5, the stable sort gives a,
 * c, b and the reversal b, c, a. The first `map` makes a new array, which keeps the in-place sort
 * away from the state.
 */
export const getSortedConversationIds = weakMapMemoize(
  (state: ConversationsState, parts: ConversationParts): ConversationId[] =>
    state.ids
      .map(id => ({id, time: lastActivity(id, state, parts)}))
      .sort((a, b) => a.time - b.time)
      .map(({id}) => id)
      .reverse(),
);

/** The conversations, the latest activity first. */
export const getSortedConversations = weakMapMemoize((state: ChatConversationsState): SortedConversations => {
  const {conversations, conversationParts} = state;
  const ids = getSortedConversationIds(conversations, conversationParts);
  // An id without a record is dropped from `data` but stays in `ids`, so the two can differ in
  // length and an index into one need not fit the other.
  return {...conversations, ids, data: ids.map(id => conversations.byId[id]).filter(Boolean)};
});

// Of the conversations alone.

export const getConversationsById = (state: ConversationsState) => state.byId;
export const getConversationById = (state: ConversationsState, id: ConversationId | undefined) =>
  ownValue(state.byId, id);
export const getConversationsIds = (state: ConversationsState) => state.ids;
export const getConversationIdFromCaseId = (state: ConversationsState, caseId: string | undefined) =>
  ownValue(state.byCaseId, caseId);
export const areConversationsLoaded = (state: ConversationsState) => state.loaded;
/** The server's count; `chatConversationSelectors` counts what is known here. */
export const getNumberOfOpenConversation = (state: ConversationsState) => state.totalOpenConversations;
/** It could not be fetched, and the list has not brought it since. */
export const isConversationInvalid = ({invalidIds, ids}: ConversationsState, id: ConversationId) =>
  invalidIds.includes(id) && !ids.includes(id);
/**
 * Looks at the id's prefix alone; whether the conversation is known plays no part.
 */
export const isCaseConversationIdResolved = (id: ConversationId) => !id.startsWith(CASE_CONVERSATION_PREFIX);

/**
 * Makes a selector for one field, with a return type that follows the field. An unknown
 * conversation gives undefined just as an unset field does, so callers cannot tell the two apart.
 */
const readField =
  <Field extends keyof ChatConversation>(field: Field) =>
  (state: ConversationsState, id: ConversationId | undefined): ChatConversation[Field] | undefined =>
    getConversationById(state, id)?.[field];

export const getConversationContext = readField('startedByContext');
export const getConversationCaseId = readField('caseId');
export const shouldCreateCase = readField('createCase');
export const getAdditional = readField('additional');
export const isConversationDeleted = readField('deleted');
export const getConversationDisclaimer = readField('disclaimerCard');
export const getUnreadCountForConversation = readField('unreadCount');

/**
 * The default keeps one conversation without a count from turning the whole sum into NaN.
 */
const countUnread = ({deleted, unreadCount = 0}: ChatConversation): number => (deleted ? 0 : unreadCount);

/** What is unread in all conversations but the given one. Deleted ones count nothing. */
export const getTotalUnreadCount = (state: ConversationsState, exceptId?: ConversationId) =>
  Object.entries(state.byId).reduce(
    (total, [id, conversation]) => total + (id === exceptId ? 0 : countUnread(conversation)),
    0,
  );

/** The known users among those who took part. */
export const getConversationParticipants = weakMapMemoize(
  (conversation: ChatConversation | undefined, users: UsersState): Record<UserId, ChatUser> =>
    getUsers(users, getParticipants(conversation) ?? []),
);

/**
 * Someone who takes part in several conversations is named repeatedly in the list, but the result
 * is keyed by user id and holds them once. The memo depends on the array itself: `data` of the
 * sorted conversations keeps its identity between changes, while an array built anew for each call
 * would be computed again each time.
 */
export const getConversationsParticipants = weakMapMemoize(
  (conversations: readonly ChatConversation[], users: UsersState): Record<UserId, ChatUser> =>
    getUsers(
      users,
      conversations.flatMap(({participants}) => participants ?? []),
    ),
);

/** Of sorted conversations, the latest one that is still open. */
export const findLastActiveConversationId = ({byId, ids}: Pick<ConversationsState, 'byId' | 'ids'>) =>
  ids.find(id => !ownValue(byId, id)?.closed);
