import type {Channel, TakeableChannel} from 'redux-saga';
import {actionChannel, call, delay, race, take} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ConversationId, StoreAction} from '../../core/records';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {TELL_TYPING_AGAIN_AFTER} from '../durations';
import {publishEvent} from '../polling/eventService';
import {keyedWorkers} from './keyedWorkers';

const {USER_START_TYPING, USER_STOP_TYPING} = CONVERSATION_ACTION_TYPES;

type TypingAction = StoreAction<{conversationId?: ConversationId}>;
type TypingChannel = Channel<TypingAction>;

export const sendUserTypingEvent = (isTyping: boolean, conversationId: ConversationId): TypingAction => ({
  type: isTyping ? USER_START_TYPING : USER_STOP_TYPING,
  payload: {conversationId},
});

/** Nobody waits for the answer. A server that was not reached ends the spell, and the next keystroke begins anew. */
function publish(type: 'START_TYPING' | 'STOP_TYPING', {payload}: TypingAction, events: TypingChannel): void {
  const conversationId = payload?.conversationId;
  publishEvent({type, payload: {conversationId}}).catch(error => {
    logError(error);
    if (type === 'START_TYPING') events.put({type: USER_STOP_TYPING, payload});
  });
}

/** Tells, once the time is over, whether the user went on typing; nothing when they stopped. */
function* restWhileTyping(events: TypingChannel) {
  const until = Date.now() + TELL_TYPING_AGAIN_AFTER;
  let isTyping = false;
  while (true) {
    const {next}: {next?: TypingAction} = yield race({next: take(events), rested: delay(until - Date.now())});
    if (!next) return isTyping;
    if (next.type === USER_STOP_TYPING) return undefined;
    isTyping = true;
  }
}

function* publishTyping(events: TypingChannel) {
  while (true) {
    let action: TypingAction = yield take(events);
    if (action.type === USER_STOP_TYPING) continue;

    const spell = action;
    while (action.type === USER_START_TYPING) {
      publish('START_TYPING', spell, events);
      const isTyping: boolean | undefined = yield call(restWhileTyping, events);
      if (isTyping === undefined) break;
      if (!isTyping) action = yield take(events);
    }
    publish('STOP_TYPING', spell, events);
  }
}

/** The server hears at the first keystroke that the user types, then now and again, and at the end that they stopped. */
export function* userTypingPublisherWorker() {
  const actions: TakeableChannel<TypingAction> = yield actionChannel([USER_START_TYPING, USER_STOP_TYPING]);
  yield call(
    keyedWorkers<TypingAction>,
    actions,
    ({payload}) => payload?.conversationId ?? '',
    publishTyping,
  );
}
