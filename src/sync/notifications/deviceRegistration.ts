import {restClient} from '../../core/rest/restClient';
import {DeviceInfo, getAppVersion, getDeviceId} from '../../core/storage/device';

const BASE_PATH = '/livechat/event/push';
/** A logout waits for these requests, with the old user's chats still there. */
const TIMEOUT = 20000;

export interface DeviceRegistration {
  deviceToken: string;
  mobileClientType: string;
  deviceId?: string;
  appVersion: string | number;
  deviceName?: string;
}

/** An answer with status 200 can still tell of a failure. */
interface RegistrationAnswer {
  data?: {status?: string};
}

async function post(path: string, registration: DeviceRegistration): Promise<RegistrationAnswer | undefined> {
  const response = await restClient.post<RegistrationAnswer | undefined>(BASE_PATH + path, registration, {
    timeout: TIMEOUT,
  });
  return response.data;
}

export const registerDeviceForPushNotifications = (registration: DeviceRegistration) =>
  post('/register-device', registration);
export const unregisterDeviceForPushNotifications = (registration: DeviceRegistration) =>
  post('/unregister-device', registration);
/** The server tells the two kinds of push apart by `mobileClientType`. */
export const registerDeviceForVoipPushNotifications = registerDeviceForPushNotifications;
export const unregisterDeviceForVoipPushNotifications = unregisterDeviceForPushNotifications;

/** Runs one call after another, so that a logout also withdraws a registration that was still under way. */
export function inTurn<Argument>(run: (argument?: Argument) => Promise<void>): typeof run {
  let last = Promise.resolve();
  return argument => {
    const done = last.then(() => run(argument));
    last = done.catch(() => {});
    return done;
  };
}

/** Reads the device once. */
export function createRegistrationBuilder(mobileClientType: string) {
  const device = {
    mobileClientType,
    deviceId: getDeviceId(),
    appVersion: getAppVersion(),
    deviceName: DeviceInfo.getDeviceName(),
  };
  return ({deviceToken}: {deviceToken: string}): DeviceRegistration => ({deviceToken, ...device});
}
