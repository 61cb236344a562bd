// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {externalBanner} from '../../sync/banners/externalBanner';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {ExternalNotificationBanner} from './ExternalNotificationBanner';

// Hoisted above the imports, so the modules loaded by them already find this NODE_ENV.
vi.hoisted(() => {
  // React Native leaves animations out of tests.
  vi.stubEnv('NODE_ENV', 'development');
});

beforeEach(() => {
  buildGlobalStyles();
  vi.useFakeTimers();
});

// Unmounts while the fake clock still stands, so timers are cleared on the clock that set them.
afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

/**
 * The title doubles as cId, which is how leave('first') below can name the banner.
 */
const show = (title: string) => act(() => externalBanner.show({title, cId: title}));
const pass = (time: number) => act(() => vi.advanceTimersByTime(time));

// The second mount sees just 2000 of the 6000 ms, so the time must run on from the first show.
test('a banner stays no longer for moving to a screen that opens over it', () => {
  render(<ExternalNotificationBanner />);
  show('first');
  pass(4000);
  render(<ExternalNotificationBanner />);
  expect(screen.getAllByText('first')).toHaveLength(1);
  pass(2000);
  expect(screen.queryByText('first')).toBeNull();
});

// Both endings must leave the second banner standing 1000 ms after its show.
test.each([
  ['its conversation is opened', () => act(() => externalBanner.leave('first'))],
  ['its time is over', () => pass(4100)],
])('a banner that slides out since %s does not take the next one along', (_, end) => {
  render(<ExternalNotificationBanner />);
  show('first');
  pass(1000);
  end();
  show('second');
  pass(1000);
  expect(screen.getByText('second')).toBeTruthy();
});
