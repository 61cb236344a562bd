import {useRef} from 'react';

/**
 * A browser reports a click at the end of each drag, which is no press of what lies there. It comes before any timer,
 * however busy the device is.
 */
export function useLastDrag() {
  const isOver = useRef(true);
  return useRef({
    /** Whether a press that is reported now belongs to the drag. */
    isClick: () => !isOver.current,
    end() {
      isOver.current = false;
      setTimeout(() => {
        isOver.current = true;
      });
    },
  }).current;
}
