/*
 * Chooses one receiver for a notification, in a fixed order: the client's own handler, the mounted
 * messenger, the parent's handler, then the external banner. The handlers get it in whatever state
 * the app is, the banners only while it is active.
 */
import {appState} from '../../platform/device/appState';
import {getBannerText} from '../../sync/banners/bannerText';
import type {MessengerNotification} from '../../sync/push/messengerNotification';
import {formatIntlMessage} from '../../ui-foundation/intl/formatMessage';
import type {MessengerClient} from './MessengerClient';

/** The host's own handler comes first; without one the messenger shows a banner wherever it can. */
export function presentNotificationBanner(
  client: MessengerClient,
  notification: MessengerNotification,
  onPress?: () => void,
): void {
  const {notificationHandler, parentNotificationHandler, pushManager} = client;
  const isActive = appState.current() === 'active';
  // A function, so that the text is formatted only if a handler takes it.
  const forHost = () => ({...notification.data, description: describe(client, notification)});

  if (notificationHandler) notificationHandler(forHost());
  else if (client.isMounted) {
    // While the app isn't active this does nothing, and the parent's handler isn't asked instead.
    if (isActive) pushManager.presentNotificationBanner(notification, onPress);
  } else if (parentNotificationHandler) parentNotificationHandler(forHost());
  else if (isActive) pushManager.presentExternalNotificationBanner(notification);
}

const describe = ({intlContextValue}: MessengerClient, {data}: MessengerNotification) =>
  getBannerText(data ?? {}, (text, values) => formatIntlMessage(text, values, intlContextValue?.messages));
