/*
 * Checks getTileFailure with five items on four tiles: the fourth tile, index 3, also answers for
 * the fifth item, while a failure at b shows on its own tile alone.
 */
import {expect, test} from 'vitest';
import {getTileFailure} from './mediaErrors';

test('the last tile stands for the failures behind it, and for no other', () => {
  const items = ['a', 'b', 'c', 'd', 'e'].map(id => ({id}));
  const failures = (map: Record<string, string>) =>
    [0, 1, 2, 3].map(index => getTileFailure(index, items, map));
  expect(failures({e: 'DEFAULT'})).toEqual([undefined, undefined, undefined, 'DEFAULT']);
  expect(failures({b: 'DEFAULT'})).toEqual([undefined, 'DEFAULT', undefined, undefined]);
  // What came from the server has no ids.
  expect(getTileFailure(0, [{}, {}], {undefined: 'DEFAULT'})).toBeUndefined();
});
