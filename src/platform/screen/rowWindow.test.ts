/*
 * Tests the arithmetic of the row window without a page, with rows of 50 pixels in a view 500
 * high, so that places are multiples of a row. createList plays the part of the list component: it
 * carries the window from one call to the next and remembers which rows have a known height.
 */
import {expect, test} from 'vitest';
import {followRows, guessPlace, moveWindow, openWindow, type RowWindow} from './rowWindow';

const ROW = 50;
const SCREEN = 500;

/** Scrolls a list of equal rows, of which those that have been in the page are known. */
function createList(count: number) {
  let window = openWindow(count);
  let known = window.last;
  const scrollTo = (from: number, isKept: (index: number) => boolean = () => false): RowWindow => {
    let before: RowWindow;
    // New rows are added by a guessed height, so the move is repeated with the real one until
    // moveWindow returns the same record. At offset 0, rows up to 22 are guessed to reach 1280 but
    // end at 1150; the next round adds two more, which end at the needed 1250.
    do {
      before = window;
      const end = window.before + (window.last - window.first + 1) * ROW;
      const heightOf = (index: number) => (index <= known ? ROW : undefined);
      window = moveWindow(window, {from, to: from + SCREEN, end, count, heightOf, isKept});
      known = Math.max(known, window.last);
    } while (window !== before);
    return window;
  };
  return {scrollTo};
}

test('rows are there before they come into view, and go once they are far away, which moves nothing', () => {
  const {scrollTo} = createList(10_000);
  expect(scrollTo(0)).toMatchObject({first: 0, before: 0, after: 0});
  for (let from = 0; from <= 20_000; from += 100) {
    const {first, last, before} = scrollTo(from);
    expect(before).toBe(first * ROW);
    expect(before).toBeLessThanOrEqual(from);
    expect((last + 1) * ROW).toBeGreaterThan(from + 2 * SCREEN);
    expect(last - first).toBeLessThan(120);
  }
  const {first, last, after} = scrollTo(0);
  expect(first).toBe(0);
  expect(last).toBeLessThan(120);
  expect(after).toBeGreaterThan(20_000 - last * ROW);
});

test('a row with the focus stays in the page', () => {
  const {scrollTo} = createList(1_000);
  for (let from = 0; from <= 10_000; from += 100) scrollTo(from, index => index === 3);
  expect(scrollTo(10_000, index => index === 3).first).toBe(3);
  // Once nothing holds row 3, rows go until 2.5 views are left before the visible part: 10,000 -
  // 1,250 = 8,750 pixels, which makes row 175 the first.
  expect(scrollTo(10_000).first).toBeGreaterThan(100);
});

// The columns are the window, the rows added, whether the user is at the beginning, and the window
// expected. With 200 added there, the last row moves on by only 10, from 20 to 30.
test.each([
  ['new rows are shown where the list begins', {first: 0, last: 20}, 1, true, {first: 0, last: 21}],
  ['of many at once only the newest are', {first: 0, last: 20}, 200, true, {first: 0, last: 30}],
  ['they leave alone what is read there', {first: 0, last: 20}, 200, false, {first: 0, last: 220}],
  ['they leave alone what is read elsewhere', {first: 30, last: 60}, 2, false, {first: 32, last: 62}],
  ['a row that goes is not missed', {first: 0, last: 99}, -1, true, {first: 0, last: 98}],
])('%s', (_, place, added, isAtBegin, expected) => {
  const window = {...place, before: 0, after: 0};
  expect(followRows(window, added, 100 + added, () => isAtBegin)).toMatchObject(expected);
});

test('rows that have come since are taken out of the page again, wherever the user is', () => {
  const heightOf = () => ROW;
  const window = {first: 0, last: 299, before: 0, after: 0};
  const surroundings = {end: 300 * ROW, count: 300, heightOf, isKept: () => false};
  for (const from of [0, 1000]) {
    const moved = moveWindow(window, {...surroundings, from, to: from + SCREEN});
    const {first, last, before, after} = moved;
    expect(last - first).toBeLessThan(70);
    expect(before + (last - first + 1) * ROW + after).toBe(300 * ROW);
  }
});

test('the way back leads to a row also past new ones that nobody has seen', () => {
  // Rows 0 to 24 are new and have no height yet, so the space before row 55 covers only rows 25 to
  // 54, which is 30 rows. The guess for row 25 is therefore 1500 - 30 * 50 = 0, and from there the
  // window opens down to row 0, because unknown rows take nothing off the space.
  const window = {first: 55, last: 85, before: 30 * ROW, after: 0};
  const end = 61 * ROW;
  const heightOf = (index: number) => (index < 25 ? undefined : ROW);
  const from = guessPlace(window, 25, {end, heightOf});
  const surroundings = {from, to: from + SCREEN, end, count: 125, heightOf, isKept: () => false};
  expect(moveWindow(window, surroundings).first).toBeLessThanOrEqual(25);
});
