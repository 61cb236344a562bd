import {useCallback, useEffect, useMemo, useRef, useState} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {createDelayedStep} from '../delayedStep';
import {DIVIDER_GOES_AFTER, READ_AFTER} from '../readTimes';

interface Reading {
  unreadCount: number;
  /** What comes while the user can't see the conversation stays unread. */
  isInFront: boolean;
  markRead: () => void;
}

/**
 * What is new in a conversation, and when it counts as read. `markRead` is called while there are unread messages: some
 * time after the user has seen them, and at the latest when the user leaves the conversation.
 */
export function useReadState({unreadCount, isInFront, markRead}: Reading) {
  const [unreadMessagesDividerOffset, setUnreadMessagesDividerOffset] = useState<number | undefined>(
    unreadCount || undefined,
  );
  const latest = useLatest({unreadCount, isInFront, markRead});
  const steps = useMemo(
    () => ({
      receipt: createDelayedStep(() => {
        if (latest.current.isInFront && latest.current.unreadCount > 0) latest.current.markRead();
      }),
      divider: createDelayedStep(() => setUnreadMessagesDividerOffset(undefined)),
    }),
    [latest],
  );

  useEffect(() => {
    if (!latest.current.isInFront || latest.current.unreadCount === 0) return;
    steps.divider.after(DIVIDER_GOES_AFTER);
    steps.receipt.after(READ_AFTER);
  }, [latest, steps]);

  /** So many were still to be seen when another screen or app came in front. */
  const unseenCount = useRef(0);
  useEffect(() => {
    if (!isInFront) return;
    return () => {
      const {unreadCount, markRead} = latest.current;
      const isSeen = steps.receipt.isPending();
      steps.divider.cancel();
      steps.receipt.cancel();
      unseenCount.current = isSeen ? 0 : unreadCount;
      if (isSeen && unreadCount > 0) markRead();
    };
  }, [isInFront, latest, steps]);

  // Whoever leaves while reading back is done with what stands below, but not with what came while nobody looked.
  useEffect(
    () => () => {
      const {unreadCount, markRead} = latest.current;
      if (unreadCount > 0 && unreadCount === unseenCount.current) markRead();
    },
    [latest],
  );

  const placeDivider = useCallback(
    (count: number | undefined) => {
      // The times that run are those of the divider before it, and of what was in sight until then.
      steps.divider.cancel();
      steps.receipt.cancel();
      setUnreadMessagesDividerOffset(count);
    },
    [steps],
  );

  return {
    unreadMessagesDividerOffset,
    setUnreadMessagesDividerOffset: placeDivider,
    removeUnreadMessagesDivider: useCallback((delay?: number) => steps.divider.after(delay), [steps]),
    markNotificationRead: useCallback(
      (delay?: number) => {
        // What comes during the delay has not been seen.
        if (latest.current.unreadCount > 0) steps.receipt.after(delay);
      },
      [latest, steps],
    ),
  };
}
