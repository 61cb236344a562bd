// @vitest-environment jsdom
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, expect, test, vi} from 'vitest';
import {buildGlobalStyles} from '../../theme/buildGlobalStyles';
import {Whisper} from './InAppBanner';

// jsdom takes whatever has the focus for pressed.
vi.mock('../../../platform/input/pressUnderWay', () => ({isPressUnderWay: () => false}));

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

test('a press that was meant for the last message does not open the next one', () => {
  buildGlobalStyles();
  vi.useFakeTimers();
  const open = vi.fn();
  const banner = (title: string) => (
    <Whisper show title={title} creationTime={1} onPress={() => open(title)} />
  );
  // The time passes inside `act`, so a banner that settles meanwhile has rendered before the click
  // comes.
  const pressAfter = (time: number) => {
    act(() => vi.advanceTimersByTime(time));
    fireEvent.click(screen.getByTestId('notificationButton'));
  };
  const {rerender} = render(banner('first'));
  // Long enough for the first message to settle, so only the change of title can block the next
  // press.
  act(() => vi.advanceTimersByTime(1000));
  rerender(banner('second'));
  // The new title has started the wait afresh, and 200 ms are too short for it. The second press
  // comes 1200 ms after the change.
  pressAfter(200);
  expect(open).not.toHaveBeenCalled();
  pressAfter(1000);
  expect(open.mock.calls).toEqual([['second']]);
});
