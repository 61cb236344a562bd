import {useEffect} from 'react';
import {hardwareBack} from '../../platform/input/hardwareBack';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {hideAlertBox} from '../../ui-foundation/kit/overlays/AlertBox';
import {registerBackHandler} from '../../ui-foundation/kit/overlays/miniViews';
import {goBackInSheet} from '../../ui-foundation/kit/overlays/openSheets';

/** The phone's back button, Escape, or the host's command. The handler answers whether it has taken the press. */
export function useHardwareBackPress(handler: () => boolean): void {
  const latest = useLatest(handler);
  useEffect(() => {
    const goBack = () => latest.current();
    // A call can begin or fail under a question or a menu that is open.
    const goBackOnTop = () => hideAlertBox() || goBackInSheet() || goBack();
    const stops = [hardwareBack.subscribe(goBackOnTop), registerBackHandler(goBack)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [latest]);
}
