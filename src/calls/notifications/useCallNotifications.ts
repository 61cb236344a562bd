import {useEffect} from 'react';
import {InternalEventEmitter} from '../../core/events/internalEvents';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useRunningCall} from '../host/runningCall';
import {type CallConversation, type CallInfo, readRecord} from '../service/callInfo';
import {
  type CallNotificationEvent,
  VideoCallNotificationPoller,
  VideoCallNotificationTypes,
} from './VideoCallNotificationPoller';

const {VIDEO_CALL_ENDED, VIDEO_CALL_DROPPED, VIDEO_CALL_DECLINED, VIDEO_CALL_OFFER_ACCEPTED} =
  VideoCallNotificationTypes;

interface CallNotificationHandlers {
  /** The other side has ended, dropped or declined the call. */
  onEnded(): void;
  onOfferAccepted(call: CallInfo): void;
}

/** Listens for what the other side does with the running call. */
export function useCallNotifications(isRejoin: boolean, handlers: CallNotificationHandlers): void {
  useNotificationSubscription(isRejoin, event => {
    switch (event.type) {
      case VIDEO_CALL_ENDED:
      case VIDEO_CALL_DROPPED:
      case VIDEO_CALL_DECLINED:
        handlers.onEnded();
        break;
      case VIDEO_CALL_OFFER_ACCEPTED:
        handlers.onOfferAccepted({
          conversation: readRecord(event.conversation),
          participant: readRecord(event.participant),
        });
    }
  });
}

/** Each notification of the running call arrives once, by the inbox or the poll, whichever is faster. */
function useNotificationSubscription(
  isRejoin: boolean,
  handleEvent: (event: CallNotificationEvent) => void,
): void {
  const {conversationId} = useRunningCall();
  const latest = useLatest(handleEvent);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a call is a rejoined one from its beginning
  useEffect(() => {
    const handled = new Set<unknown>();
    const handle = (event: CallNotificationEvent) => {
      const {id} = readRecord<CallConversation>(event.conversation);
      if ((event.videoConversationId ?? id) !== conversationId) return;
      if (event.nid !== undefined && handled.has(event.nid)) return;
      handled.add(event.nid);
      latest.current(event);
    };

    const types = Object.values(VideoCallNotificationTypes);
    const inbox = InternalEventEmitter.getInstance();
    const poller = VideoCallNotificationPoller.initialize(isRejoin);
    inbox.on('USER_INBOX_EVENTS', handle);
    poller.subscribe(types, handle);
    poller.getPoller()?.start();
    return () => {
      inbox.off('USER_INBOX_EVENTS', handle);
      poller.unsubscribe(types, handle);
      poller.cleanup();
    };
  }, [conversationId, latest]);
}
