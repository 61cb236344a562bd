/**
 * Whether a time lies less than so many milliseconds back. One that is still to come doesn't: the phone's clock was set
 * back meanwhile.
 */
export function isRecent(time: number, duration: number): boolean {
  const passed = Date.now() - time;
  return passed >= 0 && passed < duration;
}
