/*
 * Drives the messenger client through boots, logouts and changes of user against a fake chat
 * server, and checks in whose name everything happens. Each test gets its own app id, server and
 * client; calling `MessengerClient.initialize()` again within a test plays a restart of the app
 * with the storage it left behind. Host events are gathered in `events`, and tests wait for them,
 * since the calls of the host's interface return before a session has begun. Answers held back by
 * a `deferred` make two sessions overlap. In the expected ids, C_ marks a signed-in user and A_ a
 * visitor.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {startFakeChatServer} from '../../../tests/node/fakeChatServer';
import {cobrowseSessionStore} from '../../cobrowse/service/cobrowseSessionStore';
import {Appearance} from '../../core/appearance';
import {removeLastSelectedEnv} from '../../core/environment/environments';
import {MessengerEventsEmitter} from '../../core/events/externalEvents';
import {getStoredPath, storeFile} from '../../core/files/downloadedMedia';
import {restClient} from '../../core/rest/restClient';
import {lastUser} from '../../core/storage/lastUser';
import {getChatSessionToken} from '../../core/storage/sessionToken';
import {Storage} from '../../core/storage/storage';
import {keyValueStore} from '../../platform/device/keyValueStore';
import {reachability} from '../../platform/network/reachability';
import {PushTokenKey} from '../../sync/push/PushNotificationManager';
import {QLRMessengerClient} from './api';
import {MessengerClient} from './MessengerClient';
import {updateCustomUser} from './sessionChange';

// No realtime connection is opened in these tests. Connecting succeeds at once, and `on` drops its
// handler, so no message ever comes in this way.
vi.mock('../../sync/realtime/mqttClient', () => ({
  MqttClient: class {
    connect = async () => {};
    disconnect = async () => {};
    subscribe = async () => {};
    on() {}
  },
}));

const ANNA = {id: 'anna', hash: 'signature-of-anna'};
const BEN = {id: 'ben', hash: 'signature-of-ben'};
const HANDSHAKE = '/livechat/handshake/appHandshake';

let server: ReturnType<typeof startFakeChatServer>;
let client: MessengerClient;
let events: string[];
let appId: string;
/**
 * Counts up through the file, so that a token stored under the app id of one test is not found by
 * the next.
 */
let testNumber = 0;

const settings = () => ({appId, locale: 'en', environmentUrl: 'https://chat.test'});

const listener = (group: string, type: string, payload?: Record<string, unknown>) => {
  // Joins an event and its error into one string, such as "BOOT_FAILED: NETWORK_ERROR", so that a
  // whole course of events can be compared as a list. Events of other groups are left out.
  if (group === 'MESSENGER') events.push(payload?.error ? `${type}: ${payload.error}` : type);
};

/**
 * Looks through the whole list, so an event that has already come once satisfies it immediately. A
 * test that waits for the same event twice has to empty `events` in between.
 */
const seen = (event: string) => vi.waitFor(() => expect(events).toContain(event));

/**
 * The user is kept in three places: the store, the token on the device and the handshake of the
 * connection. They must agree, or requests would go out for one user while the screens show
 * another.
 */
const sessionUser = async () => ({
  inStore: client.store?.getState().usersMap.chatUserId,
  ofToken: server.userOf(await getChatSessionToken(appId)),
  ofConnection: server.userOf(client.handshakeDetails?.chatSessionToken ?? null),
});

const everywhere = (userId: unknown) => ({inStore: userId, ofToken: userId, ofConnection: userId});

/** The requests below a path, each with the user in whose name it was sent. */
const sentAs = (start: string) =>
  server.requests
    .filter(({path}) => path.startsWith(start))
    .map(request => [server.userOf(request.headers['x-chat-token'] ?? null), request] as const);

/**
 * The changes of profile that the server has received, each as a pair of the sender and the body.
 */
const profileUpdates = () => sentAs('/livechat/conversation/chatUser').map(([user, {body}]) => [user, body]);

type Deferred = ReturnType<typeof deferred>;

function deferred() {
  // The promise's executor runs at once, so the empty function has been replaced by the real one
  // before the object is returned. Calling it lets a held answer go.
  let resolve = () => {};
  const promise = new Promise<void>(settle => {
    resolve = settle;
  });
  return {promise, resolve};
}

beforeEach(async () => {
  // These three are not stored under the app id of a test and would otherwise be carried into the
  // next one. They are removed before the client is made.
  await Promise.all([removeLastSelectedEnv(), lastUser.forget(), Storage.remove(PushTokenKey)]);
  appId = `app-${++testNumber}`;
  events = [];
  server = startFakeChatServer();
  client = MessengerClient.initialize();
  // Without further attempts a refused handshake becomes a failure right away. Tests about
  // repeated boots set the number to 1 themselves.
  client.bootAttempts = 0;
  MessengerEventsEmitter.getInstance().registerListener(listener);
  for (const level of ['log', 'warn'] as const) vi.spyOn(console, level).mockImplementation(() => {});
});

afterEach(() => {
  MessengerEventsEmitter.getInstance().unregisterListener(listener);
  server.stop();
  vi.restoreAllMocks();
});

