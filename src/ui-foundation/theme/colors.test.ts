/*
 * Checks the colour helpers on known values and on texts that are no colour, which most of them
 * must give back unchanged.
 */
import {expect, test} from 'vitest';
import {
  getGradientValues,
  getHoverColor,
  getLegibleTextColor,
  getLuminance,
  toPlainColor,
  withOpacity,
} from './colors';

// Black gets lighter and white darker: 0 becomes 38 and 255 becomes 235.
test.each([
  ['#000000', '#262626'],
  ['#FFFFFF', '#EBEBEB'],
  ['blurple', 'blurple'],
])('%s is %s while pressed', (color, hover) => {
  expect(getHoverColor(color)).toBe(hover);
});

// Two similar blues lie on either side of the turning point.
test.each([
  ['#1c6cfd', 'white'],
  ['#4B8AFC', 'charcoal'],
  ['#FFFFFF', 'charcoal'],
  ['blurple', 'white'],
])('on %s the more legible text is %s', (background, text) => {
  const colors: Record<string, string> = {white: '#FFFFFF', charcoal: '#0A0A14'};
  expect(getLegibleTextColor(background, colors.white, colors.charcoal)).toBe(colors[text]);
});

// Only the order of the luminances is fixed, not the outer colours.
test('a gradient runs from light to dark through the colour as given', () => {
  const gradient = getGradientValues('#1c6cfd');
  const [light, middle, dark] = gradient.map(getLuminance);
  expect(gradient[1]).toBe('#1c6cfd');
  expect(light > middle && middle > dark).toBe(true);
});

test.each([
  ['#abc', '#abc'],
  ['rgba(1,2,3,0.5)', 'rgba(1,2,3,0.5)'],
  ['navy', '#000080'],
  ['hsla(0, 100%, 50%, 0.5)', 'rgba(255, 0, 0, 0.5)'],
])('%s can be tinted as %s', (color, plain) => {
  expect(toPlainColor(color)).toBe(plain);
});

// The opacity replaces the one already there and is not multiplied with it: 0.5 and 0.2 give 0.2,
// not 0.1.
test.each([
  ['#ff8000', 0.5, 'rgba(255, 128, 0, 0.5)'],
  ['rgba(1, 2, 3, 0.5)', 0.2, 'rgba(1, 2, 3, 0.2)'],
  ['no colour', 0.2, 'no colour'],
])('%s with opacity %s is %s', (color, alpha, result) => {
  expect(withOpacity(color, alpha)).toBe(result);
});
