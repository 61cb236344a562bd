import {View} from 'react-native';
import type {AboveKeyboardProps} from './aboveKeyboardTypes';

/** A browser makes room for the keyboard by itself. */
export function AboveKeyboard({children}: AboveKeyboardProps) {
  return <View style={{flex: 1}}>{children}</View>;
}