test.each([
  ['', async () => QLRMessengerClient.takeOff({...settings(), user: ANNA})],
  [
    ' after one that has failed',
    async () => {
      // Fails one time, so the take-off ends in a failure and the sign-in after it is what begins
      // the session.
      server.respond({path: HANDSHAKE, status: 500, times: 1});
      await client.takeOff(settings());
      QLRMessengerClient.updateUser(ANNA);
    },
  ],
])('a session that has yet to begin%s is not called invalid', async (_, begin) => {
  server.respond({path: '/livechat/conversation/isActive', data: 1800});
  const emit = vi.spyOn(MessengerEventsEmitter.getInstance(), 'emit');
  await begin();
  // Asked while the session is still beginning. The answer has to wait for it.
  QLRMessengerClient.getAuthSessionStatus();
  await seen('AUTH_SESSION_STATUS');
  // The event just before the status must be the end of the boot or of the sign-in, which proves
  // the order and not merely that both came.
  expect(events.at(-2)).toMatch(/_COMPLETE|_SUCCESS/);
  const status = {isValid: true, timeToExpireSession: 1800};
  expect(emit).toHaveBeenLastCalledWith('MESSENGER', 'AUTH_SESSION_STATUS', status);
});

test('a boot signs the user in, and a logout ends in a new visitor', async () => {
  QLRMessengerClient.takeOff({...settings(), user: {userId: 'anna', hash: ANNA.hash, firstName: 'Anna'}});
  await seen('BOOT_COMPLETE');

  const handshake = server.requests.find(({path}) => path === HANDSHAKE);
  // The hash travels as the signature, beside the user and not as one of the user's fields. No
  // token is sent, as this device has had no session of the app.
  expect(handshake?.body).toMatchObject({
    chatSessionToken: null,
    chatUser: {userId: 'anna', firstName: 'Anna'},
    chatUserSignature: ANNA.hash,
  });
  expect(await sessionUser()).toEqual(everywhere('C_anna'));

  QLRMessengerClient.cleanUp();
  await seen('ANONYMOUS_SESSION_CREATION_SUCCESS');
  expect(await sessionUser()).toEqual(everywhere('A_2'));
  // The full list is compared, so an additional or missing event would fail the test as well.
  expect(events).toEqual([
    'BOOT_STARTING',
    'BOOT_COMPLETE',
    'USER_LOGOUT',
    'ANONYMOUS_SESSION_CREATION_STARTING',
    'ANONYMOUS_SESSION_CREATION_SUCCESS',
  ]);
});

// A row gives the server's misbehaviour and the error that the host is told. The last one is no
// fault of the network: the brand's own rule asks for at least one available agent, and the boot
// ends with a reason of its own.
test.each([
  ['the server is down', {path: '/', status: 0}, 'NETWORK_ERROR'],
  ['the server fails', {path: HANDSHAKE, status: 500}, 'NETWORK_ERROR'],
  ['the signature is wrong', {path: HANDSHAKE, status: 401}, 'NETWORK_ERROR'],
  ['nobody can be told from the answer', {path: HANDSHAKE, data: {chatUser: {userId: {}}}}, 'NETWORK_ERROR'],
  ['a sign-in page answers', {path: '/livechat/handshake/application', data: '<html>'}, 'NETWORK_ERROR'],
  [
    'the brand closes the chat while no agent is there',
    {
      path: '/livechat/handshake/application',
      data: {
        visibilityConfig: {
          filter: {
            filters: [
              {filterType: 'OR', filters: [{field: 'AVAILABLE_AGENTS', filterType: 'GTE', values: [1]}]},
            ],
          },
        },
      },
    },
    'LIVE_CHAT_UNAVAILABLE',
  ],
])('when %s the boot fails, and can be tried again', async (_, rule, error) => {
  server.respond(rule);
  QLRMessengerClient.takeOff(settings());
  await seen(`BOOT_FAILED: ${error}`);

  server.repair();
  // Takes off with the settings that the client has kept, so the failed boot must not have lost
  // them.
  await client.takeOff(client.chatClientSettings);
  expect(events.at(-1)).toBe('BOOT_COMPLETE');
});

test('what the server or the host writes as null counts as left out', async () => {
  // Null stands both where a list is expected and where a record is. In the call below the host
  // does the same, and the cast lets it past the types.
  const data = {visibilityConfig: {filter: {filters: null}}, otherConfigs: {theme: null}};
  server.respond({path: '/livechat/handshake/application', data});
  await client.takeOff({...settings(), user: null as never, clientContext: null as never});
  expect(events.at(-1)).toBe('BOOT_COMPLETE');
});

test('bots and rules that are no lists count as none', async () => {
  const session = {
    chatSessionToken: 'token',
    chatUser: {userId: 'A_1'},
    inboxServerUrl: 'wss://inbox.test/mqtt',
  };
  // An object where a list belongs, here for the bots and below for the filters. Code that went
  // through either as an array would throw and end the boot.
  server.respond({path: HANDSHAKE, data: {...session, botUsers: {}}});
  server.respond({
    path: '/livechat/handshake/application',
    data: {visibilityConfig: {filter: {filters: {}}}},
  });
  await client.takeOff(settings());
  expect(events.at(-1)).toBe('BOOT_COMPLETE');
});

test('a host may number its users', async () => {
  await client.takeOff({...settings(), user: {id: 42 as never, hash: 'signature'}});
  const handshake = server.requests.find(({path}) => path === HANDSHAKE);
  // The number 42 has become the text "42", and the hash is not among the user's fields.
  expect(handshake?.body.chatUser).toEqual({userId: '42'});
});

test('without a connection nothing is sent', async () => {
  // The spy reports no connection for as long as the test runs, so the boot has to stop before its
  // first request.
  vi.spyOn(reachability, 'isConnected').mockResolvedValue(false);
  await client.takeOff(settings());
  expect(events).toEqual(['BOOT_FAILED: Could not connect to internet']);
  expect(server.requests).toEqual([]);
});

