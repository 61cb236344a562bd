/*
 * Runs the co-browsing workers and the resend worker against a fake server and a fake vendor
 * module, and checks the requests, the state and the saved session. The set-up starts the module
 * and clears the mocks; then start() launches the workers, a test dispatches actions, and
 * settled() gives sagas, requests and storage time to finish before the assertions. Saved sessions
 * and mock behaviour would outlast a test, so both are cleared after it.
 */
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {requestFailure, startWorkers} from '../../../tests/node/workers';
import type {LooseRecord} from '../../core/records';
import {MessengerDependenciesManager} from '../../platform/dependencies';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {appServices} from '../../sync/appServices';
import {type CurrentClient, setCurrentClient} from '../../sync/currentClient';
import {messageResendWorker} from '../../sync/sending/resend';
import {CoBrowseManager} from '../CoBrowseManager';
import {leaveCobrowsing} from '../leaveCobrowsing';
import {cobrowseSessionStore} from '../service/cobrowseSessionStore';
import {endRunningSession} from './endRunningSession';
import {handleCobrowseSessionPostback} from './invitationPostback';
import {cobrowseRootWorker} from './rootWorker';

const PATH = '/co-browse/conversation';
const appId = 'shop';
/**
 * Put into a query without encoding, an id with an ampersand would fall apart into two parameters.
 * The test of what the agent is told expects 'i&1' back in one piece.
 */
const ofInvitation = {messageId: 'i&1', conversationId: '1', agentId: 'P_7'};
const request = {...ofInvitation, type: 'REQUEST'} as const;
const presentation = {
  ...ofInvitation,
  type: 'AGENT_PRESENT',
  agentPresentUrl: 'https://screen.example',
} as const;

const sdkSession = {isEnded: () => false, end: vi.fn()};
const startSdk = vi.fn();
const createSession = vi.fn();

/**
 * Kept apart from the set-up because one test starts the module a second time, with or without a
 * saved session on the device.
 */
function startModule(): void {
  const manager = CoBrowseManager.initialize();
  manager.setCoBrowsingDetails({url: 'https://sdk.example'});
  manager.startSession();
}

beforeEach(async () => {
  setCurrentClient({chatClientSettings: {appId}} as CurrentClient);
  Object.assign(appServices, {endCobrowseSession: endRunningSession, handleCobrowseSessionPostback});
  const io = {start: startSdk, stop() {}, createSession, currentSession: async () => sdkSession};
  MessengerDependenciesManager.registerImplementation('CO_BROWSE', {default: io as never});
  startModule();
  // The start is asynchronous and, with nothing saved, ends the module's kept session first.
  // Without this wait those calls could come after the clearing and be counted in a test, such as
  // the ones that expect end() once.
  await vi.waitFor(() => expect(startSdk).toHaveBeenCalled());
  vi.clearAllMocks();
  // A promise that stays pending holds the session in SETUP, so that a test can dispatch the code
  // or the failure itself. An undefined answer would count as a failed creation and send a report
  // of its own.
  createSession.mockReturnValue(new Promise(() => {}));
  vi.spyOn(console, 'warn').mockImplementation(() => {});
});

afterEach(async () => {
  // Clearing in the set-up removes recorded calls but not behaviour, so what a test taught
  // createSession, startSdk or end is taken back here.
  vi.restoreAllMocks();
  vi.resetAllMocks();
  await cobrowseSessionStore.remove(appId);
});

/**
 * Launches the workers with a server that agrees to everything: the session is live, and the
 * co-browsing calls get an empty answer. The given answers are spread last, so that a test can
 * replace one by its path.
 */
function start(answers: Record<string, () => unknown> = {}) {
  const workers = startWorkers([cobrowseRootWorker, messageResendWorker], {
    ...Object.fromEntries(
      ['push', 'push/status', 'event', 'completed', 'cancelled'].map(path => [`${PATH}/${path}`, () => '']),
    ),
    [`${PATH}/session/live`]: () => true,
    '/livechat/conversation/chatUsers': () => [],
    ...answers,
  });
  const run = ({type, payload, promise}: {type: string; payload?: unknown; promise?: never}) =>
    workers.dispatch(type, payload, promise);
  const status = (...statuses: string[]) =>
    workers.dispatch('@chat/NOTIFICATION_EVENTS_RECEIVED', {
      events: statuses.map(value => ({type: 'CO_BROWSE_STATUS', payload: {status: value}})),
    });
  // Leaves out requests outside co-browsing, such as the one for chat users, and shortens the
  // path: '/co-browse/conversation/push/status' becomes 'push/status'. The slice takes one
  // character more than PATH, for the slash.
  const sent = () =>
    workers.requests
      .filter(({path}) => path.startsWith(PATH))
      .map(({path, body}) => [path.slice(PATH.length + 1), body]);
  return {...workers, run, status, sent, session: () => workers.state().cobrowse};
}

