/**
 * Remembers the ids of up to 500 events and whether polling is under way, in one shared instance
 * that is made on first use. Adding to a full memory pushes out the id that has been there
 * longest.
 */
const REMEMBERED_IDS = 500;

/** The latest ids: what comes again is told by them. */
export class ReceivedEventIds {
  private readonly ids = new Set<string>();

  add(id: string): void {
    if (this.ids.size >= REMEMBERED_IDS) {
      // A set iterates in the order of insertion, so its first entry is the oldest.
      const [oldest] = this.ids;
      if (oldest !== undefined) this.ids.delete(oldest);
    }
    this.ids.add(id);
  }

  has(id: string | undefined): boolean {
    // An event without an id counts as not yet received.
    return id !== undefined && this.ids.has(id);
  }

  clear(): void {
    this.ids.clear();
  }
}

/** What the connection with the delayed poller knows, for the life of the process. */
export class NotificationEventRegistry {
  private static instance?: NotificationEventRegistry;

  private readonly receivedEventIds = new ReceivedEventIds();
  private isPollingInProgress = false;

  static initialize(): NotificationEventRegistry {
    // Replaces the shared instance, so ids and polling state start empty; whoever still holds the
    // former one keeps its old state.
    NotificationEventRegistry.instance = new NotificationEventRegistry();
    return NotificationEventRegistry.instance;
  }

  static getInstance(): NotificationEventRegistry {
    return NotificationEventRegistry.instance ?? NotificationEventRegistry.initialize();
  }

  addEvent(id: string): void {
    this.receivedEventIds.add(id);
  }

  has(id: string | undefined): boolean {
    return this.receivedEventIds.has(id);
  }

  clear(): void {
    this.receivedEventIds.clear();
  }

  getPollingStatus(): boolean {
    return this.isPollingInProgress;
  }

  updatePollingStatus(isInProgress: boolean): void {
    this.isPollingInProgress = isInProgress;
  }

  /**
   * Empties the instance but keeps it, so references to it stay valid.
   */
  cleanup(): void {
    this.clear();
    this.isPollingInProgress = false;
  }
}
