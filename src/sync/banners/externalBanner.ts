import type {NotificationData} from '../push/messengerNotification';
import {createBannerSlot} from './bannerSlot';

/** The banner that a host app places in its own screens. */
export const externalBanner = createBannerSlot<NotificationData>();

export function showExternalNotificationBanner(notification: NotificationData): void {
  externalBanner.show(notification);
}

export const hideExternalNotificationBanner = (): void => externalBanner.hide();
