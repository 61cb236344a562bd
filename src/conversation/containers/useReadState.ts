import {useCallback, useEffect, useMemo, useState} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {createDelayedStep} from '../delayedStep';

const READ_AFTER = 1500;
const DIVIDER_GOES_AFTER = 15_000;

/**
 * What is new in a conversation, and when it counts as read. `markRead` is called while there are unread messages: some
 * time after the user has seen them, and at the latest when the screen closes.
 */
export function useReadState(unreadCount: number, markRead: () => void) {
  const [unreadMessagesDividerOffset, setUnreadMessagesDividerOffset] = useState<number | undefined>(
    unreadCount || undefined,
  );
  const latest = useLatest({unreadCount, markRead});
  const steps = useMemo(
    () => ({
      receipt: createDelayedStep(() => {
        if (latest.current.unreadCount > 0) latest.current.markRead();
      }),
      divider: createDelayedStep(() => setUnreadMessagesDividerOffset(undefined)),
    }),
    [latest],
  );

  useEffect(() => {
    if (latest.current.unreadCount > 0) {
      steps.divider.after(DIVIDER_GOES_AFTER);
      steps.receipt.after(READ_AFTER);
    }
    return () => {
      steps.divider.cancel();
      steps.receipt.after(0);
    };
  }, [latest, steps]);

  return {
    unreadMessagesDividerOffset,
    setUnreadMessagesDividerOffset,
    removeUnreadMessagesDivider: useCallback((delay?: number) => steps.divider.after(delay), [steps]),
    markNotificationRead: useCallback((delay?: number) => steps.receipt.after(delay), [steps]),
  };
}
