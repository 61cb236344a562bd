import type {Unsubscribe} from '../listeners';
import {reachability} from './reachability';

/** Tells each time that the device is online, after it was not. */
export function onOnlineAgain(listener: () => void): Unsubscribe {
  let wasOffline = false;
  return reachability.subscribe(isOnline => {
    const isBack = wasOffline && isOnline !== false;
    wasOffline = isOnline === false;
    if (isBack) listener();
  });
}
