/*
 * Checks how a number of files is split into tiles, and which tile reports a failed upload.
 */
import {expect, test} from 'vitest';
import {getCollageRows} from './mediaComponentLayout';
import {getTileFailure} from './mediaErrors';

// Two tiles side by side take 104 + 104 = 208 of the 212, which leaves 4 between them. Seven files
// still give four tiles.
test.each([
  [1, ['0: 212x212']],
  [2, ['0: 104x106', '1: 104x106']],
  [3, ['0: 104x106', '1: 104x106', '2: 212x106']],
  [7, ['0: 104x106', '1: 104x106', '2: 104x106', '3: 104x106']],
])('the tiles of %i files', (count, tiles) => {
  const shown = getCollageRows(count, 212).flat();
  expect(shown.map(({index, width, height}) => `${index}: ${width}x${height}`)).toEqual(tiles);
});

test('the last tile stands for the failures behind it, and for no other', () => {
  const items = ['a', 'b', 'c', 'd', 'e'].map(id => ({id}));
  // Asks the four visible tiles about five files, so 'e' has no tile of its own.
  const failures = (map: Record<string, string>) =>
    [0, 1, 2, 3].map(index => getTileFailure(index, items, map));
  expect(failures({e: 'DEFAULT'})).toEqual([undefined, undefined, undefined, 'DEFAULT']);
  expect(failures({b: 'DEFAULT'})).toEqual([undefined, 'DEFAULT', undefined, undefined]);
  // What came from the server has no ids.
  expect(getTileFailure(0, [{}, {}], {undefined: 'DEFAULT'})).toBeUndefined();
});
