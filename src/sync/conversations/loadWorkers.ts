/*
 * Loads the list of conversations, single conversations, cases and pages of messages from the
 * server into the store. Most loads follow one path: beginRequest marks the start, the service
 * fetches, the answer is brought into the store's form, and keepNewer settles it against what
 * changed here meanwhile. The result then goes out as an action. Failures become actions too, and
 * collectionReloadWorker turns those of the list into later repeats. It also asks for the list
 * when a message belongs to an unknown conversation.
 */
import {call, put, race, select, take, takeLatest, takeLeading} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {
  ChatConversation,
  ChatMessage,
  ConversationId,
  LooseRecord,
  StoreAction,
} from '../../core/records';
import {isBadRequestError, isDoubtfulRefusal, isPassingFailure} from '../../core/rest/requestError';
import type {
  ActionOf,
  ActionPayloads,
  ConversationCollection,
  ConversationsUpdate,
} from '../../state/actions/payloads';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import {CURSOR_DIRECTIONS} from '../../state/conversations/cursor';
import {cursorAt, hasLostCursor, type MessagePage} from '../../state/conversations/messageList';
import {
  getConversationMessagesById,
  getConversations,
  getConversationsById,
} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {getBotUserIds, getChatUserId} from '../../state/users/usersSelectors';
import {mayStillCome, untilNextTry} from '../tryAgain';
import {chatMessageResolver, resolveNewUsers} from '../users/resolveUsers';
import {answering, guarded, onEvery} from '../workers';
import {conversationActions} from './actionCreators';
import {conversationService} from './conversationService';
import {beginRequest, keepNewer, messagesOf, type Request} from './newest';
import {toReceivedConversation, toReceivedMessages} from './receivedMessages';

function* getUserIds() {
  const {usersMap}: RootState = yield select();
  return {botUserIds: getBotUserIds(usersMap), chatUserId: getChatUserId(usersMap)};
}

const participantsOf = (conversations: readonly ChatConversation[]) =>
  conversations.flatMap(({id, participants = []}) =>
    participants.map(sender => ({sender, conversationId: id})),
  );

const knownConversations = ({chatConversations}: RootState) =>
  getConversationsById(getConversations(chatConversations));

/** Who takes part is only ever added to. */
function* keepNewerFields(request: Request<ChatConversation>, received: readonly ChatConversation[]) {
  const newest: ChatConversation[] = yield* keepNewer(request, received);
  // Participants are taken back by index, so keepNewer has to return one entry for each received
  // conversation, in the same order.
  return newest.map((conversation, index) => ({...conversation, participants: received[index].participants}));
}

function* loadCollection({payload}: ActionOf<'@conversation/COLLECTION_LOAD'>) {
  try {
    // Has to come before the fetch: changes made while the answer is on its way can be told apart
    // only from a mark set earlier.
    const request = yield* beginRequest(knownConversations);
    const collection: ConversationCollection = yield conversationService.fetchAllConversations(
      payload.shouldFetchNumberOfOpenConversation,
    );
    const received = (collection.results ?? []).map(toReceivedConversation);
    yield call(resolveNewUsers, participantsOf(received));
    const results = yield* keepNewerFields(request, received);
    const conversationResponse = {...collection, results};
    yield put({type: TYPES.COLLECTION_LOADED, payload: {conversationResponse, ...(yield* getUserIds())}});
  } catch (error) {
    logError(error);
    yield put({type: TYPES.COLLECTION_LOAD_FAILED, payload: {error}});
  }
}

/** Ends with news that the list on its way cannot know, and that nobody here can keep for it. */
function* untilOutdated() {
  let isOutdated = false;
  while (!isOutdated) {
    const {payload}: StoreAction = yield take([TYPES.CONVERSATIONS_UPDATED, TYPES.CALL_ENABLE_TOGGLE]);
    const {includeAll, conversationId} = payload as ConversationsUpdate;
    const state: RootState = yield select();
    // A change to a conversation already in the store is kept there, and the load goes on. One
    // that is not there yet has nowhere to be kept, so the list must be fetched again.
    isOutdated = Boolean(includeAll) || !getChatConversationById(state, conversationId);
  }
  return true;
}

