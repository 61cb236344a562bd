// @vitest-environment jsdom
import {act, fireEvent, render, screen} from '@testing-library/react';
import {createRef} from 'react';
import {expect, test, vi} from 'vitest';
import {SnapRow, type SnapRowHandle} from './SnapRow';

test('a row that is told late of its own movement has not been stopped', () => {
  vi.useFakeTimers();
  const row = createRef<SnapRowHandle>();
  const onVisibleItemsChange = vi.fn();
  render(
    <SnapRow
      ref={row}
      testID="row"
      items={['lamp', 'vase', 'mug']}
      keyOf={item => item}
      renderItem={() => null}
      width={100}
      itemWidth={100}
      onVisibleItemsChange={onVisibleItemsChange}
    />,
  );
  const scroller = screen.getByTestId('row');
  // The row's own scrolling does nothing here, so it moves only when `moveTo` sets a position and
  // fires the event.
  scroller.scrollTo = () => {};
  const moveTo = (left: number) => {
    scroller.scrollLeft = left;
    fireEvent.scroll(scroller);
  };

  act(() => row.current?.scrollToItem(2));
  moveTo(0);
  act(() => vi.advanceTimersByTime(251));
  // Items are 100 wide in a row of 100. At 150, items 1 and 2 show 50 each, too little for either
  // to count as visible.
  moveTo(150);
  act(() => vi.advanceTimersByTime(100));
  expect(onVisibleItemsChange).not.toHaveBeenCalled();

  moveTo(100);
  act(() => vi.advanceTimersByTime(500));
  // One call, whose only argument is the list `[1]`.
  expect(onVisibleItemsChange.mock.calls, 'now it has been').toEqual([[[1]]]);
});
