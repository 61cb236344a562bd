// @vitest-environment jsdom
import type {NativeScrollEvent, NativeSyntheticEvent} from 'react-native';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {createListScroll} from './listScroll';

beforeEach(() => void vi.useFakeTimers());
afterEach(() => void vi.useRealTimers());

const at = (y: number) => ({nativeEvent: {contentOffset: {y}}}) as NativeSyntheticEvent<NativeScrollEvent>;

test('a message that pushes the list away is followed, and so is the next one, until the user takes hold of the list', () => {
  const scroll = createListScroll();
  scroll.startReturn();
  scroll.onScroll(at(300));
  expect(scroll.isNearNewest()).toBe(true);
  expect(scroll.state.get()).toMatchObject({isFarFromNewest: false, isDayShown: false});

  scroll.endReturn();
  expect(scroll.isNearNewest()).toBe(false);
  expect(scroll.state.get().isFarFromNewest).toBe(true);
});
