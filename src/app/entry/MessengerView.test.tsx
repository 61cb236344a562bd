// @vitest-environment jsdom
import {render} from '@testing-library/react';
import {expect, test, vi} from 'vitest';
import {QLRMessengerClient} from '../client/api';
import {MessengerView} from './MessengerView';
import './globalSetUp';

test('whoever forgets the take-off reads so in the console', () => {
  vi.useFakeTimers();
  const warn = vi.spyOn(console, 'warn').mockImplementation(() => {});
  render(<MessengerView />);
  vi.advanceTimersByTime(60_000);
  vi.useRealTimers();
  expect(warn.mock.calls).toEqual([[expect.stringContaining('takeOff')]]);
});

test('a messenger that was opened before the take-off can be closed by the host', () => {
  const onDismiss = vi.fn();
  const {unmount} = render(<MessengerView onDismiss={onDismiss} />);
  QLRMessengerClient.closeMessenger();
  // The user presses twice while the host still slides it away.
  QLRMessengerClient.closeMessenger();
  expect(onDismiss).toHaveBeenCalledTimes(1);

  // A host that goes back to its last screen then must not go back twice.
  unmount();
  vi.spyOn(Date, 'now').mockReturnValue(Date.now() + 5000);
  QLRMessengerClient.closeMessenger();
  expect(onDismiss).toHaveBeenCalledTimes(1);
});
