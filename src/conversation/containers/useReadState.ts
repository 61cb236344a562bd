import {useCallback, useEffect, useMemo, useState} from 'react';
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
 * time after the user has seen them, and at the latest when the conversation leaves the screen.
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

  useEffect(() => {
    if (!isInFront) return;
    return () => {
      steps.divider.cancel();
      steps.receipt.cancel();
      if (latest.current.unreadCount > 0) latest.current.markRead();
    };
  }, [isInFront, latest, steps]);

  return {
    unreadMessagesDividerOffset,
    setUnreadMessagesDividerOffset,
    removeUnreadMessagesDivider: useCallback((delay?: number) => steps.divider.after(delay), [steps]),
    markNotificationRead: useCallback((delay?: number) => steps.receipt.after(delay), [steps]),
  };
}
