import {LOG_GROUPS, Logger} from '../core/logger/logger';
import type {RestRequestContext} from '../core/rest/httpClient';
import {settleWithin} from '../core/utils/settleWithin';
import {type CobrowseState, isCobrowseRunning, SESSION_STATE} from '../state/cobrowse/cobrowseReducer';
import {CoBrowseManager, endVendorSession} from './CoBrowseManager';
import {cobrowseService} from './service/cobrowseService';
import {cobrowseSessionStore} from './service/cobrowseSessionStore';
import {LONGEST_END} from './workers/endRunningSession';

/**
 * Ends a user's co-browsing with their own session, so that nobody watches the next user. After a restart only the device
 * knows of it, until the messenger is opened.
 */
export async function leaveCobrowsing(
  session: CobrowseState = {},
  leaving: Promise<RestRequestContext>,
): Promise<void> {
  const hasEnded = settleWithin(LONGEST_END, endVendorSession());
  const context = await leaving;
  const {appId = ''} = context;
  const {messageId} = isCobrowseRunning(session) ? session : ((await cobrowseSessionStore.get(appId)) ?? {});
  await cobrowseSessionStore.remove(appId);
  if (messageId) {
    const markCompletedSession = session.sessionState === SESSION_STATE.STARTED;
    cobrowseService
      .terminateCobrowseSession({messageId, markCompletedSession, context})
      .catch(error =>
        Logger.warn(LOG_GROUPS.MESSENGER, 'The agent was not told of the end of the co-browsing', error),
      );
  }
  await hasEnded;
  CoBrowseManager.getInstance().cleanup();
}
