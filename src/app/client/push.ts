/*
 * Takes push tokens and notifications for the client. Tokens are registered only once the boot is
 * complete; a notification becomes an internal event while the client is mounted, and otherwise
 * goes to the global notification manager.
 */
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {dropNulls, toPlainRecord} from '../../core/utils/objects';
import type {MessengerNotification} from '../../sync/push/messengerNotification';
import type {MessengerClient} from './MessengerClient';

export function onUpdatePusherToken(client: MessengerClient, {pusherToken}: {pusherToken?: string}): void {
  // Set before the check, so that a token that comes during the boot stays on the client.
  client.pushToken = pusherToken;
  if (client.isBootCompleted) client.pushManager.updateRegistration(pusherToken);
}

export function onUpdateVoipPusherToken(
  client: MessengerClient,
  {voipPusherToken}: {voipPusherToken?: string},
): void {
  client.voipPushToken = voipPusherToken;
  if (client.isBootCompleted) client.voipPushRegistrationManager.updateRegistration(voipPusherToken);
}

const handlePush =
  (event: 'PUSH_EVENT_KEY' | 'VOIP_PUSH_EVENT_KEY') =>
  (client: MessengerClient, push: MessengerNotification): void => {
    // Converted ahead of the choice, so both ways get the same form.
    const notification: MessengerNotification = dropNulls(toPlainRecord(push));
    if (client.isMounted) InternalEventEmitter.getInstance().emit(event, notification);
    else client.globalNotificationManager.handleNotification(notification);
  };

export const handlePushNotification = handlePush('PUSH_EVENT_KEY');
export const handleVoipPushNotification = handlePush('VOIP_PUSH_EVENT_KEY');
