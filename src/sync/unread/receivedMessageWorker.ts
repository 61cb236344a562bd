import {put, select, take} from 'redux-saga/effects';
import {Appearance} from '../../core/appearance';
import {ApplicationConfig} from '../../core/config/applicationConfig';
import {logError} from '../../core/crash/crashReporting';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {ChatMessage, ConversationId, MessageId, StoreAction} from '../../core/records';
import {
  NATIVE_ACTION_TYPES,
  STORE_ACTION_TYPES,
  CONVERSATION_ACTION_TYPES as TYPES,
} from '../../state/actions/types';
import {
  getChatConversationById,
  getConversationUnreadCount,
} from '../../state/conversations/chatConversationSelectors';
import {
  getConversationMessagesById,
  getConversationParticipants,
  getConversations,
  getConversationsById,
} from '../../state/conversations/selectors';
import {isEventTypeOfMessage, isSentMessage} from '../../state/messages/predicates';
import {NEW_CONVERSATION_ID} from '../../state/messages/reservedIds';
import type {RootState} from '../../state/rootState';
import {getProfileImageUrl} from '../../state/users/chatUser';
import {getChatUserId} from '../../state/users/usersSelectors';
import {makeWayForScenes} from '../../ui-foundation/kit/overlays/miniViews';
import {getThemedMediaUrl} from '../../ui-foundation/theme/themedMedia';
import {appServices} from '../appServices';
import {describeMessage} from '../banners/bannerText';
import {conversationActions} from '../conversations/actionCreators';
import {conversationInFront} from '../conversations/conversationInFront';
import {currentClient} from '../currentClient';
import {ReceivedEventIds} from '../events/notificationEventRegistry';
import {
  isExistingCaseLandingScreen,
  isExistingConversationLandingScreen,
  isHomeLandingScreen,
  isLastConversationLandingScreen,
  isNewConversationLandingScreen,
} from '../landing';
import {
  type MessengerNotification,
  NOTIFICATION_EVENT_TYPES,
  PUSH_NOTIFICATION_EVENT_TYPES,
} from '../push/messengerNotification';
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

interface ReceivedMessage {
  chatMessage: ChatMessage;
  conversationId: ConversationId;
}

function buildNotification(
  state: RootState,
  {chatMessage, conversationId}: ReceivedMessage,
): MessengerNotification {
  const {id, sender, creationTime} = chatMessage;
  const participants = getConversationParticipants(
    getChatConversationById(state, conversationId),
    state.usersMap,
  );
  return {
    data: {
      id,
      title: ApplicationConfig.getAccountDisplayName(currentClient.getApplicationConfig()),
      creationTime,
      ...describeMessage(chatMessage),
      imageURI: getThemedMediaUrl({
        src: participants[sender ?? ''],
        mediaId: getProfileImageUrl,
        theme: Appearance.getThemeMode(),
      }),
      cId: conversationId,
      et: NOTIFICATION_EVENT_TYPES.LIVE_CHAT_MOBILE_NOTIFICATION,
      userInfo: {cId: conversationId, eventType: PUSH_NOTIFICATION_EVENT_TYPES.CHAT_MESSAGE, messageId: id},
      messageId: id,
    },
  };
}

/** The client decides where the banner appears, if anywhere. */
export function displayInAppNotification({chatMessage, conversationId}: ReceivedMessage): void {
  const state = currentClient.getStore()?.getState();
  const {disableInAppNotifications} =
    ApplicationConfig.getMobileConfig(currentClient.getApplicationConfig()) ?? {};
  const isCall = chatMessage.messagePayload?.attachment?.type === 'VIDEO_CHAT';
  if (!state || disableInAppNotifications || isCall) return;

  currentClient
    .get()
    ?.presentNotificationBanner(buildNotification(state, {chatMessage, conversationId}), () => {
      makeWayForScenes();
      appServices.navigate('ExistingConversationView', {conversationId});
    });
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

const EXISTING_ADDS: string[] = [TYPES.EXISTING_CONVERSATION_ADD, TYPES.EXISTING_CASE_ADD];
const EXISTING_ANSWERS: string[] = [
  TYPES.EXISTING_CONVERSATION_ADDED,
  TYPES.EXISTING_CONVERSATION_ADD_FAILED,
  TYPES.EXISTING_CASE_ADDED,
  TYPES.EXISTING_CASE_ADD_FAILED,
];

function* reportUnreadCounts() {
  const {chatConversations, usersMap}: RootState = yield select();
  const chatUserId = getChatUserId(usersMap);
  const counts = Object.entries(getConversationsById(getConversations(chatConversations))).map(
    ([conversationId, conversation]) => {
      const serverCount = getConversationUnreadCount(conversation, chatUserId);
      return {conversationId, count: unreadMessages.count(conversationId, conversation, serverCount)};
    },
  );
  if (counts.length > 0) yield put({type: TYPES.NOTIFICATIONS_RECEIVED, payload: counts});
}

type Landing = 'LIST' | 'EXISTING' | 'OTHER';

/** Which counts the first screen needs: those of the whole list each time it loads, or those of one conversation. */
function getLanding(): Landing {
  if (isHomeLandingScreen() || isNewConversationLandingScreen() || isLastConversationLandingScreen())
    return 'LIST';
  return isExistingConversationLandingScreen() || isExistingCaseLandingScreen() ? 'EXISTING' : 'OTHER';
}

/**
 * The server's unread counts once the list is there. A session that begins in one conversation reports them once,
 * after that conversation when it is still being fetched.
 */
export function* landingCountsWorker() {
  let [isLoaded, isReported, pending] = [false, false, 0];
  while (true) {
    const {type}: StoreAction = yield take([
      TYPES.COLLECTION_LOADED,
      NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE,
      ...EXISTING_ADDS,
      ...EXISTING_ANSWERS,
    ]);
    if (type === NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE) {
      [isLoaded, isReported, pending] = [false, false, 0];
      continue;
    }
    if (EXISTING_ADDS.includes(type)) pending += 1;
    if (EXISTING_ANSWERS.includes(type)) pending = Math.max(0, pending - 1);
    isLoaded ||= type === TYPES.COLLECTION_LOADED;

    const landing = getLanding();
    const isDue =
      landing === 'LIST'
        ? type === TYPES.COLLECTION_LOADED
        : landing === 'EXISTING' && isLoaded && !isReported && !pending;
    if (!isDue) continue;
    isReported = true;
    try {
      yield* reportUnreadCounts();
    } catch (error) {
      logError(error);
    }
  }
}
