/*
 * Checks that a slow push withdrawal for one user doesn't hold up the next user's registration for
 * calls. A mocked `post` records the requests, and fake timers play through the long wait.
 */
import {afterEach, expect, test, vi} from 'vitest';
import type {RequestOptions} from '../../core/rest/httpClient';
import {restClient} from '../../core/rest/restClient';
import {PushNotificationManager} from '../../sync/push/PushNotificationManager';
import {VoipPushRegistrationManager} from '../../sync/push/VoipPushRegistrationManager';
import {withdrawPushRegistrations} from './holder';
import type {MessengerClient} from './MessengerClient';

afterEach(() => {
  // Without this, later tests would run on a clock that stands still.
  vi.useRealTimers();
  vi.restoreAllMocks();
});

test('whoever comes next gets their calls, however long the withdrawals of the one before take', async () => {
  vi.useFakeTimers();
  const requests: [request?: string, token?: string, user?: string][] = [];
  vi.spyOn(restClient, 'post').mockImplementation((async (
    path: string,
    {deviceToken}: {deviceToken: string},
    {context}: RequestOptions,
  ) => {
    requests.push([path.split('/').pop(), deviceToken, context?.userId]);
    // Only the withdrawal of the `push` token is slow. Its 10,000 ms outlast the 3000 ms that
    // `withdrawPushRegistrations` waits at most.
    if (context && deviceToken === 'push') await new Promise(resolve => setTimeout(resolve, 10_000));
    return {};
  }) as never);
  const pushManager = new PushNotificationManager();
  const voipPushRegistrationManager = new VoipPushRegistrationManager();
  await pushManager.updateRegistration('push');
  await voipPushRegistrationManager.updateRegistration('calls');

  const client = {pushManager, voipPushRegistrationManager} as MessengerClient;
  const withdrawal = withdrawPushRegistrations(client, {userId: 'C_anna'});
  // At 3000 ms the wait is given up, with the slow request still open for another 7000 ms.
  await vi.advanceTimersByTimeAsync(3000);
  await withdrawal;
  void voipPushRegistrationManager.updateRegistration('calls');
  await vi.advanceTimersByTimeAsync(10_000);
  // The order matters: a withdrawal sent after the second registration could take away the new
  // user's calls.
  expect(requests.filter(([, token]) => token === 'calls')).toEqual([
    ['register-device', 'calls', undefined],
    ['unregister-device', 'calls', 'C_anna'],
    ['register-device', 'calls', undefined],
  ]);
});
