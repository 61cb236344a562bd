import type {ConversationId} from '../../core/records';
import {createListeners, type Unsubscribe} from '../../platform/listeners';
import type {NotificationData} from '../push/messengerNotification';

export interface ShownBanner<Notification> {
  notification: Notification;
  /** When it slid in, in milliseconds. One that takes the place of another goes with that. */
  since: number;
  /** It was in another place before. */
  hasMoved: boolean;
  /** It slides out now. */
  isOver: boolean;
}

export type BannerSlot<Notification extends NotificationData> = ReturnType<
  typeof createBannerSlot<Notification>
>;

/**
 * A banner, and the places where it can be. It is in the one that was added last, since that lies over the others, and
 * moves when places come and go.
 */
export function createBannerSlot<Notification extends NotificationData>() {
  const places: object[] = [];
  const changes = createListeners<void>();
  let shown: ShownBanner<Notification> | undefined;

  function set(next: typeof shown): void {
    shown = next;
    changes.emit();
  }
  function move(): void {
    set(shown && !shown.isOver && places.length > 0 ? {...shown, hasMoved: true} : undefined);
  }
  function end(): void {
    if (shown && !shown.isOver) set({...shown, isOver: true});
  }

  return {
    subscribe: changes.subscribe,
    getShownAt: (place: object) => (place === places.at(-1) ? shown : undefined),
    addPlace(place: object): Unsubscribe {
      places.push(place);
      move();
      return () => {
        const isTop = place === places.at(-1);
        places.splice(places.indexOf(place), 1);
        if (isTop) move();
      };
    },
    /** Without a place nothing happens. */
    show(notification: Notification): void {
      if (places.length === 0) return;
      const since = shown && !shown.isOver ? shown.since : Date.now();
      set({notification, since, hasMoved: false, isOver: false});
    },
    end,
    /** Ends it if it is about this conversation. */
    leave(conversationId: ConversationId): void {
      if (shown?.notification.cId === conversationId) end();
    },
    hide: () => set(undefined),
  };
}
