/*
 * Passes status bar calls on to React Native's StatusBar. Five of them are shared by the
 * platforms; background colour and translucency are added only where the platform isn't iOS. On
 * iOS those two are absent from the object, so a caller has to allow for that.
 */
import {StatusBar} from 'react-native';
import {platform} from '../platform';
import type {StatusBarManager} from '../services';

const shared: StatusBarManager = {
  pushStackEntry: entry => StatusBar.pushStackEntry(entry),
  popStackEntry: entry => StatusBar.popStackEntry(entry),
  replaceStackEntry: (entry, replacement) => StatusBar.replaceStackEntry(entry, replacement),
  setHidden: (hidden, animation) => StatusBar.setHidden(hidden, animation),
  setBarStyle: (style, animated) => StatusBar.setBarStyle(style, animated),
};

export const statusBar: StatusBarManager = platform.isIOS
  ? shared
  : {
      ...shared,
      // Versions of React Native after 0.86 lack both.
      setBackgroundColor: (color, animated) => StatusBar.setBackgroundColor?.(color, animated),
      setTranslucent: translucent => StatusBar.setTranslucent?.(translucent),
    };
