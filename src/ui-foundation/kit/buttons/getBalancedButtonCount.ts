interface ButtonRows {
  containerWidth: number;
  totalButtonCount: number;
  gap: number;
  /** The least width of a button. */
  buttonWidth: number;
  /** Used as it is. */
  columnCount?: number;
  maxColumnCount?: number;
}

/** How many buttons stand side by side: as many as fit while the last row stays at least half full. */
export function getBalancedButtonCount({
  containerWidth,
  totalButtonCount,
  gap,
  buttonWidth,
  columnCount,
  maxColumnCount = totalButtonCount,
}: ButtonRows): number {
  if (columnCount) return columnCount;
  for (let columns = Math.min(totalButtonCount, maxColumnCount); columns > 1; columns -= 1) {
    const inLastRow = totalButtonCount % columns;
    const isBalanced = inLastRow === 0 || inLastRow >= columns / 2;
    if (isBalanced && columns * buttonWidth + (columns - 1) * gap <= containerWidth) return columns;
  }
  return 1;
}
