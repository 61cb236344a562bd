/*
 * Compares the total of unread messages with the last one after every action in the store, and
 * calls the host's handler when it differs. The first total is only the starting point and is not
 * told.
 */
import {select} from 'redux-saga/effects';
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
  let lastCount: number = yield select(getUnreadCount);
  yield onEvery('*', function* () {
    const unreadMessagesCount: number = yield select(getUnreadCount);
    if (unreadMessagesCount === lastCount) return;
    // Remembered even when no handler is set, so a handler that comes later hears the next change,
    // not this one.
    lastCount = unreadMessagesCount;
    currentClient.getUnreadMessagesCountHandler()?.(
      getUnreadMessagesCountSuccessPayload({unreadMessagesCount}),
    );
  });
}
