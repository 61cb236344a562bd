/*
 * Checks card widths and resting places by passing the geometry on to getRestingOffset.
 */
import {expect, test} from 'vitest';
import {getRestingOffset} from '../../ui-foundation/kit/lists/snapGeometry';
import {GAP, getCarouselGeometry} from './carouselGeometry';

// 0.8 * 360 is 288; 0.8 * 700 would be 560 and is capped at 300.
test.each([
  ['one card in the middle of a narrow row', 360, 288, [0, 260, 556]],
  ['two cards in the middle of a wide one', 700, 300, [0, 262, 570]],
])('%s', (_, width, itemWidth, offsets) => {
  const geometry = {...getCarouselGeometry(width), itemCount: 12, width, gap: GAP};
  expect(geometry.itemWidth).toBe(itemWidth);
  expect(offsets.map((_offset, index) => Math.round(getRestingOffset(geometry, index)))).toEqual(offsets);
});
