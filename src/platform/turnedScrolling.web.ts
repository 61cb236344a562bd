/**
 * Replaces the browser's wheel and key scrolling on an upside-down list with steps of the opposite
 * sign. Both handlers change the list's scrollTop themselves, and leave the event to the browser
 * when it isn't meant for the list.
 */
const LINE = 40;

/**
 * Signs are reversed: ArrowUp adds 40 to scrollTop, and PageUp in a list 600 high adds 540. Home
 * and End overshoot on purpose, as the browser stops at the edge.
 */
const keySteps: Record<string, (page: number) => number> = {
  ArrowUp: () => LINE,
  ArrowDown: () => -LINE,
  PageUp: page => page * 0.9,
  PageDown: page => -page * 0.9,
  Home: () => Number.MAX_SAFE_INTEGER,
  End: () => -Number.MAX_SAFE_INTEGER,
};

/** Whether something inside the list can itself still move that way. */
function isTakenInside(event: WheelEvent, list: HTMLElement): boolean {
  for (let node = event.target; node instanceof HTMLElement && node !== list; node = node.parentElement) {
    const room = node.scrollHeight - node.clientHeight;
    if (room <= 0 || !/auto|scroll/.test(getComputedStyle(node).overflowY)) continue;
    // With 300 of room and scrollTop at 300, a wheel down is not taken here, and the search goes
    // on outwards.
    if (event.deltaY < 0 ? node.scrollTop > 0 : node.scrollTop < room) return true;
  }
  return false;
}

/** A browser scrolls a list that stands on its head the wrong way. Gives a function that stops the correction. */
export function correctScrolling(list: HTMLElement | null | undefined): (() => void) | undefined {
  if (!list) return undefined;
  const onWheel = (event: WheelEvent) => {
    // Wheel with Ctrl is zooming, and a mainly sideways movement belongs to the browser.
    if (event.ctrlKey || Math.abs(event.deltaY) <= Math.abs(event.deltaX) || isTakenInside(event, list))
      return;
    event.preventDefault();
    // Some browsers count in lines: a deltaY of 3 then means 120 pixels.
    list.scrollTop -= event.deltaMode === WheelEvent.DOM_DELTA_LINE ? event.deltaY * LINE : event.deltaY;
  };
  const onKeyDown = (event: KeyboardEvent) => {
    const step = keySteps[event.key];
    // Keys pressed in a field or button inside the list stay theirs.
    const isOwn = event.target === list && !event.defaultPrevented;
    if (!step || !isOwn) return;
    event.preventDefault();
    list.scrollTop += step(list.clientHeight);
  };
  // A passive listener could not call preventDefault, and the browser would scroll as well.
  list.addEventListener('wheel', onWheel, {passive: false});
  list.addEventListener('keydown', onKeyDown);
  return () => {
    list.removeEventListener('wheel', onWheel);
    list.removeEventListener('keydown', onKeyDown);
  };
}
