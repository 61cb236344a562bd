import {put, select} from 'redux-saga/effects';
import type {ChatMessage, ConversationId} from '../../core/records';
import type {StoreReset} from '../../state/actions/payloads';
import {NATIVE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getActiveConversationIdFromState} from '../../state/conversations/chatConversationSelectors';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {isIncomingMessage, isOutgoingMessage} from '../../state/messages/predicates';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {conversationActions} from '../conversations/actionCreators';
import {onEvery} from '../workers';

interface Unsent {
  chatMessage: ChatMessage;
  error?: unknown;
}

/** What a visitor has written that the server has not confirmed. The open conversation may have to begin anew. */
function collectUnsent(state: RootState): [ConversationId, Unsent[]][] {
  const {conversations, conversationParts} = state.chatConversations;
  const openId = getActiveConversationIdFromState(state);
  return Object.entries(conversationParts).flatMap(([id, {messages}]) => {
    const unsent = messages.items
      .filter(item => isOutgoingMessage(item) && !isIncomingMessage(item))
      .map(chatMessage => ({chatMessage, error: messages.failedItemErrors[chatMessage.id ?? '']}));
    if (unsent.length === 0) return [];
    const isListed = conversations.ids.includes(id);
    return isListed || id === openId ? [[isListed ? id : NEW_CONVERSATION_ID, unsent]] : [];
  });
}

/** They stand in the conversation as messages that could not be sent, unless the server has got them after all. */
function* place(unsent: Unsent[], conversationId: ConversationId) {
  const state: RootState = yield select();
  const sender = getChatUserId(state.usersMap);
  const {items = []} = getConversationMessagesById(state.chatConversations, conversationId) ?? {};
  const arrived = new Set(items.map(({clientMessageId}) => clientMessageId));
  for (const {chatMessage, error} of unsent) {
    if (arrived.has(chatMessage.clientMessageId)) continue;
    const own = {...chatMessage, conversationId, sender};
    yield put(conversationActions.pushOutgoingMessage(own));
    yield put({
      type: TYPES.MESSAGE_SEND_FAILURE,
      payload: {conversationId, transientId: own.id, error},
    });
  }
}

/** A visitor's conversations move on to the user who signs in, and what was still to be sent moves with them. */
export function* carriedMessagesWorker() {
  let carried = new Map<ConversationId, Unsent[]>();
  function* release(from: ConversationId, to: ConversationId) {
    const unsent = carried.get(from) ?? [];
    carried.delete(from);
    yield* place(unsent, to);
  }

  yield onEvery(NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE, ({payload}: {payload?: StoreReset}) => {
    const {cleanupType, oldState} = payload ?? {};
    const isMoving = cleanupType === 'ANONYMOUS_TO_AUTHENTICATED' && oldState;
    // A sign-in may take several attempts, and only the first one finds them in the state.
    carried = isMoving ? new Map([...carried, ...collectUnsent(oldState)]) : new Map();
  });
  yield onEvery(TYPES.CONVERSATION_LOADED, function* ({payload: {conversationId}}) {
    yield* release(conversationId, conversationId);
  });
  yield onEvery(
    TYPES.NEW_CONVERSATION_INITIATED,
    function* ({
      payload: {
        conversationResponse: {id = ''},
      },
    }) {
      yield* release(NEW_CONVERSATION_ID, id);
    },
  );
}
