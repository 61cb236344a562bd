import {useEffect} from 'react';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {serverClock} from '../../core/rest/serverClock';
import {toPlainRecord} from '../../core/utils/objects';
import type {PusherEvent} from '../../sync/events/pusherEvent';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useRunningCall} from '../host/runningCall';
import {type CallConversation, type CallInfo, readRecord} from '../service/callInfo';
import {EventsPoller} from './EventsPoller';

/** What the server tells of a call, by way of the real-time inbox or of the poll. */
type CallNotificationEvent = Record<string, unknown>;

interface CallNotificationHandlers {
  /** The other side has ended, dropped or declined the call. */
  onEnded(): void;
  onOfferAccepted(call: CallInfo): void;
}

/** A little more than eight hours, in seconds. */
const LOOK_BACK = 30_000;

/** What had cut a call off must not end it again once the user is back in it. */
function firstCursor(isRejoin: boolean): string {
  const now = Math.floor(serverClock.now() / 1000);
  return `A_${(isRejoin ? now : now - LOOK_BACK).toString(16)}${'0'.repeat(16)}`;
}

function flattenCallNotification({id, payload}: PusherEvent): CallNotificationEvent {
  const details = payload?.detailsForPushNotification;
  return {nid: id, ...payload, ...toPlainRecord(details)};
}

/** Listens for what happens to the running call. Each notification arrives once, whichever way is faster. */
export function useCallNotifications(isRejoin: boolean, handlers: CallNotificationHandlers): void {
  const {conversationId} = useRunningCall();
  const latest = useLatest(handlers);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a call is a rejoined one from its beginning
  useEffect(() => {
    const handled = new Set<unknown>();
    const handle = (event: CallNotificationEvent) => {
      const conversation = readRecord<CallConversation>(event.conversation);
      if ((event.videoConversationId ?? conversation.id) !== conversationId) return;
      if (event.nid !== undefined && handled.has(event.nid)) return;
      handled.add(event.nid);

      switch (event.type) {
        case 'VIDEO_CALL_ENDED':
        case 'VIDEO_CALL_DROPPED':
        case 'VIDEO_CALL_DECLINED':
          latest.current.onEnded();
          break;
        case 'VIDEO_CALL_OFFER_ACCEPTED':
          latest.current.onOfferAccepted({conversation, participant: readRecord(event.participant)});
      }
    };

    // The first answer may still tell of what had cut the call off: the cursor counts whole seconds.
    let isCatchingUp = isRejoin;
    const inbox = InternalEventEmitter.getInstance();
    const poller = new EventsPoller(firstCursor(isRejoin), events => {
      for (const event of events.map(flattenCallNotification))
        if (!isCatchingUp || event.type !== 'VIDEO_CALL_DROPPED') handle(event);
      isCatchingUp = false;
    });
    inbox.on('USER_INBOX_EVENTS', handle);
    poller.start();
    return () => {
      inbox.off('USER_INBOX_EVENTS', handle);
      poller.stop();
    };
  }, [conversationId, latest]);
}
