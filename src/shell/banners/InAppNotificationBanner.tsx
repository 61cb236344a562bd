import {inAppBanner} from '../../sync/banners/inAppBanner';
import {useIsCallInFull} from '../contexts/overlays';
import {navigationService} from '../navigation/navigationService';
import {NotificationWhisper, useBanner} from './NotificationWhisper';

/** Shows what arrives while the messenger is on screen. Each layer that lies over the others has one of its own. */
export function InAppNotificationBanner() {
  const banner = useBanner(inAppBanner);
  // The open conversation says in short that a message has come. The user is talking.
  const isToldBelow =
    useIsCallInFull() && banner?.notification.cId === navigationService.getOpenConversationId();
  return banner ? (
    <NotificationWhisper
      {...banner}
      isAnnounced={!isToldBelow}
      onPress={() => {
        // The layer that it lies in may go at once.
        inAppBanner.end();
        banner.notification.onPress?.();
      }}
      onLeave={inAppBanner.end}
      onSilent={inAppBanner.hide}
    />
  ) : null;
}
