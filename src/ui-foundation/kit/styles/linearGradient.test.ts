/*
 * Checks how CSS gradient texts and plain colour lists become colours, locations and a line across
 * the view. No ratio is passed, so all points are those of a square.
 */
import {expect, test} from 'vitest';
import {getLinearGradientProps} from './linearGradient';

/**
 * The points come from tangents, so they are compared with a tolerance.
 */
const point = (x: number, y: number) => ({x: expect.closeTo(x, 3), y: expect.closeTo(y, 3)});

// Two positions make two stops of one colour. A stop without a position is spread between its
// neighbours: green between 0.2 and 0.8 gets 0.5. Positions outside the range are clamped, so -10%
// becomes 0.
test.each([
  ['linear-gradient(red, blue)', ['red', 'blue'], [0, 1], [0.5, 0], [0.5, 1]],
  [
    'Linear-Gradient(TO RIGHT, Red, YELLOW, Blue)',
    ['red', 'yellow', 'blue'],
    [0, 0.5, 1],
    [0, 0.5],
    [1, 0.5],
  ],
  [
    'linear-gradient(45deg, rgba(0, 0, 0, 0.5) 10% 30%, #FFF)',
    ['rgba(0, 0, 0, 0.5)', 'rgba(0, 0, 0, 0.5)', '#fff'],
    [0.1, 0.3, 1],
    [0, 1],
    [1, 0],
  ],
  ['linear-gradient(to top left, red, blue)', ['red', 'blue'], [0, 1], [1, 1], [0, 0]],
  [
    'linear-gradient(0.5turn, red 20%, green, blue 80%)',
    ['red', 'green', 'blue'],
    [0.2, 0.5, 0.8],
    [0.5, 0],
    [0.5, 1],
  ],
  ['linear-gradient(red -10%, blue 150%)', ['red', 'blue'], [0, 1], [0.5, 0], [0.5, 1]],
])('%s', (cssGradient, colors, locations, [startX, startY], [endX, endY]) => {
  expect(getLinearGradientProps({cssGradient})).toEqual({
    colors,
    locations: locations.map(location => expect.closeTo(location, 5)),
    start: point(startX, startY),
    end: point(endX, endY),
  });
});

test('a list of colours runs at an angle and drops its empty entries', () => {
  // Lists run at 64 degrees: the start's y is (1 + 1 / tan 64°) / 2, about 0.744.
  expect(getLinearGradientProps({cssGradient: ['#111', '', '#333']})).toEqual({
    colors: ['#111', '#333'],
    start: point(0, 0.744),
    end: point(1, 0.256),
  });
});

// One unreadable stop rejects the whole text, and the pattern allows nothing before the name, not
// even a blank.
test.each([
  '',
  'linear-gradient(red 10px, blue)',
  'linear-gradient(notacolour, blue)',
  'linear-gradient(red 1% 2% 3%, blue)',
  'radial-gradient(red, blue)',
  ' linear-gradient(red, blue)',
  'linear-gradient()',
])('"%s" is no gradient', cssGradient => {
  expect(getLinearGradientProps({cssGradient})).toBeUndefined();
});
