import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure} from '../../../tests/node/workers';
import {MessengerEventsEmitter} from '../../core/events/externalEvents';
import type {RequestOptions} from '../../core/rest/httpClient';
import {restClient} from '../../core/rest/restClient';
import {Storage} from '../../core/storage/storage';
import {PushNotificationManager, PushTokenKey} from './PushNotificationManager';

const events: string[] = [];
const listener = (_group: string, type: string) => events.push(type.replace('PUSH_NOTIFICATION_', ''));

beforeEach(async () => {
  await Promise.all((await Storage.keys('@userStore')).map(key => Storage.remove(key)));
  events.length = 0;
  MessengerEventsEmitter.getInstance().registerListener(listener);
});
afterEach(() => {
  MessengerEventsEmitter.getInstance().unregisterListener(listener);
  vi.restoreAllMocks();
});

const OK = {status: 'success'};
const REFUSED = {data: {status: 'failure'}};

test.each([
  ['a first token', null, 'new', OK, ['/register-device new'], 'REGISTRATION_SUCCESS', 'new'],
  ['the token that the server knows', 'old', 'old', OK, [], 'REGISTRATION_EXISTS', 'old'],
  ['another token', 'old', 'new', OK, ['/register-device new'], 'REGISTRATION_SUCCESS', 'new'],
  [
    'another token that fails',
    'old',
    'new',
    undefined,
    ['/register-device new'],
    'REGISTRATION_FAILED',
    'old',
  ],
  ['a logout', 'old', undefined, OK, ['/unregister-device old'], 'UNREGISTRATION_SUCCESS', null],
  [
    'a logout that is refused',
    'old',
    undefined,
    REFUSED,
    ['/unregister-device old'],
    'UNREGISTRATION_FAILED',
    null,
  ],
  [
    'a logout that fails',
    'old',
    undefined,
    undefined,
    ['/unregister-device old'],
    'UNREGISTRATION_FAILED',
    null,
  ],
  ['a logout without a token', null, undefined, OK, [], 'REGISTRATION_EXISTS', null],
])(
  'keeps the server in line with the push token after %s',
  async (_, stored, token, answer, sent, event, kept) => {
    if (stored) await Storage.set(PushTokenKey, stored);
    const requests: string[] = [];
    vi.spyOn(restClient, 'post').mockImplementation((async (path: string, body: {deviceToken: string}) => {
      requests.push(`${path.replace('/livechat/event/push', '')} ${body.deviceToken}`);
      if (!answer) throw requestFailure(path, 500);
      return {data: answer};
    }) as never);

    await new PushNotificationManager().updateRegistration(token);
    expect([requests, events, await Storage.get(PushTokenKey)]).toEqual([sent, [event], kept]);
  },
);

test('a user whose withdrawal has failed is withdrawn in their own name before the next one is registered, also after a restart', async () => {
  await Storage.set(PushTokenKey, 'token');
  const requests: unknown[] = [];
  vi.spyOn(restClient, 'post').mockImplementation((async (
    path: string,
    _: unknown,
    options: RequestOptions,
  ) => {
    requests.push([path.split('/').pop(), options.context?.userId]);
    if (requests.length === 1) throw requestFailure(path, 500);
    return {data: OK};
  }) as never);

  await new PushNotificationManager().cleanUp({userId: 'C_anna'});
  await new PushNotificationManager().updateRegistration('token');
  expect(requests).toEqual([
    ['unregister-device', 'C_anna'],
    ['unregister-device', 'C_anna'],
    ['register-device', undefined],
  ]);
});

test('a registration whose answer got lost is withdrawn when its user leaves', async () => {
  const requests: unknown[] = [];
  vi.spyOn(restClient, 'post').mockImplementation((async (path: string, body: {deviceToken: string}) => {
    requests.push([path.split('/').pop(), body.deviceToken]);
    if (requests.length === 1) throw requestFailure(path, 504);
    return {data: OK};
  }) as never);

  const manager = new PushNotificationManager();
  await manager.updateRegistration('token');
  await manager.cleanUp();
  await manager.cleanUp();
  expect(requests).toEqual([
    ['register-device', 'token'],
    ['unregister-device', 'token'],
  ]);
});
