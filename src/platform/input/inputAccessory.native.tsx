import type {ReactNode} from 'react';
import {InputAccessoryView} from 'react-native';
import {platform} from '../platform';

/** What stands above the keyboard while a field with this id has the focus. Only iOS has it. */
export function InputAccessory({nativeID, children}: {nativeID: string; children?: ReactNode}) {
  return platform.isIOS ? <InputAccessoryView nativeID={nativeID}>{children}</InputAccessoryView> : null;
}
