// @vitest-environment jsdom
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createListScroll} from './listScroll';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

/**
 * The vertical offset is all that onScroll reads of an event.
 */
const at = (y: number) => ({nativeEvent: {contentOffset: {y}}}) as NativeSyntheticEvent<NativeScrollEvent>;

test('a message that pushes the list away is followed, and so is the next one, until the user takes hold of the list', () => {
  const scroll = createListScroll(() => {});
  scroll.returnToNewest();
  scroll.onScroll(at(300));
  expect(scroll.isNearNewest()).toBe(true);
  expect(scroll.state.get()).toMatchObject({isFarFromNewest: false, isDayShown: false});

  // 300 is above 200, so the same offset counts as far once the return has ended, without another
  // scroll event.
  scroll.endReturn();
  expect(scroll.isNearNewest()).toBe(false);
  expect(scroll.state.get().isFarFromNewest).toBe(true);
});

test('a list that is stopped short of the newest message goes on, and one that cannot move gives up', () => {
  // The first return rests at 58, tries again and arrives at 0. With the stops used up, the second
  // rests at 90 twice in a row, which ends it, and 90 is beyond the 50 that counts as near.
  const stops = [58, 0];
  const scroll = createListScroll(() => scroll.onScroll(at(stops.shift() ?? 90)));
  scroll.onScroll(at(900));
  scroll.returnToNewest();
  vi.runAllTimers();
  expect(scroll.getOffset()).toBe(0);

  scroll.returnToNewest();
  vi.runAllTimers();
  expect(scroll.isNearNewest()).toBe(false);
});

// Removing the input takes the focus from it. That alone ends the hold, because the held field is
// compared with the focused one whenever it is asked for.
test('what the user fills in stays where it is when a message comes in', () => {
  const scroll = createListScroll(() => {});
  const field = document.body.appendChild(document.createElement('input'));
  field.focus();
  scroll.holdFocusedField();
  expect(scroll.isNearNewest()).toBe(false);
  field.remove();
  expect(scroll.isNearNewest()).toBe(true);
});
