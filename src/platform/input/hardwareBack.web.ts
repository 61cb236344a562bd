/*
 * Hands a back press, from the page or the Escape key, to the subscribed listeners, newest first,
 * until one answers true.
 */
import type {HardwareBack} from '../services';

const listeners: {listener: () => boolean}[] = [];

/** What the phone's back button does. The page calls it too. Answers whether anyone took the press. */
export function pressHardwareBack(): boolean {
  // Walks a reversed copy, so listeners may unsubscribe during the press; `includes` skips those
  // already removed.
  for (const entry of listeners.toReversed()) {
    if (listeners.includes(entry) && entry.listener()) return true;
  }
  return false;
}

function onKeyDown(event: KeyboardEvent): void {
  if (event.key === 'Escape' && !event.defaultPrevented && pressHardwareBack()) event.preventDefault();
}

export const hardwareBack: HardwareBack = {
  subscribe(listener) {
    const entry = {listener};
    if (listeners.length === 0) globalThis.window?.addEventListener('keydown', onKeyDown);
    listeners.push(entry);
    return () => {
      const index = listeners.indexOf(entry);
      // A repeated unsubscribe must stop here, since `splice(-1, 1)` would remove the newest
      // listener instead.
      if (index < 0) return;
      listeners.splice(index, 1);
      if (listeners.length === 0) globalThis.window?.removeEventListener('keydown', onKeyDown);
    };
  },
};
