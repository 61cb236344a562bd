import type {ConversationId} from '../../core/records';
import {settleWithin} from '../../core/utils/settleWithin';
import {HOLD_NEXT_MESSAGE_FOR} from '../durations';

/** For each conversation, what settles when the next message may go. */
const turns = new Map<ConversationId, Promise<unknown>>();

export type Turn = <Result>(post: () => Promise<Result>) => Promise<Result>;

/**
 * On a bad network what was written later would arrive first: each message waits for the one before it, also for one whose
 * files are still on their way. Files go up side by side, so nobody waits for one after the other.
 */
export function takeTurn(conversationId: ConversationId = ''): Turn {
  const before = turns.get(conversationId);
  let posted: Promise<unknown> | undefined;
  let begin = () => {};
  const isReady = new Promise<void>(resolve => {
    begin = resolve;
  });
  const turn = Promise.all([before, settleWithin(HOLD_NEXT_MESSAGE_FOR, isReady)]).then(
    () => posted && settleWithin(HOLD_NEXT_MESSAGE_FOR, posted),
  );
  turns.set(conversationId, turn);
  void turn.then(() => {
    if (turns.get(conversationId) === turn) turns.delete(conversationId);
  });
  return post => {
    const result = before ? before.then(post) : post();
    posted = result;
    begin();
    return result;
  };
}
