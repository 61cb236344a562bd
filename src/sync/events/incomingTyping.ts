/*
 * Keeps one typing indicator for each pair of conversation and user. Events come in through a
 * channel, are split by key, and reach a loop that waits for a start, shows the indicator and
 * holds it until a valid stop or the end of its time. The loop then puts the stop action and waits
 * for the next start. The store is read only to compare a stop with the indicator it would end.
 */
import type {Channel} from 'redux-saga';
import {call, delay, put, race, select, take} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ConversationId, UserId} from '../../core/records';
import {serverClock} from '../../core/rest/serverClock';
import {CONVERSATION_ACTION_TYPES} from '../../state/actions/types';
import {getIncomingConversationMessageItem} from '../../state/conversations/messagesReducer';
import {getConversationMessagesById} from '../../state/conversations/selectors';
import type {RootState} from '../../state/rootState';
import {TYPING_TIMEOUT} from '../durations';
import {keyedWorkers} from './keyedWorkers';

export interface TypingEvent {
  isTyping: boolean;
  conversationId: ConversationId;
  /** One for all bots, so that they share an indicator. */
  userId: UserId;
  /**
   * Server time in milliseconds, as it is compared with the server clock.
   */
  actionTime: number;
}

const showTyping = ({conversationId, userId, actionTime}: TypingEvent) =>
  put({type: CONVERSATION_ACTION_TYPES.AGENT_START_TYPING, payload: {conversationId, userId, actionTime}});

/** A stop that is older than the indicator belongs to an earlier spell, and one without an indicator ends nothing. */
function* endsSpell({conversationId, userId, actionTime}: TypingEvent) {
  const state: RootState = yield select();
  const messages = getConversationMessagesById(state.chatConversations, conversationId);
  const placeholder: ChatMessage | undefined =
    messages && getIncomingConversationMessageItem(messages, userId);
  // With a placeholder from 999, a stop at 1500 ends the spell, while one at 900 or at 999 itself
  // does not.
  return placeholder?.creationTime !== undefined && placeholder.creationTime < actionTime;
}

/** A sign that comes late says nothing of now. */
const timeLeft = ({actionTime}: TypingEvent): number =>
  Math.min(actionTime - serverClock.now(), 0) + TYPING_TIMEOUT;

function* showSpell(start: TypingEvent, events: Channel<TypingEvent>) {
  yield showTyping(start);
  // The age is measured on the server clock and the deadline on the local one, so an offset
  // between the two does not change how long the indicator stays.
  let until = Date.now() + timeLeft(start);
  while (true) {
    // The delay is worked out anew in each round, so a stop that is ignored does not lengthen the
    // spell.
    const {event}: {event?: TypingEvent} = yield race({
      event: take(events),
      timeout: delay(until - Date.now()),
    });
    if (!event) return;
    if (event.isTyping) {
      // A start that was delayed on its way can carry an earlier deadline, which must not shorten
      // the present one.
      until = Math.max(until, Date.now() + timeLeft(event));
      yield showTyping(event);
    } else if (yield* endsSpell(event)) {
      return;
    }
  }
}

function* trackUser(events: Channel<TypingEvent>) {
  while (true) {
    const start: TypingEvent = yield take(events);
    // A stop with no spell running, or a start whose time is already over, puts no action at all.
    if (!start.isTyping || timeLeft(start) <= 0) continue;
    try {
      yield call(showSpell, start, events);
    } catch (error) {
      logError(error);
    }
    const {conversationId, userId} = start;
    // Reached after a timeout, a stop and a failure alike, so that an error leaves no indicator
    // standing.
    yield put({type: CONVERSATION_ACTION_TYPES.AGENT_STOP_TYPING, payload: {conversationId, userId}});
  }
}

/** Turns typing events into indicators that end by themselves. */
export function* incomingTypingWorker(events: Channel<TypingEvent>) {
  yield call(
    keyedWorkers<TypingEvent>,
    events,
    ({conversationId, userId}) => `${conversationId}_${userId}`,
    trackUser,
  );
}
