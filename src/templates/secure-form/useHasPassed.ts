import {useEffect, useState} from 'react';
import {serverClock} from '../../core/rest/serverClock';

/** A longer one would fire at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

/** Whether a time has come. Turns true by itself, and stays so. */
export function useHasPassed(time: number | undefined): boolean {
  const [lastPassed, setLastPassed] = useState(() => (serverClock.hasPassed(time) ? time : undefined));
  const isOver = time !== undefined && time === lastPassed;

  useEffect(() => {
    if (isOver || !time) return;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      if (serverClock.hasPassed(time)) setLastPassed(time);
      else timer = setTimeout(wait, Math.min(time - serverClock.now(), LONGEST_TIMER));
    };
    wait();
    return () => clearTimeout(timer);
  }, [time, isOver]);
  return isOver;
}
