/*
 * Carries changes to conversations to the server and tells the store what came of them: endings,
 * disclaimers, contexts and how far the user has read. Each worker listens for one type of action.
 * Handlers inside `answering` have a sender who may wait, so they let their errors through instead
 * of swallowing them. Context updates are sent off without waiting for an answer.
 */
import {call, put, select, take} from 'redux-saga/effects';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ConversationId, LooseRecord} from '../../core/records';
import {isNotFoundError} from '../../core/rest/requestError';
import {createFilterAction} from '../../core/rules/filterActions';
import type {VisibilityFilter} from '../../core/types';
import type {ActionPayloads} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {
  areConversationsKnown,
  getChatConversationById,
} from '../../state/conversations/chatConversationSelectors';
import {
  getConversationDisclaimer,
  getConversations,
  getSortedConversations,
} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {appServices} from '../appServices';
import {publishEvent} from '../polling/eventService';
import {askForEach} from '../tryAgain';
import {answering, onEvery} from '../workers';
import {type ConversationSelection, conversationActions} from './actionCreators';
import {type ConversationEnd, conversationService} from './conversationService';

/**
 * Builds the worker for one way of ending conversations. The order counts: the server is asked,
 * then the store is told, then `cleanUp` runs. When `end` rejects, the handler stops there, so the
 * store keeps the conversations and nothing is cleaned up.
 */
function endWorker(
  type: string,
  end: (selection: ConversationSelection) => Promise<ConversationEnd>,
  change: {closed: true} | {deleted: true},
  cleanUp?: (selection: ConversationSelection) => void,
) {
  return function* () {
    yield onEvery<ConversationSelection>(
      type,
      answering(function* ({payload: {conversationId, includeAll}}) {
        // The answer can be missing although `end` promises one, hence the optional access below.
        const answer: ConversationEnd | undefined = yield end({conversationId, includeAll});
        yield put(
          conversationActions.existingConversationsUpdated({
            conversationId,
            includeAll,
            ...change,
            surveyUrl: answer?.surveyUrl,
          }),
        );
        cleanUp?.({conversationId, includeAll});
      }),
    );
  };
}

/**
 * Closing passes no `cleanUp`, so it leaves the TTS cache alone.
 */
export const closeWorker = endWorker(
  TYPES.CONVERSATIONS_CLOSE,
  ({conversationId = '', includeAll}) =>
    includeAll
      ? conversationService.closeAllConversation()
      : conversationService.closeConversation(conversationId),
  {closed: true},
);

/** What the server no longer has was deleted before: the answer was lost, or the user has asked twice. */
async function deleteConversation(conversationId: ConversationId): Promise<ConversationEnd> {
  try {
    // The `await` is needed: without it the rejection would pass by this `catch`, and a
    // conversation that is already gone would count as a failure.
    return await conversationService.deleteConversation(conversationId);
  } catch (error) {
    // An empty answer lets the worker go on as after a deletion: the store is told and the cache
    // is cleared, with no survey.
    if (isNotFoundError(error)) return {};
    throw error;
  }
}

/**
 * The rule for what is already gone applies to a single conversation only. With `includeAll`, any
 * error goes to the sender.
 */
export const deleteWorker = endWorker(
  TYPES.CONVERSATIONS_DELETE,
  ({conversationId = '', includeAll}) =>
    includeAll ? conversationService.deleteAllConversation() : deleteConversation(conversationId),
  {deleted: true},
  ({conversationId = '', includeAll}) =>
    includeAll ? appServices.clearTTSCache() : appServices.clearTTSCacheForConversation(conversationId),
);

