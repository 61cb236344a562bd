import type {Unsubscribe} from '../listeners';

/** Hears of every key, wherever the focus is. */
export function subscribeToKeyPresses(listener: () => void): Unsubscribe {
  window.addEventListener('keydown', listener);
  return () => window.removeEventListener('keydown', listener);
}
