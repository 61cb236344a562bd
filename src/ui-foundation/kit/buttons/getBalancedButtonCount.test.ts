/*
 * Checks the number of buttons in a row against the width, a wanted count and a limit.
 */
import {expect, test} from 'vitest';
import {getBalancedButtonCount} from './getBalancedButtonCount';

/**
 * Builds exactly the width that the fitting buttons take: 4 need 4 * 88 + 3 * 8 = 376. For 0 it is
 * -8, where nothing fits.
 */
const count = (totalButtonCount: number, fitting: number, request = {}) =>
  getBalancedButtonCount({
    totalButtonCount,
    containerWidth: fitting * 88 + (fitting - 1) * 8,
    buttonWidth: 88,
    gap: 8,
    ...request,
  });

test.each([
  [7, 4, 4],
  [5, 3, 3],
  [4, 3, 2],
  [3, 2, 2],
  [6, 4, 4],
  [9, 4, 3],
  [10, 4, 4],
  [3, 0, 1],
  [0, 4, 1],
])('%d buttons with room for %d stand in rows of %d', (total, fitting, columns) => {
  expect(count(total, fitting)).toBe(columns);
});

test('a wanted number of columns is kept, and a limit never leaves one button alone', () => {
  expect(count(5, 1, {columnCount: 4})).toBe(4);
  expect(count(4, 4, {maxColumnCount: 3})).toBe(2);
});
