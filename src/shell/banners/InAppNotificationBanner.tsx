import {inAppBanner} from '../../sync/banners/inAppBanner';
import {useIsCallInFull} from '../contexts/overlays';
import {navigationService} from '../navigation/navigationService';
import {NotificationWhisper, useBanner} from './NotificationWhisper';

/** Shows what arrives while the messenger is on screen. */
export function InAppNotificationBanner() {
  const {notification, isOver, hide} = useBanner(inAppBanner);
  // The open conversation says in short that a message has come. The user is talking.
  const isToldBelow = useIsCallInFull() && notification?.cId === navigationService.getOpenConversationId();
  return notification ? (
    <NotificationWhisper
      notification={notification}
      isOver={isOver}
      isAnnounced={!isToldBelow}
      onPress={notification.onPress}
      onSilent={hide}
    />
  ) : null;
}