/**
 * One list at a time serves everyone who has asked for it meanwhile. It is asked for anew when all conversations are closed
 * or deleted before it has come, or one that it is to bring: it would bring them back.
 */
export function* collectionLoadWorker() {
  yield takeLeading(TYPES.COLLECTION_LOAD, function* (action: ActionOf<'@conversation/COLLECTION_LOAD'>) {
    let isOutdated: unknown;
    // The race cancels the loser. If the news comes first, loadCollection stops before it can put
    // its old list, and the loop begins anew; if the list comes first, isOutdated is undefined and
    // the loop ends.
    do [, isOutdated] = yield race([call(loadCollection, action), call(untilOutdated)]);
    while (isOutdated);
  });
}

const OUTCOMES: string[] = [TYPES.COLLECTION_LOADED, TYPES.COLLECTION_LOAD_FAILED];

/** Completes the list: what could not be had comes once the server answers again, what is new as soon as it shows. */
export function* collectionReloadWorker() {
  function* reload() {
    yield put(conversationActions.fetchAllConversations(true));
  }

  // Lives outside the handler because takeLatest starts a new run for each outcome, and the
  // failures have to add up across them. The first failure waits with step 0, the second with step
  // 1; a loaded list starts a new count and also cancels a repeat that is still waiting.
  let list = {failures: 0};
  yield takeLatest(
    OUTCOMES,
    guarded(function* ({type, payload}: StoreAction<{error?: unknown}>) {
      if (type === TYPES.COLLECTION_LOADED) list = {failures: 0};
      else if (mayStillCome(payload?.error, list)) {
        list.failures += 1;
        yield* untilNextTry(list.failures - 1);
        yield* reload();
      }
    }),
  );
  yield onEvery(TYPES.EXISTING_CONVERSATION_ADD_FAILED, reload);

  // The user has begun it on another device, or the brand has.
  yield onEvery(TYPES.MESSAGE_RECEIVED, function* ({payload: {conversationId}}) {
    const isUnknown = (state: RootState) => !getChatConversationById(state, conversationId);
    const isLoading: boolean = yield select(
      (state: RootState) => isUnknown(state) && getConversations(state.chatConversations).loading,
    );
    // That list may be older.
    if (isLoading) yield take(TYPES.COLLECTION_LOADED);
    // Checked again after the wait, since the list that was loading may have brought the
    // conversation.
    const isMissing: boolean = yield select(isUnknown);
    if (isMissing) yield* reload();
  });
}

export function* existingConversationWorker() {
  yield onEvery(TYPES.EXISTING_CONVERSATION_ADD, function* ({payload: {conversationId}}) {
    try {
      const request = yield* beginRequest(knownConversations);
      const conversation: ChatConversation = yield conversationService.fetchConversationById(conversationId);
      const [conversationResponse] = yield* keepNewerFields(request, [toReceivedConversation(conversation)]);
      yield put({
        type: TYPES.EXISTING_CONVERSATION_ADDED,
        payload: {conversationResponse, ...(yield* getUserIds())},
      });
    } catch (error) {
      logError(error);
      yield put({type: TYPES.EXISTING_CONVERSATION_ADD_FAILED, payload: {conversationId}});
    }
  });
}

/** A case without a conversation gets one, unless the server calls the request itself a bad one. */
async function findOrOpenConversation(caseId: string, context?: LooseRecord): Promise<ChatConversation> {
  try {
    return await conversationService.fetchConversationByCaseId(caseId);
  } catch (error) {
    // Other errors lead to a new conversation. If creating it fails as well, that second error
    // reaches existingCaseWorker, which reports the case as failed.
    if (isBadRequestError(error)) throw error;
    return conversationService.initConversation({createCase: true, caseId, ...context});
  }
}

export function* existingCaseWorker() {
  yield onEvery(TYPES.EXISTING_CASE_ADD, function* ({payload: {caseId, conversationId, context}}) {
    try {
      const request = yield* beginRequest(knownConversations);
      const conversation: ChatConversation = yield findOrOpenConversation(caseId, context);
      const [conversationResponse] = yield* keepNewerFields(request, [toReceivedConversation(conversation)]);
      yield put({
        type: TYPES.EXISTING_CASE_ADDED,
        payload: {caseId, conversationResponse, ...(yield* getUserIds())},
      });
    } catch (error) {
      logError(error);
      yield put({type: TYPES.EXISTING_CASE_ADD_FAILED, payload: {conversationId}});
    }
  });
}

