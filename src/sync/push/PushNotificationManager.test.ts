import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {bringLineBack, requestFailure} from '../../../tests/node/workers';
import {chatSession} from '../../core/chatSession';
import {MessengerEventsEmitter} from '../../core/events/externalEvents';
import type {RequestOptions} from '../../core/rest/httpClient';
import {restClient} from '../../core/rest/restClient';
import {Storage} from '../../core/storage/storage';
import {PushNotificationManager, PushTokenKey} from './PushNotificationManager';

const events: string[] = [];
/**
 * Cuts the common prefix, so that the tests can name events briefly, such as
 * 'REGISTRATION_SUCCESS'.
 */
const listener = (_group: string, type: string) => events.push(type.replace('PUSH_NOTIFICATION_', ''));

beforeEach(async () => {
  await Promise.all((await Storage.keys('@userStore')).map(key => Storage.remove(key)));
  // Emptied in place, because the listener pushes into this same array.
  events.length = 0;
  MessengerEventsEmitter.getInstance().registerListener(listener);
});
afterEach(() => {
  MessengerEventsEmitter.getInstance().unregisterListener(listener);
  vi.restoreAllMocks();
  vi.useRealTimers();
  chatSession.end();
});

/**
 * A listed key counts as stored only if it has a value in the cache; an empty list passes as well.
 */
const noneIsStored = (keys: string[]) => keys.every(key => !Storage.getCached(key));

const OK = {status: 'success'};
/**
 * Has one more `data` than `OK`, since the status of a refusal sits a level deeper in the response
 * body. The request itself succeeds.
 */
const REFUSED = {data: {status: 'failure'}};

// Each row gives the stored token, the new one, the server's answer, the requests, the event and
// the token kept afterwards. An `undefined` answer makes the request fail with status 500. A
// failed registration keeps 'old', so 'new' still differs from what is stored; a logout clears the
// token even when the server refuses or fails.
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

/** Notes who is registered and withdrawn. Requests in these names fail. */
function startServer(...broken: string[]) {
  // `stall` holds back the answers until the function it returns is called, and `repair` empties
  // `broken`, so that names which failed before now succeed.
  const requests: string[] = [];
  let line: Promise<void> | undefined;
  const stall = () => {
    let goOn = () => {};
    // The executor runs at once, so `goOn` is already the real resolver when it is returned.
    line = new Promise(resolve => {
      goOn = resolve;
    });
    return goOn;
  };
  vi.spyOn(restClient, 'post').mockImplementation((async (
    path: string,
    _: unknown,
    options: RequestOptions,
  ) => {
    // A withdrawal can carry the name of the user who left in its own context; without one, the
    // request counts for whoever is signed in now.
    const {userId} = options.context ?? chatSession.get();
    // What earlier tests have left unanswered has no name.
    if (userId) requests.push(`${path.split('/').pop()?.replace('-device', '')} ${userId}`);
    // The request was noted above, before this wait, so a stalled request shows up in the list
    // though it has no answer yet.
    await line;
    if (userId && broken.includes(userId)) throw requestFailure(path, 503);
    return {data: OK};
  }) as never);
  return {requests, stall, repair: () => void broken.splice(0)};
}

test('whoever has left is withdrawn in their own name until the server has heard of it, also after a restart, and the next one still is, too', async () => {
  vi.useFakeTimers();
  const {requests, repair} = startServer('C_ida');
  await Storage.set(PushTokenKey, 'token');
  await new PushNotificationManager().cleanUp({userId: 'C_ida'});

  // Takes the place of the app after a restart: what it knows of C_ida's failed withdrawal can
  // only come from the storage.
  const manager = new PushNotificationManager();
  chatSession.updateContext({userId: 'C_ben'});
  await manager.repeatWithdrawals();
  await manager.updateRegistration('token');
  await manager.cleanUp({userId: 'C_ben'});
  // C_ida's withdrawal fails twice, once for each manager, and yet C_ben is registered and
  // withdrawn in between further attempts.
  expect(requests).toEqual(['unregister C_ida', 'unregister C_ida', 'register C_ben', 'unregister C_ben']);
  expect(events.at(-1)).toBe('UNREGISTRATION_SUCCESS');

  repair();
  bringLineBack();
  await vi.advanceTimersByTimeAsync(600_000);
  // Of the first manager, too: here its app was not closed.
  expect(requests.slice(4)).toEqual(['unregister C_ida', 'unregister C_ida']);
  expect(await Storage.keys('@userStore')).toSatisfy(noneIsStored);
});

test('on a slow line nobody is registered for somebody who has left meanwhile', async () => {
  const {requests, stall} = startServer();
  const goOn = stall();
  const manager = new PushNotificationManager();
  // Only C_ida's registration gets out before the line stalls. C_ben comes and goes while it
  // hangs, so his registration is dropped when its turn comes, but his withdrawal is still sent.
  // C_eva is still there when the line moves, so she is registered.
  for (const userId of ['C_ida', 'C_ben', 'C_eva']) {
    chatSession.end();
    chatSession.updateContext({userId});
    // Not awaited, since it cannot finish before `goOn` is called.
    void manager.updateRegistration('token');
    await vi.waitFor(() => expect(requests).toEqual(['register C_ida']));
    if (userId !== 'C_eva') void manager.cleanUp({userId});
  }
  goOn();
  await manager.cleanUp({userId: 'C_eva'});
  expect(requests).toEqual([
    'register C_ida',
    'unregister C_ida',
    'unregister C_ben',
    'register C_eva',
    'unregister C_eva',
  ]);
});

