/*
 * Checks which numbers get direction marks in right-to-left texts: those of seven digits or more
 * that follow a blank or begin the text.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {rtlHelpers} from '../kit/styles/rtl';
import {keepNumberDirection} from './numberDirection';

afterEach(() => {
  vi.restoreAllMocks();
});

test.each([
  ['رقمي +447700900123', 'رقمي <+447700900123>'],
  ['020 7946 0018', '<020 7946 0018>'],
  ['(020) 7946 0018', '<(020) 7946 0018>'],
  ['من 5 إلى 10', 'من 5 إلى 10'],
  ['https://example.com/12345678', 'https://example.com/12345678'],
])('where texts run from right to left, %s keeps its order', (text, marked) => {
  vi.spyOn(rtlHelpers, 'isRTLNow').mockReturnValue(true);
  // The marks are invisible, so they are swapped for "<" and ">" to compare.
  expect(keepNumberDirection(text).replace('\u2066', '<').replace('\u2069', '>')).toBe(marked);
});
