// @vitest-environment jsdom
import {act, renderHook} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {useReadState} from './useReadState';

const markRead = vi.fn();
/**
 * Starts with nothing unread, so that opening the conversation begins no delay of its own.
 */
const open = () =>
  renderHook(props => useReadState({...props, markRead}), {initialProps: {unreadCount: 0, isInFront: true}});

beforeEach(() => void vi.useFakeTimers());
afterEach(() => {
  vi.useRealTimers();
  markRead.mockClear();
});

// The first removal is due at 15,000 ms, but the divider is placed anew at 10,000. At 20,000 it is
// still there, because placing it cancels the running removal.
test('a divider that is placed anew stays, also when the time of the one before it is over', () => {
  const {result} = open();
  act(() => result.current.setUnreadMessagesDividerOffset(2));
  act(() => result.current.removeUnreadMessagesDivider(15_000));
  act(() => void vi.advanceTimersByTime(10_000));
  act(() => result.current.setUnreadMessagesDividerOffset(1));
  act(() => void vi.advanceTimersByTime(10_000));
  expect(result.current.unreadMessagesDividerOffset).toBe(1);
});

// Both numbers are totals. Seen: covering the screen marks it read at once, and leaving adds
// nothing. Unseen: the count of 1 is remembered, and leaving marks it read only if it is still 1;
// with 2, something came while nobody looked.
test.each([
  ['seen just before another app came in front', {isSeen: true, countLater: 1}, 1, 1],
  ['still below what the user was reading', {isSeen: false, countLater: 1}, 0, 1],
  ['followed by more while nobody looked', {isSeen: false, countLater: 2}, 0, 0],
])('what is %s', (_, {isSeen, countLater}, readWhenCovered, readWhenLeft) => {
  const {result, rerender, unmount} = open();
  rerender({unreadCount: 1, isInFront: true});
  // No time passes afterwards, so the receipt is still pending when the screen is covered. That is
  // how the hook knows the message was seen.
  if (isSeen) result.current.markNotificationRead(1500);
  rerender({unreadCount: 1, isInFront: false});
  expect(markRead).toHaveBeenCalledTimes(readWhenCovered);
  rerender({unreadCount: countLater, isInFront: false});
  unmount();
  expect(markRead).toHaveBeenCalledTimes(readWhenLeft);
});

// With 0 no receipt begins. With 1 it is due after 1500 ms and would mark both messages as read,
// had placing the divider not cancelled it.
test.each([0, 1])(
  'what comes below while the user reads back stays unread, also with %i seen just before',
  seen => {
    const {result, rerender} = open();
    rerender({unreadCount: seen, isInFront: true});
    act(() => result.current.markNotificationRead(1500));
    rerender({unreadCount: seen + 1, isInFront: true});
    act(() => result.current.setUnreadMessagesDividerOffset(seen + 1));
    act(() => void vi.advanceTimersByTime(2000));
    expect(markRead).not.toHaveBeenCalled();
  },
);
