import {createListeners} from '../../../platform/listeners';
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
