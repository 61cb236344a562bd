/*
 * Runs the chat client against a fake server in fake time and checks three things: whose name a
 * message goes out under, who owns what a visitor wrote, and who gets pushes. A `Map` stands for
 * the phone's storage and outlives the app, so a restart is a `kill` followed by `startApp` with
 * the same `Map`. Some tests play a fixed sequence; the walks draw steps and server trouble from a
 * seed and collect them in a `story` that is shown when a check fails. Fake time has to be on
 * before the app starts, since disk access and `kill` rely on its timers.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {startDice} from '../../../tests/node/dice';
import {startFakeChatServer} from '../../../tests/node/fakeChatServer';

// There is no realtime traffic in these tests: `connect` resolves at once and a handler given to
// `on` is not called. This mock survives `vi.resetModules`, so each new start gets it too.
vi.mock('../../sync/realtime/mqttClient', () => ({
  MqttClient: class {
    connect = async () => {};
    disconnect = async () => {};
    subscribe = async () => {};
    on() {}
  },
}));

type Server = ReturnType<typeof startFakeChatServer>;

/**
 * The tests expect the user with id `42` to appear as `C_42`, while names of visitors start with
 * `A_`.
 */
const userOf = (id: string) => ({id, hash: `signature-of-${id}`});

/** A phone's takes a moment, in which the host can say something else. */
const useDisk = <Value>(value?: Value) => new Promise<Value>(resolve => setTimeout(resolve, 5, value));

/** The app as a new process on the same phone. Of what the last one had under way nothing goes on. */
async function startApp(server: Server, phone: Map<string, string>, userId?: string, appId = 'app') {
  // How many more writes reach the phone. It stays `Infinity` while the app runs, as subtracting 1
  // changes nothing; `kill` sets a number.
  let writesLeft = Infinity;
  const write = async (change: () => void) => {
    // With 2 left, two changes are made and the third is dropped, yet its caller still sees it
    // succeed after 5 ms. The change itself is made at once; only the news of it is late.
    if (writesLeft > 0) change();
    writesLeft -= 1;
    await useDisk();
  };
  // A closed app gets a promise that never settles, so whatever awaits it stops there. A rejection
  // would set off its error handling, which a process that is gone can't run.
  const send: Server['send'] = request => (writesLeft > 0 ? server.send(request) : new Promise(() => {}));
  // Makes the imports below load new modules, so that singletons such as
  // `MessengerClient.getInstance()` begin without memory of the last start. `vi.doMock` is not
  // hoisted: it must come before those imports, and they must be dynamic.
  vi.resetModules();
  vi.doMock('../../platform/device/keyValueStore', () => ({
    keyValueStore: {
      getItem: (key: string) => useDisk(phone.get(key) ?? null),
      setItem: (key: string, value: string) => write(() => phone.set(key, value)),
      removeItem: (key: string) => write(() => phone.delete(key)),
      getAllKeys: async () => [...phone.keys()],
    },
  }));
  vi.doMock('../../platform/network/httpTransport', () => ({httpTransport: {send}}));
  const {QLRMessengerClient: api} = await import('./api');
  const {MessengerClient} = await import('./MessengerClient');
  const {restClient} = await import('../../core/rest/restClient');
  const {drafts} = await import('../../sync/sending/drafts');
  // The text of this draft is the id of whoever typed it, so a later reader can tell whose it is.
  const draft = drafts.ofConversation('text', 'conversation');
  const client = MessengerClient.getInstance();
  const user = userId && userOf(userId);
  // Not awaited: `startApp` returns while the boot is still under way, and the caller advances the
  // fake time to let it go on.
  api.takeOff({appId, locale: 'en', environmentUrl: 'https://chat.test', ...(user && {user})});
  api.updatePushToken('push-token');

  // Undefined until the boot is complete. In that time `type` keeps nothing, and `findStranger`
  // finds nobody.
  const shownUser = () => (client.isBootCompleted ? client.store?.getState().usersMap.chatUserId : undefined);
  return {
    api,
    shownUser,
    /** Begins to write something. Tells who does. */
    type() {
      const userId = shownUser();
      if (userId) draft.keep(userId);
      return userId;
    },
    /** Who has written what the user finds, if that was somebody else. */
    findStranger() {
      const writer = draft.get();
      const userId = shownUser();
      // A draft is also fine if its writer has since become the user shown: one typed by `A_1` may
      // be found by `C_42` when the server names `C_42` as the owner of `A_1`.
      const isTheirs = !writer || !userId || [writer, server.ownerOf(writer)].includes(userId);
      return isTheirs ? undefined : writer;
    },
    /** What it was about to write may still get to the phone, or a part of that. */
    async kill(writes = 0) {
      // The limit is set before time moves on. With 2, the app has up to a second in which
      // requests still go out until both writes are used up; with 0 no time passes at all.
      // Clearing the timers at the end drops whatever was still waiting, not just the app's part.
      writesLeft = writes;
      if (writes > 0) await vi.advanceTimersByTimeAsync(1000);
      writesLeft = 0;
      vi.clearAllTimers();
    },
    tryAgain: () => (client.isBootFailed ? client.takeOff(client.chatClientSettings) : undefined),
    /** Writes a message. Tells whose it is: on the screen, by its token, and by its headers. */
    async write() {
      // A failure is swallowed because the result is read from the last request that the server
      // got. If that was some other request, the second entry is `false`, which equals no name,
      // and the comparison fails.
      await restClient.post('/livechat/conversation/send').catch(() => {});
      const {path, headers = {}} = server.requests.at(-1) ?? {};
      const isSent = path === '/livechat/conversation/send';
      const shown = client.store?.getState().usersMap.chatUserId;
      return [shown, isSent && server.userOf(headers['x-chat-token']), headers['x-user-id']];
    },
  };
}