const settled = () => new Promise(resolve => setTimeout(resolve, 20));

const {
  markCobrowseSessionStarting,
  markCobrowseSessionStarted,
  markCobrowseSessionStartFailed,
  endCobrowseSession,
  ...control
} = cobrowseActions;
/**
 * The body that the server gets for a decision on remote control: the event from tellOfControl,
 * wrapped once more with the type CO_BROWSE.
 */
const event = (state: string) => ({
  type: 'CO_BROWSE',
  payload: {type: 'REMOTE_CONTROL', payload: {status: state}},
});

// Each row gives an action, the one request that it must cause and a part of the state that
// follows. The state is matched in part, so an empty object asks nothing of it.
test.each<[string, {type: string; payload?: unknown}, unknown[], LooseRecord]>([
  [
    'the code',
    markCobrowseSessionStarting({otp: '123', additionalInfo: {code: '123'}}),
    ['push/status', {status: 'SUCCESS', otp: '123', additionalInfo: {code: '123'}, type: 'CO_BROWSE_STATUS'}],
    {sessionState: 'SETUP'},
  ],
  [
    'a session that could not be made',
    markCobrowseSessionStartFailed({...request, reason: 'SESSION_CREATION_FAILED'}),
    ['push/status', {status: 'FAILED', reason: 'SESSION_CREATION_FAILED', type: 'CO_BROWSE_STATUS'}],
    {sessionState: 'FAILED', reason: 'SESSION_CREATION_FAILED'},
  ],
  ['a cancelled session', endCobrowseSession({messageId: 'i&1'}), ['cancelled', undefined], {}],
  [
    'a session that is over',
    endCobrowseSession({messageId: 'i&1', markCompletedSession: true}),
    ['completed', undefined],
    {},
  ],
  [
    'a "Yes" to control',
    control.acceptCobrowseRemoteControlRequest({shouldNotifyAgent: true}),
    ['push', event('ACCEPT')],
    {remoteControlState: 'ACTIVE'},
  ],
  [
    'a "No" to control',
    control.rejectCobrowseRemoteControlRequest(),
    ['push', event('REJECT')],
    {remoteControlState: 'INACTIVE'},
  ],
  [
    'the end of control',
    control.endCobrowseRemoteControl(),
    ['push', event('STOP')],
    {remoteControlState: 'INACTIVE'},
  ],
])('the agent is told of %s', async (_, action, told, state) => {
  const {run, sent, session, requests} = start();
  run(cobrowseActions.initiateCobrowseSession(request));
  run(cobrowseActions.setupCobrowseSession());
  run(action);
  await settled();
  // The exact list also shows that beginning and setting up send nothing by themselves.
  expect(sent()).toEqual([told]);
  expect(requests[0].params).toEqual({messageId: 'i&1'});
  expect(session()).toMatchObject(state);
});

// This is how the vendor worker accepts control after a restart, when the module reports it as
// still on: without shouldNotifyAgent, so that no event is published.
test('control that was there before is nothing new to the agent', async () => {
  const {run, sent} = start();
  run(cobrowseActions.initiateCobrowseSession(request));
  run(control.acceptCobrowseRemoteControlRequest());
  await settled();
  expect(sent()).toEqual([]);
});

// The last column counts the calls of the module's end(). LIVE then COMPLETED takes a request to
// STARTED and to ENDED, and endSharing stops the module once; the agent ended it, so nothing is
// sent back. For a presentation the batch is dropped before its events are looked at, and the
// state stays INITIATED.
test.each([
  ['the agent joins', request, ['LIVE'], 'STARTED', 0],
  ['the agent joins and leaves', request, ['LIVE', 'COMPLETED'], 'ENDED', 1],
  ['the agent shows their own screen', presentation, ['LIVE', 'COMPLETED'], 'INITIATED', 0],
])(
  'what the server says counts for a session that it can mean: %s',
  async (_, invitation, news, state, ends) => {
    const {run, status, session, sent} = start();
    run(cobrowseActions.initiateCobrowseSession(invitation));
    status(...news);
    await settled();
    expect(session().sessionState).toBe(state);
    expect(sdkSession.end).toHaveBeenCalledTimes(ends);
    expect(sent()).toEqual([]);
  },
);

test('news of a session that nobody has begun changes nothing', () => {
  const {status, session} = start();
  status('LIVE');
  expect(session()).toEqual({});
});

