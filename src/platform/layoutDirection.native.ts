import {I18nManager} from 'react-native';
import {createListeners} from './listeners';
import type {LayoutDirection} from './services';

const changes = createListeners<boolean>();
let isSwapAllowed = I18nManager.doLeftAndRightSwapInRTL;

export const layoutDirection: LayoutDirection = {
  isRTL: async () => I18nManager.isRTL,
  isRTLNow: () => I18nManager.isRTL,
  // The system mirrors the views only when the app starts again.
  forceRTL(isRTL) {
    I18nManager.allowRTL(isRTL);
    I18nManager.forceRTL(isRTL);
  },
  allowSwap(isAllowed) {
    isSwapAllowed = isAllowed;
    I18nManager.swapLeftAndRightInRTL(isAllowed);
  },
  isSwapAllowed: () => isSwapAllowed,
  subscribe: changes.subscribe,
};

/** Properties that give the messenger's outermost view its direction. */
export function useRootDirection(): {dir?: 'ltr' | 'rtl'} {
  return {};
}