function useFakeTime(): void {
  // Just these are faked. Promises and dynamic imports go on in real time, so `startApp` can be
  // awaited without advancing the clock.
  vi.useFakeTimers({toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date']});
  for (const level of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, level).mockImplementation(() => {});
}

const PUSH = '/livechat/event/push';
const DISTURBED = [
  '/livechat/handshake/appHandshake',
  '/livechat/handshake/appHandshake',
  '/livechat/handshake/application',
  '/livechat/handshake/application',
  PUSH,
  '/livechat/conversation/fetch',
];

async function walk(seed: number): Promise<void> {
  const {roll, pick} = startDice(seed);
  const server = startFakeChatServer();
  const phone = new Map<string, string>();
  const story = [`walk ${seed}`];

  const disturb = () => {
    const path = pick(DISTURBED);
    // Without a session nobody can be withdrawn from pushes.
    const failure = {status: pick([0, path === PUSH ? 503 : 401, 500, 503])};
    const delay = roll(12_000);
    // `failure` stands here twice, for two of the four choices. Path, status and delay are rolled
    // even if they end up unused, so another order of the rolls gives the same seed another walk.
    const how = pick([{delay}, {delay, arrivesLate: true}, failure, failure]);
    const rule = {path, times: 1 + roll(3), ...how};
    story.push(JSON.stringify(rule));
    server.respond(rule);
  };

  // Set up before the first start, so that even its first requests can be hit.
  disturb();
  disturb();
  let app = await startApp(server, phone);
  let wanted: string | undefined;
  /** A start without a user goes on with whoever is there: with a visitor, if the sign-in has not come through. */
  let mayBeVisitor = true;
  // The visitors the server knew at the last logout. None of them may be the one who writes in the
  // end.
  let signedOut: string[] = [];
  let customers = 0;
  /** Has written something, and takes it along when they sign in. */
  let visitor: string | undefined;
  // Stays when `visitor` is cleared, because what that visitor wrote must still not go to the
  // wrong user later on.
  let lastVisitor: string | undefined;
  /** Whoever may have signed in is that user: nobody else gets what they have written, nor does anybody after a logout. */
  const heirs = new Map<string, string[]>();
  let wait = 0;
  const bequeath = (heir: string | undefined) => {
    if (!lastVisitor || !heir) return;
    const named = heirs.get(lastVisitor) ?? [];
    // Once a sign-in may have reached the server, no other user is added; after `nobody`, nothing
    // is. If `A_1` may have signed in as 41, naming 42 adds nothing, and the chats may belong to
    // `A_1` or `C_41` alone.
    if (named.includes('nobody') || (heir !== 'nobody' && server.mayHaveSignedIn(lastVisitor))) return;
    heirs.set(lastVisitor, [...named, heir]);
  };
  const words = {
    signIn() {
      wanted = pick(['41', '42', '43']);
      // Comes before the host's call, so that `mayHaveSignedIn` is asked about earlier sign-ins
      // and not about this one.
      bequeath(`C_${wanted}`);
      mayBeVisitor = false;
      app.api.updateUser(userOf(wanted));
    },
    type() {
      const userId = app.type();
      // Text by a customer ends the claim of the visitor before them. If nobody is shown yet,
      // nothing was kept and the claim stays.
      if (userId) visitor = userId.startsWith('A_') ? userId : undefined;
      lastVisitor = visitor ?? lastVisitor;
    },
    logOut() {
      visitor = undefined;
      bequeath('nobody');
      // Taken before `cleanUp`, so that a visitor who comes about through the logout is not
      // counted among those who left.
      signedOut = server.visitors();
      wanted = undefined;
      app.api.cleanUp();
    },
    // Unlike `logOut`, this adds neither `nobody` nor anyone to `signedOut`, so the checks at the
    // end accept that the same visitor is there again.
    signOut() {
      visitor = undefined;
      wanted = undefined;
      app.api.updateCustomUser({});
    },
    describe() {
      bequeath(wanted && `C_${wanted}`);
      app.api.updateCustomUser({plan: 'gold'});
    },
    number() {
      // Becomes a customer of the brand's, or makes room for one.
      visitor = undefined;
      customers += 1;
      bequeath(wanted && `C_${wanted}`);
      app.api.updateCustomUser({customerNo: String(customers)});
    },
    async restart() {
      const writes = pick([undefined, 1, 2, 3, 5, 8]);
      story.push(`closed after ${writes} writes`);
      // Without a number the app runs on for 20 ms with no limit on its writes, time for a few
      // disk accesses of 5 ms, and is then cut off at once.
      if (!writes) await vi.advanceTimersByTimeAsync(20);
      await app.kill(writes);
      const user = pick([undefined, wanted, '41', '42']);
      // Another user named at the start is not expected to take over what the visitor wrote.
      // Without a user `wanted` stays as it is, since such a start goes on with whoever was there.
      if (user && user !== wanted) visitor = undefined;
      mayBeVisitor = !user;
      wanted = user ?? wanted;
      app = await startApp(server, phone, user);
    },
  };
  /** As hosts do that know their user only once they have taken off. */
  const restartAndSignIn = async (userId?: string) => {
    await app.kill();
    app = await startApp(server, phone);
    if (userId) app.api.updateUser(userOf(userId));
    await vi.advanceTimersByTimeAsync(30_000);
  };

  if (roll(2)) {
    await vi.advanceTimersByTimeAsync(30_000);
    words.type();
    story.push(`${visitor} has written something`);
  }
  for (let steps = roll(5); steps; steps -= 1) {
    // A disk access takes 5 ms, so 3 ms ends within the first and 8 ms within a second one that
    // follows it. The long waits leave room for answers that are up to 12 seconds late.
    wait = pick([0, 3, 8, 20, 150, 1000, 4000, 15_000]);
    await vi.advanceTimersByTimeAsync(wait);
    for (let many = roll(3); many; many -= 1) disturb();
    const word = pick([
      'type',
      'type',
      'signIn',
      'signIn',
      'logOut',
      'signOut',
      'describe',
      'number',
      'restart',
    ] as const);
    await words[word]();
    story.push(`after ${wait} ms ${word}, wanted is ${wanted}`);
    expect(app.findStranger(), story.join('\n')).toBeUndefined();
  }
  await vi.advanceTimersByTimeAsync(60_000);
  expect(app.findStranger(), story.join('\n')).toBeUndefined();
  server.repair();
  if (roll(2)) {
    // Does something only if the boot has failed. Otherwise this branch checks the running app
    // just as the steps have left it.
    void app.tryAgain();
    await vi.advanceTimersByTimeAsync(30_000);
  } else await restartAndSignIn(wanted);

  const names = await app.write();
  const name = String(names[0]);
  const isVisitor = name.startsWith('A_') && !signedOut.includes(name);
  // With 42 wanted, `C_42` is right. A visitor is right as well if nobody is wanted or the last
  // start named no user, but not one who was there at a logout.
  const isRight = name === `C_${wanted}` || ((!wanted || mayBeVisitor) && isVisitor);
  expect({names, isRight}, story.join('\n')).toEqual({names: [name, name, name], isRight: true});
  expect(app.findStranger(), story.join('\n')).toBeUndefined();
  // The owner must be the visitor or one of the heirs noted. `nobody` matches no owner, so it
  // permits no one further.
  for (const [writer, named] of heirs)
    expect([writer, ...named], story.join('\n')).toContain(server.ownerOf(writer));
  // The loop above also passes if the chats never moved. Here they must have: the visitor's claim
  // was not ended, and the last heir noted is the one now writing.
  if (visitor && heirs.get(visitor)?.at(-1) === name)
    expect(server.ownerOf(visitor), story.join('\n')).toBe(name);

  // Starts once more to see that the outcome is on the phone and not just in memory. A visitor has
  // to come back without being named.
  await restartAndSignIn(isVisitor ? undefined : wanted);
  expect(await app.write(), story.join('\n')).toEqual(names);
  await vi.advanceTimersByTimeAsync(60_000);
  expect(server.pushed(), `${story.join('\n')}\npushes go to ${name} alone`).toEqual([name]);
  await app.kill();
  server.stop();
}

afterEach(() => {
  vi.useRealTimers();
  vi.restoreAllMocks();
});

type Api = Awaited<ReturnType<typeof startApp>>['api'];

test.each<[string, number, (api: Api) => void]>([
  ['a logout', 1, api => api.cleanUp()],
  ['a logout', 5, api => api.cleanUp()],
  ['a logout', 9, api => api.cleanUp()],
  ['an empty custom user', 1, api => api.updateCustomUser({})],
  ['another user', 1, api => api.updateUser(userOf('43'))],
])(
  '%s sends away whoever was there, with their files and pushes, also if the app is closed after %i writes',
  async (_, writes, leave) => {
    useFakeTime();
    const server = startFakeChatServer();
    const phone = new Map<string, string>();
    const app = await startApp(server, phone, '42');
    const statement = {filePath: '/downloads/statement.txt', cacheKey: 'bank.test/statement.txt'};
    // Imported after `startApp`, as its `vi.resetModules` would otherwise leave the test with
    // another instance of this module than the app's.
    const {storeFile} = await import('../../core/files/downloadedMedia');
    void storeFile(statement, async path => path);
    await vi.advanceTimersByTimeAsync(30_000);
    // Makes sure that the file was noted in the first place; otherwise its absence at the end
    // would prove nothing.
    expect([...phone.values()].join()).toContain(statement.filePath);
    leave(app.api);
    // No time passes after leaving. With 1, a single further write reaches the phone, and the next
    // start has to bring about the rest.
    await app.kill(writes);
    const next = await startApp(server, phone);
    await vi.advanceTimersByTimeAsync(60_000);
    const [name] = await next.write();
    expect([name, server.pushed()]).toEqual([expect.stringMatching('A_'), [name]]);
    expect([...phone.values()].join()).not.toContain(statement.filePath);
    await next.kill();
    server.stop();
  },
  600_000,
);

test('a visitor finds their chats again when the app was closed as soon as it had gone on with another application', async () => {
  useFakeTime();
  const server = startFakeChatServer();
  const phone = new Map<string, string>();
  const app = await startApp(server, phone);
  await vi.advanceTimersByTimeAsync(30_000);
  const visitor = await app.write();
  await app.kill();
  server.respond({path: PUSH, delay: 10_000});
  const other = await startApp(server, phone, undefined, 'other');
  // The push request is held back for 10 000 ms, so after 1500 ms the other application is closed
  // before its answer can come.
  await vi.advanceTimersByTimeAsync(1500);
  await other.kill();
  const next = await startApp(server, phone);
  await vi.advanceTimersByTimeAsync(30_000);
  expect(await next.write()).toEqual(visitor);
  await next.kill();
  server.stop();
}, 600_000);

const HANDSHAKE = '/livechat/handshake/appHandshake';

/** A visitor has written, and the host names 41: the server answers so, also when that is tried again by itself. */
async function failToSignIn(server: Server, phone: Map<string, string>, statuses: number[]) {
  const app = await startApp(server, phone);
  await vi.advanceTimersByTimeAsync(30_000);
  const [visitor] = await app.write();
  // Set after the visitor has written, so that the trouble meets the sign-in and not the visitor's
  // own start. Each status serves one request: with `[429, 403]` the retry is refused.
  for (const status of statuses) server.respond({path: HANDSHAKE, status, times: 1});
  app.api.updateUser(userOf('41'));
  return {app, visitor: String(visitor)};
}

// After 403 or 429 the chats are free for 42, as 41 was turned away. After no answer (0) or a 503
// the server may have signed 41 in, so they are withheld from 42, even if a 403 follows.
test.each<[string, string, number[], ((api: Api) => void)?]>([
  ['go to 42', 'was refused', [403, 403]],
  ['go to 42', 'was refused and then taken back', [403, 403], api => api.updateCustomUser({})],
  ['go to 42', 'found the server busy, and was refused after that', [429, 403]],
  ['go to 42', 'found the server busy', [429, 429]],
  ['go to 42', 'found the server busy, and was taken back', [429, 429], api => api.updateCustomUser({})],
  ['do not go to 42', 'got no answer', [0, 0]],
  ['do not go to 42', 'got no answer, and was refused after that', [0, 403]],
  ['do not go to 42', 'broke the server', [503, 503]],
])(
  'the chats of a visitor %s when a sign-in as 41 %s, also if the app is closed meanwhile',
  async (goes, _, statuses, takeBack) => {
    useFakeTime();
    // `undefined` leaves the app open. With a number it is closed right after 42 is named, started
    // without a user, and told of 42 again.
    for (const writes of [undefined, 0, 2, 4]) {
      const server = startFakeChatServer();
      const phone = new Map<string, string>();
      let {app, visitor} = await failToSignIn(server, phone, statuses);
      await vi.advanceTimersByTimeAsync(30_000);
      takeBack?.(app.api);
      await vi.advanceTimersByTimeAsync(30_000);
      if (writes !== undefined) {
        app.api.updateUser(userOf('42'));
        await app.kill(writes);
        app = await startApp(server, phone);
      }
      app.api.updateUser(userOf('42'));
      await vi.advanceTimersByTimeAsync(30_000);
      const [name] = await app.write();
      const isHeir = server.ownerOf(visitor) === 'C_42';
      // 42 can write in every case; what differs is whether the visitor's chats came along.
      expect([name, isHeir], `closed after ${writes} writes`).toEqual(['C_42', goes === 'go to 42']);
      await app.kill();
      server.stop();
    }
  },
  600_000,
);

test('a visitor who is there again after the app was closed in the midst of a refused sign-in can sign in as anybody', async () => {
  useFakeTime();
  for (const writes of [0, 1, 2, 3, 4, 5]) {
    const server = startFakeChatServer();
    const phone = new Map<string, string>();
    const {app, visitor} = await failToSignIn(server, phone, [403, 403]);
    // No time has passed since 41 was named, so the number of writes decides how far the record of
    // that sign-in gets. With 0 nothing more reaches the phone.
    await app.kill(writes);
    server.repair();
    const next = await startApp(server, phone);
    await vi.advanceTimersByTimeAsync(30_000);
    next.api.updateUser(userOf('42'));
    await vi.advanceTimersByTimeAsync(30_000);
    expect(server.ownerOf(visitor), `closed after ${writes} writes`).toBe('C_42');
    await next.kill();
    server.stop();
  }
}, 600_000);

/** More of them: `FIRST=1 WALKS=500 npx vitest run lastWord`. */
const {FIRST = 21, WALKS = 8} = process.env;

test('whoever the host names last can write, whatever it has said before and however slow the server is', async () => {
  useFakeTime();
  // By default these are the seeds 21 to 28. Values from the environment are strings, and without
  // `Number` a `1` and a `500` would add up to `1500`. To repeat one walk, pass the number from
  // its story as `FIRST` with `WALKS=1`.
  for (let seed = Number(FIRST); seed < Number(FIRST) + Number(WALKS); seed += 1) await walk(seed);
}, 600_000);

const OTHER_APP = {other: 'https://other.test'};
const DAY = 86_400_000;

// Each start gives the user, the application, how long the app stays open in milliseconds, and how
// long it was closed before that. The last string is the one registration that may remain.
test.each<[string, object, [user: string, appId: string, stay: number, later?: number][], string]>([
  [
    'the one before them was back for a moment on a slow line',
    {times: 2, delay: 12_000, arrivesLate: true},
    [
      ['42', 'app', 1000],
      ['41', 'app', 2000],
      ['42', 'app', 60_000],
    ],
    'app C_42',
  ],
  [
    'they have gone on with another application, and the server was busy',
    {status: 429, times: 1},
    [['41', 'other', 60_000]],
    'other C_41',
  ],
  [
    'the server refused for a moment to forget who has left',
    {status: 403, times: 1},
    [
      ['42', 'app', 30_000],
      ['42', 'app', 60_000],
    ],
    'app C_42',
  ],
  [
    'the app was closed for days before the server had heard who has left',
    {delay: 12_000, arrivesLate: true},
    [
      ['42', 'app', 8000],
      ['42', 'app', 60_000, 4 * DAY],
    ],
    'app C_42',
  ],
])('whoever is there alone gets the pushes, also when %s', async (_, trouble, starts, name) => {
  useFakeTime();
  const server = startFakeChatServer(OTHER_APP);
  const phone = new Map<string, string>();
  let app = await startApp(server, phone, '41');
  await vi.advanceTimersByTimeAsync(30_000);
  server.respond({path: PUSH, ...trouble});
  for (const [user, appId, stay, later = 0] of starts) {
    await app.kill();
    // Moved while the app is closed. `setSystemTime` changes the date without firing timers, so
    // the days pass with nothing running.
    vi.setSystemTime(Date.now() + later);
    app = await startApp(server, phone, user, appId);
    await vi.advanceTimersByTimeAsync(stay);
  }
  expect(server.registeredFor('push-token')).toEqual([name]);
  await app.kill();
  server.stop();
});

/** Starts, users, applications and tokens come and go on a bad line, with an app that is closed at any moment. */
async function walkWithPushes(seed: number): Promise<void> {
  const {roll, pick} = startDice(seed);
  const server = startFakeChatServer(OTHER_APP);
  const phone = new Map<string, string>();
  const story = [`walk ${seed} with pushes`];
  const tokens = ['push-token', 'calls-token'];
  let appId = 'app';

  const tellTokens = (api: Api) => {
    api.updatePushToken(tokens[0]);
    api.updateVoipPushToken(tokens[1]);
  };
  const start = async (user?: string) => {
    const started = await startApp(server, phone, user, appId);
    // `startApp` has already passed on the plain `push-token`. The current one has to follow,
    // which may be `push-token+` by now.
    tellTokens(started.api);
    return started;
  };
  const disturb = () => {
    const path = pick([PUSH, PUSH, PUSH, `${PUSH}/unregister-device`, '/livechat/handshake/appHandshake']);
    const delay = roll(12_000);
    const how = pick([{delay}, {delay, arrivesLate: true}, {status: 0}, {status: 429}, {status: 503}]);
    const rule = {path, times: 1 + roll(4), ...how};
    story.push(JSON.stringify(rule));
    server.respond(rule);
  };

  let app = await start(pick([undefined, '41']));
  const steps = {
    signIn: () => app.api.updateUser(userOf(pick(['41', '42']))),
    logOut: () => app.api.cleanUp(),
    changeToken() {
      // One of the two changes, for instance to `calls-token+`, but both are told again. The
      // checks at the end ask for the current ones.
      tokens[roll(2)] += '+';
      tellTokens(app.api);
    },
    async restart() {
      const writes = pick([0, 0, 1, 2, 3, 5, 8]);
      const user = pick([undefined, '41', '41', '42']);
      // `start` and the story read this variable, so it is set before both. The app still running
      // keeps the id it was started with.
      appId = pick([appId, appId, 'app', 'other']);
      story.push(`closed after ${writes} writes, started as ${user} of ${appId}`);
      await app.kill(writes);
      app = await start(user);
    },
    async restForDays() {
      await app.kill();
      vi.setSystemTime(Date.now() + 4 * DAY);
      // Repaired before the start, which then has a minute to settle what was left open before the
      // rest.
      server.repair();
      app = await start();
      await vi.advanceTimersByTimeAsync(60_000);
    },
  };
  await vi.advanceTimersByTimeAsync(30_000);
  for (let many = 1 + roll(6); many; many -= 1) {
    for (let more = roll(3); more; more -= 1) disturb();
    const step = pick([
      'signIn',
      'logOut',
      'changeToken',
      'restart',
      'restart',
      'restart',
      'restForDays',
    ] as const);
    await steps[step]();
    const wait = pick([0, 5, 30, 150, 1000, 4000, 12_000, 60_000]);
    story.push(`${step}, then ${wait} ms`);
    await vi.advanceTimersByTimeAsync(wait);
  }

  const findUsers = () => tokens.map(token => server.registeredFor(token));
  server.repair();
  void app.tryAgain();
  await vi.advanceTimersByTimeAsync(180_000);
  const shown = `${appId} ${app.shownUser()}`;
  // Looks for others only: if `app C_41` is there, a token registered for them and one registered
  // for nobody both pass. The check after the restart is stricter and wants exactly one user for
  // each token.
  const strangers = findUsers().map(users => users.filter(user => user !== shown));
  expect(strangers, `${story.join('\n')}\n${shown} stays`).toEqual([[], []]);
  await app.kill();
  // What could not be registered is at the next start.
  app = await start();
  await vi.advanceTimersByTimeAsync(60_000);
  const name = `${appId} ${app.shownUser()}`;
  expect(findUsers(), `${story.join('\n')}\n${name} is back`).toEqual([[name], [name]]);
  await app.kill();
  server.stop();
}

test('pushes and calls come for whoever is there, and for nobody else', async () => {
  useFakeTime();
  for (let seed = Number(FIRST); seed < Number(FIRST) + Number(WALKS); seed += 1) await walkWithPushes(seed);
}, 600_000);
