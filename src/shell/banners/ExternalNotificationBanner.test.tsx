// @vitest-environment jsdom
import {act, cleanup, render, screen} from '@testing-library/react';
import {afterEach, beforeEach, expect, test, vi} from 'vitest';
import {externalBanner} from '../../sync/banners/externalBanner';
import {buildGlobalStyles} from '../../ui-foundation/theme/buildGlobalStyles';
import {ExternalNotificationBanner} from './ExternalNotificationBanner';

beforeEach(() => {
  buildGlobalStyles();
  vi.useFakeTimers();
});

afterEach(() => {
  cleanup();
  vi.useRealTimers();
});

const show = (title: string) => act(() => externalBanner.show({title, cId: title}));
const pass = (time: number) => act(() => vi.advanceTimersByTime(time));

test('a banner stays no longer for moving to a screen that opens over it', () => {
  render(<ExternalNotificationBanner />);
  show('first');
  pass(4000);
  render(<ExternalNotificationBanner />);
  expect(screen.getAllByText('first')).toHaveLength(1);
  pass(2000);
  expect(screen.queryByText('first')).toBeNull();
});

test('a banner that slides out does not take the next one along', () => {
  render(<ExternalNotificationBanner />);
  show('first');
  pass(1000);
  act(() => externalBanner.leave('first'));
  show('second');
  pass(1000);
  expect(screen.getByText('second')).toBeTruthy();
});
