/** A finger is never quite still: only what moves further is dragged. */
export const DRAG_START = 4;

/** Where a small view that can be dragged comes to rest. */
export const SNAP_LOCATIONS = {
  TOP_LEFT: 'TOP_LEFT',
  BOTTOM_LEFT: 'BOTTOM_LEFT',
  TOP_RIGHT: 'TOP_RIGHT',
  BOTTOM_RIGHT: 'BOTTOM_RIGHT',
  TOP_MID: 'TOP_MID',
  BOTTOM_MID: 'BOTTOM_MID',
  LEFT_MID: 'LEFT_MID',
  RIGHT_MID: 'RIGHT_MID',
} as const;

export const DRAGGABLE_VIEW_STATE = {
  MINIFIED_VIEW: 'MINIFIED_VIEW',
  EXPANDED_VIEW: 'EXPANDED_VIEW',
  ANIMATING_TO_MINIFIED_VIEW: 'ANIMATING_TO_MINIFIED_VIEW',
  ANIMATING_TO_EXPANDED_VIEW: 'ANIMATING_TO_EXPANDED_VIEW',
} as const;

export type SnapLocation = keyof typeof SNAP_LOCATIONS;
export type DraggableViewState = keyof typeof DRAGGABLE_VIEW_STATE;

export interface Edges {
  top: number;
  right: number;
  bottom: number;
  left: number;
}

interface Size {
  width: number;
  height: number;
}

export interface Point {
  x: number;
  y: number;
}

/** The upper left corner of a small view at a place of rest, as far from the edges as the margins say. */
export function restingPoint(location: SnapLocation, area: Size, view: Size, margins: Edges): Point {
  const [left, right] = [margins.left, area.width - view.width - margins.right];
  const [top, bottom] = [margins.top, area.height - view.height - margins.bottom];
  const [middleX, middleY] = [(left + right) / 2, (top + bottom) / 2];
  const x = location.includes('LEFT') ? left : location.includes('RIGHT') ? right : middleX;
  const y = location.includes('TOP') ? top : location.includes('BOTTOM') ? bottom : middleY;
  return {x, y};
}

export const CORNERS = ['TOP_LEFT', 'TOP_RIGHT', 'BOTTOM_LEFT', 'BOTTOM_RIGHT'] as const;
const FROM_BOUNDS = 12;

/** A small view rests a little further in than it can be dragged. */
export const marginsWithin = ({top, left, right, bottom}: Edges): Edges => ({
  top: top + FROM_BOUNDS,
  left: left + FROM_BOUNDS,
  right: right + FROM_BOUNDS,
  bottom: bottom + FROM_BOUNDS,
});

export const keepWithin = ({x, y}: Point, area: Size, view: Size, bounds: Edges): Point => ({
  x: Math.min(Math.max(x, bounds.left), area.width - view.width - bounds.right),
  y: Math.min(Math.max(y, bounds.top), area.height - view.height - bounds.bottom),
});

export const nearestPoint = (to: Point, points: readonly Point[]): Point =>
  points.reduce((best, point) =>
    Math.hypot(point.x - to.x, point.y - to.y) < Math.hypot(best.x - to.x, best.y - to.y) ? point : best,
  );
