import type {ConversationId} from '../../core/records';

/** What a mounted banner view offers. */
export interface BannerView<Notification> {
  show(notification: Notification): void;
  hide(): void;
  /** Lets it slide out if it is about this conversation. */
  leave(conversationId: ConversationId): void;
}

export type BannerSlot<Notification> = ReturnType<typeof createBannerSlot<Notification>>;

/** The view that was mounted last shows the banners; there may be none. */
export function createBannerSlot<Notification>() {
  let current: BannerView<Notification> | undefined;
  return {
    current: () => current,
    mount(view: BannerView<Notification>): () => void {
      current = view;
      return () => {
        if (current === view) current = undefined;
      };
    },
  };
}
