import {namesOf} from '../../core/utils/names';
import {to} from '../../core/utils/to';
import {appState} from '../../platform/device/appState';

const POLL_INTERVAL = 60_000;
const RETRY_STEP = 5000;

interface Request {
  cursor?: string;
}

interface EventsPollerOptions<Answer> {
  service: (request: Request) => Promise<Answer>;
  initialCursor?: string;
  /** Where the next request goes on. Without it none has a cursor. */
  getNextCursor?: (last: {response: Answer; prevCursor?: string}) => string | undefined;
  onSuccess?: (response: Answer, request: Request) => void;
  onError?: (error: Error, attempt: Request & {retryAttempt: number}) => void;
  onMaxAttemptsReached?: (error: Error, request: Request) => void;
  pollInterval?: number;
  /** After so many attempts more it waits until the app comes to the front again. */
  maxRetryCount?: number;
}

/** Asks a service at once and then again and again for what has happened, while the app is in front. */
export class EventsPoller<Answer> {
  static readonly Status = namesOf('UNKNOWN', 'IN_PROGRESS', 'PAUSED', 'STOPPED');

  private pollingStatus: keyof typeof EventsPoller.Status = 'UNKNOWN';
  private cursor?: string;
  private pollInterval: number;
  private retryCount = 0;
  private timer?: ReturnType<typeof setTimeout>;
  private readonly endAppWatch: () => void;

  constructor(private readonly options: EventsPollerOptions<Answer>) {
    this.cursor = options.initialCursor;
    this.pollInterval = options.pollInterval || POLL_INTERVAL;
    this.endAppWatch = appState.subscribe(state => (state === 'active' ? this.resume() : this.pause()));
  }

  getPollingStatus = () => this.pollingStatus;

  start(): void {
    if (this.pollingStatus === 'IN_PROGRESS') return;
    this.pollingStatus = 'IN_PROGRESS';
    this.retryCount = 0;
    void this.poll();
  }

  resume(): void {
    this.start();
  }

  pause(): void {
    clearTimeout(this.timer);
    if (this.pollingStatus === 'IN_PROGRESS') this.pollingStatus = 'PAUSED';
  }

  stop({resetCursor, resetPollInterval}: {resetCursor?: string; resetPollInterval?: number} = {}): void {
    this.pause();
    this.pollingStatus = 'STOPPED';
    this.cursor = resetCursor;
    this.pollInterval = resetPollInterval || POLL_INTERVAL;
  }

  cleanup(): void {
    this.stop();
    this.endAppWatch();
  }

  /** Asks once, at once. What is answered while the poller rests counts too, but leads to no further request. */
  async poll({cursor = this.cursor}: Request = {}): Promise<void> {
    const {service, getNextCursor, onSuccess, onError, onMaxAttemptsReached, maxRetryCount} = this.options;
    const [response, error] = await to(service({cursor}));
    if (!error) {
      this.retryCount = 0;
      this.cursor = getNextCursor?.({response, prevCursor: this.cursor});
      this.pollAfter(this.pollInterval);
      onSuccess?.(response, {cursor});
      return;
    }
    onError?.(error, {cursor, retryAttempt: this.retryCount + 1});
    if (this.pollingStatus !== 'IN_PROGRESS') return;
    if (this.retryCount === (maxRetryCount || 5)) {
      this.stop();
      onMaxAttemptsReached?.(error, {cursor});
      return;
    }
    this.retryCount += 1;
    this.pollAfter(Math.min(this.retryCount * RETRY_STEP, this.pollInterval));
  }

  private pollAfter(delay: number): void {
    clearTimeout(this.timer);
    if (this.pollingStatus === 'IN_PROGRESS') this.timer = setTimeout(() => void this.poll(), delay);
  }
}