test('a failed boot is tried again once', async () => {
  // One further attempt is left. The first failure therefore starts the boot again without a word
  // to the host, and the second one is reported: two starts, one failure.
  client.bootAttempts = 1;
  server.respond({path: HANDSHAKE, status: 500});
  await client.takeOff(settings());
  expect(events).toEqual(['BOOT_STARTING', 'BOOT_STARTING', 'BOOT_FAILED: NETWORK_ERROR']);
});

// Both orders are played: the old handshake is answered while the logout is under way, or after it
// is through. In neither may the late answer put Anna's token or her details back.
test.each([
  ['before', (slow: Deferred, success: Promise<void>) => Promise.all([slow.resolve(), success])],
  ['after', (slow: Deferred, success: Promise<void>) => success.then(slow.resolve)],
])('a boot that is answered %s a logout is through leaves nothing of its user', async (_, finish) => {
  const slow = deferred();
  const headers = {'x-time-to-expire-user-session': '1800'};
  // The header tells how long Anna's session lasts. If the late answer were still listened to, it
  // would cause an AUTH_SESSION_STATUS after her logout.
  server.respond({path: HANDSHAKE, times: 1, until: slow.promise, headers});
  QLRMessengerClient.takeOff({...settings(), user: ANNA});
  await vi.waitFor(() => expect(server.requests.some(({path}) => path === HANDSHAKE)).toBe(true));

  QLRMessengerClient.cleanUp();
  await finish(slow, seen('ANONYMOUS_SESSION_CREATION_SUCCESS'));
  // That something does not happen cannot be waited for, so the late answer gets 20 ms in which it
  // could still do harm.
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(await sessionUser()).toEqual(everywhere('A_2'));
  expect(events).not.toContain('BOOT_COMPLETE');
  // Without any status `lastIndexOf` gives -1, which lies below the index of the logout; a status
  // after the logout would have the higher index and fail.
  expect(events.lastIndexOf('AUTH_SESSION_STATUS')).toBeLessThan(events.indexOf('USER_LOGOUT'));
});

test('a slow logout takes nothing from the user who signs in meanwhile', async () => {
  client.pushToken = 'push-token';
  await client.takeOff({...settings(), user: ANNA});
  // The stored token shows that the registration is through. Before that the logout would have
  // nothing to unregister, and the slow answer below would not be used.
  await vi.waitFor(async () => expect(await Storage.get(PushTokenKey)).toBe('push-token'));
  const slow = deferred();
  // Holds up the withdrawal of Anna's device, so that Ben signs in while her logout is still
  // cleaning up.
  server.respond({path: '/livechat/event/push/unregister-device', times: 1, until: slow.promise});

  QLRMessengerClient.cleanUp();
  QLRMessengerClient.updateUser(BEN);
  await new Promise(resolve => setTimeout(resolve, 20));
  slow.resolve();
  await vi.waitFor(async () => expect(await sessionUser()).toEqual(everywhere('C_ben')));
  // Looks a second time after a pause: the rest of the logout runs once its answer has come, and
  // could remove Ben's token after the first look has passed.
  await new Promise(resolve => setTimeout(resolve, 20));
  expect(await sessionUser()).toEqual(everywhere('C_ben'));
});

test('two quick logouts are one', async () => {
  await client.takeOff({...settings(), user: ANNA});
  QLRMessengerClient.cleanUp();
  QLRMessengerClient.cleanUp();
  await seen('ANONYMOUS_SESSION_CREATION_SUCCESS');
  expect(events.filter(event => event === 'USER_LOGOUT')).toHaveLength(1);
  // The visitor is A_2, as after a single logout, so the second call has not begun a session of
  // its own.
  expect(await sessionUser()).toEqual(everywhere('A_2'));
});

const logOut = () => QLRMessengerClient.cleanUp();
const signIn = () => QLRMessengerClient.updateUser(BEN);
/**
 * An empty custom user is how a host says that nobody is signed in. It leads to a visitor as a
 * logout does, but is told to the host as an update of the user.
 */
const signOut = () => QLRMessengerClient.updateCustomUser({});
const describeUser = () => QLRMessengerClient.updateCustomUser({plan: 'gold'});

// In the fourth row Ben's session has not begun when the custom user arrives. There is no current
// chat user yet, so `updateCustomUser` takes the user from the settings, where the sign-in has
// just written Ben, and he stays. In the last row nobody is written there, and a visitor comes
// out.
test.each([
  ['a logout and then a sign-in', [logOut, signIn], 'C_ben'],
  ['a sign-in and then a logout', [signIn, logOut], 'A_2'],
  ['a logout, a sign-in and a logout', [logOut, signIn, logOut], 'A_2'],
  ['a sign-in and a custom user', [signIn, describeUser], 'C_ben'],
  ['an empty custom user and another one', [signOut, describeUser], 'A_2'],
])('after %s in one breath all of it holds', async (_, calls, userId) => {
  await client.takeOff({...settings(), user: ANNA});
  // Nothing is awaited between the calls, so the later ones meet a change that has been written
  // down but not carried out.
  for (const call of calls) call();
  await vi.waitFor(async () => expect(await sessionUser()).toEqual(everywhere(userId)));
  expect(client.isBootCompleted).toBe(true);
});

test('“Try again” during a change of user does not bring the one before back', async () => {
  server.respond({path: HANDSHAKE, status: 500, times: 1});
  await client.takeOff({...settings(), user: ANNA});
  signIn();
  // The settings are read after the sign-in has put Ben into them. A retry made from an older copy
  // would name Anna again.
  void client.takeOff(client.chatClientSettings);
  await vi.waitFor(async () => expect(await sessionUser()).toEqual(everywhere('C_ben')));
});

