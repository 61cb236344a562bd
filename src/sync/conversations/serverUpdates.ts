/*
 * Turns server notifications about conversations into store actions. A message event may carry its
 * message or merely name it; fetchConversationMessage settles which, asks the server where needed,
 * and hands a received message to updateConversationMessage, which weighs it against newer
 * knowledge before dispatching. Closing and call switches depend on the order in which the server
 * created the events, so both ask isLatestNews, under a key per topic and conversation.
 */
import {call, put, select} from 'redux-saga/effects';
import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {readMessage} from '../../core/recordReaders';
import type {ChatMessage, ConversationId, LooseRecord, MessageId} from '../../core/records';
import {hasNoItems} from '../../core/utils/objects';
import {CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getChatConversationById} from '../../state/conversations/chatConversationSelectors';
import type {RootState} from '../../state/rootState';
import {isLatestNews} from '../events/latestNews';
import type {NotificationEvent} from '../events/pusherEvent';
import {chatMessageResolver} from '../users/resolveUsers';
import {conversationActions} from './actionCreators';
import {conversationService} from './conversationService';
import {beginRequest, keepNewer, messagesOf, noteSource} from './newest';
import {toReceivedMessage} from './receivedMessages';

interface MessageReference extends LooseRecord {
  conversationId?: ConversationId;
  messageId?: MessageId;
  /** The message itself, when the server has sent it along. */
  chatMessage?: ChatMessage;
}

/** The list may show the message, or count it as unread. */
function* withdraw(conversationId: ConversationId, messageId: MessageId) {
  // Removed before the state is read, so the check below sees the conversation as it stands
  // without the message. One that the store does not have gives neither field, and no list is
  // fetched.
  yield put(conversationActions.removeMessage(conversationId, messageId));
  const state: RootState = yield select();
  const {lastMessage, unreadCount} = getChatConversationById(state, conversationId) ?? {};
  if (unreadCount || lastMessage?.id === messageId) yield put(conversationActions.fetchAllConversations());
}

/** Gives nothing when the message has no content, and fails when it cannot be had. */
export function* fetchConversationMessage({payload}: NotificationEvent<MessageReference>) {
  // A message that came along costs no request: request stays undefined, and that is also what
  // noteSource gets. Without one, the request is begun before the fetch, so it marks a moment
  // earlier than the answer.
  const {conversationId = '', messageId = '', chatMessage} = payload;
  const given = readMessage(chatMessage);
  const request = hasNoItems(given) ? yield* beginRequest(messagesOf(conversationId)) : undefined;
  const record: ChatMessage = request
    ? yield conversationService.fetchMessage(conversationId, messageId)
    : given;
  // A deleted record does not end the function here. It still goes through toReceivedMessage, and
  // the caller gets whatever that makes of it.
  if (record.deleted) yield* withdraw(conversationId, messageId);
  const message = toReceivedMessage(record, conversationId);
  if (!message) return undefined;
  noteSource(message, request);
  yield call(chatMessageResolver.resolveChatMessages, message);
  return message;
}

export function* updateConversationMessage(event: NotificationEvent<MessageReference>) {
  // Begun before the message is looked up, since keepNewer compares against this moment. Begun
  // afterwards, it would miss changes that arrive while the fetch runs.
  const request = yield* beginRequest(messagesOf(event.payload.conversationId));
  const received: ChatMessage | undefined = yield call(fetchConversationMessage, event);
  if (!received) return;
  const [chatMessage] = yield* keepNewer(request, [received]);
  yield put({
    type: TYPES.MESSAGE_UPDATED,
    payload: {chatMessage, conversationId: chatMessage.conversationId},
  });
}

interface ConversationUpdate extends LooseRecord {
  conversationId?: ConversationId;
  closed?: boolean;
}

/** Also the user's own: they can have ended it on another device, or the answer to this one got lost. */
export function* updateConversation({
  payload: {closed: isSaidClosed, ...payload},
  creationTime,
}: NotificationEvent<ConversationUpdate>) {
  const {conversationId = ''} = payload;
  // An update that says nothing about closing skips isLatestNews. If a late event says closed:
  // true after newer news, isNews is false and closed becomes undefined: nothing is reported, yet
  // the other fields still go out below.
  const isNews = isSaidClosed !== undefined && isLatestNews(`closed ${conversationId}`, creationTime);
  const closed = isNews ? isSaidClosed : undefined;
  // Reopening, closed: false, reaches the store but is not reported to the host.
  if (closed) {
    const title = EVENT_TYPES.CONVERSATION_CLOSED_BY_AGENT;
    reportToHost(EVENT_GROUPS.CONVERSATION, title, {conversationId});
    Logger.info(LOG_GROUPS.CONVERSATION_ACTION, title, {conversationId});
  }
  yield put(conversationActions.existingConversationsUpdated({...payload, closed}));
}

export function* enableToggleCall({payload, creationTime}: NotificationEvent) {
  const {conversationId, videoCallEnabled, audioCallEnabled} = payload;
  // An older switch is dropped whole, unlike an outdated closing, because nothing else in this
  // event is passed on.
  if (!isLatestNews(`calls ${conversationId}`, creationTime)) return;
  yield put({type: TYPES.CALL_ENABLE_TOGGLE, payload: {conversationId, videoCallEnabled, audioCallEnabled}});
}

export function* sendCustomExternalEvent({payload}: NotificationEvent) {
  // The action type is taken out and the rest becomes the payload: {actionType: 'x', a: 1} is sent
  // as {type: 'x', payload: {a: 1}}.
  const {actionType, ...rest} = payload;
  yield put(conversationActions.sendExternalEvent({type: actionType as string, payload: rest}));
}
