/*
 * Checks who mirrors the styles, the messenger or the phone, for apps of either direction. Each
 * test sets the constants of a mocked I18nManager and only then imports the module, which reads
 * them once as it loads.
 */
import {I18nManager} from 'react-native';
import {beforeEach, expect, test, vi} from 'vitest';

vi.mock('react-native', () => ({
  I18nManager: {allowRTL: vi.fn(), forceRTL: vi.fn(), swapLeftAndRightInRTL: vi.fn()},
}));

beforeEach(() => {
  // Without this, the next import would return the module that the test before has already turned.
  vi.resetModules();
  vi.clearAllMocks();
});

async function startApp(constants: {isRTL: boolean; doLeftAndRightSwapInRTL: boolean}) {
  Object.assign(I18nManager, constants);
  return (await import('./layoutDirection.native')).layoutDirection;
}

test.each([
  ['an English app', false, true, true],
  ['an Arabic app', true, true, false],
  ['an Arabic app that keeps left and right', true, false, true],
])(
  'in %s an Arabic messenger is mirrored once, and the app keeps its direction',
  async (_, isRTL, swaps, isOurs) => {
    const layoutDirection = await startApp({isRTL, doLeftAndRightSwapInRTL: swaps});
    layoutDirection.turnMessenger(true);
    // Where the app runs from right to left and swaps, the phone mirrors already, so isOurs is
    // false; in the other two cases the messenger must do it.
    expect([layoutDirection.isRTLNow(), layoutDirection.mustMirrorStyles()]).toEqual([true, isOurs]);

    layoutDirection.turnMessenger(false);
    expect([layoutDirection.isRTLNow(), layoutDirection.mustMirrorStyles()]).toEqual([false, false]);
    expect(I18nManager.allowRTL).not.toHaveBeenCalled();
    expect(I18nManager.forceRTL).not.toHaveBeenCalled();
  },
);

test('a native app keeps the direction, and the phone mirrors it', async () => {
  const layoutDirection = await startApp({isRTL: false, doLeftAndRightSwapInRTL: true});
  layoutDirection.forceRTL(true);
  expect(I18nManager.forceRTL).toHaveBeenCalledWith(true);
  expect([layoutDirection.isRTLNow(), layoutDirection.mustMirrorStyles()]).toEqual([true, false]);
});
