import {type ChatSession, chatSession} from '../../core/chatSession';
import {DeviceInfo, getAppVersion, getDeviceId} from '../../core/device';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {isPassingFailure} from '../../core/rest/requestError';
import {restClient} from '../../core/rest/restClient';
import {Storage} from '../../core/storage/storage';
import {areTokensEqual} from '../../core/utils/hash';
import {to} from '../../core/utils/to';
import {createWithdrawals, type Withdrawal} from './withdrawals';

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
  buildRequest: (device: {deviceToken: string}) => DeviceRegistration;
  /** Both tell how it went, and give what went wrong. */
  register(token: string): Promise<unknown>;
  unregister(token: string, session: RestRequestContext): Promise<unknown>;
  onUpToDate(): void;
  onUnreadable(error: unknown): void;
}

/**
 * Brings the server in step with a push token, or with there being none. The calls run one after another, so that a logout
 * also withdraws a registration that was still under way. A registration without an answer may have arrived, and is
 * withdrawn as well, also after a restart.
 */
export function createRegistrationUpdate(registration: Registration) {
  const {tokenKey, buildRequest, register, unregister, onUpToDate, onUnreadable} = registration;
  const withdrawals = createWithdrawals(`${tokenKey}:withdrawals`, (deviceToken, session) =>
    unregisterDeviceForPushNotifications(buildRequest({deviceToken}), session),
  );
  const unansweredKey = `${tokenKey}:unanswered`;
  /** Each leaver is written down once, whoever asks for it first. */
  const noted = new WeakMap<RestRequestContext, Promise<Withdrawal | undefined>>();

  async function note(session?: RestRequestContext): Promise<Withdrawal | undefined> {
    const [unanswered] = await to(Storage.get(unansweredKey));
    const token = unanswered ?? (await Storage.get(tokenKey));
    return token ? withdrawals.note(token, session) : undefined;
  }
  function noteLeaver(session: RestRequestContext): Promise<Withdrawal | undefined> {
    const noting = noted.get(session) ?? note(session);
    noted.set(session, noting);
    return noting;
  }
  async function withdraw(leaver?: RestRequestContext): Promise<void> {
    const [early] = leaver ? await to(noteLeaver(leaver)) : [];
    // What was asked for before may only now have led to a registration.
    const [withdrawal, error] = early ? [early] : await to(note(leaver));
    await to(Storage.remove(unansweredKey));
    if (withdrawal) {
      await withdrawals.tell(withdrawal, async (token, leaver) => {
        const failure = await unregister(token, leaver);
        if (failure) throw failure;
      });
    } else if (error) {
      onUnreadable(error);
      await to(Storage.remove(tokenKey));
    } else onUpToDate();
  }
  async function registerFor(session: ChatSession, token: string): Promise<void> {
    const [registeredToken, error] = await to(Storage.get(tokenKey));
    const isLeft = await withdrawals.isLeft(token);
    // The next session asks for itself.
    if (session.isOver) return;
    if (error) onUnreadable(error);
    else if (areTokensEqual(token, registeredToken) && !isLeft) onUpToDate();
    else {
      // First, since what is dropped may be all that tells of an earlier registration.
      await to(Storage.set(unansweredKey, token));
      await withdrawals.dropFor(session);
      if (session.isOver) return;
      if (!isPassingFailure(await register(token))) await to(Storage.remove(unansweredKey));
    }
  }

  /** If the app was closed while somebody left, the stored token may be theirs: whoever is there registers anew. */
  async function doubt(): Promise<void> {
    const [token] = await to(Storage.get(tokenKey));
    if (!token || !(await withdrawals.isLeft(token))) return;
    await to(Storage.set(unansweredKey, token));
    await to(Storage.remove(tokenKey));
  }

  let last = Promise.resolve();
  return {
    update(token?: string, leaver?: RestRequestContext): Promise<void> {
      const session = chatSession.get();
      if (leaver) void to(noteLeaver(leaver));
      const done = last.then(() => (token ? registerFor(session, token) : withdraw(leaver)));
      last = done.catch(() => {});
      return done;
    },
    /** Writes down who is to be withdrawn: the app may be closed before their turn comes. */
    noteLeaver,
    repeatWithdrawals(): Promise<void> {
      last = last.then(doubt);
      return last.then(withdrawals.repeat);
    },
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
