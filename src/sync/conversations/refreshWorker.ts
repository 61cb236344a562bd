import {put, select, take} from 'redux-saga/effects';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {hasFieldNamePresentInFilter} from '../../core/rules/filterActions';
import type {ActionOf} from '../../state/actions/payloads';
import {CHAT_ACTION_TYPES, STORE_ACTION_TYPES} from '../../state/actions/types';
import {isConversationDeleted} from '../../state/conversations/selectors';
import {isNewConversationId} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {onEvery} from '../workers';
import {conversationActions} from './actionCreators';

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
      yield put(conversationActions.fetchConversation(id, {size: messages.items.length})());
    }
  });
}
