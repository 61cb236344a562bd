import {useEffect} from 'react';
import {MessengerActionRegistry} from './MessengerActionRegistry';

interface RegisteredAction {
  /** One of `MessengerActionRegistry.ACTION_TYPES`. */
  type: string;
  handler?: () => unknown;
  shouldRegister?: boolean;
}

/** Answers a command of the host for as long as the calling view is shown. */
export function useRegisterAction({type, handler, shouldRegister = true}: RegisteredAction): void {
  useEffect(() => {
    if (!shouldRegister) return;
    return MessengerActionRegistry.getInstance().registerAction({type, handler})?.unregister;
  }, [type, handler, shouldRegister]);
}
