/*
 * Checks which drags count as a swipe and when letting go sends the scene away, with numbers on
 * both sides of each limit.
 */
import {expect, test} from 'vitest';
import {isSwipe, isSwipedAway, toDrag} from './swipeRules';

const WIDTH = 400;

test.each<[string, {from: number; to: number; isRTL?: boolean}, boolean]>([
  ['starts at the edge', {from: 20, to: 45}, true],
  ['starts too far in', {from: 30, to: 90}, false],
  ['is too short', {from: 5, to: 20}, false],
  ['starts at the other edge where texts run from right to left', {from: 390, to: 360, isRTL: true}, true],
  ['starts at the left edge there', {from: 5, to: 50, isRTL: true}, false],
])('a drag that %s', (_, {from, to, isRTL = false}, isTaken) => {
  const gesture = {moveX: to, moveY: 300, dx: to - from, dy: 0, vx: 0, vy: 0};
  // Right to left, 390 to 360 becomes start 400 - 390 = 10 and moved 30, so it passes.
  const drag = toDrag(gesture, {isVertical: false, isRTL, windowWidth: WIDTH});
  expect(isSwipe(drag, false)).toBe(isTaken);
});

test.each([
  ['slow and past the middle', 0, 0.4, true],
  ['slow and before the middle', 0.5, 0.6, false],
  ['a flick from anywhere', 0.6, 0.9, true],
  ['flicked back from far away', -0.6, 0.1, false],
])('%s', (_, speed, position, isAway) => {
  // With index 1 the middle is 0.5; a speed of exactly 0.5 is no flick yet.
  expect(isSwipedAway({start: 0, moved: 0, speed}, position, 1)).toBe(isAway);
});
