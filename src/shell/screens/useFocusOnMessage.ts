import {useEffect, useEffectEvent, useRef} from 'react';
import type {Text} from 'react-native';
import {keyboard} from '../../platform/input/keyboard';
import {useMoveFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';

/** For what a screen has to say that comes by itself: the focus goes there, unless the user writes beside the messenger. */
export function useFocusOnMessage() {
  const message = useRef<Text>(null);
  const moveFocus = useEffectEvent(useMoveFocus());
  useEffect(() => {
    if (!keyboard.focusedField()) moveFocus(message);
  }, []);
  return message;
}
