/** A drag along the axis of a scene; forward is the direction in which a scene is swiped away. */
export interface Drag {
  /** How far from the edge the finger came down. */
  start: number;
  moved: number;
  /** Layout units for each millisecond. */
  speed: number;
}

interface Axis {
  isVertical: boolean;
  isRTL: boolean;
  windowWidth: number;
}

interface Gesture {
  moveX: number;
  moveY: number;
  dx: number;
  dy: number;
  vx: number;
  vy: number;
}

const EDGE = 25;
const TOP_EDGE = 150;
const FIRST_MOVE = 20;
const FLICK = 0.5;

/** Takes the scenes to their place once the finger has let go. */
export const SWIPE_SPRING = {stiffness: 5000, damping: 600, mass: 3};

export function toDrag(
  {moveX, moveY, dx, dy, vx, vy}: Gesture,
  {isVertical, isRTL, windowWidth}: Axis,
): Drag {
  if (isVertical) return {start: moveY - dy, moved: dy, speed: vy};
  return isRTL
    ? {start: windowWidth - (moveX - dx), moved: -dx, speed: -vx}
    : {start: moveX - dx, moved: dx, speed: vx};
}

export const isSwipe = ({start, moved}: Drag, isVertical: boolean): boolean =>
  start <= (isVertical ? TOP_EDGE : EDGE) && Math.abs(moved) > FIRST_MOVE;

/** Where the scenes stand during a drag: between the scene on top and the one below. */
export const dragTo = (from: number, {moved}: Drag, size: number, index: number): number =>
  Math.min(index, Math.max(index - 1, from - moved / size));

/** Whether the scene goes when the finger is lifted. */
export const isSwipedAway = ({speed}: Drag, position: number, index: number): boolean =>
  speed >= -FLICK && (speed > FLICK || position <= index - 0.5);