test('an answer that was under way when the user changed brings no token back', async () => {
  await client.takeOff({...settings(), user: ANNA});
  const slow = deferred();
  // An answer can bring a renewed token in this header. Here it is Anna's, and it arrives when Ben
  // is already signed in.
  const headers = {'x-chat-refresh-token': client.handshakeDetails?.chatSessionToken ?? ''};
  server.respond({path: '/slow', until: slow.promise, headers});
  const pending = restClient.get('/slow');
  // The request has to be on its way before the user changes; otherwise it would belong to the
  // next session, and the test would show nothing.
  await vi.waitFor(() => expect(sentAs('/slow')).toHaveLength(1));

  QLRMessengerClient.updateUser(BEN);
  await seen('UPDATE_USER_SUCCESS');
  slow.resolve();
  await pending;
  expect(await sessionUser()).toEqual(everywhere('C_ben'));
});

// A visitor who signs in keeps the conversations: the handshake names the visitor's token as a
// second one. A description by the host does not count as a sign-in, so the second row behaves
// like the first. Between Anna and Ben no such token may be sent, hence undefined.
test.each([
  ['a visitor', {}, 'A_1'],
  ['a visitor whom the host has described', {customUser: {name: 'Carla'}}, 'A_1'],
  ['another user', {user: ANNA}, undefined],
])('the new user takes over the chats of %s only if nobody was signed in', async (_, identity, merged) => {
  await client.takeOff({...settings(), ...identity});
  signIn();
  // Changes the user again while the sign-in is under way. The handshake that follows must still
  // carry the visitor's token.
  describeUser();
  await seen('UPDATE_USER_SUCCESS');
  const handshake = server.requests.findLast(({path}) => path === HANDSHAKE);
  expect(server.userOf(handshake?.body.secondaryChatToken as string)).toBe(merged);
});

/**
 * Plays a new start of the app. The storage stays, but what was set on the old client is gone,
 * such as its push token or its number of attempts.
 */
function startAnew(user?: typeof ANNA): Promise<void> {
  client = MessengerClient.initialize();
  return client.takeOff({...settings(), user});
}

// After the refused sign-in the visitor's token has to survive four ways of going on, the last of
// which also passes through two restarts. In the third row the boot repeats itself and reports no
// failure, which is why the wait for the failure depends on the number of attempts.
test.each([
  ['at the next', 0, signIn],
  ['when the user tries again', 0, () => client.takeOff(client.chatClientSettings)],
  ['when it is tried again by itself', 1, () => {}],
  [
    'when the app starts anew, and then with the user',
    0,
    async () => {
      await startAnew();
      await startAnew(BEN);
    },
  ],
])('a visitor whose sign-in has failed once brings the chats along %s', async (_, bootAttempts, tryAgain) => {
  await client.takeOff(settings());
  client.bootAttempts = bootAttempts;
  server.respond({path: HANDSHAKE, status: 401, times: 1});
  signIn();
  if (!bootAttempts) await seen('UPDATE_USER_FAILED: NETWORK_ERROR');
  await tryAgain();
  await vi.waitFor(async () => expect(await sessionUser()).toEqual(everywhere('C_ben')));
  const handshake = server.requests.findLast(({path}) => path === HANDSHAKE);
  expect(server.userOf(handshake?.body.secondaryChatToken as string)).toBe('A_1');
});

test('a name that was never sent, for want of a connection, keeps nobody else from the chats of a visitor', async () => {
  await start();
  // Offline for one check: Anna's sign-in stops before it is sent, and Ben's goes through.
  vi.spyOn(reachability, 'isConnected').mockResolvedValueOnce(false);
  await client.updateUser(ANNA);
  expect(events.at(-1)).toBe('UPDATE_USER_FAILED: Could not connect to internet');
  await client.updateUser(BEN);
  // Anna's name never reached the server with the visitor's token, so the chats of A_1 are still
  // free to go to Ben.
  expect(server.ownerOf('A_1')).toBe('C_ben');
});

test('from the change of user on nothing is sent in the name of the one before', async () => {
  client.pushToken = 'push-token';
  await client.takeOff({...settings(), user: ANNA});
  await vi.waitFor(async () => expect(await Storage.get(PushTokenKey)).toBe('push-token'));
  server.respond({path: HANDSHAKE, status: 500, times: 1});
  // Stands for any request of the screens. Its failure is swallowed, because the test asks whether
  // it reaches the server and not what it returns.
  const loadChats = () => restClient.get('/livechat/conversation/fetch').catch(() => {});
  const before = server.requests.length;

  signIn();
  await loadChats();
  await seen('UPDATE_USER_FAILED: NETWORK_ERROR');
  await loadChats();
  // The sign-in has failed, yet Anna must be gone from the store, or her data would remain on
  // screen.
  expect(client.store?.getState().usersMap.allUsers).toEqual({});
  const sent = server.requests.slice(before).map(({path, headers}) => [path, headers['x-user-id']]);
  // Three requests, and neither call of `loadChats` is among them. Anna's name appears on the
  // withdrawal of her device alone, and the two requests of Ben's boot carry no user id.
  expect(sent).toEqual([
    ['/livechat/event/push/unregister-device', 'C_anna'],
    [expect.stringContaining('/livechat/handshake/application/'), undefined],
    [HANDSHAKE, undefined],
  ]);

  // The app starts anew, and nobody is signed in.
  client = MessengerClient.initialize();
  await client.takeOff(settings());
  expect(await sessionUser()).toEqual(everywhere('A_3'));
});

