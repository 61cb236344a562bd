/*
 * Registers and withdraws the device's token for call pushes and remembers the registered token in
 * storage. New tokens and logouts both go through `bringInStep`, which is handed the storage key
 * and the two steps that call the server. Those steps log a failed request instead of throwing it.
 */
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

const VoipPushTokenKey = '@userStore:voipPushToken';

/** Keeps the server's registration for call pushes in step with the token that the host hands in. */
export class VoipPushRegistrationManager {
  /**
   * One builder serves both directions, so a token is withdrawn under the same client type that it
   * was registered with.
   */
  private readonly buildRequest = createRegistrationBuilder(platform.isIOS ? 'IPHONE_VOIP' : 'ANDROID');

  private readonly bringInStep = createRegistrationUpdate({
    tokenKey: VoipPushTokenKey,
    register: token => this.register(token),
    unregister: (token, session) => this.unregister(token, session),
    onUpToDate: () => console.log('Discarding update registration: '),
    onUnreadable: error => console.error('Error while retrieving token: ', error),
  });

  updateRegistration(token?: string, session?: RestRequestContext): Promise<void> {
    console.log('updateRegistrationInVoip');
    return this.bringInStep(token, session);
  }

  /**
   * Leaving counts as an update to no token at all, so it takes the same path as a new token.
   */
  cleanUp(session?: RestRequestContext): Promise<void> {
    return this.updateRegistration(undefined, session);
  }

  private async register(token: string): Promise<void> {
    const [, error] = await to(
      registerDeviceForVoipPushNotifications(this.buildRequest({deviceToken: token})),
    );
    // Returning here keeps a token that failed to register out of the storage, which still holds
    // what it held before.
    if (error) {
      console.error('Failed to register device for voip push notifications: ', error);
      return;
    }
    console.log('Voip Registration success');
    await to(Storage.set(VoipPushTokenKey, token));
  }

  private async unregister(token: string, session?: RestRequestContext): Promise<void> {
    const [, error] = await to(
      unregisterDeviceForVoipPushNotifications(this.buildRequest({deviceToken: token}), session),
    );
    if (error) console.error('Failed to unregister device for push notifications: ', error);
    // Runs after a failed request too: the device forgets the token even if the server has not
    // heard of the withdrawal.
    await to(Storage.remove(VoipPushTokenKey));
  }
}
