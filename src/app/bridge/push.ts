/*
 * Sets up pushes once the host has told its settings, and carries tokens and notifications to
 * QLRMessengerClient. Each notification first passes through readOnIOS or readOnAndroid, which
 * bring it into the messenger's shape or return undefined to have it dropped. The client refuses
 * tokens and notifications before takeOff, so configurePush belongs after it.
 */
import {NOTIFICATION_CHANNEL} from '../../calls/call-kit/LocalNotificationHandler';
import {VoipPushNotificationsManager} from '../../calls/call-kit/VoipPushNotificationsManager';
import {buildSettings} from '../../core/buildSettings';
import {hostModules} from '../../platform/host/hostModules';
import {pushNotifications} from '../../platform/notifications/pushNotifications';
import {platform} from '../../platform/platform';
import type {PushNotification} from '../../platform/services';
import type {VoipManager} from '../../sync/currentClient';
import {type MessengerNotification, NOTIFICATION_EVENT_TYPES} from '../../sync/push/messengerNotification';
import {QLRMessengerClient} from '../client/api';

/** Waits for the host's answer; a host that has no push gives none. */
export function configurePush(): void {
  hostModules.QLRAppInfo?.pushInfo?.(info => {
    const {autoRequestNotificationPermissions, pushEnabled} = info ?? {};
    const isUnwanted = autoRequestNotificationPermissions === true && pushEnabled === false;
    // Permission is requested unless the host says otherwise. With no info at all the result is
    // true; autoRequest false gives false; autoRequest true with pushEnabled false gives false as
    // well.
    configurePushNotifications(autoRequestNotificationPermissions !== false && !isUnwanted);
    configureVoipPush();
  });
}

function configurePushNotifications(requestPermissions: boolean): void {
  const configured = pushNotifications.configure({
    onRegister: ({token}) => QLRMessengerClient.updatePushToken(token),
    onNotification: notification => {
      const own = platform.isIOS ? readOnIOS(notification) : readOnAndroid(notification);
      if (own) QLRMessengerClient.handlePushNotification(own);
    },
    senderId: buildSettings.pushSenderId,
    permissions: {alert: true, badge: true, sound: true},
    requestPermissions,
  });
  // Android 8 and later shows no notification whose channel doesn't exist; the id is the one
  // LocalNotificationHandler exports.
  const channelCreated = pushNotifications.createChannel({
    channelId: NOTIFICATION_CHANNEL,
    channelName: 'Miscellaneous Notifications',
  });
  // Nobody waits for the two promises, so a failure of either is caught here and ends as a
  // warning.
  Promise.all([configured, channelCreated]).catch(error =>
    console.warn('Push notifications could not be set up', error),
  );
}

let voipManager: (VoipManager & {init(): void}) | undefined;

function configureVoipPush(): void {
  // One manager serves the whole process; a second configurePush reuses it but runs init again.
  voipManager ??= new VoipPushNotificationsManager();
  voipManager.init();
  QLRMessengerClient.registerVoipManager(voipManager);
}

/** Only a notification that the user has tapped opens something. */
export function readOnAndroid(notification: PushNotification): MessengerNotification | undefined {
  const {userInteraction, userInfo, et = userInfo?.eventType} = notification;
  if (!userInteraction) return undefined;
  // userInfo is spread last, so its fields win over those of the same name in the notification.
  return {data: {...notification, ...userInfo}, et: et as string | undefined};
}

/** The server packs the conversation into a text of its own. What comes while the app is in front was not tapped. */
export function readOnIOS(notification: PushNotification): MessengerNotification | undefined {
  const {data, foreground} = notification;
  if (!data?.et || foreground) return undefined;
  // With no packed text the notification goes on unchanged; its type stays in data.et, where
  // isMessengerNotification looks second.
  if (typeof data.data !== 'string' || !data.data) return notification as MessengerNotification;
  try {
    const {userInfo} = JSON.parse(data.data);
    // The packed userInfo replaces the text: data '{"userInfo":{"cId":"7"}}' becomes {cId: '7'},
    // and et is overwritten whatever it was.
    return {...data, et: NOTIFICATION_EVENT_TYPES.LIVE_CHAT_MOBILE_NOTIFICATION, data: {...userInfo}};
  } catch {
    // A text that can't be parsed, or that parses to null, ends here: the type is kept and the
    // data is empty.
    return {...data, data: {}};
  }
}
