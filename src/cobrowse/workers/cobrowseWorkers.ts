/*
 * Turns co-browsing actions into their effects on the server, the vendor's module and the record
 * on the device. The sagas pass work on through further actions: a code that the server has
 * accepted leads to a persist action, and a failed start becomes a failed session once it is
 * reported. Requests and storage take time, in which the user may end the session or begin
 * another, so several sagas read the state again afterwards and compare the message id before they
 * go on.
 */
import {all, call, put, select} from 'redux-saga/effects';
import {logError} from '../../core/crash/crashReporting';
import type {ChatMessage, ConversationId, LooseRecord, MessageId, StoreAction} from '../../core/records';
import {
  COBROWSE_FAILED_REASON,
  type CobrowseEvent,
  type CobrowseFailure,
  cobrowseActions,
  type SavedCobrowseSession,
  type SessionEnd,
} from '../../state/cobrowse/cobrowseActions';
import {
  COBROWSE_TYPE,
  type CobrowseState,
  isCobrowseRunning,
  COBROWSE_ACTION_TYPES as TYPES,
} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {currentClient} from '../../sync/currentClient';
import {findMessage} from '../../sync/sending/findMessage';
import {optimisticallyUpdateChatMessage} from '../../sync/sending/templateUpdates';
import {resolveNewUsers} from '../../sync/users/resolveUsers';
import {answering, onEvery} from '../../sync/workers';
import {endVendorSession} from '../CoBrowseManager';
import {cobrowseService} from '../service/cobrowseService';
import {cobrowseSessionStore} from '../service/cobrowseSessionStore';
import {endRunningSession} from './endRunningSession';

/**
 * The id alone is not enough, since a session that has failed or ended may still carry it.
 */
const isSameSession = (session: CobrowseState, messageId: MessageId | undefined) =>
  session.messageId === messageId && isCobrowseRunning(session);

/** The agent can join once the server knows the code. */
function* reportStart({payload}: {payload: {otp?: string; additionalInfo?: unknown}}) {
  // Taken before the request, so that what is compared and saved later belongs to the session of
  // this code, whatever the state holds by then.
  const {messageId, conversationId, agentId, type}: CobrowseState = yield select(getCobrowseState);
  try {
    yield call(cobrowseService.markCobrowseSessionStart, {messageId, ...payload});
  } catch (error) {
    logError(error);
    // If the user has left 'i&1' and begun 'i2' during the request, the failure of the first must
    // not mark the second as failed.
    const session: CobrowseState = yield select(getCobrowseState);
    const {OTP_SEND_FAILED: reason} = COBROWSE_FAILED_REASON;
    if (isSameSession(session, messageId))
      yield put(cobrowseActions.markCobrowseSessionFailed({reason, type}));
    return;
  }
  // The type is left out: useResumeSession reads a record without one as a REQUEST.
  yield put(cobrowseActions.persistCobrowseSession({state: {messageId, conversationId, agentId}}));
}

/**
 * The way for failures that the agent must hear of. It ends in markCobrowseSessionFailed, on which
 * endSharing and forget act; dispatching that one directly skips the report.
 */
function* reportFailure({payload: {messageId, reason, type}}: {payload: CobrowseFailure}) {
  yield call(cobrowseService.markCobrowseSessionStartFailed, {messageId, reason});
  yield put(cobrowseActions.markCobrowseSessionFailed({type, reason}));
}

function* reportEnd({payload: {endedByAgent, ...session}}: {payload: SessionEnd}) {
  // An end that came from the agent is not reported back, and without an id there is no session to
  // name.
  if (!endedByAgent && session.messageId) yield call(cobrowseService.terminateCobrowseSession, session);
}

/** The messenger may be closed, and then nobody else would stop the sharing. */
function* endSharing({payload}: {payload: SessionEnd & Partial<CobrowseFailure>}) {
  // The reducer has already handled the action, so this relies on the type still being in the
  // state after an end by the agent or a failure.
  const {type}: CobrowseState = yield select(getCobrowseState);
  const isOver = payload.endedByAgent || payload.reason === COBROWSE_FAILED_REASON.RESUME_SESSION_FAILED;
  // An end from the user's side is not handled here; endRunningSession, for one, ends the module's
  // session itself and waits for it.
  if (isOver && type === COBROWSE_TYPE.REQUEST) yield call(endVendorSession);
}

/**
 * Returns a saga for onEvery to run, hence the second pair of brackets where ACCEPT calls it
 * directly. The event takes the way through an action, and publishEvent adds the message id.
 */
const tellOfControl = (status: 'ACCEPT' | 'REJECT' | 'STOP') =>
  function* () {
    yield put(cobrowseActions.publishCobrowseEvent({type: 'REMOTE_CONTROL', payload: {status}}));
  };

function* publishEvent({payload: actionPayload}: {payload: CobrowseEvent}) {
  const {messageId}: CobrowseState = yield select(getCobrowseState);
  yield call(cobrowseService.pushCobrowseEvent, {messageId, actionPayload});
}

function* publishReport({payload}: {payload: LooseRecord}) {
  const {messageId}: CobrowseState = yield select(getCobrowseState);
  yield call(cobrowseService.pushCobrowseReportingEvent, {messageId, payload});
}

