import type {ReactNode} from 'react';
import {InputAccessoryView} from 'react-native';
import {platform} from '../platform';

/** What stands above the keyboard while a field with this id has the focus. Only iOS has it. */
export function InputAccessory({nativeID, children}: {nativeID: string; children?: ReactNode}) {
  // React Native shows none without content, is giving the view up, and warns whoever touches it.
  if (!children || !platform.isIOS) return null;
  return <InputAccessoryView nativeID={nativeID}>{children}</InputAccessoryView>;
}
