import {useEffect, useEffectEvent} from 'react';
import {reachability} from '../../platform/network/reachability';

/** Tries once more what has failed, when the device has been offline and is back. */
export function useOnceOnlineAgain(hasFailed: boolean, retry: () => void): void {
  const run = useEffectEvent(retry);
  useEffect(() => {
    if (!hasFailed) return;
    let wasOffline = false;
    return reachability.subscribe(isOnline => {
      if (isOnline === false) wasOffline = true;
      else if (wasOffline) run();
    });
  }, [hasFailed]);
}
