let lead = 0;

/** The chat server's time, as its answers tell it; the phone's own where none has told. */
export const serverClock = {
  now: (): number => Date.now() + lead,
  /** One that is not given never comes. */
  hasPassed: (time: unknown): boolean => Boolean(time) && Number(time) <= serverClock.now(),
  read(date: string | undefined): void {
    const time = Date.parse(date ?? '');
    if (!Number.isNaN(time)) lead = time - Date.now();
  },
};
