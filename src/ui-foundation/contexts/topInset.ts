import {createContext, useContext} from 'react';
import {platform} from '../../platform/platform';
import {useSafeAreaInsets} from '../../platform/screen/safeArea';
import {useHeaderConfig} from './headerConfig';
import {injectValue} from './injectValue';
import {useMessengerLayout} from './messengerLayout';

/** Phones whose system reports no inset still have a status bar. */
const USUAL_STATUS_BAR = 36;

/** For a layer that reaches to the edges of the screen, whatever place the messenger has there. */
export const FillsScreenContext = createContext(false);

/** How much of the messenger's top lies under the status bar. */
export function useTopInset(): number {
  const {isMessengerRenderedAsFullView} = useHeaderConfig();
  const deviceInsets = useSafeAreaInsets();
  const {insets} = useMessengerLayout();
  const fillsScreen = useContext(FillsScreenContext) || isMessengerRenderedAsFullView;
  if (!fillsScreen) return 0;
  return platform.os === 'ios' ? deviceInsets.top : (insets?.top ?? USUAL_STATUS_BAR);
}

export const withTopInset = injectValue('topInset', useTopInset);
