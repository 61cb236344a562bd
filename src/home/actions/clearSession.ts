import {InternalEventEmitter} from '../../core/events/internalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {getSessionContext, restClient} from '../../core/rest/restClient';
import {to} from '../../core/utils/to';
import {currentClient} from '../../sync/currentClient';

export const closeSessionApi = {
  /** Ends a session on the server, which need not be the one that runs at the moment. */
  async clearSession(session: RestRequestContext): Promise<unknown> {
    const {data} = await restClient.post('/livechat/event/close-session', undefined, {context: session});
    return data;
  },
};

async function closeOnServer(session: RestRequestContext): Promise<unknown> {
  // The logout still withdraws the device's push registration in the name of the session.
  await currentClient.get()?.underWay;
  const [data, error] = await to(closeSessionApi.clearSession(session));
  if (error) Logger.warn(LOG_GROUPS.HOME_ACTION, 'The session could not be closed on the server', error);
  return data;
}

export const sessionClearService = {
  /** Signs the user out of this device, with all that it keeps of them. The local session is gone whatever the server says. */
  async clearSession(): Promise<unknown> {
    // The logout deletes the token, and the next session has another one.
    const session = await getSessionContext();
    InternalEventEmitter.getInstance().emit('CLEAR_USER_SESSION');
    return closeOnServer(session);
  },
};
