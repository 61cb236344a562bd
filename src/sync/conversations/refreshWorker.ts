import {type EventChannel, eventChannel} from 'redux-saga';
import {all, call, put, race, select, take, takeLatest} from 'redux-saga/effects';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {hasFieldNamePresentInFilter} from '../../core/rules/filterActions';
import {isRecent} from '../../core/utils/isRecent';
import {appState} from '../../platform/device/appState';
import type {AppStateName} from '../../platform/services';
import type {ActionOf, ActionPayloads} from '../../state/actions/payloads';
import {CHAT_ACTION_TYPES, CONVERSATION_ACTION_TYPES, STORE_ACTION_TYPES} from '../../state/actions/types';
import {getConversationMessagesById, isConversationDeleted} from '../../state/conversations/selectors';
import {isSentMessage} from '../../state/messages/predicates';
import {isNewConversationId} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {REFRESH_AFTER} from '../durations';
import {isConnectionLost} from '../events/connectionStatus';
import {askForEach, untilLineIsBack} from '../tryAgain';
import {answerTo, guarded} from '../workers';
import {conversationActions, DEFAULT_PAGE_SIZE} from './actionCreators';

/** As many as are here, and a page at least: as many may be new as that holds, however few there were. */
export function* newestMessagesWorker() {
  yield* askForEach<ActionPayloads['@conversation/NEWEST_MESSAGES_LOAD']>(
    CONVERSATION_ACTION_TYPES.NEWEST_MESSAGES_LOAD,
    ({conversationId}) => conversationId,
    function* ({conversationId}) {
      const {chatConversations}: RootState = yield select();
      const known = getConversationMessagesById(chatConversations, conversationId)?.items.length ?? 0;
      const size = Math.max(known, DEFAULT_PAGE_SIZE);
      yield* answerTo(conversationActions.fetchConversation(conversationId, {size}))();
    },
    ({conversationId}) => put(conversationActions.missNewestMessages(conversationId)),
  );
}

/** After a long time away: the list, and the newest messages of every conversation that has some here. */
export function* refreshWorker() {
  const {payload}: ActionOf<'@@init'> = yield take(STORE_ACTION_TYPES.INIT_STORE);
  const noDisplayRule = ApplicationConfig.getNoDisplayConfigFilter(payload.applicationConfig);
  const mustCountOpen = hasFieldNamePresentInFilter(noDisplayRule, 'IS_CONVERSATION_OPEN');

  function* refresh() {
    const {chatConversations}: RootState = yield select();
    const {conversations, conversationParts} = chatConversations;
    if (conversations.loaded) yield put(conversationActions.fetchAllConversations(mustCountOpen));
    const ids = Object.keys(conversationParts).filter(id => {
      const {loaded, items} = conversationParts[id].messages;
      const isKnown = !isNewConversationId(id) && !isConversationDeleted(conversations, id);
      return isKnown && (loaded || items.some(isSentMessage));
    });
    yield all(ids.map(id => put(conversationActions.fetchNewestMessages(id))));
  }
  yield takeLatest(CHAT_ACTION_TYPES.REFRESH, guarded(refresh));
}

/** What is missed on a lost line is fetched as well, also while the app is in front. */
export function* lostLineRefreshWorker() {
  while (true) {
    yield take(isConnectionLost);
    const lostSince = Date.now();
    // What fails in a refresh is tried until the line is back.
    const [, isRefreshed]: unknown[] = yield race([call(untilLineIsBack), take(CHAT_ACTION_TYPES.REFRESH)]);
    if (!isRefreshed && !isRecent(lostSince, REFRESH_AFTER)) yield put({type: CHAT_ACTION_TYPES.REFRESH});
  }
}

/** Since when the app is away. It outlives the worker. */
let awaySince: number | undefined;

/** What happened while the app was away for long is fetched when it comes back. */
export function* appStateRefreshWorker() {
  const changes: EventChannel<AppStateName> = eventChannel(emit => appState.subscribe(emit));
  try {
    while (true) {
      const state: AppStateName = yield take(changes);
      if (state !== 'active') awaySince = Date.now();
      else if (awaySince !== undefined && !isRecent(awaySince, REFRESH_AFTER)) {
        awaySince = undefined;
        yield put({type: CHAT_ACTION_TYPES.REFRESH});
      }
    }
  } finally {
    changes.close();
  }
}
