import {useSyncExternalStore} from 'react';
import {I18nManager} from 'react-native';
import {createListeners} from '../listeners';
import {platform} from '../platform';
import type {LayoutDirection, RootDirection} from '../services';

const changes = createListeners<boolean>();
/** React Native goes on telling the direction that the app has started with. */
let isRTL = I18nManager.isRTL;
/** It changes left and right by itself where the whole app runs from right to left. */
let isMirroredByPhone = I18nManager.isRTL && I18nManager.doLeftAndRightSwapInRTL;

function turn(isWanted: boolean): void {
  if (isRTL === isWanted) return;
  isRTL = isWanted;
  changes.emit(isRTL);
}

export const layoutDirection: LayoutDirection = {
  isRTL: async () => isRTL,
  isRTLNow: () => isRTL,
  forceRTL(isWanted) {
    I18nManager.allowRTL(isWanted);
    I18nManager.forceRTL(isWanted);
    isMirroredByPhone = true;
    turn(isWanted);
  },
  allowSwap: isAllowed => I18nManager.swapLeftAndRightInRTL(isAllowed),
  turnMessenger: turn,
  mustMirrorStyles: () => isRTL && !isMirroredByPhone,
  // Android asks the single view for its direction there, and not the app.
  mirrorsBorders: () => platform.isAndroid && I18nManager.doLeftAndRightSwapInRTL,
  subscribe: changes.subscribe,
  setLanguage() {},
};

/** Properties that give the messenger's outermost view its direction. */
export function useRootDirection(): RootDirection {
  const isMirrored = useSyncExternalStore(layoutDirection.subscribe, layoutDirection.isRTLNow);
  return {style: {direction: isMirrored ? 'rtl' : 'ltr'}};
}
