/*
 * Checks labels and limits: signs become hemispheres, the limits themselves are valid, and
 * 10.99999 gives 59.9994 minutes, whose rest of 59.964 seconds is rounded to 60.0.
 */
import {expect, test} from 'vitest';
import {getLocationLabel, isCoordinate} from './coordinates';

test.each([
  [40.7128, -74.006, `40°42'46.1"N 74°0'21.6"W`],
  [-33.8688, 151.2093, `33°52'7.7"S 151°12'33.5"E`],
  [10.99999, 0, `10°59'60.0"N 0°0'0.0"E`],
])('%d, %d is called %s', (latitude, longitude, label) =>
  expect(getLocationLabel({latitude, longitude})).toBe(label),
);

test.each([
  [90, -180, true],
  ['51.5', 0, false],
  [undefined, undefined, false],
  [Number.NaN, 0, false],
  [0, 181, false],
])('whether a map can show %s, %s: %s', (latitude, longitude, isShown) =>
  expect(isCoordinate({latitude, longitude})).toBe(isShown),
);
