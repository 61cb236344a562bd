/*
 * Puts one batch of unread counts into the store once the conversation list has loaded, each being
 * the server's number as adjusted by `unreadMessages`. The worker is a single loop over `take`,
 * and its three local variables are all that it remembers between actions. Clearing the store
 * resets them, so that the next list is reported afresh.
 */
import {put, select, take} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {StoreAction} from '../../core/records';
import {NATIVE_ACTION_TYPES, CONVERSATION_ACTION_TYPES as TYPES} from '../../state/actions/types';
import {getConversationUnreadCount} from '../../state/conversations/chatConversationSelectors';
import {getConversations, getConversationsById} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {getChatUserId} from '../../state/users/usersSelectors';
import {isExistingCaseLandingScreen, isExistingConversationLandingScreen} from '../landing';
import {unreadMessages} from './unreadMessages';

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
  // An empty list puts nothing, yet it still uses up the single report of a session that begins in
  // one conversation.
  if (counts.length > 0) yield put({type: TYPES.NOTIFICATIONS_RECEIVED, payload: counts});
}

/** A session that begins in one conversation needs the counts once, any other each time that the list loads. */
const isForOneConversation = (): boolean =>
  isExistingConversationLandingScreen() || isExistingCaseLandingScreen();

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
    // An answer can outlive a cleared store that has forgotten its start. Below zero, `pending`
    // would be truthy and hold the report back.
    if (EXISTING_ANSWERS.includes(type)) pending = Math.max(0, pending - 1);
    isLoaded ||= type === TYPES.COLLECTION_LOADED;

    // When the list loads during a fetch, `pending` is 1 and nothing is due yet. The answer, even
    // a failed one, brings it to 0, and the report goes out.
    const isDue = isForOneConversation()
      ? isLoaded && !isReported && !pending
      : type === TYPES.COLLECTION_LOADED;
    if (!isDue) continue;
    isReported = true;
    // An error that got out would end the loop, and with it every later report.
    try {
      yield* reportUnreadCounts();
    } catch (error) {
      logError(error);
    }
  }
}
