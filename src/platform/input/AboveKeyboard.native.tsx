import {type ReactNode, useCallback, useEffect, useRef, useState} from 'react';
import {Keyboard, KeyboardAvoidingView, View} from 'react-native';
import {platform} from '../platform';
import type {AboveKeyboardProps} from './aboveKeyboardTypes';
import {keyboard} from './keyboard';

const FILL = {flex: 1} as const;

/** Keeps what it holds above the keyboard. */
export function AboveKeyboard({topMargin, children}: AboveKeyboardProps) {
  if (!platform.isIOS) return <AboveAndroidKeyboard>{children}</AboveAndroidKeyboard>;
  return (
    <KeyboardAvoidingView behavior="padding" keyboardVerticalOffset={topMargin} style={FILL}>
      {children}
    </KeyboardAvoidingView>
  );
}

/**
 * Android makes the window smaller, except for apps that reach to the edges of the screen, as all do since Android 15:
 * there the keyboard covers them. So only what it really covers is left free.
 */
function AboveAndroidKeyboard({children}: {children?: ReactNode}) {
  const view = useRef<View>(null);
  const [covered, setCovered] = useState(0);

  const measure = useCallback(() => {
    const top = Keyboard.metrics()?.screenY;
    if (top === undefined) setCovered(0);
    else view.current?.measureInWindow((_x, y, _width, height) => setCovered(Math.max(0, y + height - top)));
  }, []);
  useEffect(() => keyboard.subscribe(measure), [measure]);

  return (
    <View ref={view} onLayout={measure} style={[FILL, {paddingBottom: covered}]}>
      {children}
    </View>
  );
}
