import type {LooseRecord} from '../../core/records';
import {hostModules} from '../../platform/host/hostModules';
import {pushNotifications} from '../../platform/notifications/pushNotifications';
import {platform} from '../../platform/platform';

export interface LocalNotificationRecord extends LooseRecord {
  title?: string;
  description?: string;
  userInfo?: {eventType?: string} & LooseRecord;
}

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
        channelId: 'default-livechat-channel',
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

  /** Whoever has the phone next must not read it. */
  withdraw(): void {
    if (!platform.isAndroid) return;
    pushNotifications
      .cancelLocalNotification(NOTIFICATION_ID)
      .catch(error => console.warn('The notification could not be withdrawn', error));
  },
};
