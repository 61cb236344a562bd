/*
 * Fades a header in and out through one animated opacity, and takes it away after a wait unless
 * the caller needs it at that moment. A call to show it fades in, then sets the visible flag and
 * starts a timer; the timer fades out, and the flag falls when that fade is through.
 */
import {useCallback, useEffect, useRef, useState} from 'react';
import {Animated, Easing} from 'react-native';
import {platform} from '../../platform/platform';
import {useLatest, useUpdateEffect} from '../../ui-foundation/contexts/hooks';

const SHOWN_FOR = 3000;

/** The header comes for a moment, and stays as long as somebody needs it. */
export function useAgentScreenHeaderActions({mustStay}: {mustStay: boolean}) {
  const headerActionsOpacity = useRef(new Animated.Value(0)).current;
  const [actionsVisible, setActionsVisible] = useState(false);
  const hiding = useRef<ReturnType<typeof setTimeout>>(undefined);
  const stays = useLatest(mustStay);

  // A fade that a newer one cuts short reports finished as false, and its onEnd is left out. So a
  // call during the 200 ms fade-out does not leave the flag at false.
  const fade = useCallback(
    (toValue: number, duration: number, onEnd: () => void) =>
      Animated.timing(headerActionsOpacity, {
        toValue,
        duration,
        easing: Easing.linear,
        useNativeDriver: platform.useNativeDriver,
      }).start(({finished}) => finished && onEnd()),
    [headerActionsOpacity],
  );

  const showHeaderActions = useCallback(() => {
    clearTimeout(hiding.current);
    fade(1, 50, () => {
      setActionsVisible(true);
      clearTimeout(hiding.current);
      hiding.current = setTimeout(() => {
        // Read when the timer fires, not when it was set.
        if (!stays.current) fade(0, 200, () => setActionsVisible(false));
      }, SHOWN_FOR);
    });
  }, [fade, stays]);

  // From then on it goes by itself again.
  useUpdateEffect(() => {
    if (!mustStay) showHeaderActions();
  }, [mustStay]);
  useEffect(() => () => clearTimeout(hiding.current), []);

  return {showHeaderActions, headerActionsOpacity, actionsVisible, setActionsVisible};
}
