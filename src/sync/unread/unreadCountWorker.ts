import {select} from 'redux-saga/effects';
import {CONVERSATION_ACTION_TYPES, NATIVE_ACTION_TYPES} from '../../state/actions/types';
import {getConversations, getTotalUnreadCount} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {currentClient} from '../currentClient';
import {onEvery} from '../workers';

export const getUnreadMessagesCountSuccessPayload = ({
  unreadMessagesCount,
}: {
  unreadMessagesCount?: number;
} = {}) => ({
  success: true,
  unreadMessagesCount,
});

export const getUnreadMessagesCountFailurePayload = ({error}: {error?: Error} = {}) => ({
  success: false,
  error,
});

const getUnreadCount = ({chatConversations}: RootState): number =>
  getTotalUnreadCount(getConversations(chatConversations));

/** Tells the host each new total. */
export function* unreadCountWorker() {
  const {NOTIFICATION_RECEIVED, NOTIFICATION_READ, NOTIFICATIONS_RECEIVED, CONVERSATIONS_UPDATED} =
    CONVERSATION_ACTION_TYPES;
  const changes = [
    NOTIFICATION_RECEIVED,
    NOTIFICATION_READ,
    NOTIFICATIONS_RECEIVED,
    CONVERSATIONS_UPDATED,
    NATIVE_ACTION_TYPES.CLEAR_STORE_NATIVE,
  ];
  let lastCount: number = yield select(getUnreadCount);
  yield onEvery(changes, function* () {
    const unreadMessagesCount: number = yield select(getUnreadCount);
    if (unreadMessagesCount === lastCount) return;
    lastCount = unreadMessagesCount;
    currentClient.getUnreadMessagesCountHandler()?.(
      getUnreadMessagesCountSuccessPayload({unreadMessagesCount}),
    );
  });
}
