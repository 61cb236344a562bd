import {useEffect} from 'react';
import {hostModules} from '../../platform/host/hostModules';

/** Without the host's module the call turns with the phone. */
export function usePortraitLock(): void {
  useEffect(() => {
    hostModules.QLROrientation?.lockToPortrait?.();
    return () => hostModules.QLROrientation?.unlockAllOrientations?.();
  }, []);
}
