import type {Unsubscribe} from '../listeners';

/** Phones tell only text fields of keys. */
export const subscribeToKeyPresses =
  (_listener: () => void): Unsubscribe =>
  () => {};
