import {type ReactNode, useCallback, useLayoutEffect, useMemo, useRef, useState} from 'react';
import {Dimensions, Keyboard, type KeyboardEvent, TurboModuleRegistry, View} from 'react-native';
import {SafeAreaInsetsContext} from 'react-native-safe-area-context';
import {platform} from '../platform';
import {useSafeAreaInsets} from '../screen/safeArea';

interface AboveKeyboardProps {
  /** A modal layer has a window of its own, which begins at the edge of the screen. */
  isInLayer?: boolean;
  children?: ReactNode;
}

/**
 * Keeps what it holds above the keyboard, wherever the host has put the messenger. Android makes the window smaller,
 * except for apps that reach to the edges of the screen, as all do since Android 15: so only what the keyboard really
 * covers is left free.
 */
export function AboveKeyboard({isInLayer = false, children}: AboveKeyboardProps) {
  const view = useRef<View>(null);
  const keyboardTop = useRef(Keyboard.metrics()?.screenY);
  const [covered, setCovered] = useState(0);

  const measure = useCallback(() => {
    const top = keyboardTop.current;
    if (!top) setCovered(0);
    else
      view.current?.measureInWindow((_x, y, _width, height) => {
        const windowTop = isInLayer ? 0 : getUncountedTop();
        const bottom = Math.min(y + height + windowTop, Dimensions.get('screen').height);
        setCovered(Math.max(0, bottom - top));
      });
  }, [isInLayer]);

  // At once: on a slow phone the keyboard may come before a later effect.
  useLayoutEffect(() => {
    const follow = (event: KeyboardEvent, top?: number) => {
      keyboardTop.current = top;
      if (platform.isIOS) Keyboard.scheduleLayoutAnimation(event);
      measure();
    };
    const [showing, hiding] = platform.isIOS
      ? (['keyboardWillShow', 'keyboardWillHide'] as const)
      : (['keyboardDidShow', 'keyboardDidHide'] as const);
    const subscriptions = [
      Keyboard.addListener(showing, event => follow(event, event.endCoordinates.screenY)),
      Keyboard.addListener(hiding, event => follow(event)),
    ];
    return () => {
      for (const subscription of subscriptions) subscription.remove();
    };
  }, [measure]);

  // The phone's own bar lies beneath the keyboard.
  const insets = useSafeAreaInsets();
  const insetsLeft = useMemo(
    () => ({...insets, bottom: Math.max(0, insets.bottom - covered)}),
    [insets, covered],
  );

  return (
    <View ref={view} onLayout={measure} style={{flex: 1, paddingBottom: covered}}>
      <SafeAreaInsetsContext.Provider value={insetsLeft}>{children}</SafeAreaInsetsContext.Provider>
    </View>
  );
}

const readConstants = (module: string): Record<string, unknown> =>
  TurboModuleRegistry.get(module)?.getConstants?.() ?? {};

let isCountedFromEdge: boolean | undefined;

/**
 * Android's React Native counts from below the status bar until its own Activity has told it that the app reaches to the
 * edges. Native apps have an Activity of theirs.
 */
function getUncountedTop(): number {
  if (platform.isIOS) return 0;
  isCountedFromEdge ??= Boolean(readConstants('DeviceInfo').isEdgeToEdge);
  return isCountedFromEdge ? 0 : Number(readConstants('StatusBarManager').HEIGHT ?? 0);
}
