import {useEffect, useState} from 'react';
import {serverClock} from '../../core/rest/serverClock';

/** A longer one would fire at once. */
const LONGEST_TIMER = 2 ** 31 - 1;

const hasPassed = (time: number | undefined): boolean => Boolean(time) && Number(time) <= serverClock.now();

/** Whether a time has come. Turns true by itself, and stays so. */
export function useHasPassed(time: number | undefined): boolean {
  const [isOver, setOver] = useState(() => hasPassed(time));

  useEffect(() => {
    if (isOver || !time) return;
    let timer: ReturnType<typeof setTimeout>;
    const wait = () => {
      if (hasPassed(time)) setOver(true);
      else timer = setTimeout(wait, Math.min(time - serverClock.now(), LONGEST_TIMER));
    };
    wait();
    return () => clearTimeout(timer);
  }, [time, isOver]);
  return isOver;
}
