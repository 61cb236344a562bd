import type {ReactNode} from 'react';
import {View} from 'react-native';

/** A browser makes room for the keyboard by itself. */
export function AboveKeyboard({children}: {isInLayer?: boolean; children?: ReactNode}) {
  return <View style={{flex: 1}}>{children}</View>;
}
