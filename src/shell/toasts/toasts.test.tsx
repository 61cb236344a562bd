// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import {afterEach, beforeAll, beforeEach, expect, test, vi} from 'vitest';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {type ToastContextValue, type ToastOptions, useToastContext} from './ToastContext';
import {ToastProvider} from './ToastProvider';

// Without it the toolkit skips every animation in a test.
vi.hoisted(() => vi.stubEnv('NODE_ENV', 'development'));

/**
 * Filled when `Screen` renders, so that the tests can call the context from outside a component.
 */
let toasts: ToastContextValue | undefined;
const Screen = () => {
  toasts = useToastContext();
  return null;
};
/**
 * Covers both fades of 500 ms, with 100 ms to spare.
 */
const FADES = 1100;
const show = (options: ToastOptions) => act(() => toasts?.showToast(options));
const wait = (time: number) => act(() => vi.advanceTimersByTime(time));
const shown = () => screen.queryByTestId('toastMessage')?.textContent;

beforeAll(() => buildGlobalStyles({}, {}));

beforeEach(() => {
  vi.useFakeTimers();
  render(
    <ToastProvider>
      <Screen />
    </ToastProvider>,
  );
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

// Both messages take 1000 ms: four words, or one part without blanks plus three pairs of
// characters, as the full stop doesn't match. After the fade-in that makes 1500 ms, so the toast
// still stands at 1400 and is gone by 2500.
test.each(['four words to read', '无法关闭对话。'])(
  'a toast stays for as long as its words take to read: %s',
  message => {
    const onHide = vi.fn();
    show({message, onHide});
    wait(1400);
    expect(shown()).toBe(message);
    wait(FADES);
    expect([shown(), onHide.mock.calls.length]).toEqual([undefined, 1]);
  },
);

// The second toast replaces the first without `hideToast`, the only place that calls `onHide`.
test('the next toast gets its own time, and the one before is not told that it went', () => {
  const onHide = vi.fn();
  show({message: 'Sending', autoHide: false, onHide});
  wait(60_000);
  expect(shown()).toBe('Sending');
  show({message: 'Sent'});
  expect(shown()).toBe('Sent');
  wait(250 + FADES);
  expect([shown(), onHide.mock.calls.length]).toEqual([undefined, 0]);
});
