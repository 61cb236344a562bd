/*
 * Fetches the server's events page by page and sends the user's own activity the other way. The
 * `afterCursor` of one page is meant as the `cursor` of the next fetch; keeping it in between is
 * left to the caller.
 */
import {asRecord, listOf, recordOf} from '../../core/recordReaders';
import type {LooseRecord} from '../../core/records';
import {restClient} from '../../core/rest/restClient';
import {asText} from '../../core/utils/objects';
import type {PusherEvent} from '../events/pusherEvent';

const BASE_PATH = '/livechat/event';

export interface PollPage {
  results?: PusherEvent[];
  afterCursor?: string;
}

const readPage = recordOf<PollPage>({results: listOf(asRecord), afterCursor: asText});

export async function fetchPusherEvents({
  cursor,
  lastActiveDiff,
}: {
  cursor?: string;
  lastActiveDiff?: number;
}): Promise<PollPage> {
  // Without a cursor, or with an empty one, the parameter is left out altogether.
  const query = cursor ? `?cursor=${cursor}` : '';
  const response = await restClient.post<PollPage>(
    `${BASE_PATH}/fetch-notifications${query}`,
    {lastActiveDiff},
    {headers: {'x-chat-auto': true}, backoff: true, expects: readPage},
  );
  return response.data;
}

/** Tells the server what the user does: typing, reading. */
export async function publishEvent({type, payload}: {type: string; payload?: LooseRecord}): Promise<unknown> {
  // The payload's fields lie beside `type` in the body, not under a key of their own.
  const response = await restClient.post<unknown>(`${BASE_PATH}/publish`, {type, ...payload});
  return response.data;
}
