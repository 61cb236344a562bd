import type {ConversationId} from '../../core/records';
import {HOLD_NEXT_MESSAGE_FOR} from '../durations';

/** For each conversation, what settles when the next message may go. */
const turns = new Map<ConversationId, Promise<void>>();

/** Settles with the work, or after that long when it hangs. */
function settleWithin(time: number, work: Promise<unknown>): Promise<void> {
  return new Promise(resolve => {
    const timer = setTimeout(resolve, time);
    const finish = () => {
      clearTimeout(timer);
      resolve();
    };
    work.then(finish, finish);
  });
}

/** On a bad network what was written later would arrive first: each message waits for the one before it. */
export async function inTurn<Result>(
  conversationId: ConversationId = '',
  post: () => Promise<Result>,
): Promise<Result> {
  const before = turns.get(conversationId);
  const posted = before ? before.then(post) : post();
  const turn = (before ?? Promise.resolve()).then(() => settleWithin(HOLD_NEXT_MESSAGE_FOR, posted));
  turns.set(conversationId, turn);
  void turn.then(() => {
    if (turns.get(conversationId) === turn) turns.delete(conversationId);
  });
  return posted;
}