test('what a session still had under way when it was refused is no news of the next one', async () => {
  await client.takeOff(settings());
  const slow = deferred();
  // The refusal comes when the visitor's session is already over. Taken for news of the current
  // session, it would tell the host that Ben's had expired.
  server.respond({path: '/slow', until: slow.promise, status: 401});
  const pending = restClient.get('/slow').catch(() => {});
  await vi.waitFor(() => expect(sentAs('/slow')).toHaveLength(1));
  signIn();
  slow.resolve();
  await pending;
  await seen('UPDATE_USER_SUCCESS');
  expect(events).not.toContain('AUTH_SESSION_STATUS');
});

test('a sign-out before the take-off counts', async () => {
  client.pushToken = 'push-token';
  await client.takeOff({...settings(), user: ANNA});
  await vi.waitFor(async () => expect(await Storage.get(PushTokenKey)).toBe('push-token'));

  client = MessengerClient.initialize();
  // Comes before the new client knows its settings, so the sign-out has to be remembered until the
  // take-off supplies them.
  QLRMessengerClient.cleanUp();
  await client.takeOff(settings());
  expect(await sessionUser()).toEqual(everywhere('A_2'));
  // The device was registered for Anna in the earlier run, so it is withdrawn in her name, and
  // once.
  expect(sentAs('/livechat/event/push/unregister-device').map(([user]) => user)).toEqual(['C_anna']);

  client = MessengerClient.initialize();
  await client.takeOff(settings());
  // Still A_2: the sign-out was used up by the start before and does not end the visitor's session
  // as well.
  expect(await sessionUser()).toEqual(everywhere('A_2'));
});

const start = (user?: typeof ANNA) => client.takeOff({...settings(), user});
/**
 * Makes a step of the table below that starts the app, waits until its handshake is out, changes
 * the user and lets the answer go. The start is not awaited, as it could not end before `resolve`
 * is called.
 */
const duringHandshake = (user: typeof ANNA | undefined, change: () => void) => async (): Promise<void> => {
  const slow = deferred();
  // Anna's first start has sent a handshake already. Counting from here keeps that one from ending
  // the wait too early.
  const before = server.requests.length;
  server.respond({path: HANDSHAKE, times: 1, until: slow.promise});
  void start(user);
  await vi.waitFor(() => expect(server.requests.slice(before).map(({path}) => path)).toContain(HANDSHAKE));
  change();
  slow.resolve();
};

// The third column is the beginning of the next user's id. "A_" accepts any visitor, since the
// number depends on how many sessions went before, and an empty text means that Anna stays and
// keeps her things.
test.each<[string, () => unknown, string]>([
  ['with another user', () => start(BEN), 'C_ben'],
  ['after a sign-out', () => [logOut(), start(ANNA)], 'C_anna'],
  ['and the user logs out at once', duringHandshake(ANNA, logOut), 'A_'],
  ['and another user signs in at once', duringHandshake(ANNA, signIn), 'C_ben'],
  ['as it was, and another user signs in at once', duringHandshake(undefined, signIn), 'C_ben'],
  ['as it was, and the user is signed out at once', duringHandshake(undefined, signOut), 'A_'],
  ['as it was, and the same user signs in', duringHandshake(undefined, () => client.updateUser(ANNA)), ''],
  ['as it was', () => start(), ''],
])('when the app starts anew %s, nobody else gets what was left', async (_, startAnew, nextUser) => {
  client.pushToken = 'push-token';
  await start(ANNA);
  const pushes = () => sentAs('/livechat/event/push/').map(([user, {path}]) => [user, path.split('/').pop()]);
  await vi.waitFor(async () => expect(await Storage.get(PushTokenKey)).toBe('push-token'));
  // Together with the push registration, an open co-browsing invitation and a downloaded file are
  // what Anna leaves on the device.
  await cobrowseSessionStore.set(appId, {messageId: 'invitation'});
  const statement = {filePath: '/downloads/statement.txt', cacheKey: 'bank.test/statement.txt'};
  await storeFile(statement, async path => path);

  client = MessengerClient.initialize();
  client.pushToken = 'push-token';
  await startAnew();
  await vi.waitFor(async () => expect((await sessionUser()).ofConnection).toMatch(nextUser || 'C_anna'));
  const user = client.store?.getState().usersMap.chatUserId;
  expect(await sessionUser()).toEqual(everywhere(user));
  await vi.waitFor(() => expect(pushes().at(-1)).toEqual([user, 'register-device']));
  // The device is withdrawn from Anna before it is registered for the next user, so there is no
  // moment at which both would get the pushes.
  if (nextUser) expect(pushes().at(-2)).toEqual(['C_anna', 'unregister-device']);
  const told = sentAs('/co-browse/').map(([name, {path}]) => [name, path.split('/').pop()]);
  // The invitation is cancelled in Anna's name, which requires her token to be still at hand when
  // the change is carried out.
  expect(told).toEqual(nextUser ? [['C_anna', 'cancelled']] : []);
  expect(Boolean(await cobrowseSessionStore.get(appId))).toBe(!nextUser);
  expect(Boolean(await getStoredPath(statement.cacheKey))).toBe(!nextUser);
  // Anna was signed in, so nobody who follows her may be joined with her chats.
  expect(server.requests.filter(({body}) => body.secondaryChatToken)).toEqual([]);
});

