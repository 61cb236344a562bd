import {useSyncExternalStore} from 'react';
import {createListeners} from '../../platform/listeners';

/**
 * Every opened survey waits for the next outcome that any page reports. So only one is open at a time, from the press
 * until its page has left the screen.
 */
let isTaken = false;
const changes = createListeners<void>();

export const surveyTurn = {
  /** False while another survey is open. */
  take(): boolean {
    if (isTaken) return false;
    isTaken = true;
    changes.emit();
    return true;
  },
  end(): void {
    isTaken = false;
    changes.emit();
  },
};

const isFree = () => !isTaken;

export const useIsSurveyTurnFree = (): boolean =>
  useSyncExternalStore(listener => changes.subscribe(() => listener()), isFree, isFree);
