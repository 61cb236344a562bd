// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import {createRef} from 'react';
import {Text} from 'react-native';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {buildGlobalStyles} from '../../theme/buildGlobalStyles';
import {BaseBottomSheet, type BottomSheetHandle} from './BaseBottomSheet';

// Without it the toolkit skips every animation in a test.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

/**
 * One set shared by all observers of the stub, which reports a view only when a test asks for it.
 */
const measured = new Set<Element>();
let measure = () => {};
vi.stubGlobal(
  'ResizeObserver',
  class {
    constructor(tell: (entries: {target: Element}[]) => void) {
      // The observer made last takes over `measure`, and its callback is told of all the views
      // observed at the time of the call.
      measure = () => tell([...measured].map(target => ({target})));
    }
    observe = (view: Element) => measured.add(view);
    unobserve = (view: Element) => measured.delete(view);
  },
);

const sheet = createRef<BottomSheetHandle>();
const told: string[] = [];
const steps: Record<string, () => void> = {
  show: () => sheet.current?.show(),
  hide: () => sheet.current?.hide(() => told.push('hidden')),
  measure: () => {
    measure();
    // Runs the timers that are due at once without moving the clock, so this step gives a slide no
    // time.
    vi.advanceTimersByTime(0);
  },
  // Longer than the sheet's slide of 250 ms, so one wait brings a slide to its end.
  wait: () => vi.advanceTimersByTime(300),
};

beforeEach(() => {
  vi.useFakeTimers();
  buildGlobalStyles();
  // Emptied in place, because the steps and the handlers below push to this same array.
  told.length = 0;
  render(
    <BaseBottomSheet
      ref={sheet}
      onOpenFinish={() => told.push('opened')}
      onCloseFinish={() => told.push('closed')}
    >
      <Text>Menu</Text>
    </BaseBottomSheet>,
  );
});
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// In the last row no time passes between hide and show, so the slide out is broken off before it
// finishes: 'closed' and 'hidden' stay away, and the second slide in tells 'opened' again.
test.each([
  ['opens once it is measured', 'show wait measure wait', true, ['opened']],
  ['never opens when it is to close before', 'show hide measure wait wait', false, ['closed', 'hidden']],
  [
    'stays when it is shown again on its way out',
    'show measure wait hide show wait',
    true,
    ['opened', 'opened'],
  ],
])('a sheet %s', (_, order, isThere, expected) => {
  // An `act` for each step lets its renders and effects finish before the next step starts.
  for (const step of order.split(' ')) act(steps[step]);
  expect([screen.queryByText('Menu') !== null, told]).toEqual([isThere, expected]);
});