function* resume({payload}: {payload: {state: SavedCobrowseSession}}) {
  const {messageId, conversationId, agentId, type} = payload.state;
  const reason = COBROWSE_FAILED_REASON.RESUME_SESSION_FAILED;
  try {
    // Both requests run side by side, and a failure of either leads to the catch.
    const [isLive]: [boolean] = yield all([
      call(cobrowseService.getIsSessionLive, {messageId}),
      call(resolveNewUsers, {sender: agentId, conversationId}),
    ]);
    // The user may have begun another one meanwhile.
    const session: CobrowseState = yield select(getCobrowseState);
    if (isCobrowseRunning(session)) return;
    yield put(
      isLive
        ? cobrowseActions.resumeCobrowseSessionSucceeded(payload)
        : cobrowseActions.markCobrowseSessionFailed({reason, type}),
    );
  } catch (error) {
    // Unlike the branch for a session that is no longer live, this one also reports the failure to
    // the server.
    yield put(cobrowseActions.markCobrowseSessionStartFailed({messageId, reason, type}));
    throw error;
  }
}

/** Of an earlier session nothing stays. One that has ended meanwhile is not kept. */
function* persist({payload: {state: saved}}: {payload: {state: SavedCobrowseSession}}) {
  const appId = currentClient.getAppSettings()?.appId;
  // Records are kept under the app id, so without one there is no place to save to.
  if (!appId) return;
  const known: SavedCobrowseSession | undefined = yield call(cobrowseSessionStore.get, appId);
  // Read after the device has answered: an end during that time has already had its record
  // removed, and writing now would bring it back.
  const session: CobrowseState = yield select(getCobrowseState);
  if (!isSameSession(session, saved.messageId)) return;
  // With a known {messageId: 'i&1', agentId: 'P_7'}, saving {messageId: 'i&1', hasStarted: true}
  // keeps the agent. If the ids differ, false is spread, which adds nothing.
  yield call(cobrowseSessionStore.set, appId, {...(known?.messageId === saved.messageId && known), ...saved});
}

/** After a restart nobody else tells that the agent watches. */
function* persistStart() {
  const {messageId, type}: CobrowseState = yield select(getCobrowseState);
  if (type === COBROWSE_TYPE.REQUEST)
    yield put(cobrowseActions.persistCobrowseSession({state: {messageId, hasStarted: true}}));
}

function* forget() {
  const appId = currentClient.getAppSettings()?.appId;
  if (appId) yield call(cobrowseSessionStore.remove, appId);
}

/**
 * The agent's own screen needs no code, so its record is written at the beginning; a request waits
 * for reportStart.
 */
function* persistAgentScreen({payload}: {payload: SavedCobrowseSession}) {
  if (payload.type === COBROWSE_TYPE.AGENT_PRESENT)
    yield put(cobrowseActions.persistCobrowseSession({state: payload}));
}

interface OpenedLink {
  conversationId?: ConversationId;
  messageId?: MessageId;
  url?: string;
}

function* openAgentScreen({payload}: StoreAction) {
  const {conversationId, messageId, url} = payload as OpenedLink;
  const chatMessage: ChatMessage | undefined = yield select(findMessage, conversationId, messageId);
  // Has to come before the running session is ended, so that a link without its message costs the
  // user nothing.
  if (!chatMessage) throw new Error('The invitation to the agent’s screen is missing');
  const running: CobrowseState = yield select(getCobrowseState);
  // Opening the link again while its session runs keeps that session and just updates the message.
  if (!isSameSession(running, messageId)) {
    // Must be through before the new session is initiated, because the state has room for one and
    // the end would otherwise hit the new one.
    yield* endRunningSession();
    yield put(
      cobrowseActions.initiateCobrowseSession({
        messageId,
        conversationId,
        agentId: chatMessage.sender,
        agentPresentUrl: url,
        type: COBROWSE_TYPE.AGENT_PRESENT,
      }),
    );
  }
  yield* optimisticallyUpdateChatMessage({chatMessage, conversationId, params: {}});
}

/** What follows from each action, for the server, the device and the saved session. */
export function* cobrowseWorkers() {
  // An end has separate listeners for the server, the sharing and the saved record, so the record
  // need not wait for the server's answer.
  yield all([
    onEvery(TYPES.COBROWSE_SESSION_STARTING, reportStart),
    onEvery(TYPES.COBROWSE_SESSION_START_FAILED, reportFailure),
    onEvery(TYPES.COBROWSE_SESSION_ENDED, reportEnd),
    onEvery([TYPES.COBROWSE_SESSION_ENDED, TYPES.COBROWSE_SESSION_FAILED], endSharing),
    onEvery([TYPES.COBROWSE_SESSION_ENDED, TYPES.COBROWSE_SESSION_FAILED], forget),
    onEvery<{shouldNotifyAgent?: boolean}>(TYPES.COBROWSE_REMOTE_CONTROL_ACCEPT, function* ({payload}) {
      if (payload.shouldNotifyAgent) yield* tellOfControl('ACCEPT')();
    }),
    onEvery(TYPES.COBROWSE_REMOTE_CONTROL_REJECT, tellOfControl('REJECT')),
    onEvery(TYPES.COBROWSE_REMOTE_CONTROL_END, tellOfControl('STOP')),
    onEvery(TYPES.COBROWSE_EVENT_PUBLISH, publishEvent),
    onEvery(TYPES.COBROWSE_REPORTING_EVENT_PUBLISH, publishReport),
    onEvery(TYPES.COBROWSE_SESSION_RESUME, resume),
    onEvery(TYPES.COBROWSE_SESSION_PERSIST, persist),
    onEvery(TYPES.COBROWSE_SESSION_STARTED, persistStart),
    onEvery(TYPES.COBROWSE_SESSION_INITIATED, persistAgentScreen),
    onEvery(TYPES.OPEN_AGENT_PRESENT_URL, answering(openAgentScreen)),
  ]);
}
