import {createContext, type RefObject, useContext, useMemo} from 'react';
import type {View} from 'react-native';
import type {Insets} from '../../platform/services';
import {injectValue} from './injectValue';
import {useOrientation} from './orientation';

/** Where the messenger lies in the host's window. */
export interface MessengerLayout {
  isEdgeToEdge?: boolean;
  rootRef?: RefObject<View | null>;
  x?: number;
  y?: number;
  width?: number;
  height?: number;
  insets?: Insets;
}

export const MessengerLayoutContext = createContext<MessengerLayout | undefined>(undefined);

/** The frame of the messenger's root view, and how much of the window's height it leaves free. */
export function useMessengerLayout(): MessengerLayout & {messengerTopMargin: number} {
  const layout = useContext(MessengerLayoutContext);
  const {dimensions} = useOrientation();
  const messengerTopMargin = dimensions.height - (layout?.height ?? 0);
  return useMemo(() => ({...layout, messengerTopMargin}), [layout, messengerTopMargin]);
}

export const withMessengerLayoutContext = injectValue('messengerLayout', useMessengerLayout);
