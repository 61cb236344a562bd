/** Settles with the work, whatever became of it, and at the latest after so many milliseconds. */
export function settleWithin(time: number, work: Promise<unknown>): Promise<void> {
  return new Promise(resolve => {
    const timer = setTimeout(resolve, time);
    const finish = () => {
      clearTimeout(timer);
      resolve();
    };
    work.then(finish, finish);
  });
}
