import {chatSession} from '../core/chatSession';
import {createListeners, type Unsubscribe} from '../platform/listeners';
import {onOnlineAgain} from '../platform/network/onlineAgain';

const reachedAgain = createListeners<void>();
const polled = createListeners<void>();
const pollWanted = createListeners<void>();
let isLost = false;
let refusal: number | undefined;
let isDoubtful = false;
let polledSession = chatSession.get();

/** The line to the chat server, as the polls find it. */
export const serverLine = {
  /** One more good answer on a line that was never lost says nothing about what has failed on it. */
  report(isReached: boolean, refusedWith?: number, session = chatSession.get()): void {
    const isBack = isLost && isReached;
    isLost = !isReached;
    refusal = refusedWith;
    polledSession = session;
    isDoubtful = false;
    polled.emit();
    if (isBack) reachedAgain.emit();
  },

  /** Something was refused as if the session were over: the next poll tells whether it is. */
  doubt(): void {
    isDoubtful = true;
  },
  isDoubtful: (): boolean => isDoubtful,

  onPollWanted: pollWanted.subscribe,
  /** Has the server polled before its turn. */
  poll: (): Promise<void> =>
    new Promise(resolve => {
      const unsubscribe = polled.subscribe(() => {
        unsubscribe();
        resolve();
      });
      pollWanted.emit();
    }),

  /**
   * The status with which the server refuses even the polls of this session: that says nothing about what else it refuses
   * meanwhile.
   */
  getRefusal: (): number | undefined => (polledSession.isOver ? undefined : refusal),

  /** Tells each time that the device is online again, or the server reached. */
  onBack(listener: () => void): Unsubscribe {
    const subscriptions = [onOnlineAgain(listener), reachedAgain.subscribe(listener)];
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  },
};
