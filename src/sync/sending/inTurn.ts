import type {ConversationId} from '../../core/records';
import {settleWithin} from '../../core/utils/settleWithin';
import {HOLD_NEXT_MESSAGE_FOR} from '../durations';

/** For each conversation, what settles when the next message may go. */
const turns = new Map<ConversationId, Promise<void>>();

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
