import {useEffect, useRef} from 'react';
import type {ChatMessage} from '../../core/records';
import {isOutgoingMessage} from '../../state/messages/predicates';
import {isUser} from '../../state/users/chatUser';
import type {useAnnouncements} from './announcements/useAnnouncements';
import type {ChatMessagesViewProps} from './ChatMessagesView';
import {getNewestMessage} from './listEntries';
import type {ListScroll} from './overlays/listScroll';

interface Snapshot {
  items: readonly ChatMessage[];
  failedItemIds: readonly string[];
  loaded: boolean;
  unreadCount: number;
  isInFront: boolean;
  /** The user has just come to a conversation that does not exist yet. */
  isBeginning: boolean;
}

type Operations = Pick<
  ChatMessagesViewProps,
  | 'getUserType'
  | 'unreadMessagesDividerOffset'
  | 'setUnreadMessagesDividerOffset'
  | 'removeUnreadMessagesDivider'
  | 'markNotificationRead'
> & {
  scroll: ListScroll;
  announcements: ReturnType<typeof useAnnouncements>;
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
      scroll.returnToNewest();
      operations.focusComposer();
    }
    // What has only been loaded is no news.
    if (before.loaded) announcements.announceOwnMessage(now, before);
    if (scroll.isNearNewest()) {
      if (isNewestNew || isUnreadCountNew) {
        scroll.returnToNewest();
        if (now.isInFront && scroll.isAtNewest()) {
          operations.removeUnreadMessagesDivider();
          operations.markNotificationRead();
        } else if (isUnreadCountNew && (!now.isInFront || operations.unreadMessagesDividerOffset)) {
          // What comes while nobody looks is found below the divider.
          operations.setUnreadMessagesDividerOffset(now.unreadCount);
        }
      }
    } else if (isUnreadCountNew) {
      operations.setUnreadMessagesDividerOffset(now.unreadCount);
      scroll.showUnreadPill(true);
    }
    if (now.unreadCount === 0) scroll.showUnreadPill(false);
    if (now.isBeginning) announcements.announceWelcome(now.items);
    if (before.loaded) announcements.announceBrandMessage(now, before, scroll.isNearNewest());
  });
}
