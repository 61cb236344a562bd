/*
 * Keeps the messenger's direction and language in webSettings, so that a change made there reaches
 * subscribers and the root view like one made here. The only state held in this module is whether
 * left and right may be swapped, and it bears on mirrorable styles alone, not on the direction.
 */
import {useSyncExternalStore} from 'react';
import type {LayoutDirection, RootDirection} from '../services';
import {webSettings} from '../webSettings';

let isSwapAllowed = true;

export const layoutDirection: LayoutDirection = {
  isRTL: async () => webSettings.get().isRTL,
  isRTLNow: () => webSettings.get().isRTL,
  forceRTL(isRTL) {
    if (isRTL !== webSettings.get().isRTL) webSettings.set({isRTL});
  },
  allowSwap(isAllowed) {
    isSwapAllowed = isAllowed;
  },
  turnMessenger: isRTL => layoutDirection.forceRTL(isRTL),
  mustMirrorStyles: () => isSwapAllowed && webSettings.get().isRTL,
  mirrorsBorders: () => false,
  subscribe(listener) {
    // A report of webSettings may concern another setting, so the listener is called only if the
    // direction differs from the last one known.
    let known = webSettings.get().isRTL;
    return webSettings.subscribe(({isRTL}) => {
      if (isRTL === known) return;
      known = isRTL;
      listener(isRTL);
    });
  },
  setLanguage(language) {
    if (language !== getLanguage()) webSettings.set({language});
  },
};

const getLanguage = () => webSettings.get().language;

/** Properties that give the messenger's outermost view its direction, and tell a screen reader which voice to take. */
export function useRootDirection(): RootDirection {
  const isRTL = useSyncExternalStore(layoutDirection.subscribe, layoutDirection.isRTLNow);
  const lang = useSyncExternalStore(webSettings.subscribe, getLanguage);
  return {dir: isRTL ? 'rtl' : 'ltr', lang};
}
