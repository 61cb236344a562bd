import {createListeners, type Unsubscribe} from '../platform/listeners';
import {onOnlineAgain} from '../platform/network/onlineAgain';

const reachedAgain = createListeners<void>();
let isLost = false;
let refusesSession = false;

/** The line to the chat server, as the polls find it. */
export const serverLine = {
  /** One more good answer on a line that was never lost says nothing about what has failed on it. */
  report(isReached: boolean, isSessionRefused = false): void {
    const isBack = isLost && isReached;
    isLost = !isReached;
    refusesSession = isSessionRefused;
    if (isBack) reachedAgain.emit();
  },

  /** Until the line is back, all else that is asked is refused as well, and the host told each time. */
  refusesSession: (): boolean => refusesSession,

  /** Tells each time that the device is online again, or the server reached. */
  onBack(listener: () => void): Unsubscribe {
    const subscriptions = [onOnlineAgain(listener), reachedAgain.subscribe(listener)];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  },
};
