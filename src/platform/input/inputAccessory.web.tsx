import type {ReactNode} from 'react';

/** What stands above the keyboard while a field with this id has the focus. Only iOS has it. */
export function InputAccessory(_props: {nativeID: string; children?: ReactNode}): ReactNode {
  return null;
}
