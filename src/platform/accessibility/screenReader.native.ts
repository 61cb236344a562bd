/*
 * Tracks whether the phone's screen reader is on, and speaks or moves the focus through it. System
 * events and direct questions both end in `update`, so the last known state can be read without
 * waiting and listeners hear of changes alone.
 */
import {AccessibilityInfo, type HostInstance} from 'react-native';
import {createListeners} from '../listeners';
import {platform} from '../platform';
import type {ScreenReader} from '../services';
import {viewOf} from './viewTarget';

const changes = createListeners<boolean>();
/**
 * Stays false until the system has first answered.
 */
let isEnabledNow = false;

function update(isEnabled: boolean): void {
  // An event and a question may report the same state, and the second report must not reach the
  // listeners.
  if (isEnabled === isEnabledNow) return;
  isEnabledNow = isEnabled;
  changes.emit(isEnabled);
}

async function refresh(): Promise<boolean> {
  // A question that fails counts as a reader that is off.
  update(await AccessibilityInfo.isScreenReaderEnabled().catch(() => false));
  return isEnabledNow;
}

// The first answer comes after the first views have been drawn, and must reach them like any later change.
AccessibilityInfo.addEventListener('screenReaderChanged', update);
refresh();

export const screenReader: ScreenReader = {
  isEnabled: refresh,
  isEnabledNow: () => isEnabledNow,
  subscribe: changes.subscribe,
  announce(text, {queue = false} = {}) {
    if (!text) return;
    // Queueing is asked for on iOS only; elsewhere the text is announced the plain way.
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
  focusIfFree: target => screenReader.focus(target),
};
