/** A place in the queue. `data` is there once the place is resolved, and may be nothing even then. */
export interface Slot<Event, Data> {
  readonly event: Event;
  data?: Data;
  isResolved: boolean;
}

/**
 * Holds events in the order of their arrival while what they need is fetched. A slow one holds back those behind it,
 * so that nothing is overtaken.
 */
export class OrderedQueue<Event, Data> {
  private slots: Slot<Event, Data>[] = [];

  append(event: Event): Slot<Event, Data> {
    const slot: Slot<Event, Data> = {event, isResolved: false};
    this.slots.push(slot);
    return slot;
  }

  /** Gives the slots that are free to go now: none while one before them is open. */
  resolve(slot: Slot<Event, Data>, data?: Data): Slot<Event, Data>[] {
    slot.data = data;
    slot.isResolved = true;
    const firstOpen = this.slots.findIndex(({isResolved}) => !isResolved);
    return this.slots.splice(0, firstOpen === -1 ? this.slots.length : firstOpen);
  }
}
