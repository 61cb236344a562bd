import type {LooseRecord, MessageId} from '../../core/records';
import type {RestRequestContext} from '../../core/rest/httpClient';
import {restClient} from '../../core/rest/restClient';

const BASE_PATH = '/co-browse/conversation';

interface OfSession {
  /** The message that invited names the session. */
  messageId?: MessageId;
}

interface Termination extends OfSession {
  /** Whether the agent had joined. */
  markCompletedSession?: boolean;
  /** The session of the user in whose name it ends, when that may be over by now. */
  context?: RestRequestContext;
}

interface StartedSession extends OfSession {
  otp?: string;
  additionalInfo?: unknown;
}

async function post(path: string, {messageId}: OfSession, body?: LooseRecord, context?: RestRequestContext) {
  if (!messageId) throw new Error('The co-browse session has no invitation');
  await restClient.post(`${BASE_PATH}/${path}`, body, {params: {messageId}, context});
}

/** What the chat server is told and asked about co-browse sessions. Nothing here is tried twice. */
export const cobrowseService = {
  terminateCobrowseSession: ({markCompletedSession, context, ...session}: Termination) =>
    post(markCompletedSession ? 'completed' : 'cancelled', session, undefined, context),

  pushCobrowseEvent: ({actionPayload, ...session}: OfSession & {actionPayload: unknown}) =>
    post('push', session, {type: 'CO_BROWSE', payload: actionPayload}),

  pushCobrowseStatus: ({payload, ...session}: OfSession & {payload: LooseRecord}) =>
    post('push/status', session, {...payload, type: 'CO_BROWSE_STATUS'}),

  markCobrowseSessionStart: ({messageId, otp, additionalInfo}: StartedSession) =>
    cobrowseService.pushCobrowseStatus({messageId, payload: {status: 'SUCCESS', otp, additionalInfo}}),

  markCobrowseSessionStartFailed: ({messageId, reason}: OfSession & {reason: string}) =>
    cobrowseService.pushCobrowseStatus({messageId, payload: {status: 'FAILED', reason}}),

  pushCobrowseReportingEvent: ({payload, ...session}: OfSession & {payload: LooseRecord}) =>
    post('event', session, payload),

  async getIsSessionLive({messageId}: OfSession): Promise<boolean> {
    const {data} = await restClient.get(`${BASE_PATH}/session/live`, {params: {messageId}});
    return Boolean(data);
  },
};
