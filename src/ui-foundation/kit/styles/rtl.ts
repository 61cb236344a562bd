import {useSyncExternalStore} from 'react';
import {settingsInUse} from '../../../core/settingsInUse';
import {platform} from '../../../platform/platform';
import {layoutDirection} from '../../../platform/screen/layoutDirection';

/** What the device says about the layout direction. */
export const rtlHelpers = {
  isRTL: layoutDirection.isRTL,
  isRTLNow: layoutDirection.isRTLNow,
  forceRTL: layoutDirection.forceRTL,
  swapLeftAndRight: layoutDirection.allowSwap,
};

/**
 * Turns the layout. A native app shows nothing but the messenger with React Native, which keeps the direction for its
 * next start. In an app of React Native that would turn every other screen, too.
 */
export function setIsRTL(isRTL: boolean): void {
  if (settingsInUse.isNativeApp()) {
    rtlHelpers.forceRTL(isRTL);
    rtlHelpers.swapLeftAndRight(isRTL);
  } else layoutDirection.turnMessenger(isRTL);
}

/** Whether the layout runs from right to left. The view is drawn anew when that changes. */
export const useIsRTL = (): boolean =>
  useSyncExternalStore(layoutDirection.subscribe, layoutDirection.isRTLNow);

const SIDE = /Left|Right|^left|^right/;
const OTHER_SIDE: Record<string, string> = {Left: 'Right', Right: 'Left', left: 'right', right: 'left'};

const swapSide = (text: string): string => text.replace(SIDE, side => OTHER_SIDE[side]);

/** The same style as in a mirror: each left-hand value on the right, and the other way round. */
export function mirrorStyle(style: object): object {
  const mirrorsBorders = layoutDirection.mirrorsBorders();
  return Object.fromEntries(
    Object.entries(style).map(([key, value]) => [
      mirrorsBorders && key.startsWith('border') ? key : swapSide(key),
      // Phones align the lines of a text by its direction.
      key === 'textAlign' && platform.isWeb && typeof value === 'string' ? swapSide(value) : value,
    ]),
  );
}
