// @vitest-environment jsdom
import {act, cleanup, fireEvent, render, screen} from '@testing-library/react';
import {afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {webSettings} from '../../platform/webSettings.web';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {ActionsSheet} from './ActionsSheet';
import {showActionsSheet} from './showActionsSheet';

// Without it the toolkit skips every animation in a test.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

/**
 * Both callbacks write into one list, so the tests can check their order as well as their number.
 */
const told: string[] = [];
const open = (labels: string[]) =>
  act(() =>
    showActionsSheet({
      actions: labels.map(label => ({label})),
      handleAction: ({label}) => told.push(`chose ${label}`),
      onDismiss: () => told.push('closed'),
    }),
  );

/** What comes after the sheet has gone has a task of its own. */
const waitUntilClosed = () => {
  // React applies updates as each act ends, so a timer that is set only then needs the second
  // step, even at 0 milliseconds.
  for (const time of [300, 0]) act(() => vi.advanceTimersByTime(time));
};

beforeAll(() => buildGlobalStyles({}, {}));

beforeEach(() => {
  // Before the render, so that each timer of the sheet is a fake one.
  vi.useFakeTimers();
  told.length = 0;
  render(<ActionsSheet />);
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// Android runs the action right after the press, and iOS only after onDismiss.
test.each([
  ['android', ['chose Delete'], ['chose Delete', 'closed']],
  ['ios', [], ['closed', 'chose Delete']],
] as const)('on %s the chosen action runs once, when the system allows', (os, atOnce, later) => {
  webSettings.set({os});
  open(['Copy', 'Delete']);
  act(() => {
    // Both before anything is drawn again.
    fireEvent.click(screen.getByText('Delete'));
    // The second press must find the choice already made, or the list would hold 'chose Delete'
    // twice.
    fireEvent.click(screen.getByText('Delete'));
  });
  expect(told).toEqual(atOnce);
  waitUntilClosed();
  expect(told).toEqual(later);
});

test('a tap beside the sheet chooses nothing, and long labels are cut', () => {
  // The limit is 30: the first label just fits, while the second, of 31, becomes 27 letters and
  // three dots, 30 again.
  open(['a'.repeat(30), 'b'.repeat(31)]);
  expect(screen.getByText('a'.repeat(30))).toBeTruthy();
  expect(screen.getByText(`${'b'.repeat(27)}...`)).toBeTruthy();
  fireEvent.click(screen.getByLabelText('Close menu'));
  waitUntilClosed();
  expect(told).toEqual(['closed']);
});
