import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {Storage} from '../../core/storage/storage';
import {to} from '../../core/utils/to';
import {platform} from '../../platform/platform';
import {
  createRegistrationBuilder,
  createRegistrationUpdate,
  registerDeviceForVoipPushNotifications,
  unregisterDeviceForVoipPushNotifications,
} from './deviceRegistration';

const GROUP = LOG_GROUPS.PUSH_NOTIFICATION;
const VoipPushTokenKey = '@userStore:voipPushToken';

/** Keeps the server's registration for call pushes in step with the token that the host hands in. */
export class VoipPushRegistrationManager {
  private readonly buildRequest = createRegistrationBuilder(platform.isIOS ? 'IPHONE_VOIP' : 'ANDROID');

  private readonly registration = createRegistrationUpdate({
    tokenKey: VoipPushTokenKey,
    buildRequest: this.buildRequest,
    register: token => this.register(token),
    unregister: (token, session) => this.unregister(token, session),
    onUpToDate: () => Logger.info(GROUP, 'Update of the registration for calls discarded'),
    onUnreadable: error => Logger.error(GROUP, 'Error while retrieving token for calls', error),
  });

  readonly updateRegistration = this.registration.update;

  readonly noteLeaver = this.registration.noteLeaver;

  readonly repeatWithdrawals = this.registration.repeatWithdrawals;

  cleanUp(session?: RestRequestContext): Promise<void> {
    return this.updateRegistration(undefined, session);
  }

  private async register(token: string): Promise<unknown> {
    const [, error] = await to(
      registerDeviceForVoipPushNotifications(this.buildRequest({deviceToken: token})),
    );
    if (error) {
      Logger.error(GROUP, 'Failed to register device for calls', error);
      return error;
    }
    Logger.info(GROUP, 'Registration for calls successful');
    await to(Storage.set(VoipPushTokenKey, token));
    return undefined;
  }

  private async unregister(token: string, session?: RestRequestContext): Promise<unknown> {
    await to(Storage.remove(VoipPushTokenKey));
    const [, error] = await to(
      unregisterDeviceForVoipPushNotifications(this.buildRequest({deviceToken: token}), session),
    );
    if (error) Logger.error(GROUP, 'Failed to unregister device for calls', error);
    return error;
  }
}