// The configuration fails with 502 while the handshake is still open, and the one further attempt
// begins. The handshake that then arrives has already made a visitor, and A_1 at the end shows
// that no second visitor took the place.
test('an attempt that follows a late handshake goes on with its visitor', async () => {
  client.bootAttempts = 1;
  const slow = deferred();
  server.respond({path: HANDSHAKE, until: slow.promise});
  server.respond({path: '/livechat/handshake/application', status: 502, times: 1});
  const starting = start();
  await new Promise(resolve => setTimeout(resolve, 20));
  slow.resolve();
  await starting;
  expect(events.at(-1)).toBe('BOOT_COMPLETE');
  expect(await sessionUser()).toEqual(everywhere('A_1'));
});

test('a user whose first start has failed signs in at the next, and leaves nothing to another one', async () => {
  server.respond({path: '/livechat/handshake/application', status: 503});
  void start();
  await client.updateUser(ANNA);
  expect(events.at(-1)).toBe('UPDATE_USER_FAILED: NETWORK_ERROR');
  server.repair();
  // The boot has failed, but its handshake went through. The token it brought is stored all the
  // same, and the restarts below begin with it.
  await vi.waitFor(async () => expect(await getChatSessionToken(appId)).toBeTruthy());
  // Anna and then Ben come to a freshly started app whose take-off names nobody. Both must be
  // signed in as themselves, and Ben's start must not treat Anna's token as that of a visitor.
  for (const [user, userId] of [
    [ANNA, 'C_anna'],
    [BEN, 'C_ben'],
  ] as const) {
    client = MessengerClient.initialize();
    void start();
    await client.updateUser(user);
    expect(await sessionUser()).toEqual(everywhere(userId));
  }
  expect(server.requests.filter(({body}) => body.secondaryChatToken)).toEqual([]);
});

test('a guest who comes right after a sign-out sees nothing of the last user', async () => {
  await start(ANNA);
  client = MessengerClient.initialize();
  void start();
  signOut();
  // Follows the sign-out without a pause, while the restarted app is still about to resume Anna's
  // session. The guest has to get a visitor's session and not a new description of Anna.
  await updateCustomUser(client, {name: 'Guest'});
  expect(await sessionUser()).toEqual(everywhere('A_2'));
});

test('a user whom the server knows no more is signed in anew by the signature', async () => {
  await start(ANNA);
  // The id is still Anna's, so `updateUser` first tries to change her profile. The 401 makes it
  // begin a new session with the stored user, whose hash has been replaced by the fresh one.
  server.respond({path: '/livechat/conversation/chatUser', status: 401});
  await client.updateUser({...ANNA, hash: 'fresh signature'});
  expect(events.at(-1)).toBe('UPDATE_USER_SUCCESS');
  const {body} = server.requests.findLast(({path}) => path === HANDSHAKE) ?? {};
  expect(body).toMatchObject({chatUser: {userId: 'anna'}, chatUserSignature: 'fresh signature'});
});

test('without a signature a session that has expired is not given up', async () => {
  await start(ANNA);
  client = MessengerClient.initialize();
  // As a native host names nobody.
  await client.takeOff({...settings(), user: {id: null, hash: null} as never});
  server.respond({path: '/livechat/conversation/chatUser', status: 401});
  await updateCustomUser(client, {plan: 'gold'});
  expect(events.at(-1)).toMatch('UPDATE_USER_FAILED');
});

test('who uses the app next can be said as soon as the logout is told', async () => {
  await start(ANNA);
  const emitter = MessengerEventsEmitter.getInstance();
  const signInNext = (_group: string, type: string) => {
    // Signs Ben in from within the listener, that is, while the logout is still telling the host
    // about itself. The new visitor it was about to make has to give way to him.
    if (type === 'USER_LOGOUT') signIn();
  };
  emitter.registerListener(signInNext);
  await client.logoutUser();
  emitter.unregisterListener(signInNext);
  expect(await sessionUser()).toEqual(everywhere('C_ben'));
});

test('a theme that is chosen right after the take-off stays, also for the next user', async () => {
  // The take-off asks for the default theme and the next call for the dark one before the boot is
  // through. The settings of the take-off must not win when it ends.
  QLRMessengerClient.takeOff({...settings(), themeMode: 'DEFAULT'});
  QLRMessengerClient.updateThemeMode('DARK');
  await seen('BOOT_COMPLETE');
  expect(Appearance.getThemeMode()).toBe('DARK');
  signIn();
  await seen('UPDATE_USER_SUCCESS');
  expect(Appearance.getThemeMode()).toBe('DARK');
});

test('the own profile is updated without a new session', async () => {
  await client.takeOff({...settings(), user: ANNA});
  await client.updateUser({...ANNA, firstName: 'Anne'});
  // The first two events belong to the boot. No logout and no further boot follow, so the change
  // of the name went through the profile alone.
  expect(events.slice(2)).toEqual(['UPDATE_USER_STARTING', 'UPDATE_USER_SUCCESS']);
  expect(client.store?.getState().usersMap.allUsers.C_anna).toMatchObject({firstName: 'Anne'});
});

test('an empty custom user signs the user out, and leaves a visitor as they are', async () => {
  await client.takeOff({...settings(), user: ANNA});
  QLRMessengerClient.updateCustomUser({});
  await seen('UPDATE_USER_SUCCESS');
  expect(await sessionUser()).toEqual(everywhere('A_2'));

  // The same event has come once already, and `seen` would otherwise return at once.
  events = [];
  QLRMessengerClient.updateCustomUser({});
  await seen('UPDATE_USER_SUCCESS');
  // The visitor was A_2 before the second call and is so after it: with nobody to sign out, the
  // session is continued.
  expect(await sessionUser()).toEqual(everywhere('A_2'));
});

