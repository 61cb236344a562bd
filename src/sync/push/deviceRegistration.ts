import {DeviceInfo, getAppVersion, getDeviceId} from '../../core/device';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {isPassingFailure} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {makeSecret} from '../../core/storage/secret';
import {Storage} from '../../core/storage/storage';
import {areTokensEqual} from '../../core/utils/hash';
import {to} from '../../core/utils/to';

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

async function post(
  path: string,
  registration: DeviceRegistration,
  session?: RestRequestContext,
): Promise<RegistrationAnswer | undefined> {
  const response = await restClient.post<RegistrationAnswer | undefined>(BASE_PATH + path, registration, {
    timeout: TIMEOUT,
    ...(session && {context: session}),
  });
  return response.data;
}

export const registerDeviceForPushNotifications = (registration: DeviceRegistration) =>
  post('/register-device', registration);
/** A session that has ended withdraws its registration in its own name. */
export const unregisterDeviceForPushNotifications = (
  registration: DeviceRegistration,
  session?: RestRequestContext,
) => post('/unregister-device', registration, session);
/** The server tells the two kinds of push apart by `mobileClientType`. */
export const registerDeviceForVoipPushNotifications = registerDeviceForPushNotifications;
export const unregisterDeviceForVoipPushNotifications = unregisterDeviceForPushNotifications;

interface Registration {
  /** Under which the token is stored that the server knows. */
  tokenKey: string;
  /** Both give what went wrong. */
  register(token: string): Promise<unknown>;
  unregister(token: string, session?: RestRequestContext): Promise<unknown>;
  onUpToDate(): void;
  onUnreadable(error: unknown): void;
}

/** What the server has still to hear, and in whose name. */
interface Withdrawal {
  token: string;
  session?: RestRequestContext;
}

/**
 * Gives the function that brings the server in step with a push token, or with there being none. Its calls run one after
 * another, so that a logout also withdraws a registration that was still under way. What could not be withdrawn is tried
 * again with the next call, also after a restart: until then, whoever has left goes on getting pushes here. A registration
 * without an answer may have arrived, and is withdrawn as well.
 */
export function createRegistrationUpdate(
  registration: Registration,
): (token?: string, session?: RestRequestContext) => Promise<void> {
  const {tokenKey, register, unregister, onUpToDate, onUnreadable} = registration;
  const kept = makeSecret(`${tokenKey}:withdrawals`);
  let left: readonly Withdrawal[] = [];
  let isRead = false;
  let unanswered: string | undefined;
  const keep = async (withdrawals: readonly Withdrawal[]) => {
    left = withdrawals;
    await to(left.length > 0 ? kept.set(left) : kept.forget());
  };
  const withdraw = async (token: string, session?: RestRequestContext) => {
    const withdrawal = {token, session};
    await keep([...left, withdrawal]);
    const error = await unregister(token, session);
    if (!isPassingFailure(error)) await keep(left.filter(other => other !== withdrawal));
  };
  const repeatWithdrawals = async (session?: RestRequestContext) => {
    const [stored] = isRead ? [left] : await to(kept.get());
    isRead = true;
    left = Array.isArray(stored) ? stored : [];
    for (const one of left) {
      left = left.filter(other => other !== one);
      await withdraw(one.token, one.session ?? session);
    }
  };
  const update = async (token?: string, session?: RestRequestContext) => {
    await repeatWithdrawals(session);
    const [registeredToken, error] = await to(Storage.get(tokenKey));
    const lastToken = unanswered ?? registeredToken;
    unanswered = undefined;
    if (error) {
      onUnreadable(error);
      if (!token) await to(Storage.remove(tokenKey));
    } else if (!token && lastToken) await withdraw(lastToken, session);
    else if (!token || areTokensEqual(token, registeredToken)) onUpToDate();
    else if (isPassingFailure(await register(token))) unanswered = token;
  };
  let last = Promise.resolve();
  return (token, session) => {
    const done = last.then(() => update(token, session));
    last = done.catch(() => {});
    return done;
  };
}

export const createRegistrationBuilder =
  (mobileClientType: string) =>
  ({deviceToken}: {deviceToken: string}): DeviceRegistration => ({
    deviceToken,
    mobileClientType,
    deviceId: getDeviceId(),
    appVersion: getAppVersion(),
    deviceName: DeviceInfo.getDeviceName(),
  });
