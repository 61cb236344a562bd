import {useEffect} from 'react';
import {keyboard} from '../../platform/input/keyboard';
import {layoutDirection} from '../../platform/screen/layoutDirection';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIsSceneFocused} from '../../ui-foundation/contexts/NavigationContext';

/** The arrow keys turn pages, except where they move a slider or the cursor in a field of the page around. */
export function usePageKeys(turn: (step: 1 | -1) => void): void {
  const latest = useLatest(turn);
  const isFocused = useIsSceneFocused();
  useEffect(() => {
    if (!isFocused) return;
    const onKeyDown = (event: KeyboardEvent) => {
      const isForward = event.key === (layoutDirection.isRTLNow() ? 'ArrowLeft' : 'ArrowRight');
      if (!isForward && !/^Arrow(Left|Right)$/.test(event.key)) return;
      // Together with another key they go back in the browser's history.
      if (event.altKey || event.ctrlKey || event.metaKey) return;
      if (event.defaultPrevented || keyboard.focusedField()) return;
      event.preventDefault();
      latest.current(isForward ? 1 : -1);
    };
    window.addEventListener('keydown', onKeyDown);
    return () => window.removeEventListener('keydown', onKeyDown);
  }, [isFocused, latest]);
}
