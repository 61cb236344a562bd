import {useCallback} from 'react';
import {platform} from '../../platform/platform';
import {screenReader} from '../../platform/screenReader';
import type {ViewTarget} from '../../platform/services';
import {useAccessibilityContext} from './AccessibilityContext';

/** The system may move the focus by itself right after a view has appeared. */
const SECOND_TRY = 300;

export type SetAccessibilityFocus = (target: ViewTarget) => void;

/** Moves the screen reader to a view. Without a screen reader nothing happens. */
export function useSetAccessibilityFocus(): SetAccessibilityFocus {
  const {isScreenReaderEnabled = screenReader.isEnabledNow()} = useAccessibilityContext() ?? {};
  return useCallback(
    target => {
      if (!isScreenReaderEnabled || !target) return;
      screenReader.focus(target);
      setTimeout(() => screenReader.focus(target), SECOND_TRY);
    },
    [isScreenReaderEnabled],
  );
}

/** For a control that goes away while it has the focus: a keyboard needs the next one as a screen reader does. */
export function useMoveFocus(): SetAccessibilityFocus {
  const setAccessibilityFocus = useSetAccessibilityFocus();
  return platform.isWeb ? screenReader.focus : setAccessibilityFocus;
}
