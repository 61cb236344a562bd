import {put, select} from 'redux-saga/effects';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {MessageId} from '../../core/records';
import {STORE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {isEventTypeOfMessage, isSentMessage} from '../../state/messages/predicates';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {displayInAppNotification} from '../banners/messageBanner';
import {conversationActions} from '../conversations/actionCreators';
import {conversationInFront} from '../conversations/conversationInFront';
import {ReceivedEventIds} from '../events/notificationEventRegistry';
import {onEvery} from '../workers';
import {unreadMessages} from './unreadMessages';

/** The messages that were counted, so that one which is released twice counts once. */
const notedMessageIds = new ReceivedEventIds();

function isNotedAlready(messageId: MessageId | undefined): boolean {
  if (messageId === undefined) return false;
  const isNoted = notedMessageIds.has(messageId);
  notedMessageIds.add(messageId);
  return isNoted;
}

/** Messages that were loaded into the conversation in front of the user. On a bad connection their events come later. */
const shownMessageIds = new ReceivedEventIds();

/** Counts what others write, and shows a banner unless the user is looking at that conversation. */
export function* receivedMessageWorker() {
  yield onEvery(TYPES.CONVERSATION_LOADED, ({payload: {conversationId, conversationMessagesResponse}}) => {
    if (conversationId !== conversationInFront.getId()) return;
    for (const {id} of conversationMessagesResponse.results ?? []) if (id) shownMessageIds.add(id);
  });
  yield onEvery(STORE_ACTION_TYPES.INIT_STORE, unreadMessages.clear);
  yield onEvery(TYPES.NOTIFICATION_READ, function* ({payload: {conversationId}}) {
    const {chatConversations}: RootState = yield select();
    const {items = []} = getConversationMessagesById(chatConversations, conversationId) ?? {};
    unreadMessages.markRead(conversationId, items.findLast(isSentMessage));
  });
  yield onEvery(TYPES.MESSAGE_RECEIVED, function* ({payload: {chatMessage, conversationId}}) {
    const state: RootState = yield select();
    const conversation = getChatConversationById(state, conversationId);
    const {id: messageId} = chatMessage;
    if (conversation?.defaultMessages?.some(({id}) => id === messageId)) {
      yield put(conversationActions.markNotificationRead(conversationId, messageId));
      return;
    }
    if (
      chatMessage.sender === getChatUserId(state.usersMap) ||
      conversationId === NEW_CONVERSATION_ID ||
      isEventTypeOfMessage(chatMessage) ||
      isNotedAlready(messageId)
    ) {
      return;
    }
    const isUncounted = unreadMessages.add(conversationId, chatMessage);
    if (!conversation || conversation.deleted) return;

    if (conversationId !== conversationInFront.getId() && !shownMessageIds.has(messageId)) {
      displayInAppNotification({chatMessage, conversationId});
    }
    if (!isUncounted) return;
    yield put({type: TYPES.NOTIFICATION_RECEIVED, payload: {conversationId, count: 1}});
    Logger.info(LOG_GROUPS.CONVERSATION_MESSAGES, 'Notification count increased.', {
      conversationId,
      messageId,
      messageText: chatMessage.messagePayload?.text,
    });
  });
}
