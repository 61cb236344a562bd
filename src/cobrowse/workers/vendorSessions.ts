import type {Channel, Task} from 'redux-saga';
import {actionChannel, call, delay, fork, join, put, race, select, take} from 'redux-saga/effects';
import type {StoreAction} from '../../core/records';
import {to} from '../../core/utils/to';
import type {CoBrowseIO, CoBrowseSession, CreatedCoBrowseSession} from '../../platform/providers/coBrowse';
import {COBROWSE_FAILED_REASON, cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {
  COBROWSE_TYPE,
  type CobrowseState,
  SESSION_STATE,
  COBROWSE_ACTION_TYPES as TYPES,
} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {guarded} from '../../sync/workers';
import {CoBrowseManager, endVendorSession} from '../CoBrowseManager';
import {quietly} from '../quietly';

const LONGEST_TURN = 10_000;

/** The user may have ended it meanwhile, or begun another one. */
function* isWanted({messageId}: CobrowseState) {
  const known: CobrowseState = yield select(getCobrowseState);
  return known.messageId === messageId && known.sessionState !== SESSION_STATE.ENDED;
}

const fail = ({messageId, type}: CobrowseState, reason: keyof typeof COBROWSE_FAILED_REASON) =>
  put(cobrowseActions.markCobrowseSessionStartFailed({messageId, reason, type}));

/** Makes the session that the agent joins with a code, in the place of whatever is left from before. */
function* createVendorSession(coBrowseIO: CoBrowseIO, session: CobrowseState) {
  const {SESSION_CREATION_FAILED} = COBROWSE_FAILED_REASON;
  const hasEnded: boolean = yield call(quietly, () => endVendorSession(coBrowseIO));
  if (!hasEnded) yield fail(session, SESSION_CREATION_FAILED);
  if (!(yield* isWanted(session))) return;

  const [created]: [CreatedCoBrowseSession?] = yield to((async () => coBrowseIO.createSession())());
  const {session: details} = created ?? {};
  // Nobody may join any more.
  if (!(yield* isWanted(session))) yield call(quietly, () => endVendorSession(coBrowseIO));
  else if (created && details?.code) {
    created.full_device = true;
    yield put(cobrowseActions.markCobrowseSessionStarting({otp: details.code, additionalInfo: details}));
  } else yield fail(session, SESSION_CREATION_FAILED);
}

/** After a restart, the module still knows the session. The agent may not have joined it yet. */
function* restoreVendorSession(coBrowseIO: CoBrowseIO, session: CobrowseState) {
  const [found]: [CoBrowseSession?] = yield to((async () => coBrowseIO.currentSession())());
  const [isOver = true]: [boolean?] = yield to((async () => !found || found.isEnded())());
  if (!(yield* isWanted(session))) return;
  if (!found || isOver) {
    yield fail(session, COBROWSE_FAILED_REASON.RESUME_SESSION_FAILED);
    return;
  }
  if (!session.hasStarted) return;
  yield put(cobrowseActions.markCobrowseSessionStarted());
  yield put(cobrowseActions.publishCobrowseReportingEvent({type: 'RESUME_SESSION'}));
  if (found.remote_control === 'on') yield put(cobrowseActions.acceptCobrowseRemoteControlRequest());
}

function* workOnSession(type: string) {
  const coBrowseIO = CoBrowseManager.getCoBrowseIO();
  const session: CobrowseState = yield select(getCobrowseState);
  if (!coBrowseIO || session.type !== COBROWSE_TYPE.REQUEST) return;
  const work = type === TYPES.COBROWSE_SESSION_SETTING_UP ? createVendorSession : restoreVendorSession;
  yield* work(coBrowseIO, session);
}

/** The vendor's module has one session at a time. It is made and found again also while the messenger is closed. */
export function* vendorSessionWorker() {
  const changes: Channel<StoreAction> = yield actionChannel([
    TYPES.COBROWSE_SESSION_SETTING_UP,
    TYPES.COBROWSE_SESSION_RESUME_SUCCEEDED,
  ]);
  while (true) {
    const {type}: StoreAction = yield take(changes);
    const work: Task = yield fork(guarded(workOnSession), type);
    yield race([join(work), delay(LONGEST_TURN)]);
  }
}
