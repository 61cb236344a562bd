import type {EventTypeOf, PayloadOf} from '../../core/events/eventPayloads';
import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {Storage} from '../../core/storage/storage';
import {to} from '../../core/utils/to';
import {platform} from '../../platform/platform';
import {showExternalNotificationBanner} from '../banners/externalBanner';
import {showBanner} from '../banners/inAppBanner';
import {
  createRegistrationBuilder,
  createRegistrationUpdate,
  registerDeviceForPushNotifications,
  unregisterDeviceForPushNotifications,
} from './deviceRegistration';
import type {MessengerNotification} from './messengerNotification';

/** Holds the token that the server knows. */
export const PushTokenKey = '@userStore:pushToken';

const GROUP = LOG_GROUPS.PUSH_NOTIFICATION;
const UNREGISTRATION_FAILED = 'Failed to unregister device for push notifications';

/** Keeps the server's registration of this device in step with the push token, and shows the banners. */
export class PushNotificationManager {
  readonly baseRequestGenerator = createRegistrationBuilder(platform.isIOS ? 'IPHONE' : 'ANDROID');

  private readonly registration = createRegistrationUpdate({
    tokenKey: PushTokenKey,
    buildRequest: this.baseRequestGenerator,
    register: token => this.registerForPushNotifications(token),
    unregister: (token, session) => this.unregisterForPushNotifications(token, session),
    onUpToDate: () => {
      this.emitNotificationEvents(EVENT_TYPES.PUSH_NOTIFICATION_REGISTRATION_EXISTS);
      Logger.info(GROUP, 'Update push notification registration discarded', 'User already registered');
    },
    onUnreadable: error => Logger.error(GROUP, 'Error while retrieving token for push notifications', error),
  });

  readonly updateRegistration = this.registration.update;

  readonly noteLeaver = this.registration.noteLeaver;

  /** Once the chat server is known. */
  readonly repeatWithdrawals = this.registration.repeatWithdrawals;

  async registerForPushNotifications(token: string): Promise<unknown> {
    const [, error] = await to(
      registerDeviceForPushNotifications(this.baseRequestGenerator({deviceToken: token})),
    );
    if (error) {
      this.emitNotificationEvents(EVENT_TYPES.PUSH_NOTIFICATION_REGISTRATION_FAILED, {error});
      Logger.error(GROUP, 'Failed to register device for push notifications', error);
      return error;
    }
    this.emitNotificationEvents(EVENT_TYPES.PUSH_NOTIFICATION_REGISTRATION_SUCCESS);
    Logger.info(GROUP, 'Push notifications registration successful');
    await to(Storage.set(PushTokenKey, token));
    return undefined;
  }

  /** The token is forgotten even when no answer comes, so that the next user's is registered afresh. */
  async unregisterForPushNotifications(token: string, session?: RestRequestContext): Promise<unknown> {
    await to(Storage.remove(PushTokenKey));
    const request = this.baseRequestGenerator({deviceToken: token});
    const [answer, error] = await to(unregisterDeviceForPushNotifications(request, session));
    if (error) {
      this.emitNotificationEvents(EVENT_TYPES.PUSH_NOTIFICATION_UNREGISTRATION_FAILED, {error});
      Logger.error(GROUP, UNREGISTRATION_FAILED, error);
    } else if (answer?.data?.status === 'failure') {
      this.emitNotificationEvents(EVENT_TYPES.PUSH_NOTIFICATION_UNREGISTRATION_FAILED);
      Logger.error(GROUP, UNREGISTRATION_FAILED);
    } else {
      this.emitNotificationEvents(EVENT_TYPES.PUSH_NOTIFICATION_UNREGISTRATION_SUCCESS);
      Logger.info(GROUP, 'Push notifications unregistration successful');
    }
    return error;
  }

  cleanUp(session?: RestRequestContext): Promise<void> {
    return this.updateRegistration(undefined, session);
  }

  presentNotificationBanner(notification: MessengerNotification, onPress?: () => void): void {
    showBanner({...notification.data, onPress});
  }

  presentExternalNotificationBanner(notification: MessengerNotification): void {
    showExternalNotificationBanner(notification.data ?? {});
  }

  emitNotificationEvents<Type extends EventTypeOf<'PUSH_NOTIFICATION'>>(
    type: Type,
    ...payload: PayloadOf<'PUSH_NOTIFICATION', Type>
  ): void {
    reportToHost(EVENT_GROUPS.PUSH_NOTIFICATION, type, ...payload);
  }
}
