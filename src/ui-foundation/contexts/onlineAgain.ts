import {useEffect, useEffectEvent} from 'react';
import {onOnlineAgain} from '../../platform/network/onlineAgain';

/** Tries once more what has failed, when the device has been offline and is back. */
export function useOnceOnlineAgain(hasFailed: boolean, retry: () => void): void {
  const run = useEffectEvent(retry);
  useEffect(() => (hasFailed ? onOnlineAgain(run) : undefined), [hasFailed]);
}
