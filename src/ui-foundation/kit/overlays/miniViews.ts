import {createListeners, type Unsubscribe} from '../../../platform/listeners';
import type {Point, SnapLocation} from './draggableView';

/** Where a small view rests. */
export interface Rest {
  location: SnapLocation;
  point: Point;
}

/** Those that are small now. Each has a corner of its own, or one would hide the other. */
export const smallViews = new Set<{current: Rest}>();

const requests = createListeners<void>();

/** Tells when the user wants to see the scenes, which a view that fills the messenger hides. */
export const subscribeToScenesWanted = requests.subscribe;

/** A call or an agent's screen becomes small and goes on. */
export const makeWayForScenes = (): void => requests.emit();

const backHandlers = new Set<() => boolean>();

/** What the phone's back button does in a view that can fill the messenger. It answers whether it has taken the press. */
export function registerBackHandler(handler: () => boolean): Unsubscribe {
  backHandlers.add(handler);
  return () => void backHandlers.delete(handler);
}

/** Takes a step back in the view that fills the messenger. False when the scenes are what the user sees. */
export const goBackInFullView = (): boolean => [...backHandlers].reverse().some(handler => handler());
