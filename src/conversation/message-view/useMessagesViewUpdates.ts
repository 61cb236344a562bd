import {useEffect, useRef} from 'react';
import type {ChatMessage} from '../../core/records';
import {isOutgoingMessage} from '../../state/messages/predicates';
import {isUser} from '../../state/users/chatUser';
import {DIVIDER_GOES_AFTER, READ_AFTER} from '../readTimes';
import type {useAnnouncements} from './announcements/useAnnouncements';
import type {ChatMessagesViewProps} from './ChatMessagesView';
import {getNewestMessage} from './listEntries';
import type {ListScroll} from './overlays/listScroll';

interface Snapshot {
  items: readonly ChatMessage[];
  failedItemIds: readonly string[];
  unreadCount: number;
  isInFront: boolean;
  isInputHidden: boolean;
  /** The user has just come to a conversation that does not exist yet. */
  isBeginning: boolean;
}

type Operations = Pick<
  ChatMessagesViewProps,
  'getUserType' | 'setUnreadMessagesDividerOffset' | 'removeUnreadMessagesDivider' | 'markNotificationRead'
> & {
  scroll: ListScroll;
  announcements: ReturnType<typeof useAnnouncements>;
  scrollToBottom: () => void;
  resetInput: () => void;
  focusComposer: () => void;
};

/** What follows from a change of the conversation, in this order. */
export function useMessagesViewUpdates(now: Snapshot, operations: Operations): void {
  const previous = useRef<Snapshot>(undefined);

  useEffect(() => {
    const before = previous.current;
    previous.current = now;
    if (!before) return;

    const {scroll, announcements, getUserType} = operations;
    const newest = getNewestMessage(now.items);
    // One that waits or has failed stays the newest, whatever else changes.
    const isJustWritten = newest?.id !== getNewestMessage(before.items)?.id;
    const isNewestNew = now.items.at(-1) !== before.items.at(-1);
    const isUnreadCountNew = now.unreadCount !== 0 && now.unreadCount !== before.unreadCount;

    if (newest && isJustWritten && isOutgoingMessage(newest) && isUser(getUserType(newest.sender))) {
      operations.scrollToBottom();
      operations.focusComposer();
    }
    if (now.isInputHidden !== before.isInputHidden) operations.resetInput();
    announcements.announceOwnMessage(now, before);
    if (scroll.isNearNewest()) {
      if (isNewestNew || isUnreadCountNew) {
        operations.scrollToBottom();
        // What comes while nobody looks is found below the divider.
        if (now.isInFront) {
          operations.removeUnreadMessagesDivider();
          operations.markNotificationRead();
        } else if (isUnreadCountNew) operations.setUnreadMessagesDividerOffset(now.unreadCount);
      } else if (now.isInFront && !before.isInFront && now.unreadCount > 0) {
        operations.removeUnreadMessagesDivider(DIVIDER_GOES_AFTER);
        operations.markNotificationRead(READ_AFTER);
      }
    } else if (isUnreadCountNew) {
      operations.setUnreadMessagesDividerOffset(now.unreadCount);
      scroll.showUnreadPill(true);
    }
    if (now.unreadCount === 0) scroll.showUnreadPill(false);
    if (now.isBeginning) announcements.announceWelcome(now.items);
    announcements.announceBrandMessage(now, before, scroll.isNearNewest());
  });
}
