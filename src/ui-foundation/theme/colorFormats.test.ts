/*
 * Pins down which notations count as a colour and what the converters give, also for input that
 * they can't read.
 */
import {expect, test} from 'vitest';
import {getHEXFromRGB, hexToRgb, hexToRgbValue, isLightColor, isValidColor} from './colorFormats';

// Refused are an alpha above 1, a channel above 255 and a name.
test.each([
  ['rgba(10, 20, 30, 0.5)', true],
  ['rgba(10, 20, 30, .25)', true],
  ['rgba(10, 20, 30, 2)', false],
  ['rgb( 1 ,2, 3 )', true],
  ['rgb(256, 0, 0)', false],
  ['#12345', false],
  ['#ABC', true],
  ['ABC', false],
  ['red', false],
])('%s is a colour: %s', (color, isValid) => {
  expect(isValidColor(color)).toBe(isValid);
});

// #808080 has a brightness of 128, just on the threshold; #7f7f7f has 127.
test.each([
  [hexToRgb('#abc'), 'rgb(170, 187, 204)'],
  [hexToRgb('red'), undefined],
  [hexToRgbValue('ff8000'), {r: 255, g: 128, b: 0}],
  [getHEXFromRGB('rgba(10, 20, 30, 0.5)'), '#0a141e'],
  [getHEXFromRGB('#ABC'), '#ABC'],
  [getHEXFromRGB(''), '#000000'],
  [isLightColor('#808080'), true],
  [isLightColor('#7f7f7f'), false],
  [isLightColor('white'), false],
])('%j is %j', (result, expected) => {
  expect(result).toEqual(expected);
});
