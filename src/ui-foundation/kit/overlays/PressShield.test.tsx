// @vitest-environment jsdom
import {act, cleanup, render} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {PressShield} from './PressShield';

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a second press reaches neither what has opened nor what takes its place', () => {
  vi.useFakeTimers();
  const {container, rerender} = render(<PressShield over="question" />);
  const isCoveredFor = (time: number) => {
    act(() => vi.advanceTimersByTime(time));
    return container.childElementCount > 0;
  };
  // The shield's timer takes 300 ms. It is pending at 250 and has fired at 350, when the container
  // is empty.
  expect([isCoveredFor(250), isCoveredFor(100)]).toEqual([true, false]);
  // Another `over` differs from the one stored, so this render brings the shield back at once.
  rerender(<PressShield over="next question" />);
  expect([isCoveredFor(250), isCoveredFor(100)]).toEqual([true, false]);
});
