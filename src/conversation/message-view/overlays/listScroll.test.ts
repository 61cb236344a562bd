// @vitest-environment jsdom
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createListScroll} from './listScroll';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const at = (y: number) => ({nativeEvent: {contentOffset: {y}}}) as NativeSyntheticEvent<NativeScrollEvent>;

test('a message that pushes the list away is followed, and so is the next one, until the user takes hold of the list', () => {
  const scroll = createListScroll();
  scroll.startReturn(() => {});
  scroll.onScroll(at(300));
  expect(scroll.isNearNewest()).toBe(true);
  expect(scroll.state.get()).toMatchObject({isFarFromNewest: false, isDayShown: false});

  scroll.endReturn();
  expect(scroll.isNearNewest()).toBe(false);
  expect(scroll.state.get().isFarFromNewest).toBe(true);
});

test.each([
  ['the reason why it failed has come below it on the way', 40, 1],
  ['it is there', 0, 0],
  ['the user has scrolled away meanwhile', 300, 0],
])('a list on its way to the newest message: %s', (_, offset, steps) => {
  const scroll = createListScroll();
  const goOn = vi.fn();
  scroll.startReturn(goOn);
  scroll.onScroll(at(offset));
  vi.runAllTimers();
  expect(goOn).toHaveBeenCalledTimes(steps);
});
