/*
 * Checks resting offsets and visibility against each other: at the offset where an item rests,
 * that item must count as visible.
 */
import {expect, test} from 'vitest';
import {getRestingOffset, getVisibleItems, type SnapGeometry} from './snapGeometry';

const row = (geometry: Partial<SnapGeometry>): SnapGeometry => ({
  itemCount: 5,
  width: 360,
  itemWidth: 288,
  gap: 8,
  restingInset: 36,
  ...geometry,
});

// For one card in the middle, item 1 rests at 296 - 36 = 260. Item 4 would rest at 1148, but the
// content ends at 1472 - 360 = 1112.
test.each([
  ['one card in the middle', row({}), [0, 260, 556, 852, 1112]],
  ['two cards in the middle', row({width: 700, itemWidth: 300, restingInset: 46}), [0, 262, 570, 832, 832]],
  ['fewer cards than there is room for', row({itemCount: 1}), [0]],
  ['pages', row({itemWidth: 360, gap: 0, restingInset: 0, itemCount: 3}), [0, 360, 720]],
])('%s', (_, geometry, offsets) => {
  const items = Array.from({length: geometry.itemCount}, (_, index) => index);
  expect(items.map(index => getRestingOffset(geometry, index))).toEqual(offsets);
  expect(items.every(index => getVisibleItems(geometry, offsets[index]).includes(index))).toBe(true);
});

test('half-way between two cards none is in view', () => {
  // Card 0 shows 158 and card 1 shows 194 of their 288, both below the 99 percent needed.
  expect(getVisibleItems(row({}), 130)).toEqual([]);
});