/**
 * Where all messages of a page were withdrawn or are empty, the one before it comes in its place: it could not be asked for
 * from any message that is kept.
 */
function* loadPage(
  wanted: ActionPayloads['@conversation/CONVERSATION_LOAD'],
  from = wanted.cursor,
): Generator {
  // Two cursors are in play: cursor is what the caller asked for and stays the same, while from
  // moves back over pages that have nothing to show.
  const {conversationId, cursor, size} = wanted;
  const request = yield* beginRequest(messagesOf(conversationId));
  const page = (yield conversationService.fetchConversation(conversationId, {
    size,
    cursor: from,
  })) as MessagePage;
  // Messages withdrawn on the server may still be held here from an earlier load, so they are
  // removed one by one.
  for (const {id = '', deleted} of page.results ?? []) {
    if (deleted) yield put(conversationActions.removeMessage(conversationId, id));
  }
  const received = toReceivedMessages(page.results ?? [], conversationId);
  yield call(chatMessageResolver.resolveChatMessages, received);

  const {chatConversations} = (yield select()) as RootState;
  const messages = getConversationMessagesById(chatConversations, conversationId);
  // The list may have been replaced during the fetch, so that this page no longer adjoins it. If
  // the list held 20 to 39 and now begins at 80, a page with 0 to 19 would hide a gap; the page
  // before 80 is fetched in its place.
  if (hasLostCursor(messages, cursor)) {
    yield* loadPage({conversationId, cursor: messages?.cursorInfo.beforeCursor, size});
    return;
  }
  // Of what was withdrawn, a server may tell the id alone.
  const oldest = page.results?.find(({id, creationTime}) => id && creationTime);
  // Pages run from old to new, so the first entry with both id and time is the oldest one from
  // which a cursor can be made.
  const next = cursorAt(CURSOR_DIRECTIONS.BEFORE, oldest);
  const show = (results: ChatMessage[]) =>
    put({
      type: TYPES.CONVERSATION_LOADED,
      payload: {conversationMessagesResponse: {...page, results}, conversationId, cursor},
    });
  // Goes further back only if nothing can be shown, the server has more, and the new cursor
  // differs from the one just used. Without that last condition the same page could be fetched for
  // ever.
  if (received.length === 0 && page.hasMore && next && next !== from) {
    try {
      // Passes the original request on, so the page that is finally shown carries the cursor the
      // caller knows.
      yield* loadPage(wanted, next);
    } catch (error) {
      // Nobody asks again: the user sees at least what they write.
      if (!isPassingFailure(error) && !isDoubtfulRefusal(error)) yield show([]);
      // The empty page put above marks the conversation as loaded, but the caller still learns of
      // the failure.
      throw error;
    }
    return;
  }
  yield show(yield* keepNewer(request, received));
}

export function* conversationLoadWorker() {
  yield onEvery(
    TYPES.CONVERSATION_LOAD,
    answering(function* ({payload}) {
      try {
        yield call(loadPage, payload);
      } catch (error) {
        // The store learns of the failure through this action, the dispatcher through the rethrown
        // error below.
        yield put({
          type: TYPES.CONVERSATION_LOAD_FAILED,
          payload: {conversationId: payload.conversationId, error},
        });
        throw error;
      }
    }),
  );
}

export function* openConversationCountWorker() {
  // Requests that come while one is on its way are dropped, as its answer serves them too.
  yield takeLeading(
    TYPES.FETCH_OPEN_CONVERSATION_COUNT,
    guarded(function* () {
      const openConversationCount: number = yield conversationService.fetchOpenConversationCount();
      yield put({type: TYPES.UPDATE_TOTAL_OPEN_CONVERSATIONS_COUNT, payload: {openConversationCount}});
    }),
  );
}

export function* faqWorker() {
  // The answer goes back to the dispatcher alone; no action carries it into the store.
  yield onEvery<{conversationId: ConversationId; query: string; faqAttachment?: LooseRecord}>(
    TYPES.FAQ_LOAD,
    answering(({payload: {conversationId, query, faqAttachment}}) =>
      conversationService.fetchFaq(conversationId, query, faqAttachment),
    ),
  );
}
