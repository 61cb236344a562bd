/*
 * Compares the newest message before and after a change of the list and names the one whose body,
 * and the one whose additional part, is to animate. The result also holds the new list, so it can
 * serve as `before` at the next change, and a mark that is not replaced is carried over.
 */
import type {ChatMessage, MessageId, UserId} from '../../../core/records';
import {isEventTypeOfMessage, isOutgoingMessage, isSentMessage} from '../../../state/messages/predicates';
import {getNewestMessage} from '../listEntries';

export interface ListMoment {
  items: readonly ChatMessage[];
  loaded: boolean;
}

export interface AnimationMarks extends ListMoment {
  animateBodyForMsgId?: MessageId;
  animateAdditionalForMsgId?: MessageId;
}

interface Surroundings {
  isOwn: (userId: UserId | undefined) => boolean;
  isNearNewest: boolean;
}

/** Which message moves after a change of the list: the one that was just added or confirmed, if the user sees it. */
export function markForAnimation(
  before: AnimationMarks,
  now: ListMoment,
  {isOwn, isNearNewest}: Surroundings,
): AnimationMarks {
  const newest = getNewestMessage(now.items);
  const newestBefore = getNewestMessage(before.items);
  if (!newest) return {...before, ...now};

  const addedCount = now.items.length - before.items.length;
  // A page of history may hold exactly one message; the newest is then still the same object, and
  // nothing moves.
  const isOneAdded = addedCount === 1 && newest !== newestBefore;
  const isOutgoing = isOutgoingMessage(newest);
  const isConfirmed =
    addedCount === 0 &&
    newestBefore !== undefined &&
    isOutgoingMessage(newestBefore) &&
    isSentMessage(newest) &&
    !isOutgoing;
  const movesAdditional = isConfirmed || (isOneAdded && isOutgoing);
  // The user's own outgoing message moves wherever the list is scrolled to; other messages need
  // isNearNewest.
  const movesBody =
    isOneAdded &&
    before.loaded &&
    now.loaded &&
    !isEventTypeOfMessage(newest) &&
    ((isOutgoing && isOwn(newest.sender)) || isNearNewest);

  return {
    ...now,
    animateBodyForMsgId: movesBody ? newest.id : before.animateBodyForMsgId,
    animateAdditionalForMsgId: movesAdditional ? newest.id : before.animateAdditionalForMsgId,
  };
}
