/** Between two cards. */
export const GAP = 8;
const WIDEST_CARD = 300;
const SHARE_OF_ROW = 0.8;

/**
 * How wide cards are, and how far from the beginning of the row a card comes to rest: there it stands in the middle,
 * together with those after it that fit. Only the first one begins where the row does.
 */
export function getCarouselGeometry(rowWidth: number): {itemWidth: number; restingInset: number} {
  const itemWidth = rowWidth ? Math.min(WIDEST_CARD, SHARE_OF_ROW * rowWidth) : WIDEST_CARD;
  const fitting = Math.floor(rowWidth / itemWidth);
  const taken = (fitting + 1) * GAP + fitting * itemWidth;
  const hiddenShare = Math.max(1 - (rowWidth - taken) / (2 * itemWidth), 0);
  return {itemWidth, restingInset: itemWidth + GAP - hiddenShare * itemWidth};
}
