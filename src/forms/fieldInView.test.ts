/*
 * Checks how far a field must move to be seen in its list, together with its name: a positive way
 * is downwards, a negative one upwards.
 */
import {expect, test} from 'vitest';
import {getWayIntoView} from './fieldInView';

const list = {top: 100, height: 200};

// The list spans 100 to 300. A frame from 40 moves by 70 to 110, and a bottom at 440 by -140 to
// 300.
test.each([
  ['stays where it can be seen', 150, 20, 0],
  ['comes out from under the header, with its name', 60, 20, 70],
  ['brings along all lines of a long name', 150, 70, 30],
  ['comes up from behind the keyboard', 400, 20, -140],
])('a field %s', (_, top, nameHeight, way) => {
  const frame = {top: top - nameHeight, height: nameHeight + 40};
  expect(getWayIntoView({top, height: 40}, frame, list)).toBe(way);
});

test.each([
  ['as much of its name as there is room for', 40, 50],
  ['as much of itself as it can', 90, 40],
])('where the list is low, a field shows %s', (_, height, way) => {
  const frame = {top: 30, height: height + 30};
  expect(getWayIntoView({top: 60, height}, frame, {top: 100, height: 50})).toBe(way);
});
