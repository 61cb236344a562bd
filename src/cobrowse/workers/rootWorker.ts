/*
 * Starts the co-browsing workers side by side and turns the server's status events into session
 * actions. A batch of notifications is filtered for co-browsing statuses, which are handled in
 * their order. What follows from the resulting start or end is left to cobrowseWorkers.
 */
import {all, call, put, select} from 'redux-saga/effects';
import type {LooseRecord} from '../../core/records';
import {CHAT_ACTION_TYPES} from '../../state/actions/types';
import {cobrowseActions} from '../../state/cobrowse/cobrowseActions';
import {COBROWSE_TYPE, type CobrowseState} from '../../state/cobrowse/cobrowseReducer';
import {getCobrowseState} from '../../state/rootState';
import {INBOX_EVENT_TYPES} from '../../sync/events/pusherEvent';
import {onEvery} from '../../sync/workers';
import {cobrowseWorkers} from './cobrowseWorkers';
import {vendorSessionWorker} from './vendorSessions';

interface Batch {
  events: {type: string; payload: LooseRecord}[];
}

/** What the server says of the agent's part. It names no session, so it counts for the one that there is. */
function* consumeStatusEvents({payload: {events}}: {payload: Batch}) {
  const {type}: CobrowseState = yield select(getCobrowseState);
  // Without a session the type is undefined, so the batch is dropped in that case as well as for
  // the agent's own screen.
  if (type !== COBROWSE_TYPE.REQUEST) return;
  for (const {payload} of events.filter(event => event.type === INBOX_EVENT_TYPES.CO_BROWSE_STATUS)) {
    // Read anew for each event, since the one before may have changed the session.
    const session: CobrowseState = yield select(getCobrowseState);
    if (payload.status === 'LIVE' && session.type) yield put(cobrowseActions.markCobrowseSessionStarted());
    if (payload.status === 'COMPLETED') yield put(cobrowseActions.endCobrowseSession({endedByAgent: true}));
  }
}

export function* consumeCobrowseStatusEvents() {
  yield onEvery(CHAT_ACTION_TYPES.NOTIFICATION_EVENTS_RECEIVED, consumeStatusEvents);
}

export function* cobrowseRootWorker() {
  yield all([call(cobrowseWorkers), call(consumeCobrowseStatusEvents), call(vendorSessionWorker)]);
}
