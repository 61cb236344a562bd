import type {ConversationId} from '../../core/records';
import {settleWithin} from '../../core/utils/settleWithin';
import {HOLD_NEXT_MESSAGE_FOR} from '../durations';

/** For each conversation, what settles when the next message may go. */
const turns = new Map<ConversationId, Promise<void>>();

export type Turn = <Result>(post: () => Promise<Result>) => Promise<Result>;

/**
 * On a bad network what was written later would arrive first: each message waits for the one before it, also for one whose
 * files are still on their way.
 */
export function takeTurn(conversationId: ConversationId = ''): Turn {
  const before = turns.get(conversationId);
  let settle: (posted: unknown) => void = () => {};
  const isPosted = new Promise<unknown>(resolve => {
    settle = resolve;
  });
  const turn = (before ?? Promise.resolve()).then(() => settleWithin(HOLD_NEXT_MESSAGE_FOR, isPosted));
  turns.set(conversationId, turn);
  void turn.then(() => {
    if (turns.get(conversationId) === turn) turns.delete(conversationId);
  });
  return post => {
    const posted = before ? before.then(post) : post();
    settle(posted);
    return posted;
  };
}
