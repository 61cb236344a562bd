import {call, put, select} from 'redux-saga/effects';
import {settleWithin} from '../../core/utils/settleWithin';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {
  COBROWSE_TYPE,
  type CobrowseState,
  isCobrowseRunning,
  SESSION_STATE,
} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {endVendorSession} from '../CoBrowseManager';

/** So many milliseconds the next session waits for the module to let go of the one before. */
export const LONGEST_END = 3000;

/** There is one session at a time: before another begins, this one ends for the agent, too. */
export function* endRunningSession() {
  const session: CobrowseState = yield select(getCobrowseState);
  if (!isCobrowseRunning(session)) return;
  const {messageId, sessionState, type} = session;
  const markCompletedSession = sessionState === SESSION_STATE.STARTED;
  yield put(cobrowseActions.endCobrowseSession({messageId, markCompletedSession}));
  if (type === COBROWSE_TYPE.REQUEST) yield call(settleWithin, LONGEST_END, endVendorSession());
}
