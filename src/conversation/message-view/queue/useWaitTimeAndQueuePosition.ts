import {useEffect, useState} from 'react';
import type {ConversationId} from '../../../core/records';
import {fetchWaitTimeAndQueuePosition, type QueuePosition} from '../../../core/rest/queries';
import {getPollDelay} from './waitTime';

const NOT_WAITING: QueuePosition = {waitTime: 0, queuePosition: 0};

/** Asks the server for the user's place in the queue, now and then, for as long as there is a wait. */
export function useWaitTimeAndQueuePosition(conversationId: ConversationId | undefined): QueuePosition {
  const [status, setStatus] = useState(NOT_WAITING);

  useEffect(() => {
    if (!conversationId) return;
    let isCurrent = true;
    let timer: ReturnType<typeof setTimeout> | undefined;
    const poll = async () => {
      const answer = await fetchWaitTimeAndQueuePosition({conversationId}).catch(() => NOT_WAITING);
      if (!isCurrent) return;
      setStatus(answer);
      const delay = getPollDelay(answer);
      if (delay !== undefined) timer = setTimeout(poll, delay);
    };
    void poll();
    return () => {
      isCurrent = false;
      clearTimeout(timer);
    };
  }, [conversationId]);

  return status;
}
