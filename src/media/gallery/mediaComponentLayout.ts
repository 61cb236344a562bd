/** The tiles of a collage row by row, each by the place of its file, for every number of files. */
export const mediaComponentLayout: Readonly<Record<number, readonly (readonly number[])[]>> = {
  1: [[0]],
  2: [[0, 1]],
  3: [[0, 1], [2]],
  4: [
    [0, 1],
    [2, 3],
  ],
};

/** There are four tiles at most; the last one stands for everything from there on. */
export const LAST_TILE = 3;

export const GAP = 4;

export interface Tile {
  index: number;
  width: number;
  height: number;
}

/** The rows of a collage. Their sizes follow from the number of files alone, so nothing moves when the pictures arrive. */
export function getCollageRows(mediaCount: number, width: number): Tile[][] {
  const rows = mediaComponentLayout[Math.min(mediaCount, LAST_TILE + 1)] ?? [];
  const height = mediaCount === 1 ? width : width / 2;
  return rows.map(row =>
    row.map(index => ({index, height, width: (width - GAP * (row.length - 1)) / row.length})),
  );
}
