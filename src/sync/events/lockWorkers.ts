/*
 * Locks and unlocks conversations on word from the server. The first worker picks lock events out
 * of the notification batches and puts them as actions under their own event type; the second
 * takes those same types from a channel and puts the actions for the connection state. One timer
 * at most runs at a time, owned by the second worker.
 */
import type {TakeableChannel, Task} from 'redux-saga';
import {actionChannel, cancel, delay, fork, put, take} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {StoreAction} from '../../core/records';
import {CHAT_ACTION_TYPES} from '../../state/actions/types';
import {guarded, onEvery} from '../workers';
import {type ConversationLock, chatConnectionActions} from './chatConnectionActions';
import {isLatestNews} from './latestNews';
import {INBOX_EVENT_TYPES, type NotificationEvent} from './pusherEvent';

const {LOCK_CONVERSATIONS, UNLOCK_CONVERSATIONS} = INBOX_EVENT_TYPES;
/**
 * Serves both as the filter for events and as the pattern of the action channel, so the two
 * workers agree on the types.
 */
const LOCK_TYPES: string[] = [LOCK_CONVERSATIONS, UNLOCK_CONVERSATIONS];

/** A longer timer would fire at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** The server's lock events become actions of their own. */
export function* lockEventsWorker() {
  yield onEvery<{events: NotificationEvent[]}>(
    CHAT_ACTION_TYPES.NOTIFICATION_EVENTS_RECEIVED,
    function* ({payload}) {
      for (const {type, payload: lock, creationTime} of payload.events) {
        // Both types share one subject, so after an unlock from 20 a lock from 10 is dropped.
        if (LOCK_TYPES.includes(type) && isLatestNews('lock', creationTime)) yield put({type, payload: lock});
      }
    },
  );
}

function* unlockAfter(waitTime: number) {
  let left = waitTime;
  // A wait of 3000000000 ms becomes one delay of 2147483647 and a last one of 852516353.
  for (; left > LONGEST_TIMER; left -= LONGEST_TIMER) yield delay(LONGEST_TIMER);
  yield delay(left);
  yield put(chatConnectionActions.unlockConversationsAction());
}

/** Lifts a lock by itself after its time. Each lock or unlock ends the timer of the one before. */
export function* conversationLockWorker() {
  // Keeps the actions that arrive while the loop below is busy with an earlier one.
  const channel: TakeableChannel<StoreAction<ConversationLock>> = yield actionChannel(LOCK_TYPES);
  let timer: Task | undefined;
  while (true) {
    const {type, payload}: StoreAction<ConversationLock> = yield take(channel);
    try {
      if (timer) yield cancel(timer);
      timer = undefined;
      if (type === UNLOCK_CONVERSATIONS) {
        yield put(chatConnectionActions.unlockConversationsAction());
      } else {
        // A wait that is missing or not a number counts as 0. Even then the unlock passes through
        // a timer, and so comes after the lock that is put next.
        timer = yield fork(guarded(unlockAfter), Number(payload?.waitTime) || 0);
        yield put(chatConnectionActions.lockConversationsAction(payload ?? {}));
      }
    } catch (error) {
      logError(error);
    }
  }
}
