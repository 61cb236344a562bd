import {type EventChannel, eventChannel} from 'redux-saga';
import {put, select, take} from 'redux-saga/effects';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {hasFieldNamePresentInFilter} from '../../core/rules/filterActions';
import {appState} from '../../platform/device/appState';
import type {AppStateName} from '../../platform/services';
import type {ActionOf} from '../../state/actions/payloads';
import {CHAT_ACTION_TYPES, STORE_ACTION_TYPES} from '../../state/actions/types';
import {isConversationDeleted} from '../../state/conversations/selectors';
import {isNewConversationId} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {REFRESH_AFTER} from '../durations';
import {onEvery} from '../workers';
import {conversationActions, DEFAULT_PAGE_SIZE} from './actionCreators';

/** After a long time away: the list, and the newest messages of every conversation that had been opened. */
export function* refreshWorker() {
  const {payload}: ActionOf<'@@init'> = yield take(STORE_ACTION_TYPES.INIT_STORE);
  const noDisplayRule = ApplicationConfig.getNoDisplayConfigFilter(payload.applicationConfig);
  const mustCountOpen = hasFieldNamePresentInFilter(noDisplayRule, 'IS_CONVERSATION_OPEN');

  yield onEvery(CHAT_ACTION_TYPES.REFRESH, function* () {
    const {chatConversations}: RootState = yield select();
    const {conversations, conversationParts} = chatConversations;
    if (conversations.loaded) yield put(conversationActions.fetchAllConversations(mustCountOpen));
    for (const [id, {messages}] of Object.entries(conversationParts)) {
      if (isNewConversationId(id) || !messages.loaded || isConversationDeleted(conversations, id)) continue;
      // As many may be new as a page holds, however few were there.
      const size = Math.max(messages.items.length, DEFAULT_PAGE_SIZE);
      yield put(conversationActions.fetchConversation(id, {size})());
    }
  });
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
      else if (awaySince !== undefined && Date.now() - awaySince >= REFRESH_AFTER) {
        awaySince = undefined;
        yield put({type: CHAT_ACTION_TYPES.REFRESH});
      }
    }
  } finally {
    changes.close();
  }
}
