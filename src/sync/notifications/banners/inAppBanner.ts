/*
 * Lets any code show or hide an in-app banner through one shared slot that holds at most one view.
 * A view enters with `mount` and leaves by the function it gets back; while the slot is empty,
 * showing and hiding do nothing.
 */
import type {NotificationData} from '../record';

export interface InAppNotification extends NotificationData {
  onPress?: () => void;
}

/** What a mounted banner view offers. */
export interface BannerView<Notification> {
  show(notification: Notification): void;
  hide(): void;
}

/** The view that was created last shows the banners; there may be none. */
export function createBannerSlot<Notification>() {
  let current: BannerView<Notification> | undefined;
  return {
    current: () => current,
    mount(view: BannerView<Notification>): () => void {
      current = view;
      return () => {
        // A view that goes late must not evict its successor: if A mounts, then B, A's release
        // leaves B in place.
        if (current === view) current = undefined;
      };
    },
  };
}

export const inAppBanner = createBannerSlot<InAppNotification>();

export function showBanner({
  title = '',
  body = '',
  body_loc_key = '',
  body_loc_config = {},
  imageURI = '',
  creationTime = Date.now(),
  onPress = () => {},
}: InAppNotification): void {
  inAppBanner.current()?.show({title, body, body_loc_key, body_loc_config, imageURI, creationTime, onPress});
}

export const hideBanner = (): void => inAppBanner.current()?.hide();
