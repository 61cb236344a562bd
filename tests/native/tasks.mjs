/** React Native's priorities, from the most urgent one, and how many milliseconds one of each lets others go first. */
const PATIENCE = {Immediate: 0, UserBlocking: 250, Normal: 5000, Low: 10_000, Idle: 300_000};

/** What enters JavaScript runs as on a phone: one task after another, the most urgent first. */
export function createTasks({onTaskEnd}) {
  const waiting = new Set();
  let isRunning = false;
  let current;

  function schedule(patience, action) {
    const task = {action, due: performance.now() + patience};
    waiting.add(task);
    if (!isRunning) setImmediate(runNext);
    isRunning = true;
    return task;
  }
  const cancel = task => void waiting.delete(task);
  const mostUrgent = () => [...waiting].sort((a, b) => a.due - b.due)[0];

  /** By then the microtasks of the last one have run, too. */
  function runNext() {
    onTaskEnd();
    current = mostUrgent();
    isRunning = current !== undefined;
    if (!isRunning) return;
    setImmediate(runNext);
    const rest = current.action();
    if (typeof rest === 'function') current.action = rest;
    else waiting.delete(current);
  }

  const run = action => schedule(PATIENCE.Immediate, action);
  const timer =
    start =>
    (action, delay, ...parameters) => {
      const id = start(() => {
        id.task = run(() => void action(...parameters));
      }, delay);
      return id;
    };
  const stop = id => {
    clearTimeout(id);
    cancel(id?.task);
  };

  const priorities = Object.entries(PATIENCE).map(([name, patience]) => [
    `unstable_${name}Priority`,
    patience,
  ]);
  return {
    run,
    timers: {
      setTimeout: timer(setTimeout),
      setInterval: timer(setInterval),
      clearTimeout: stop,
      clearInterval: stop,
    },
    nativeRuntimeScheduler: {
      ...Object.fromEntries(priorities),
      unstable_scheduleCallback: schedule,
      unstable_cancelCallback: cancel,
      unstable_shouldYield: () => mostUrgent() !== current,
      unstable_requestPaint() {},
      unstable_now: () => performance.now(),
    },
  };
}
