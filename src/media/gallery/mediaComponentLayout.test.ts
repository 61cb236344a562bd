/*
 * Checks the tiles of a collage 212 wide: two in a row get (212 - 4) / 2 = 104 each, and seven
 * files still give four.
 */
import {expect, test} from 'vitest';
import {getCollageRows} from './mediaComponentLayout';

test.each([
  [1, ['0: 212x212']],
  [2, ['0: 104x106', '1: 104x106']],
  [3, ['0: 104x106', '1: 104x106', '2: 212x106']],
  [7, ['0: 104x106', '1: 104x106', '2: 104x106', '3: 104x106']],
])('the tiles of %i files', (count, tiles) => {
  const shown = getCollageRows(count, 212).flat();
  expect(shown.map(({index, width, height}) => `${index}: ${width}x${height}`)).toEqual(tiles);
});