test('whoever leaves on a slow line is withdrawn even if the app is closed before their turn, and the next one registered', async () => {
  const {requests, stall} = startServer();
  await Storage.set(PushTokenKey, 'token');
  const closed = new PushNotificationManager();
  // Never released, so the first manager stays stuck in its registration, as if the app had been
  // closed there.
  stall();
  chatSession.updateContext({userId: 'C_ida'});
  void closed.updateRegistration('newer');
  await vi.waitFor(() => expect(requests).toEqual(['register C_ida']));
  void closed.cleanUp({userId: 'C_ida'});
  // The note about the leaver has to reach the storage while the registration still hangs; only
  // then can the next manager find it.
  await vi.waitFor(async () => expect(await Storage.get(`${PushTokenKey}:withdrawals`)).toBeTruthy());

  const manager = new PushNotificationManager();
  chatSession.end();
  chatSession.updateContext({userId: 'C_ben'});
  // The line is still stalled, so this resolves without waiting for the server's answer. C_ben's
  // registration does not wait for C_ida's withdrawal to be answered either.
  await manager.repeatWithdrawals();
  void manager.updateRegistration('newer');
  await vi.waitFor(() => expect(requests.slice(1)).toEqual(['unregister C_ida', 'register C_ben']));
});

test('of somebody whom the server never lets go, nothing is kept for longer than three days', async () => {
  vi.useFakeTimers();
  const {requests} = startServer('C_ida');
  await Storage.set(PushTokenKey, 'token');
  await new PushNotificationManager().cleanUp({userId: 'C_ida'});
  // Setting the clock runs no timers by itself; the minute that follows lets a due attempt see the
  // new time.
  const passDays = (days: number) => {
    vi.setSystemTime(Date.now() + days * 86_400_000);
    return vi.advanceTimersByTimeAsync(60_000);
  };
  // 2.9 days are still within the limit, and the further 0.2 make 3.1, which is past it. After
  // that even ten minutes bring no new request.
  await passDays(2.9);
  expect(await Storage.keys('@userStore')).not.toSatisfy(noneIsStored);
  await passDays(0.2);
  expect(await Storage.keys('@userStore')).toSatisfy(noneIsStored);
  const before = requests.length;
  await vi.advanceTimersByTimeAsync(600_000);
  expect(requests).toHaveLength(before);
});

test('somebody who is back before the server has heard that they had left goes on getting pushes', async () => {
  vi.useFakeTimers();
  const {requests, repair} = startServer('C_ida');
  await Storage.set(PushTokenKey, 'token');
  const manager = new PushNotificationManager();
  await manager.cleanUp({userId: 'C_ida'});
  repair();
  chatSession.updateContext({userId: 'C_ida'});
  await manager.updateRegistration('token');
  // Time enough for a repeated withdrawal to show up. One sent now would undo the new
  // registration, so the list must end with 'register C_ida'.
  await vi.advanceTimersByTimeAsync(600_000);
  expect(requests).toEqual(['unregister C_ida', 'register C_ida']);
});

test('whoever is back after a restart is registered once their withdrawal is through', async () => {
  vi.useFakeTimers();
  const {repair} = startServer('C_ida');
  await Storage.set(PushTokenKey, 'token');
  await new PushNotificationManager().cleanUp({userId: 'C_ida'});
  repair();

  const log: string[] = [];
  // Replaces the first server with one that takes 20 ms for each request and logs both ends, so
  // that an overlap would show in the order.
  vi.spyOn(restClient, 'post').mockImplementation((async (path: string) => {
    log.push(`${path.split('/').pop()} begins`);
    await new Promise(resolve => setTimeout(resolve, 20));
    log.push(`${path.split('/').pop()} ends`);
    return {data: OK};
  }) as never);
  chatSession.updateContext({userId: 'C_ida'});
  const manager = new PushNotificationManager();
  // Neither call is awaited, so the order has to come from the manager. For the same user the
  // registration waits until the withdrawal has ended; otherwise the late withdrawal could cancel
  // it.
  void manager.repeatWithdrawals();
  void manager.updateRegistration('token');
  await vi.advanceTimersByTimeAsync(100);
  expect(log.slice(0, 3)).toEqual([
    'unregister-device begins',
    'unregister-device ends',
    'register-device begins',
  ]);
});

test('a token that comes late is registered for the next one if the app was closed while the last user left', async () => {
  const {requests} = startServer();
  await Storage.set(PushTokenKey, 'token');
  // Only notes that C_ida has left and sends nothing, which is how things stand if the app is
  // closed at that moment.
  await new PushNotificationManager().noteLeaver({userId: 'C_ida'});

  const manager = new PushNotificationManager();
  await manager.repeatWithdrawals();
  // The note is gone once the withdrawal is through. C_ben then brings the same token as before,
  // and it must not be taken for one that the server already knows.
  await vi.waitFor(() => expect(Storage.getCached(`${PushTokenKey}:withdrawals`)).toBeNull());
  chatSession.updateContext({userId: 'C_ben'});
  await manager.updateRegistration('token');
  expect(requests).toEqual(['unregister C_ida', 'register C_ben']);
});

test('a registration whose answer got lost is withdrawn when its user leaves', async () => {
  const requests: unknown[] = [];
  vi.spyOn(restClient, 'post').mockImplementation((async (path: string, body: {deviceToken: string}) => {
    requests.push([path.split('/').pop(), body.deviceToken]);
    // A 504 leaves open whether the server has registered the token, so leaving must withdraw it
    // all the same.
    if (requests.length === 1) throw requestFailure(path, 504);
    return {data: OK};
  }) as never);

  const manager = new PushNotificationManager();
  await manager.updateRegistration('token');
  await manager.cleanUp();
  // The first withdrawal succeeded, so this second one finds nothing left to withdraw and sends no
  // request.
  await manager.cleanUp();
  expect(requests).toEqual([
    ['register-device', 'token'],
    ['unregister-device', 'token'],
  ]);
});