test('a user of the host’s own making who makes room for nobody takes their token along', async () => {
  await client.takeOff({...settings(), customUser: {name: 'Carla'}});
  signOut();
  await seen('UPDATE_USER_SUCCESS');
  expect(await sessionUser()).toEqual(everywhere('A_2'));
  const {body} = server.requests.findLast(({path}) => path === HANDSHAKE) ?? {};
  // The handshake offers no token, so the server cannot take the next visitor for Carla.
  expect(body).toMatchObject({chatSessionToken: null});
});

test('a start in another environment is noticed also after a sign-in', async () => {
  await client.takeOff(settings());
  signIn();
  await seen('UPDATE_USER_SUCCESS');
  client = MessengerClient.initialize();
  await client.takeOff({...settings(), environmentUrl: 'https://other.test'});
  // The first four events are the boot and the sign-in. The refusal comes before any
  // BOOT_STARTING, as the environment is compared before the boot begins.
  expect(events.slice(4)).toEqual([
    'BOOT_FAILED: Environment not equal to previous value',
    'USER_LOGOUT',
    'ANONYMOUS_SESSION_CREATION_STARTING',
    'ANONYMOUS_SESSION_CREATION_SUCCESS',
  ]);
});

test('whoever is signed out by a start in another environment is so at their own server', async () => {
  client.pushToken = 'push-token';
  await client.takeOff({...settings(), user: ANNA});
  await vi.waitFor(async () => expect(await Storage.get(PushTokenKey)).toBe('push-token'));
  client = MessengerClient.initialize();
  await client.takeOff({...settings(), environmentUrl: 'https://other.test'});
  // Collects the requests that carry a token of Anna's, in the header or in the body of a
  // handshake.
  const ofAnna = server.requests.filter(({headers, body}) =>
    [headers['x-chat-token'], body.chatSessionToken].some(token => server.userOf(String(token)) === 'C_anna'),
  );
  // One origin remains: her token has gone to the server that issued it and not to the new
  // address.
  expect(new Set(ofAnna.map(({origin}) => origin))).toEqual(new Set(['https://chat.test']));
  expect(ofAnna.at(-1)?.path).toBe('/livechat/event/push/unregister-device');
});

test('another environment logs out once and then holds', async () => {
  await client.takeOff({...settings(), user: ANNA});
  // Lets the same client take off a second time, as after a failed boot.
  client.phase = 'failed';
  await client.takeOff({...settings(), environmentUrl: 'https://other.test'});
  await seen('ANONYMOUS_SESSION_CREATION_SUCCESS');
  expect(events.slice(2)).toEqual([
    'BOOT_FAILED: Environment not equal to previous value',
    'USER_LOGOUT',
    'ANONYMOUS_SESSION_CREATION_STARTING',
    'ANONYMOUS_SESSION_CREATION_SUCCESS',
  ]);
  expect(client.baseUrl).toBe('https://other.test');
});

test('what the host adds right after its take-off is kept', async () => {
  QLRMessengerClient.takeOff(settings());
  QLRMessengerClient.updateUserContext({plan: 'gold', seats: 2, tags: ['a', null, {b: 1}], city: undefined});
  await seen('BOOT_COMPLETE');
  const handshake = server.requests.find(({path}) => path === HANDSHAKE);
  // Values become lists of texts: 2 turns into "2", an object into its JSON, and the null in the
  // list disappears. An undefined value stays as an empty list, so its key still reaches the
  // server.
  expect(handshake?.body.customContext).toEqual({
    plan: ['gold'],
    seats: ['2'],
    tags: ['a', '{"b":1}'],
    city: [],
  });
});

test('a language that is chosen while the session begins reaches the server', async () => {
  const slow = deferred();
  // The handshake leaves with "en" and is held until the host has chosen "fr". The boot then sees
  // that the two differ and sends one update of the profile.
  server.respond({path: HANDSHAKE, times: 1, until: slow.promise});
  QLRMessengerClient.takeOff(settings());
  await vi.waitFor(() => expect(server.requests.some(({path}) => path === HANDSHAKE)).toBe(true));
  QLRMessengerClient.updateLocale('fr');
  slow.resolve();
  await vi.waitFor(() => expect(profileUpdates()).toEqual([['A_1', {locale: 'fr'}]]));
});

test('what the host adds right after a change of user is about the new one', async () => {
  await client.takeOff({...settings(), user: ANNA});
  signIn();
  QLRMessengerClient.updateLocale('fr');
  QLRMessengerClient.updateUserContext({plan: 'gold'});
  await vi.waitFor(() => expect(profileUpdates()).toHaveLength(1));
  // One update, in Ben's name. Nothing of the context or the language is sent under Anna's, though
  // her session was the one in the store when the calls came.
  expect(profileUpdates()).toEqual([['C_ben', expect.objectContaining({customContext: {plan: ['gold']}})]]);
});

test.each([
  ['is not for the next one', BEN, []],
  ['stays when the host names them again', ANNA, ['parcel']],
])('what the host shows a user whose session still begins %s', async (_, user, shown) => {
  QLRMessengerClient.takeOff({...settings(), user: ANNA});
  // No session can take the widget yet, so it waits in the queue. Naming Ben empties the queue,
  // whereas naming Anna again leaves it alone, as it is still about her.
  QLRMessengerClient.updateWidget({id: 'parcel', details: {title: 'On its way to Anna'}});
  QLRMessengerClient.updateUser(user);
  await vi.waitFor(() => expect(client.isBootCompleted).toBe(true));
  expect(Object.keys(client.store?.getState().widgets.byIds ?? {})).toEqual(shown);
});

