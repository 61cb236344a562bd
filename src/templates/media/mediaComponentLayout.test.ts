import {expect, test} from 'vitest';
import {getCollageRows} from './mediaComponentLayout';
import {isMediaError} from './mediaErrors';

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
  const failed = (map: Record<string, string>) => items.map((_, index) => isMediaError(index, items, map));
  expect(failed({e: 'DEFAULT'}).slice(0, 4)).toEqual([false, false, false, true]);
  expect(failed({b: 'DEFAULT'}).slice(0, 4)).toEqual([false, true, false, false]);
  // What came from the server has no ids.
  expect(isMediaError(0, [{}, {}], {undefined: 'DEFAULT'})).toBe(false);
});
