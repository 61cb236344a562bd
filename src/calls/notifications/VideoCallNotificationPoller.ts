import {serverClock} from '../../core/rest/serverClock';
import {namesOf} from '../../core/utils/names';
import {toPlainRecord} from '../../core/utils/objects';
import type {PusherEvent} from '../../sync/events/pusherEvent';
import {fetchPusherEvents, type PollPage} from '../../sync/polling/eventService';
import {EventsPoller} from './EventsPoller';

export const VideoCallNotificationTypes = namesOf(
  'VIDEO_CALL_ENDED',
  'VIDEO_CALL_DROPPED',
  'VIDEO_CALL_DECLINED',
  'VIDEO_CALL_OFFER_ACCEPTED',
);

/** What the server tells of a call, by way of the real-time inbox or of the poll. */
export type CallNotificationEvent = Record<string, unknown>;

type Types = string | readonly string[];
type Consumer = (event: CallNotificationEvent) => void;

const POLL_INTERVAL = 30_000;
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

/** Asks the server for what happens to calls. There is one for everybody, and it only asks while somebody listens. */
export class VideoCallNotificationPoller {
  private static instance?: VideoCallNotificationPoller;

  private readonly consumers = new Map<string, readonly Consumer[]>();
  private notificationPoller?: EventsPoller<PollPage>;

  /** The one that is there, or a new one, which still has to be started. */
  static initialize(isRejoin = false): VideoCallNotificationPoller {
    VideoCallNotificationPoller.instance ??= new VideoCallNotificationPoller(isRejoin);
    return VideoCallNotificationPoller.instance;
  }

  static getInstance = () => VideoCallNotificationPoller.instance;

  /** The first answer after a rejoin may still tell of what had cut the call off: the cursor counts whole seconds. */
  private constructor(private isCatchingUp: boolean) {
    this.notificationPoller = new EventsPoller<PollPage>({
      pollInterval: POLL_INTERVAL,
      // However long the line is down, a call must hear of its end.
      maxRetryCount: Number.POSITIVE_INFINITY,
      initialCursor: firstCursor(isCatchingUp),
      service: async ({cursor}) => (this.consumers.size > 0 ? fetchPusherEvents({cursor}) : {}),
      getNextCursor: ({response, prevCursor}) => response.afterCursor || prevCursor,
      onSuccess: ({results = [], afterCursor}, {cursor}) => {
        // A page may hold no more than the beginning of what there is.
        if (results.length > 0 && afterCursor && afterCursor !== cursor) this.poll(0);
        this.deliver(results.map(flattenCallNotification));
      },
    });
  }

  getPoller = () => this.notificationPoller;

  cleanup(): void {
    this.notificationPoller?.cleanup();
    this.notificationPoller = undefined;
    if (VideoCallNotificationPoller.instance === this) VideoCallNotificationPoller.instance = undefined;
  }

  subscribe(types: Types, callback: Consumer): void {
    for (const type of [types].flat())
      this.consumers.set(type, [...(this.consumers.get(type) ?? []), callback]);
  }

  /** Whoever has subscribed twice is still called once. */
  unsubscribe(types: Types, callback: Consumer): void {
    for (const type of [types].flat()) {
      const consumers = this.consumers.get(type) ?? [];
      const left = consumers.filter((_, index) => index !== consumers.indexOf(callback));
      if (left.length > 0) this.consumers.set(type, left);
      else this.consumers.delete(type);
    }
  }

  subscribeOnce(types: Types, callback: Consumer): void {
    const once: Consumer = event => {
      this.unsubscribe(types, once);
      callback(event);
    };
    this.subscribe(types, once);
  }

  /** Asks once more, out of turn. */
  poll(delay = 5000): void {
    setTimeout(() => void this.notificationPoller?.poll(), delay);
  }

  private deliver(events: CallNotificationEvent[]): void {
    const {VIDEO_CALL_DROPPED} = VideoCallNotificationTypes;
    const news = this.isCatchingUp ? events.filter(({type}) => type !== VIDEO_CALL_DROPPED) : events;
    this.isCatchingUp = false;
    for (const event of news)
      for (const consumer of this.consumers.get(String(event.type)) ?? []) consumer(event);
  }
}
