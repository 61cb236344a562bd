import {useEffect} from 'react';
import {hardwareBack} from '../platform/input/hardwareBack';
import {useLatest} from '../ui-foundation/contexts/hooks';
import {MessengerActionRegistry} from './MessengerActionRegistry';
import {useRegisterAction} from './useRegisterAction';

/** For a screen that stands outside the scenes: what the host's back command does there, and the phone's back button. */
export function useGoBackHandler(goBack: () => void, isEnabled = true): void {
  const latest = useLatest(goBack);
  useRegisterAction({
    type: MessengerActionRegistry.ACTION_TYPES.GO_BACK,
    handler: goBack,
    shouldRegister: isEnabled,
  });
  useEffect(() => {
    if (!isEnabled) return;
    return hardwareBack.subscribe(() => {
      latest.current();
      return true;
    });
  }, [isEnabled, latest]);
}
