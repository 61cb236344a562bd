import {chatSession} from '../../core/chatSession';
import {isDoubtfulRefusal, isNetworkError, isPassingFailure} from '../../core/rest/requestError';
import {to} from '../../core/utils/to';
import {onOnlineAgain} from '../../platform/network/onlineAgain';
import {POLL_INTERVAL} from '../durations';
import type {PusherEvent} from '../events/pusherEvent';
import {serverLine} from '../serverLine';
import type {PollCursor} from './cursor';
import {fetchPusherEvents} from './eventService';

/** Gets an error only when the server could not be reached. */
export type PollListener = (error: unknown, events: PusherEvent[]) => void;

interface PollParams {
  cursor: PollCursor;
  getLastActiveTimeDifference: () => number;
}

/** So many don't happen between two polls: the server holds more. */
const FULL_PAGE = 20;

/** A poll that answers whether the next page is already waiting. */
export function getServiceForFetchingNotifications({
  emitter,
  params: {cursor, getLastActiveTimeDifference},
}: {
  emitter: PollListener;
  params: PollParams;
}): () => Promise<boolean> {
  return async () => {
    const lastActiveDiff = getLastActiveTimeDifference();
    const session = chatSession.get();
    const [page, error] = await to(fetchPusherEvents({cursor: cursor.get(), lastActiveDiff}));
    // A gateway or a hotel's sign-in page that answers in its place is not the server.
    const refusal = isDoubtfulRefusal(error) ? error.status : undefined;
    serverLine.report(!refusal && !isPassingFailure(error), refusal, session);
    if (error) {
      emitter(isNetworkError(error) ? error : undefined, []);
      return false;
    }
    const events = (page?.results ?? []).filter(Boolean);
    emitter(undefined, events);
    const hasAdvanced = cursor.advance(page?.afterCursor);
    return hasAdvanced && events.length >= FULL_PAGE;
  };
}

interface PollerOptions {
  pollInterval: number;
  /** Each gap is longer than the one before. */
  enableBackOff?: boolean;
}

/**
 * Polls again some time after the last poll has ended, so that its polls never overlap, and at once while the handler says
 * that more is waiting.
 */
export class Poller {
  private readonly baseInterval: number;
  private readonly enableBackOff: boolean;
  private interval: number;
  private timeoutId?: ReturnType<typeof setTimeout>;
  private isActive = false;
  private isResting = false;

  constructor(
    private readonly handler: () => Promise<boolean | undefined>,
    {pollInterval, enableBackOff = false}: PollerOptions,
  ) {
    if (!handler) throw new Error('No poll handler defined');
    this.baseInterval = pollInterval;
    this.interval = pollInterval;
    this.enableBackOff = enableBackOff;
  }

  start(delay = 0): void {
    if (this.isActive) return;
    this.isActive = true;
    this.pollAfter(delay);
  }

  poll(): void {
    this.pollAfter(this.interval, () => {
      if (this.enableBackOff) this.interval += this.baseInterval;
    });
  }

  /** Ends the pause before the next poll. */
  pollNow(): void {
    if (!this.isResting) return;
    clearTimeout(this.timeoutId);
    this.pollAfter(0);
  }

  stop(): void {
    this.isActive = false;
    this.isResting = false;
    clearTimeout(this.timeoutId);
    if (this.enableBackOff) this.interval = this.baseInterval;
  }

  private pollAfter(delay: number, onRested?: () => void): void {
    if (!this.isActive) return;
    this.isResting = true;
    const timeoutId = setTimeout(async () => {
      this.isResting = false;
      const isMoreWaiting = await this.handler().catch(() => false);
      // Stopped and perhaps started anew meanwhile: the newer timer has taken over.
      if (!this.isActive || this.timeoutId !== timeoutId) return;
      onRested?.();
      if (isMoreWaiting) this.pollAfter(0);
      else this.poll();
    }, delay);
    this.timeoutId = timeoutId;
  }
}

export function startNotificationPoller(
  listener: PollListener,
  {enableBackOff, ...params}: {enableBackOff?: boolean} & PollParams,
): () => void {
  const poll = getServiceForFetchingNotifications({emitter: listener, params});
  const poller = new Poller(poll, {pollInterval: POLL_INTERVAL, enableBackOff});
  poller.start(POLL_INTERVAL);
  const pollNow = () => poller.pollNow();
  const subscriptions = [onOnlineAgain(pollNow), serverLine.onPollWanted(pollNow)];
  return () => {
    for (const unsubscribe of subscriptions) unsubscribe();
    poller.stop();
  };
}
