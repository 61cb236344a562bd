import {type FocusEvent, useLayoutEffect, useRef} from 'react';
import type {DisabledFocus} from './services';

/**
 * A browser takes the focus from a button that is disabled, and leaves it nowhere. This gives it back, so that whoever
 * has just pressed the button is still there when it can be pressed again.
 */
export const useFocusWhileDisabled: DisabledFocus = (isDisabled: boolean) => {
  const focused = useRef<EventTarget>(undefined);
  useLayoutEffect(() => {
    const button = focused.current;
    // React tells nobody of a focus that its own changes have taken away.
    if (!isDisabled || !(button instanceof HTMLButtonElement) || document.activeElement === button) return;
    button.disabled = false;
    button.focus({preventScroll: true});
  }, [isDisabled]);
  return {
    onFocus: (event: unknown) => {
      focused.current = (event as FocusEvent).target;
    },
    onBlur: () => {
      focused.current = undefined;
    },
  };
};