/** Shows the new status at once, and the old one again when the server refuses. */
export function* disclaimerWorker() {
  yield onEvery<{conversationId: ConversationId; disclaimerStatus: string}>(
    TYPES.DISCLAIMER_STATUS_CHANGE,
    answering(function* ({payload: {conversationId, disclaimerStatus}}) {
      // Undefined is allowed, for a conversation that had no status before.
      const show = (status: string | undefined) =>
        put({type: TYPES.DISCLAIMER_STATUS_CHANGED, payload: {conversationId, disclaimerStatus: status}});

      // Read before the new status is shown. Afterwards the store could hold the new one already,
      // and there would be no old one to return to.
      const state: RootState = yield select();
      const before = getConversationDisclaimer(
        getConversations(state.chatConversations),
        conversationId,
      )?.disclaimerStatus;
      yield show(disclaimerStatus);
      try {
        yield conversationService.updateDisclaimer(conversationId, disclaimerStatus);
      } catch (error) {
        // The old status is back before the error goes on to the sender.
        yield show(before);
        throw error;
      }
    }),
  );
}

const OPEN_CONVERSATIONS: VisibilityFilter = {field: 'closed', values: [true], filterType: 'NIN'};

/** The most recent conversation that the filter matches. */
function findConversation(state: RootState, filter: VisibilityFilter = OPEN_CONVERSATIONS) {
  const {ids, byId} = getSortedConversations(state.chatConversations);
  // An empty filter and a missing one differ: `{}` takes the first of all conversations, closed or
  // not, while undefined falls back to `OPEN_CONVERSATIONS`.
  if (Object.keys(filter).length === 0) return ids[0];
  return ids.find(id =>
    createFilterAction(filter, {getFilterBuilder: createFilterAction}).matches(byId[id], {
      logOnFailure: true,
    }),
  );
}

/**
 * The first field that is set decides: `conversationId`, then `includeDeleted`. `filters` count
 * only when both are missing.
 */
interface ContextUpdate {
  context?: LooseRecord;
  conversationId?: ConversationId;
  filters?: VisibilityFilter;
  includeDeleted?: unknown;
}

function* updateFoundConversation({context, filters}: ContextUpdate) {
  const isKnown: boolean = yield select(areConversationsKnown);
  // Before the list is loaded, a search would find nothing. Waiting without the check could last
  // forever, since a list that is already there need not be loaded again.
  if (!isKnown) yield take(TYPES.COLLECTION_LOADED);
  // Selected after the wait, so that the search sees the loaded list.
  const state: RootState = yield select();
  const conversationId = findConversation(state, filters);
  if (conversationId) conversationService.updateConversationContext({context, conversationId});
  else Logger.warn(LOG_GROUPS.CONVERSATION_ACTION, 'There is no conversation for this context', {filters});
}

/**
 * The service calls are not yielded: they return at once and log their own failures.
 */
export function* contextUpdateWorker() {
  yield onEvery<ContextUpdate>(TYPES.CONVERSATION_CONTEXT_UPDATE, function* ({payload}) {
    const {context, conversationId, includeDeleted} = payload;
    if (conversationId) conversationService.updateConversationContext({context, conversationId});
    else if (includeDeleted) {
      // Leaves the choice of the conversation to the server.
      conversationService.updateLatestConversationContext({context, updateLatest: includeDeleted});
    } else yield call(updateFoundConversation, payload);
  });
}

/** Tells the server how far the user has read, once it can be reached: it would go on counting the same messages as unread. */
export function* readWorker() {
  // Holds receipts that failed at least once. They are known by identity, so this counts on
  // `askForEach` giving the same object again at the next try.
  const late = new WeakSet<object>();
  yield* askForEach<ActionPayloads['@chat/NOTIFICATION_READ']>(
    TYPES.NOTIFICATION_READ,
    ({conversationId}) => conversationId,
    function* (receipt) {
      const {conversationId, lastReadMessageId} = receipt;
      try {
        yield publishEvent({type: 'MESSAGE_READ', payload: {messageId: lastReadMessageId}});
      } catch (error) {
        // Noted before the error goes on to `askForEach`, which learns from it that this try
        // failed.
        late.add(receipt);
        throw error;
      }
      // Read after the event got through, since the count may have changed meanwhile. A receipt
      // that succeeds at its first try never reloads the list.
      const state: RootState = yield select();
      // The list can have come before, and counts what was read.
      if (late.has(receipt) && getChatConversationById(state, conversationId)?.unreadCount)
        yield put(conversationActions.fetchAllConversations());
    },
  );
}
