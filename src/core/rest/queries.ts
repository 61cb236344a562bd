import {restClient} from './restClient';

export async function fetchNoOfOpenConversations(): Promise<number> {
  const {data} = await restClient.get<number>('/livechat/conversation/fetchNumberOfOpenConversations', {
    expects: 'number',
  });
  return data;
}

export interface QueuePosition {
  /** Milliseconds. */
  waitTime?: number;
  queuePosition?: number;
}

export async function fetchWaitTimeAndQueuePosition({conversationId = ''} = {}): Promise<QueuePosition> {
  const {data} = await restClient.post<QueuePosition>(
    `/livechat/conversation/fetch-wait-time-and-queue-position?conversationId=${encodeURIComponent(conversationId)}`,
  );
  return data;
}
