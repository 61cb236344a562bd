/*
 * Checks that adding and removing a listener reach the call kit supplied by currentClient on iOS,
 * and that on Android neither call gets through.
 */
import {afterEach, expect, test, vi} from 'vitest';
import {webSettings} from '../../platform/webSettings.web';
import {currentClient} from '../../sync/currentClient';
import {addCallKitEventListener, removeCallKitEventListener} from './callKit';

// Puts the real getCallKit back after each case.
afterEach(() => vi.restoreAllMocks());

test.each([
  ['ios', 1],
  ['android', 0],
] as const)('a call kit of the host’s own is listened to on iOS only: %s', (os, times) => {
  webSettings.set({os});
  const callKit = {addEventListener: vi.fn(), removeEventListener: vi.fn()};
  vi.spyOn(currentClient, 'getCallKit').mockReturnValue(callKit);
  addCallKitEventListener('muted', () => {});
  removeCallKitEventListener('muted');
  expect(callKit.addEventListener).toHaveBeenCalledTimes(times);
  expect(callKit.removeEventListener).toHaveBeenCalledTimes(times);
});