test('a session is kept until it ends, and nothing of another one with it', async () => {
  const {run} = start();
  run(cobrowseActions.initiateCobrowseSession(presentation));
  // A presentation has no code to wait for, so it is saved as soon as it is initiated, with its
  // address and type.
  await settled();
  expect(await cobrowseSessionStore.get(appId)).toEqual(presentation);
  expect(await cobrowseSessionStore.get('another-app')).toBeUndefined();

  run(cobrowseActions.resetCobrowseSessionState());
  // The record of 'i&1' is still on the device when 'i2' is saved. If persist merged them in spite
  // of the different ids, agentPresentUrl and the type AGENT_PRESENT would turn up in the new
  // record.
  run(cobrowseActions.initiateCobrowseSession({...request, messageId: 'i2'}));
  run(markCobrowseSessionStarting({otp: '1'}));
  await settled();
  expect(await cobrowseSessionStore.get(appId)).toEqual({...ofInvitation, messageId: 'i2'});

  run(endCobrowseSession({endedByAgent: true}));
  await settled();
  expect(await cobrowseSessionStore.get(appId)).toBeUndefined();
});

test('a session that ends while its code is on the way stays over', async () => {
  const {run, session} = start();
  run(cobrowseActions.initiateCobrowseSession(request));
  run(markCobrowseSessionStarting({otp: '1'}));
  // The report of the code is still under way here, and the record is removed at once. When the
  // answer comes, persist finds no running session 'i&1' in the state and writes nothing;
  // otherwise the session would be back on the device after its end.
  run(endCobrowseSession({messageId: 'i&1'}));
  await settled();
  expect(session()).toEqual({});
  expect(await cobrowseSessionStore.get(appId)).toBeUndefined();
});

test('the agent gets the code, also when the messenger has closed, and none of a session that is over', async () => {
  createSession.mockResolvedValue({session: {code: '123'}});
  const {run, sent} = start();
  run(cobrowseActions.initiateCobrowseSession(request));
  run(cobrowseActions.setupCobrowseSession());
  await settled();
  const details = {status: 'SUCCESS', otp: '123', additionalInfo: {code: '123'}, type: 'CO_BROWSE_STATUS'};
  expect(sent()).toEqual([['push/status', details]]);

  // The end follows before the module has made the second session, so isWanted turns it down and
  // no second code goes out. The end carries no messageId, which is why no 'cancelled' is sent
  // either, and the count stays at one.
  run(cobrowseActions.setupCobrowseSession());
  run(endCobrowseSession({}));
  await settled();
  expect(sent()).toHaveLength(1);
});

test.each([
  ['watched', true, 'STARTED'],
  ['had yet to join', false, 'RESUMED'],
])('after a restart, the agent who %s does so still', async (_, hasJoined, sessionState) => {
  const {run, session} = start();
  run(cobrowseActions.initiateCobrowseSession(request));
  run(markCobrowseSessionStarting({otp: '1'}));
  await settled();
  // The wait before this lets the first record reach the device, so that hasStarted is merged into
  // it. On resuming, that flag decides whether restoreVendorSession moves on from RESUMED to
  // STARTED.
  if (hasJoined) run(markCobrowseSessionStarted());
  await settled();
  const saved = await cobrowseSessionStore.get(appId);
  run(cobrowseActions.resetCobrowseSessionState());
  run(cobrowseActions.resumeCobrowseSession({state: {...saved, type: 'REQUEST'}}));
  await settled();
  expect(session()).toMatchObject({messageId: 'i&1', sessionState});
});

/**
 * A function, so that the rejection comes about when the fake is called and has somebody to handle
 * it.
 */
const refuse = () => Promise.reject(requestFailure('/', 503));

// The last column counts reports of failure. When the server itself says that the session is over,
// there is nothing to tell it; when the question fails, the server is told of the failed start.
test.each([
  ['goes on', {}, {...presentation, sessionState: 'RESUMED'}, 0],
  [
    'has ended meanwhile',
    {[`${PATH}/session/live`]: () => false},
    {sessionState: 'FAILED', reason: 'RESUME_SESSION_FAILED', type: 'AGENT_PRESENT'},
    0,
  ],
  [
    'cannot be asked for',
    {[`${PATH}/session/live`]: refuse},
    {sessionState: 'FAILED', reason: 'RESUME_SESSION_FAILED', type: 'AGENT_PRESENT'},
    1,
  ],
])('after a restart, a session that %s', async (_, answers, state, reports) => {
  const {run, session, sent} = start(answers);
  run(cobrowseActions.resumeCobrowseSession({state: presentation}));
  await settled();
  expect(session()).toEqual(state);
  // The question whether the session is live goes to a co-browsing path as well, hence the filter.
  expect(sent().filter(([path]) => path === 'push/status')).toHaveLength(reports);
});

