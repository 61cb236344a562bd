import {inAppBanner} from '../../sync/banners/inAppBanner';
import {NotificationWhisper, useBanner} from './NotificationWhisper';

/** Shows what arrives while the messenger is on screen. */
export function InAppNotificationBanner() {
  const {notification, hide} = useBanner(inAppBanner);
  return notification ? (
    <NotificationWhisper notification={notification} onPress={notification.onPress} onSilent={hide} />
  ) : null;
}
