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
      // React Native has lost both since 0.86.
      setBackgroundColor: (color, animated) => StatusBar.setBackgroundColor?.(color, animated),
      setTranslucent: translucent => StatusBar.setTranslucent?.(translucent),
    };
