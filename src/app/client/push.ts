import {InternalEventEmitter} from '../../core/events/internalEvents';
import {dropNulls, toPlainRecord} from '../../core/utils/objects';
import {appState} from '../../platform/device/appState';
import {getNotificationText, type MessengerNotification} from '../../sync/push/messengerNotification';
import {formatIntlMessage} from '../../ui-foundation/intl/formatMessage';
import type {MessengerClient} from './MessengerClient';

export function onUpdatePusherToken(client: MessengerClient, {pusherToken}: {pusherToken?: string}): void {
  client.pushToken = pusherToken;
  if (client.isSessionRunning) client.pushManager.updateRegistration(pusherToken);
}

export function onUpdateVoipPusherToken(
  client: MessengerClient,
  {voipPusherToken}: {voipPusherToken?: string},
): void {
  client.voipPushToken = voipPusherToken;
  if (client.isSessionRunning) client.voipPushRegistrationManager.updateRegistration(voipPusherToken);
}

const handlePush =
  (event: 'PUSH_EVENT_KEY' | 'VOIP_PUSH_EVENT_KEY') =>
  (client: MessengerClient, push: MessengerNotification): void => {
    const notification: MessengerNotification = dropNulls(toPlainRecord(push));
    if (client.isMounted) InternalEventEmitter.getInstance().emit(event, notification);
    else client.globalNotificationManager.handleNotification(notification);
  };

export const handlePushNotification = handlePush('PUSH_EVENT_KEY');
export const handleVoipPushNotification = handlePush('VOIP_PUSH_EVENT_KEY');

/** The host's own handler comes first; without one the messenger shows a banner wherever it can. */
export function presentNotificationBanner(
  client: MessengerClient,
  notification: MessengerNotification,
  onPress?: () => void,
): void {
  const {notificationHandler, parentNotificationHandler, pushManager} = client;
  const isActive = appState.current() === 'active';
  const forHost = () => ({...notification.data, description: describe(client, notification)});

  if (notificationHandler) notificationHandler(forHost());
  else if (client.isMounted) {
    if (isActive) pushManager.presentNotificationBanner(notification, onPress);
  } else if (parentNotificationHandler) parentNotificationHandler(forHost());
  else if (isActive) pushManager.presentExternalNotificationBanner(notification);
}

function describe({intlContextValue}: MessengerClient, {data}: MessengerNotification): string | undefined {
  if (data?.body) return data.body;
  const text = getNotificationText(data?.body_loc_key);
  return text && formatIntlMessage(text, data?.body_loc_config, intlContextValue?.messages);
}
