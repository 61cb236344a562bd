import {useEffect} from 'react';
import {hardwareBack} from '../../platform/input/hardwareBack';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {registerBackHandler} from '../../ui-foundation/kit/overlays/miniViews';

/** The phone's back button, Escape, or the host's command. The handler answers whether it has taken the press. */
export function useHardwareBackPress(handler: () => boolean): void {
  const latest = useLatest(handler);
  useEffect(() => {
    const goBack = () => latest.current();
    const stops = [hardwareBack.subscribe(goBack), registerBackHandler(goBack)];
    return () => {
      for (const stop of stops) stop();
    };
  }, [latest]);
}
