const SHIPPING_INTERVAL = 15_000;

/** Gathers what is logged, and hands it on at once and then no more often than every 15 seconds. */
export class BackendLogTransport<Entry, Line> {
  private logQueue: Line[] = [];
  private isWaiting = false;

  constructor(
    private readonly logEventAdapter: (entry: Entry) => Line,
    private readonly logToBackend: (lines: Line[]) => void,
  ) {}

  write(entry: Entry): void {
    this.logQueue.push(this.logEventAdapter(entry));
    if (!this.isWaiting) this.flush();
  }

  /** Hands on what waits. */
  flush(): void {
    if (this.logQueue.length === 0) return;
    this.logToBackend(this.logQueue.splice(0));
    if (this.isWaiting) return;
    this.isWaiting = true;
    setTimeout(() => {
      this.isWaiting = false;
      this.flush();
    }, SHIPPING_INTERVAL);
  }
}
