import {useLayoutEffect, useRef, useState} from 'react';
import {keyboard} from '../../platform/input/keyboard';

export type KeyboardListener = (isVisible: boolean, height: number) => void;

/** Calls the listener each time the keyboard shows or hides while the view is there. */
export function useKeyboardListener(listener: KeyboardListener): void {
  const latest = useRef(listener);
  latest.current = listener;
  // At once: on a slow phone the keyboard may come before a later effect.
  useLayoutEffect(() => keyboard.subscribe((isVisible, height) => latest.current(isVisible, height)), []);
}

export function useKeyboardVisibility(): {isKeyboardVisible: boolean} {
  const [isKeyboardVisible, setKeyboardVisible] = useState(false);
  useKeyboardListener(setKeyboardVisible);
  return {isKeyboardVisible};
}
