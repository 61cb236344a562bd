const ITEM_GAP = 6;
const SIDE_MARGIN = 6;
const ITEMS_IN_A_ROW = {portrait: 3, landscape: 10};
const DEFAULT_LIMIT = 1;

export function getTrayFlags(count: number, limit = DEFAULT_LIMIT) {
  return {isSendEnabled: count >= 1 && count <= limit, disableAttachment: count >= limit};
}

interface Tray {
  width: number;
  isLandscape: boolean;
  /** The button at the start of the row below takes its own margin. */
  isBesideMenu: boolean;
}

/** The picked items are squares that fill the width of the tray. */
export function getTrayGrid({width, isLandscape, isBesideMenu}: Tray) {
  const count = isLandscape ? ITEMS_IN_A_ROW.landscape : ITEMS_IN_A_ROW.portrait;
  const marginLeft = isBesideMenu ? SIDE_MARGIN : 0;
  const free = width - marginLeft - SIDE_MARGIN - (count - 1) * ITEM_GAP;
  return {itemSize: Math.floor(free / count), marginLeft, marginRight: SIDE_MARGIN, columnGap: ITEM_GAP};
}
