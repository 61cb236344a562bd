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

/**
 * Two states of rest and the two transitions between them, so that a view in motion can be told
 * from one that has arrived.
 */
export const DRAGGABLE_VIEW_STATE = {
  MINIFIED_VIEW: 'MINIFIED_VIEW',
  EXPANDED_VIEW: 'EXPANDED_VIEW',
  ANIMATING_TO_MINIFIED_VIEW: 'ANIMATING_TO_MINIFIED_VIEW',
  ANIMATING_TO_EXPANDED_VIEW: 'ANIMATING_TO_EXPANDED_VIEW',
} as const;

/**
 * Taken from the keys, which covers the values as well only while each key equals its value.
 */
export type SnapLocation = keyof typeof SNAP_LOCATIONS;
export type DraggableViewState = keyof typeof DRAGGABLE_VIEW_STATE;
