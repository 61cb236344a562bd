export type Listener<T> = (value: T) => void;
export type Unsubscribe = () => void;

export interface Listeners<T> {
  subscribe(listener: Listener<T>): Unsubscribe;
  emit(value: T): void;
}

/** A list of listeners. One that leaves while an event is being delivered is not called any more. */
export function createListeners<T>(): Listeners<T> {
  const entries = new Set<{listener: Listener<T>}>();
  return {
    subscribe(listener) {
      const entry = {listener};
      entries.add(entry);
      return () => {
        entries.delete(entry);
      };
    },
    emit(value) {
      for (const entry of [...entries]) {
        if (entries.has(entry)) entry.listener(value);
      }
    },
  };
}