test.each([
  // Apps also name nobody in these ways. The second start is refused.
  [{}, [undefined]],
  [{id: '', hash: ''}, []],
])(
  'what agents may know of a user goes to the server with them alone, also after %j',
  async (user, before) => {
    await client.takeOff({...settings(), user});
    QLRMessengerClient.updateUserContext({plan: 'gold'});
    signIn();
    await seen('UPDATE_USER_SUCCESS');
    logOut();
    await seen('ANONYMOUS_SESSION_CREATION_SUCCESS');
    const handshakes = server.requests.filter(({path}) => path === HANDSHAKE);
    // The context was given while nobody was signed in and goes along to Ben, who signs in next.
    // After his logout the new visitor is sent none. In the second row the first start was refused
    // without a handshake, so the list is shorter by one.
    expect(handshakes.map(({body}) => body.customContext)).toEqual([...before, {plan: ['gold']}, undefined]);
  },
);

test('who leaves one application for another user’s is not there again without a sign-in', async () => {
  await start(ANNA);
  client = MessengerClient.initialize();
  // Ben starts another application on the same device, with Anna's token still stored for the
  // first one. It must not bring her back when the first application starts without a user.
  await client.takeOff({...settings(), appId: 'other', user: BEN});
  client = MessengerClient.initialize();
  await start();
  expect(await sessionUser()).toEqual(everywhere('A_3'));
});

test('a registration for push messages that is under way at a change of user is withdrawn', async () => {
  const slow = deferred();
  server.respond({path: '/livechat/event/push/register-device', times: 1, until: slow.promise});
  client.pushToken = 'push-token';
  await client.takeOff({...settings(), user: ANNA});
  // The registration has reached the server but has no answer yet, so the client cannot know
  // whether it holds when Ben signs in.
  await vi.waitFor(() => expect(sentAs('/livechat/event/push/')).toHaveLength(1));
  signIn();
  slow.resolve();
  await vi.waitFor(() =>
    expect(sentAs('/livechat/event/push/').map(([user, {path}]) => [user, path.split('/').pop()])).toEqual([
      ['C_anna', 'register-device'],
      ['C_anna', 'unregister-device'],
      ['C_ben', 'register-device'],
    ]),
  );
  const devices = sentAs('/livechat/event/push/').map(([, {body}]) => body.deviceId);
  // A set with one entry means that all three requests named the same device, in 36 hexadecimal
  // digits and hyphens. With another id the withdrawal would leave the first registration
  // standing.
  expect(new Set(devices)).toEqual(new Set([expect.stringMatching(/^[\da-f-]{36}$/)]));
});

test('who signs in only at a later start of the app gets the pushes from then on', async () => {
  client.pushToken = 'push-token';
  await client.takeOff(settings());
  await vi.waitFor(() => expect(server.pushed()).toEqual(['A_1']));
  server.respond({path: HANDSHAKE, status: 401, times: 1});
  signIn();
  await seen('UPDATE_USER_FAILED: NETWORK_ERROR');
  // The first restart goes on as the visitor, who keeps the pushes despite the failed sign-in. The
  // second signs Ben in, and the visitor has to drop off the list.
  for (const [user, name] of [
    [undefined, 'A_1'],
    [BEN, 'C_ben'],
  ] as const) {
    const isStarted = startAnew(user);
    // The start is not awaited yet, because the token belongs on the new client that `startAnew`
    // has just made, before its registration runs.
    client.pushToken = 'push-token';
    await isStarted;
    await vi.waitFor(() => expect(server.pushed()).toEqual([name]));
  }
});

test('a listener of the host that fails stops nothing', async () => {
  // Throws at every event, so the boot, the registration and the reports between them all have to
  // get past it.
  const failing = () => {
    throw new Error('host');
  };
  MessengerEventsEmitter.getInstance().registerListener(failing);
  client.pushToken = 'push-token';
  await client.takeOff(settings());
  expect(client.isBootCompleted).toBe(true);
  await vi.waitFor(async () => expect(await Storage.get(PushTokenKey)).toBe('push-token'));
  // The emitter is shared by the tests, and `afterEach` takes away just the common listener.
  MessengerEventsEmitter.getInstance().unregisterListener(failing);
});

test('a logout signs the user out even if the device keeps the token', async () => {
  await client.takeOff({...settings(), user: ANNA});
  // The old token cannot be deleted. The new visitor's session must nevertheless replace it, or
  // Anna would be back at the next start.
  vi.spyOn(keyValueStore, 'removeItem').mockRejectedValue(new Error('The disk is full'));
  logOut();
  await seen('ANONYMOUS_SESSION_CREATION_SUCCESS');
  expect(await sessionUser()).toEqual(everywhere('A_2'));
});

test('a logout ends in a new visitor even if the device cannot tell the token', async () => {
  await client.takeOff({...settings(), user: ANNA});
  // Fails for one read, the first that the logout makes. Not knowing the token must not keep the
  // session from ending.
  vi.spyOn(Storage, 'get').mockRejectedValueOnce(new Error('The disk is full'));
  logOut();
  await seen('ANONYMOUS_SESSION_CREATION_SUCCESS');
  expect(await sessionUser()).toEqual(everywhere('A_2'));
});

test('a device whose storage fails is told so', async () => {
  vi.spyOn(Storage, 'get').mockRejectedValue(new Error('The disk is full'));
  await client.takeOff(settings());
  // Storage is read before the boot is announced, so the failure is the one event, and it carries
  // the device's own message.
  expect(events).toEqual(['BOOT_FAILED: The disk is full']);
});
