/*
 * Draws the banner that externalBanner holds for this mount, or nothing while useBanner gives
 * none. Presses go to the host's handler, while leaving and falling silent are reported back to
 * the slot. The texts use the messenger's language if a client has one, else that of the
 * surrounding context.
 */
import {useContext} from 'react';
import {externalBanner} from '../../sync/banners/externalBanner';
import {currentClient} from '../../sync/currentClient';
import type {NotificationData} from '../../sync/push/messengerNotification';
import {IntlContext} from '../../ui-foundation/intl/IntlProvider';
import {NotificationWhisper, useBanner} from './NotificationWhisper';

interface Props {
  onTapBanner?: (notification: NotificationData) => void;
}

/** For a host's own screens: shows what arrives while the messenger is closed. */
export function ExternalNotificationBanner({onTapBanner}: Props) {
  const banner = useBanner(externalBanner);
  const fallback = useContext(IntlContext);
  if (!banner) return null;

  // Only these fields are drawn; a press still hands over the whole notification.
  const {title, body, body_loc_key, body_loc_config, imageURI} = banner.notification;
  return (
    // The host's screens know nothing of the messenger's language.
    <IntlContext value={currentClient.get()?.intlContextValue ?? fallback}>
      <NotificationWhisper
        {...banner}
        notification={{title, body, body_loc_key, body_loc_config, imageURI}}
        onPress={() => onTapBanner?.(banner.notification)}
        onLeave={externalBanner.end}
        onSilent={externalBanner.hide}
      />
    </IntlContext>
  );
}
