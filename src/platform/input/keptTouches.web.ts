const LATER = ['touchmove', 'touchend', 'touchcancel'] as const;

/**
 * What a finger has touched may be replaced before the finger is lifted. A browser tells the rest of the touch to nobody
 * but what has gone; this hands it on to what stood around that.
 */
export function keepTouches(): () => void {
  const follow = (start: TouchEvent) => {
    const path = start.composedPath() as Node[];
    const handOn = (event: TouchEvent) => {
      if (event.type !== 'touchmove') for (const type of LATER) path[0].removeEventListener(type, listener);
      if (path[0].isConnected) return;
      const {touches, targetTouches, changedTouches} = event;
      const copy = Object.assign(new Event(event.type, {bubbles: true}), {
        touches,
        targetTouches,
        changedTouches,
      });
      path.find(({isConnected}) => isConnected)?.dispatchEvent(copy);
    };
    const listener = handOn as EventListener;
    for (const type of LATER) path[0].addEventListener(type, listener, {passive: true});
  };
  document.addEventListener('touchstart', follow, {passive: true, capture: true});
  return () => document.removeEventListener('touchstart', follow, {capture: true});
}
