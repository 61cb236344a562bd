import {LOG_GROUPS, Logger} from '../core/logger/logger';
import type {RestRequestContext} from '../core/rest/httpClient';
import {settleWithin} from '../core/utils/settleWithin';
import {type CobrowseState, isCobrowseRunning, SESSION_STATE} from '../state/cobrowse/cobrowseReducer';
import {CoBrowseManager, endVendorSession} from './CoBrowseManager';
import {cobrowseService} from './service/cobrowseService';
import {cobrowseSessionStore} from './service/cobrowseSessionStore';
import {LONGEST_END} from './workers/endRunningSession';

interface LeavingUser {
  appId?: string;
  /** What the store still knows of a session. */
  session?: CobrowseState;
  /** The agent's side is told in the name of the user who leaves. */
  context: Promise<RestRequestContext>;
}

/** Ends a user's co-browsing with their own session, so that nobody watches the next user. */
export async function leaveCobrowsing({appId, session, context}: LeavingUser): Promise<void> {
  void tellAgent({appId, session, context}).catch(error =>
    Logger.warn(LOG_GROUPS.MESSENGER, 'The agent was not told of the end of the co-browsing', error),
  );
  await settleWithin(LONGEST_END, endVendorSession());
  CoBrowseManager.getInstance().cleanup();
}

/** After a restart only the device knows of a session until the messenger is opened. */
async function tellAgent({appId = '', session = {}, context}: LeavingUser): Promise<void> {
  const saved = cobrowseSessionStore.get(appId);
  const {messageId} = isCobrowseRunning(session) ? session : ((await saved) ?? {});
  await cobrowseSessionStore.remove(appId);
  const markCompletedSession = session.sessionState === SESSION_STATE.STARTED;
  if (messageId)
    await cobrowseService.terminateCobrowseSession({messageId, markCompletedSession, context: await context});
}
