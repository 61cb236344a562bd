/*
 * Decides for each message whether it raises the unread count and whether it is announced, and
 * ends banners when a conversation is read or deleted. A received message passes through a fixed
 * order: it may act as a receipt, is dropped if it can't be unread or is a repeat, is recorded in
 * `unreadMessages`, and only then leads to a banner and a count. Pages loaded for the conversation
 * in front share the noted ids and that record, so a message that comes both ways counts once.
 */
import {put, select} from 'redux-saga/effects';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatMessage, ConversationId, MessageId} from '../../core/records';
import {STORE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import {canBeUnread, isSentMessage} from '../../state/messages/predicates';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {hideBanner, leaveBanner} from '../banners/inAppBanner';
import {displayInAppNotification} from '../banners/messageBanner';
import {conversationActions} from '../conversations/actionCreators';
import {conversationInFront} from '../conversations/conversationInFront';
import {ReceivedEventIds} from '../events/notificationEventRegistry';
import {findMessage} from '../sending/findMessage';
import {onEvery} from '../workers';
import {unreadMessages} from './unreadMessages';

/** The messages that were counted, so that one which is released twice counts once. */
const notedMessageIds = new ReceivedEventIds();

/**
 * Asks and notes in one step, so a second call for the same id gives true. A message without an id
 * is never taken for a repeat.
 */
function isNotedAlready(messageId: MessageId | undefined): boolean {
  if (messageId === undefined) return false;
  const isNoted = notedMessageIds.has(messageId);
  notedMessageIds.add(messageId);
  return isNoted;
}

/** Messages that were loaded into the conversation in front of the user. On a bad connection their events come later. */
const shownMessageIds = new ReceivedEventIds();

/**
 * The order matters: a message that can't be unread is turned away before its id is noted.
 */
const isNews = (message: ChatMessage): boolean => canBeUnread(message) && !isNotedAlready(message.id);

function* raiseCount(conversationId: ConversationId, {id: messageId, messagePayload}: ChatMessage) {
  yield put({type: TYPES.NOTIFICATION_RECEIVED, payload: {conversationId, count: 1}});
  Logger.info(LOG_GROUPS.CONVERSATION_MESSAGES, 'Notification count increased.', {
    conversationId,
    messageId,
    messageText: messagePayload?.text,
  });
}

/**
 * Searches from the end, so the last sent item wins. Gives undefined if the conversation has no
 * messages in the store.
 */
const getNewestSent = ({chatConversations}: RootState, conversationId: ConversationId) =>
  getConversationMessagesById(chatConversations, conversationId)?.items.findLast(isSentMessage);

/** Counts what others write, and shows a banner unless the user is looking at that conversation. */
export function* receivedMessageWorker() {
  yield onEvery(TYPES.CONVERSATION_LOADED, function* ({payload}) {
    const {conversationId, conversationMessagesResponse} = payload;
    // Pages of other conversations are neither shown nor counted here.
    if (conversationId !== conversationInFront.getId()) return;
    for (const message of conversationMessagesResponse.results ?? []) {
      if (message.id) shownMessageIds.add(message.id);
      // Missed for a while, it comes after the receipt for what stood there before.
      const isMissed = unreadMessages.followsRead(conversationId, message) && isNews(message);
      if (isMissed && unreadMessages.add(conversationId, message)) yield* raiseCount(conversationId, message);
    }
  });
  yield onEvery(STORE_ACTION_TYPES.INIT_STORE, unreadMessages.clear);
  yield onEvery(TYPES.MESSAGE_REMOVED, ({payload: {conversationId, chatMessageId}}) =>
    unreadMessages.forget(conversationId, chatMessageId),
  );
  yield onEvery(TYPES.NOTIFICATION_READ, function* ({payload: {conversationId, lastReadMessageId}}) {
    const state: RootState = yield select();
    // More can have come with the same batch of events.
    const lastRead = findMessage(state, conversationId, lastReadMessageId);
    // If the receipt names no message that is found, the newest sent one takes its place.
    unreadMessages.markRead(conversationId, lastRead ?? getNewestSent(state, conversationId));
    leaveBanner(conversationId);
  });
  yield onEvery(TYPES.CONVERSATIONS_UPDATED, ({payload: {deleted, includeAll, conversationId = ''}}) => {
    if (!deleted) return;
    if (includeAll) hideBanner();
    else leaveBanner(conversationId);
  });
  yield onEvery(TYPES.MESSAGE_RECEIVED, function* ({payload: {chatMessage, conversationId}}) {
    const state: RootState = yield select();
    const conversation = getChatConversationById(state, conversationId);
    const {id: messageId, sender} = chatMessage;
    // Whoever answers has read what stands before, on whichever device.
    const isLatestAnswer =
      sender === getChatUserId(state.usersMap) && unreadMessages.isNewest(conversationId, chatMessage);
    // A default message, or the user's newest answer while something is unread, is turned into a
    // receipt instead of a count. With nothing unread, an answer puts no receipt.
    if (
      conversation?.defaultMessages?.some(({id}) => id === messageId) ||
      (isLatestAnswer && conversation?.unreadCount)
    ) {
      yield put(conversationActions.markNotificationRead(conversationId, messageId));
      return;
    }
    if (conversationId === NEW_CONVERSATION_ID || !isNews(chatMessage)) return;
    // Recorded before the conversation is looked at: one that the list hasn't brought yet gets its
    // count from this record later.
    const isUncounted = unreadMessages.add(conversationId, chatMessage);
    if (!conversation || conversation.deleted) return;

    // Having been seen prevents only the banner. Whether the count rises depends on `isUncounted`
    // alone.
    const isSeen = shownMessageIds.has(messageId) || unreadMessages.isRead(conversationId, chatMessage);
    if (conversationId !== conversationInFront.getId() && !isSeen) {
      displayInAppNotification({chatMessage, conversationId});
    }
    // Not raised for what the server's number includes: with 3 counted up to this message, its
    // event leaves 3.
    if (isUncounted) yield* raiseCount(conversationId, chatMessage);
  });
}
