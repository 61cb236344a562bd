/*
 * Follows whether a screen reader is on, and sends it texts and the focus. The state is kept in
 * the module by a listener and by a query that starts on load, so that isEnabledNow answers
 * without waiting; until one of them has reported, it says false.
 */
import {AccessibilityInfo, type HostInstance} from 'react-native';
import {platform} from './platform';
import type {ScreenReader} from './services';
import {viewOf} from './viewTarget';

let isEnabledNow = false;

async function refresh(): Promise<boolean> {
  try {
    isEnabledNow = await AccessibilityInfo.isScreenReaderEnabled();
  } catch {
    // A query that fails counts as no screen reader, so isEnabled never rejects.
    isEnabledNow = false;
  }
  return isEnabledNow;
}

AccessibilityInfo.addEventListener('screenReaderChanged', isEnabled => {
  isEnabledNow = isEnabled;
});
refresh();

export const screenReader: ScreenReader = {
  isEnabled: refresh,
  isEnabledNow: () => isEnabledNow,
  subscribe(listener) {
    const subscription = AccessibilityInfo.addEventListener('screenReaderChanged', listener);
    return () => subscription.remove();
  },
  announce(text, {queue = false} = {}) {
    if (!text) return;
    // Only iOS is given the queue option; elsewhere a queued text is announced like any other.
    if (queue && platform.isIOS) AccessibilityInfo.announceForAccessibilityWithOptions(text, {queue});
    else AccessibilityInfo.announceForAccessibility(text);
  },
  subscribeAnnouncementFinished(listener) {
    const subscription = AccessibilityInfo.addEventListener('announcementFinished', ({success}) =>
      listener(success),
    );
    return () => subscription.remove();
  },
  focus(target) {
    const view = viewOf(target);
    if (view) AccessibilityInfo.sendAccessibilityEvent(view as HostInstance, 'focus');
  },
};
