import {inAppBanner} from '../../sync/banners/inAppBanner';
import {NotificationWhisper, useBanner} from './NotificationWhisper';

/** Shows what arrives while the messenger is on screen. */
export function InAppNotificationBanner() {
  const {notification, isOver, hide} = useBanner(inAppBanner);
  return notification ? (
    <NotificationWhisper
      notification={notification}
      isOver={isOver}
      onPress={notification.onPress}
      onSilent={hide}
    />
  ) : null;
}
