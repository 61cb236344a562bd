import {createContext, type ReactNode, useContext, useEffect, useState} from 'react';
import {EVENT_GROUPS, EVENT_TYPES, reportToHost} from '../../core/events/externalEvents';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import {reachability} from '../../platform/network/reachability';
import {injectValue} from '../../ui-foundation/contexts/injectValue';

/** False only when the device says that it is offline; as long as it cannot tell, it counts as online. */
export const NetworkContext = createContext<boolean | undefined>(undefined);

export const useNetworkContext = (): boolean | undefined => useContext(NetworkContext);

export const withNetworkContext = injectValue('isInternetConnected', useNetworkContext);

/** Null when the device can no longer tell. */
function report(isConnected: boolean | null): void {
  Logger.info(LOG_GROUPS.NETWORK_CONNECTION, 'Status changed', `isConnected: ${isConnected}`);
  reportToHost(EVENT_GROUPS.NETWORK, EVENT_TYPES.INTERNET_CONNECTION_STATUS_CHANGED, {isConnected});
}

/** Tells the screens whether the device is online, and the host of each change after the first answer. */
export function NetworkProvider({children}: {children?: ReactNode}) {
  const [isConnected, setConnected] = useState<boolean>();

  useEffect(() => {
    let last: boolean | undefined;
    return reachability.subscribe(now => {
      if (last !== undefined && now !== last) report(now ?? null);
      last = now;
      setConnected(now);
    });
  }, []);

  return <NetworkContext value={isConnected !== false}>{children}</NetworkContext>;
}
