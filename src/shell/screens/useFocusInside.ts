import {useEffect, useEffectEvent, useRef} from 'react';
import type {View} from 'react-native';
import {holdFocus} from '../../platform/input/modalFocus';
import {useMessengerLayout} from '../../ui-foundation/contexts/messengerLayout';
import {useSetAccessibilityFocus} from '../../ui-foundation/kit/accessible/accessibilityFocus';

/** The focus comes into a scene that fills the screen, and goes back to what has opened it, whichever way it closes. */
export function useFocusInside(opener?: {current: unknown}) {
  const scene = useRef<View>(null);
  const {rootRef} = useMessengerLayout();
  const setAccessibilityFocus = useSetAccessibilityFocus();
  const giveBack = useEffectEvent(() => setAccessibilityFocus(opener));
  useEffect(() => {
    const release = holdFocus(scene, rootRef);
    return () => {
      release();
      giveBack();
    };
  }, [rootRef]);
  return scene;
}
