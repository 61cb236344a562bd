import {Storage} from '../../core/storage/storage';
import {areTokensEqual} from '../../core/utils/hash';
import {to} from '../../core/utils/to';
import {platform} from '../../platform/platform';
import {
  createRegistrationBuilder,
  inTurn,
  registerDeviceForVoipPushNotifications,
  unregisterDeviceForVoipPushNotifications,
} from './deviceRegistration';

const VoipPushTokenKey = '@userStore:voipPushToken';

/** Keeps the server's registration for call pushes in step with the token that the host hands in. */
export class VoipPushRegistrationManager {
  private readonly buildRequest = createRegistrationBuilder(platform.isIOS ? 'IPHONE_VOIP' : 'ANDROID');

  readonly updateRegistration = inTurn(async (token?: string): Promise<void> => {
    console.log('updateRegistrationInVoip');
    const [registeredToken, error] = await to(Storage.get(VoipPushTokenKey));
    if (error) {
      console.error('Error while retrieving token: ', error);
      if (!token) await to(Storage.remove(VoipPushTokenKey));
    } else if (!token && registeredToken) {
      await this.unregister(registeredToken);
    } else if (!token || areTokensEqual(token, registeredToken)) {
      console.log('Discarding update registration: ');
    } else {
      await this.register(token);
    }
  });

  cleanUp(): Promise<void> {
    return this.updateRegistration();
  }

  private async register(token: string): Promise<void> {
    const [, error] = await to(
      registerDeviceForVoipPushNotifications(this.buildRequest({deviceToken: token})),
    );
    if (error) {
      console.error('Failed to register device for voip push notifications: ', error);
      return;
    }
    console.log('Voip Registration success');
    await to(Storage.set(VoipPushTokenKey, token));
  }

  private async unregister(token: string): Promise<void> {
    const [, error] = await to(
      unregisterDeviceForVoipPushNotifications(this.buildRequest({deviceToken: token})),
    );
    if (error) console.error('Failed to unregister device for push notifications: ', error);
    await to(Storage.remove(VoipPushTokenKey));
  }
}
