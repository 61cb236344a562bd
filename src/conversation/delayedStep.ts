type Timer = ReturnType<typeof setTimeout>;

/** A step that can be taken at once or some time later. Taking it makes up for all that were still to come. */
export function createDelayedStep(takeStep: () => void) {
  const timers = new Set<Timer>();
  const cancel = () => {
    for (const timer of timers) clearTimeout(timer);
    timers.clear();
  };
  const take = () => {
    cancel();
    takeStep();
  };
  return {
    /** Milliseconds; at once when there are none. */
    after(delay = 0): void {
      if (delay > 0) timers.add(setTimeout(take, delay));
      else take();
    },
    /** Whether the step is still to come. */
    isPending: () => timers.size > 0,
    cancel,
  };
}