test.each([
  ['is sent again', '@conversation/MESSAGE_RESEND'],
  ['turns out to have arrived', '@chat/MESSAGE_RECEIVED'],
])('a "Yes" that could not be sent begins the session once it %s', async (_, arrival) => {
  let isOnline = false;
  const {dispatch, session, actions} = start({
    '/livechat/conversation/send': () => (isOnline ? {id: 'server-1', creationTime: 5} : refuse()),
  });
  const attachment = {type: 'ACCEPT_CO_BROWSE', messageId: 'i&1'};
  const chatMessage = {
    id: 't1',
    conversationId: '1',
    sender: 'C_1',
    messagePayload: {text: 'Yes', attachment},
  };
  const tell = async (type: string) => {
    dispatch(type, {conversationId: '1', chatMessage});
    await settled();
  };
  // The server refuses at first. The session fails, but the worker goes on waiting for the same
  // answer, which then arrives by a new sending or as the server's own copy.
  await tell('@conversation/MESSAGE_RESEND');
  expect(session()).toMatchObject({sessionState: 'FAILED', reason: 'POSTBACK_SEND_FAILED'});
  isOnline = true;
  await tell(arrival);
  expect(session()).toMatchObject({messageId: 'i&1', sessionState: 'SETUP'});
  // Two sendings of the same answer could leave two workers waiting for it; the session must be
  // set up once all the same.
  expect(actions.filter(({type}) => type === '@cobrowse/COBROWSE_SESSION_SETTING_UP')).toHaveLength(1);
});

test('a second invitation ends the first session for both sides', async () => {
  const {run, sent, session, dispatch} = start();
  const chatMessage = {id: 'i2', sender: 'P_8', creationTime: 1, messagePayload: {text: 'Look'}};
  // The invitation has to be in the conversation first: openAgentScreen looks it up there and
  // takes its sender, P_8, as the agent.
  dispatch('@chat/MESSAGE_RECEIVED', {conversationId: '1', chatMessage});
  run(cobrowseActions.initiateCobrowseSession(request));
  run(markCobrowseSessionStarted());
  const attachment = {
    type: 'CO_BROWSE_INVITE',
    buttons: [{id: 'b', type: 'OPEN_URL', url: 'https://screen.example'}],
  };
  const link = {conversationId: '1', messageId: 'i2', buttonId: 'b', attachment};
  await new Promise<unknown>((resolve, reject) => {
    // The action creator returns a function that takes resolve and reject, so the worker's outcome
    // settles this promise.
    run(cobrowseActions.openAgentPresentUrl(link)({resolve, reject}) as never);
  });
  // The first session had STARTED, so its end is reported as 'completed' and not as 'cancelled'.
  expect(sent()).toEqual([['completed', undefined]]);
  expect(sdkSession.end).toHaveBeenCalledTimes(1);
  expect(session()).toMatchObject({
    messageId: 'i2',
    agentId: 'P_8',
    agentPresentUrl: 'https://screen.example',
  });

  vi.spyOn(console, 'error').mockImplementation(() => {});
  // The message is looked up before the running session is ended, so a link to an unknown one
  // fails and leaves 'i2' as it was.
  const missing = {...link, messageId: 'i3'};
  const outcome = new Promise<unknown>((resolve, reject) => {
    run(cobrowseActions.openAgentPresentUrl(missing)({resolve, reject}) as never);
  });
  await expect(outcome).rejects.toThrow();
  expect(session().messageId).toBe('i2');
});

test.each([
  ['goes on for the user who began it', ofInvitation, () => {}, ['start']],
  ['ends before anybody else is seen', undefined, () => {}, ['end', 'start']],
  ['keeps the module from starting when it cannot be ended', undefined, refuse, ['end']],
])('a session that the module has kept %s', async (_, saved, end, calls) => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  if (saved) await cobrowseSessionStore.set(appId, saved);
  // Both mocks write to one list, because separate counts would not show which call came first.
  const made: string[] = [];
  startSdk.mockImplementation(() => made.push('start'));
  sdkSession.end.mockImplementation(() => {
    made.push('end');
    // Handed back so that the manager sees a refused end as a rejection.
    return end();
  });
  startModule();
  await settled();
  expect(made).toEqual(calls);
});

test('nobody watches on when the user leaves, also when only the device knows of the session', async () => {
  const {sent} = start();
  // The state holds no session here, so the id for 'cancelled' has to come from the saved record.
  await cobrowseSessionStore.set(appId, ofInvitation);
  await leaveCobrowsing({}, Promise.resolve({appId, userId: 'C_1'}));
  await settled();
  expect(sent()).toEqual([['cancelled', undefined]]);
  expect(sdkSession.end).toHaveBeenCalledTimes(1);
  expect(CoBrowseManager.getCoBrowseVendor()).toBeUndefined();
  expect(await cobrowseSessionStore.get(appId)).toBeUndefined();
});
