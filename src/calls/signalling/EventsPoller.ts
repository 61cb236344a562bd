import {to} from '../../core/utils/to';
import {appState} from '../../platform/device/appState';
import type {Unsubscribe} from '../../platform/listeners';
import type {PusherEvent} from '../../sync/events/pusherEvent';
import {fetchPusherEvents} from '../../sync/polling/eventService';

const POLL_INTERVAL = 30_000;
const RETRY_STEP = 5000;

/** Asks the server at once and then every 30 seconds for what has happened, while the app is in front. */
export class EventsPoller {
  private timer?: ReturnType<typeof setTimeout>;
  private endAppWatch?: Unsubscribe;
  /** Rises when polling begins or ends; an answer to an earlier round starts nothing. */
  private round = 0;

  constructor(
    private cursor: string,
    private readonly onAnswer: (events: PusherEvent[]) => void,
  ) {}

  start(): void {
    this.endAppWatch ??= appState.subscribe(state => {
      this.pause();
      if (state === 'active') void this.poll();
    });
    void this.poll();
  }

  stop(): void {
    this.pause();
    this.endAppWatch?.();
    this.endAppWatch = undefined;
  }

  private pause(): void {
    this.round += 1;
    clearTimeout(this.timer);
  }

  private async poll(failures = 0): Promise<void> {
    const {round, cursor} = this;
    const [page, error] = await to(fetchPusherEvents({cursor}));
    const results = page?.results;
    const events = Array.isArray(results) ? results : [];
    if (this.endAppWatch && page) {
      this.cursor = page.afterCursor || this.cursor;
      this.onAnswer(events);
    }
    if (this.round !== round) return;

    // A page may hold no more than the beginning of what there is.
    const hasMore = events.length > 0 && this.cursor !== cursor;
    const wait = error ? Math.min((failures + 1) * RETRY_STEP, POLL_INTERVAL) : hasMore ? 0 : POLL_INTERVAL;
    this.timer = setTimeout(() => void this.poll(error ? failures + 1 : 0), wait);
  }
}
