/** A row of equally wide items, measured from where lines begin. */
export interface SnapGeometry {
  itemCount: number;
  /** Of the row on the screen. */
  width: number;
  itemWidth: number;
  gap: number;
  /** How far from the beginning of the row each item comes to rest, where there is room for that. */
  restingInset: number;
}

/** How much of an item must be on the screen for it to count as visible. */
const VISIBLE_PART = 0.99;

export const getContentWidth = ({itemCount, width, itemWidth, gap}: SnapGeometry): number =>
  Math.max(itemCount * (itemWidth + gap) - gap, width);

/** The scroll offset at which an item is at rest. */
export function getRestingOffset(geometry: SnapGeometry, index: number): number {
  const {width, itemWidth, gap, restingInset} = geometry;
  const offset = index * (itemWidth + gap) - restingInset;
  return Math.min(Math.max(offset, 0), getContentWidth(geometry) - width);
}

export function getVisibleItems({itemCount, width, itemWidth, gap}: SnapGeometry, offset: number): number[] {
  const isVisible = (index: number) => {
    const start = index * (itemWidth + gap) - offset;
    const shown = Math.min(start + itemWidth, width) - Math.max(start, 0);
    return shown >= itemWidth * VISIBLE_PART;
  };
  return Array.from({length: itemCount}, (_, index) => index).filter(isVisible);
}
