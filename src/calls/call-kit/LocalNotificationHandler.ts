import type {LooseRecord} from '../../core/records';
import {hostModules} from '../../platform/host/hostModules';
import {pushNotifications} from '../../platform/notifications/pushNotifications';
import {platform} from '../../platform/platform';

export interface LocalNotificationRecord extends LooseRecord {
  title?: string;
  description?: string;
  userInfo?: {eventType?: string} & LooseRecord;
}

/** Where Android shows what the messenger tells of, the server's pushes included. */
export const NOTIFICATION_CHANNEL = 'default-livechat-channel';

/** Each notification replaces the one before. */
const NOTIFICATION_ID = '12345678';

function notifyOnAndroid({title, description, userInfo}: LocalNotificationRecord): void {
  hostModules.GlobalAppState?.checkStatus?.(isInForeground => {
    if (!isInForeground) return;
    pushNotifications
      .localNotification({
        id: NOTIFICATION_ID,
        ticker: 'New Message',
        title: title || undefined,
        message: description || 'New message arrived',
        channelId: NOTIFICATION_CHANNEL,
        ...userInfo,
        userInfo,
      })
      .catch(error => console.warn('The notification could not be shown', error));
  });
}

function notifyOnIOS(notification: LocalNotificationRecord): void {
  const emitter = hostModules.QLRGlobalEventEmitter;
  const {title = '', description = '', userInfo} = notification;
  if (emitter?.localNotificationIdentifier) {
    emitter.emitNativeEvent?.(emitter.localNotificationIdentifier, {
      message: title + description,
      eventInfo: {et: userInfo?.eventType, data: JSON.stringify({...notification, inApp: true})},
    });
  }
  emitter?.playDefaultSound?.();
}

/** Tells of a message outside the messenger: as a notification of the phone, or through the host app. */
export const LocalNotificationHandler = {
  handleEvent(_name: string, notification: LocalNotificationRecord = {}): void {
    if (platform.isIOS) notifyOnIOS(notification);
    else notifyOnAndroid(notification);
  },

  /** Whoever has the phone next must not read them. */
  withdraw(): void {
    pushNotifications
      .withdraw(({channelId, data}) => channelId === NOTIFICATION_CHANNEL || Boolean(data?.et))
      .catch(error => console.warn('The notifications could not be withdrawn', error));
  },
};
