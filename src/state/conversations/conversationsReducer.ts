/*
 * Keeps the conversations known here, the ids that make up the list and the number of open ones.
 * Lists, single fetches, messages and server events all end in `byId`, whereas `ids` takes a
 * conversation only when the server returns it or its first message passes. INIT_STORE puts in the
 * placeholder of the next new conversation, whose context is handed on to those begun later.
 * Changes to one conversation mostly go through `update`, which returns the same state when
 * nothing changes.
 */
import type {ChatConversation, ChatMessage, ConversationId, StoreAction, UserId} from '../../core/records';
import {isPassingFailure, isXHRError} from '../../core/rest/requestError';
import {compactObject, devInvariant} from '../../core/utils/objects';
import type {ChatAction, ConversationsUpdate} from '../actions/payloads';
import {STORE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../actions/types';
import {HandshakeDetails} from '../handshakeDetails';
import {getPeopleOf} from '../messages/people';
import {NEW_CONVERSATION_ID} from '../messages/reservedIds';
import {ownValue} from '../ownValue';
import {createLocalConversationEntity} from './chatConversation';

type ConversationsById = Readonly<Record<ConversationId, ChatConversation>>;

export interface ConversationsState {
  /** Every conversation known here, the placeholder of the next new one included. */
  byId: ConversationsById;
  /**
   * Leads from a case to its conversation. Filled when an existing conversation or case is added
   * with a `caseId`.
   */
  byCaseId: Readonly<Record<string, ConversationId>>;
  /** Those that could not be fetched. */
  invalidIds: readonly ConversationId[];
  /** Those in the list, in order of arrival. */
  ids: readonly ConversationId[];
  /** Those that the server's last list held. What has left it since was deleted. */
  listedIds: readonly ConversationId[];
  /** Also once the list could not be loaded. */
  loaded: boolean;
  loading: boolean;
  /** How often in a row the first list could not be loaded. Endless once the server has refused it. */
  failedLoads: number;
  /**
   * The total that the server gives, not the number held here; 0 when it gives none.
   */
  size: number;
  hasMore: boolean;
  /**
   * Taken from the server where it tells a number, and moved up or down here between its answers.
   */
  totalOpenConversations: number;
}

type State = ConversationsState;
type UserIds = readonly (UserId | undefined)[];

const INITIAL_STATE: State = {
  byId: {},
  byCaseId: {},
  invalidIds: [],
  ids: [],
  listedIds: [],
  loaded: false,
  loading: false,
  failedLoads: 0,
  size: 0,
  hasMore: false,
  totalOpenConversations: 0,
};

/**
 * Joins the lists in order of first appearance and skips missing lists and undefined ids: `['a',
 * 'b']`, undefined and `['b', 'c']` give `['a', 'b', 'c']`.
 */
const distinct = (...lists: (UserIds | undefined)[]): UserId[] => [
  ...new Set(lists.flatMap(list => list?.filter(id => id !== undefined) ?? [])),
];

const appendIds = (ids: readonly ConversationId[], added: UserIds): readonly ConversationId[] => {
  const all = distinct(ids, added);
  // The ids held are distinct, so an equal length means that nothing was added, and the old array
  // can stay.
  return all.length === ids.length ? ids : all;
};

/** Leaves the state as it is when the conversation is unknown or the change is none. */
function update(
  state: State,
  id: ConversationId | undefined,
  change: (conversation: ChatConversation) => ChatConversation,
): State {
  const conversation = ownValue(state.byId, id);
  const changed = conversation && change(conversation);
  // Compares by reference. A callback that returns a copy counts as a change even if all values
  // are equal, so one with nothing to do must return its argument.
  return id && changed && changed !== conversation ? {...state, byId: {...state.byId, [id]: changed}} : state;
}

/**
 * Only adds people. Nobody is removed from a conversation here.
 */
export function reduceConversationWithNewParticipants(
  state: State,
  id: ConversationId | undefined,
  userIds: UserIds,
): State {
  return update(state, id, conversation => {
    devInvariant(
      conversation.participants,
      `Existing participants don't exist in conversation ${id} and New participants are ${userIds.join(',')}`,
    );
    const participants = distinct(conversation.participants, userIds);
    // The known people come first in the joined list, so for a list without duplicates an equal
    // length means that all were there already. A conversation without participants never matches
    // and gets the new list.
    return participants.length === conversation.participants?.length
      ? conversation
      : {...conversation, participants};
  });
}

export const reduceConversationWithUpdatedMessages = (
  state: State,
  id: ConversationId | undefined,
  messages: readonly ChatMessage[],
): State => reduceConversationWithNewParticipants(state, id, messages.flatMap(getPeopleOf));

/** What the server lists, with the participants and the unread count that are known here. */
export function getIndexedConversationCollection(
  conversations: readonly ChatConversation[],
  byId: ConversationsById,
  botUserIds: readonly UserId[] = [],
): Record<ConversationId, ChatConversation> {
  return Object.fromEntries(
    conversations.map(conversation => {
      const stored = ownValue(byId, conversation.id);
      // People learned from messages stay, even if the server's answer doesn't name them.
      const participants = distinct(conversation.participants, botUserIds, stored?.participants);
      // The stored unread count goes over the server's, so it is undefined for a conversation that
      // wasn't known before.
      return [conversation.id, {...conversation, participants, unreadCount: stored?.unreadCount}];
    }),
  );
}

/** Puts a conversation that has got its first message into the list. A late one doesn't bring back what was deleted. */
function listConversation(state: State, id: ConversationId, message: ChatMessage): State {
  // One that is already listed returns here, too, so it is counted as open once, and its
  // `lastMessage` isn't renewed by later messages.
  if (state.ids.includes(id) || ownValue(state.byId, id)?.deleted) return state;
  const listed = update(state, id, conversation => ({
    ...conversation,
    lastMessage: message,
    lastMessageId: message.id,
  }));
  return {...listed, ids: [...state.ids, id], totalOpenConversations: state.totalOpenConversations + 1};
}

function isEnded(conversation: ChatConversation, {closed, deleted}: ConversationsUpdate): boolean {
  // True for the first end only. A conversation that was closed, and so already taken off the
  // count, must not lower it again when it is deleted.
  return !conversation.closed && !conversation.deleted && Boolean(closed || deleted);
}

/** A server event names every field, whether it has a value or not. */
function withGivenDetails(conversation: ChatConversation, payload: ConversationsUpdate): ChatConversation {
  const {caseNumber, caseId, workQueueAssigned, agentAssigned, participants} = payload;
  // Participants in the event are added to the known ones, and an event without them leaves the
  // list alone.
  return {
    ...conversation,
    ...compactObject({caseNumber, caseId, workQueueAssigned, agentAssigned}),
    ...(participants && {participants: distinct(conversation.participants, participants)}),
  };
}

/**
 * A deletion cannot be undone here, since only a true flag is written. `closed` also takes false,
 * which reopens, while null or undefined leaves it as it is.
 */
const withGivenEnd = (conversation: ChatConversation, {closed, deleted}: ConversationsUpdate) => ({
  ...conversation,
  ...(deleted && {deleted: true}),
  ...(closed != null && {closed}),
});

/**
 * A deleted conversation leaves `ids` but stays in `byId` with its flag, which `listConversation`
 * needs to turn away a late message. The open count goes down by one at the first end, and not
 * below 0.
 */
function updateConversation(state: State, payload: ConversationsUpdate): State {
  const {conversationId, deleted} = payload;
  // The conversation as it was before the update. `isEnded` must see this one, as the updated one
  // would already look ended.
  const stored = ownValue(state.byId, conversationId);
  if (!stored) return state;
  const {ids, totalOpenConversations: open} = state;
  return {
    ...update(state, conversationId, known => withGivenEnd(withGivenDetails(known, payload), payload)),
    ids: deleted ? ids.filter(id => id !== conversationId) : ids,
    totalOpenConversations: isEnded(stored, payload) ? Math.max(open - 1, 0) : open,
  };
}

/** All but the placeholder of the next new one. */
function endAllConversations(state: State, end: ConversationsUpdate): State {
  // The placeholder is spared because the next new conversation takes its context from it.
  const ended = Object.entries(state.byId)
    .filter(([id]) => id !== NEW_CONVERSATION_ID)
    .map(([id, conversation]) => [id, withGivenEnd(conversation, end)]);
  return {
    ...state,
    byId: {...state.byId, ...Object.fromEntries(ended)},
    ids: end.deleted ? [] : state.ids,
    totalOpenConversations: 0,
  };
}

/** Deletes what the server's list calls deleted, and what a whole list leaves out that an earlier one held. */
function withoutUnlisted(state: State, results: readonly ChatConversation[], isWhole: boolean): State {
  const listedIds = distinct(results.filter(({deleted}) => !deleted).map(({id}) => id));
  // One that was begun here and never stood in a server list is missing from these ids, so a whole
  // list without it doesn't delete it.
  const knownIds = distinct(
    state.listedIds,
    results.map(({id}) => id),
  );
  // What a partial list leaves out may be on another page. With a and b listed earlier and b and c
  // in the results, a whole list deletes a, a partial one nothing. A result marked as deleted goes
  // in both cases.
  const isGone = (id: ConversationId) =>
    !listedIds.includes(id) && (isWhole || results.some(result => result.id === id));
  const rest = knownIds
    .filter(isGone)
    .reduce((left, conversationId) => updateConversation(left, {conversationId, deleted: true}), state);
  // Partial lists add up, so that a later whole list is compared with all of them. A whole one
  // starts the record afresh.
  return {...rest, listedIds: isWhole ? listedIds : distinct(state.listedIds, listedIds)};
}

/**
 * Without a card there is nothing to mark, and the same object tells `update` that nothing
 * changed.
 */
const withDisclaimerStatus = (conversation: ChatConversation, disclaimerStatus: string | undefined) => {
  const {disclaimerCard} = conversation;
  return disclaimerCard
    ? {...conversation, disclaimerCard: {...disclaimerCard, disclaimerStatus}}
    : conversation;
};

/**
 * Returns the state as it came if either id is missing, so callers can pass an optional `caseId`.
 */
const withCase = (
  state: State,
  caseId: string | undefined,
  conversationId: ConversationId | undefined,
): State =>
  caseId && conversationId ? {...state, byCaseId: {...state.byCaseId, [caseId]: conversationId}} : state;

export function conversationsReducer(state: State = INITIAL_STATE, action: StoreAction): State {
  const {type, payload} = action as ChatAction;
  switch (type) {
    case STORE_ACTION_TYPES.INIT_STORE: {
      // The bots of the handshake become the placeholder's participants; without any it starts
      // with none.
      const bots = HandshakeDetails.getBotUsers(payload.handshakeDetails) ?? [];
      const participants = distinct(bots.map(({userId}) => userId));
      return {
        ...state,
        byId: {
          [NEW_CONVERSATION_ID]: createLocalConversationEntity(
            NEW_CONVERSATION_ID,
            participants,
            payload.clientContext,
          ),
        },
        totalOpenConversations: HandshakeDetails.getNumberOfOpenConversations(payload.handshakeDetails) ?? 0,
      };
    }
    case TYPES.CLIENT_CONTEXT_UPDATE:
      // The new context is merged over the present one and reaches conversations begun from now
      // on. Those already begun keep theirs.
      return update(state, NEW_CONVERSATION_ID, conversation => ({
        ...conversation,
        startedByContext: {...conversation.startedByContext, ...payload.context},
      }));

    case TYPES.NEW_CONVERSATION_ADD: {
      const {conversationId, messages = [], conversationContext, createCase, additional} = payload;
      const participants = distinct(messages.map(({sender}) => sender));
      // The conversation's own context goes over the placeholder's: `{a: 1, b: 1}` and `{b: 2}`
      // give `{a: 1, b: 2}`.
      const context = {...state.byId[NEW_CONVERSATION_ID]?.startedByContext, ...conversationContext};
      const entity = createLocalConversationEntity(
        conversationId,
        participants,
        context,
        createCase,
        additional,
      );
      // Not added to `ids` yet. The first message does that, through `listConversation`.
      return {...state, byId: {...state.byId, [conversationId]: entity}};
    }
    case TYPES.NEW_CONVERSATION_INITIATED: {
      const {conversationResponse, botUserIds} = payload;
      const participants = distinct(conversationResponse.participants, botUserIds);
      // The list can have brought it before the answer that announces it.
      const listed = ownValue(state.byId, conversationResponse.id);
      // The answer goes over what the list brought, but the last three fields stand whatever
      // either says: a conversation just begun is open and has nothing unread.
      const conversation = {
        ...listed,
        ...conversationResponse,
        participants,
        closed: false,
        unreadCount: 0,
      };
      return {...state, byId: {...state.byId, [conversationResponse.id as string]: conversation}};
    }
    case TYPES.EXISTING_CONVERSATION_ADD:
    case TYPES.EXISTING_CASE_ADD: {
      const {conversationId, caseId} = payload;
      // A bare entity stands in until the answer comes. It isn't in `ids`, which the ADDED cases
      // see to.
      const entity = createLocalConversationEntity(conversationId, []);
      return withCase({...state, byId: {...state.byId, [conversationId]: entity}}, caseId, conversationId);
    }
    case TYPES.EXISTING_CONVERSATION_ADDED:
    case TYPES.EXISTING_CASE_ADDED: {
      const {conversationResponse, botUserIds, caseId} = payload;
      const added = getIndexedConversationCollection([conversationResponse], state.byId, botUserIds);
      // An id that is already listed keeps its place.
      const ids = appendIds(state.ids, [conversationResponse.id]);
      return withCase({...state, byId: {...state.byId, ...added}, ids}, caseId, conversationResponse.id);
    }
    case TYPES.EXISTING_CONVERSATION_ADD_FAILED:
    case TYPES.EXISTING_CASE_ADD_FAILED:
      return {...state, invalidIds: [...state.invalidIds, payload.conversationId]};

    case TYPES.COLLECTION_LOAD:
      return state.loading ? state : {...state, loading: true};
    case TYPES.COLLECTION_LOAD_FAILED: {
      // Between two sessions the server isn't asked, so it has refused nothing.
      if (isXHRError(payload?.error) && payload.error.isCancelled) return {...state, loading: false};
      // A list that was loaded once stays valid: a later failure leaves `failedLoads` at 0, and
      // `areConversationsKnown` still holds.
      const isListThere = state.loaded && state.failedLoads === 0;
      const isRefused = payload && !isPassingFailure(payload.error);
      // Passing failures count 1, 2, 3 and so on. After a refusal the count is Infinity, and
      // adding one doesn't change that, so only a successful load brings it back to 0.
      const failures = isRefused ? Number.POSITIVE_INFINITY : state.failedLoads + 1;
      const failedLoads = isListThere ? 0 : failures;
      return {...state, loading: false, loaded: true, failedLoads};
    }
    case TYPES.COLLECTION_LOADED: {
      const {hasMore, totalCount, noOfOpenConversations} = payload.conversationResponse;
      const results = payload.conversationResponse.results ?? [];
      // Only an explicit false makes the list whole; with `hasMore` undefined, absence deletes
      // nothing. This runs before the results are merged, as it needs the conversations as they
      // were stored.
      const known = withoutUnlisted(state, results, hasMore === false);
      // Deleted results still go into `byId` with their flag, but not into `ids`. If the server
      // gives no open count, the one already lowered by the deletions stays.
      return {
        ...known,
        byId: {...known.byId, ...getIndexedConversationCollection(results, known.byId, payload.botUserIds)},
        ids: appendIds(
          known.ids,
          results.flatMap(({id, deleted}) => (deleted ? [] : [id])),
        ),
        hasMore: Boolean(hasMore),
        loaded: true,
        loading: false,
        failedLoads: 0,
        size: totalCount ?? 0,
        totalOpenConversations: noOfOpenConversations ?? known.totalOpenConversations,
      };
    }
    case TYPES.UPDATE_TOTAL_OPEN_CONVERSATIONS_COUNT:
      return {...state, totalOpenConversations: payload.openConversationCount};

    case TYPES.CONVERSATIONS_UPDATED:
      // With `includeAll` the `conversationId` isn't looked at.
      return payload.includeAll ? endAllConversations(state, payload) : updateConversation(state, payload);
    case TYPES.DISCLAIMER_STATUS_CHANGED:
      return update(state, payload.conversationId, conversation =>
        withDisclaimerStatus(conversation, payload.disclaimerStatus),
      );
    case TYPES.CALL_ENABLE_TOGGLE: {
      const {conversationId, videoCallEnabled, audioCallEnabled} = payload;
      // Both flags are written together, so one that the payload lacks becomes undefined.
      return update(state, conversationId, conversation => ({
        ...conversation,
        videoCallEnabled,
        audioCallEnabled,
      }));
    }

    case TYPES.CONVERSATION_LOADED: {
      // Only the people are taken from the messages; the messages themselves aren't stored in this
      // state.
      const messages = payload.conversationMessagesResponse.results ?? [];
      return reduceConversationWithUpdatedMessages(state, payload.conversationId, messages);
    }
    // One whose first message cannot be sent must be found again, too.
    case TYPES.MESSAGE_SEND_TRANSIENT:
    case TYPES.MESSAGE_SEND_SUCCESS:
    case TYPES.MESSAGE_RECEIVED: {
      const {conversationId, chatMessage} = payload;
      // `listConversation` would add the id of an unknown conversation to `ids` with nothing in
      // `byId` behind it. The placeholder must not be listed either.
      if (conversationId === NEW_CONVERSATION_ID || !ownValue(state.byId, conversationId)) return state;
      const listed = listConversation(state, conversationId, chatMessage);
      return reduceConversationWithUpdatedMessages(listed, conversationId, [chatMessage]);
    }
    case TYPES.AGENT_START_TYPING:
      // Someone who types becomes a participant before their first message arrives.
      return reduceConversationWithNewParticipants(state, payload.conversationId, [payload.userId]);

    case TYPES.NOTIFICATIONS_RECEIVED: {
      // These counts replace the stored ones, unlike the single notification below, which adds to
      // them. Unknown conversations are skipped.
      const counted = payload.flatMap(({conversationId, count}) => {
        const conversation = ownValue(state.byId, conversationId);
        return conversation ? [[conversationId, {...conversation, unreadCount: count}]] : [];
      });
      return {...state, byId: {...state.byId, ...Object.fromEntries(counted)}};
    }
    case TYPES.NOTIFICATION_RECEIVED:
      // With 2 unread, a count of 3 gives 5. A missing count, or one of 0, adds 1.
      return update(state, payload.conversationId, conversation => ({
        ...conversation,
        unreadCount: (conversation.unreadCount ?? 0) + (payload.count || 1),
      }));
    case TYPES.NOTIFICATION_READ:
      // A count that is still undefined isn't 0, so it is set as well.
      return update(state, payload.conversationId, conversation =>
        conversation.unreadCount === 0 ? conversation : {...conversation, unreadCount: 0},
      );
    default:
      return state;
  }
}
