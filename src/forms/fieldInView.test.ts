import {expect, test} from 'vitest';
import {getWayIntoView} from './fieldInView';

test.each([
  ['stays where it can be seen', 150, 0],
  ['comes out from under the header, with its name', 60, 70],
  ['comes up from behind the keyboard', 400, -140],
])('a field %s', (_, top, way) => {
  expect(getWayIntoView({top, height: 40}, {top: 100, height: 200})).toBe(way);
});

test('where there is no room for its name, a field shows as much of itself as it can', () => {
  expect(getWayIntoView({top: 60, height: 40}, {top: 100, height: 50})).toBe(50);
  expect(getWayIntoView({top: 60, height: 90}, {top: 100, height: 50})).toBe(40);
});
