import {type DependencyList, type RefObject, useCallback, useEffect, useInsertionEffect, useRef} from 'react';

/** The value of the previous drawing; nothing at the first. */
export function usePrevious<Value>(value: Value): Value | undefined {
  const previous = useRef<Value>(undefined);
  useEffect(() => {
    previous.current = value;
  });
  return previous.current;
}

/** A reference whose content is always the value of the latest drawing. */
export function useLatest<Value>(value: Value): RefObject<Value> {
  const latest = useRef(value);
  latest.current = value;
  return latest;
}

/** Runs the action when a dependency has changed, but not after the first drawing. */
export function useUpdateEffect(action: () => void, dependencies: DependencyList): void {
  const known = useRef(dependencies);
  useEffect(() => {
    // A view that was only hidden runs its effects again.
    const hasChanged = dependencies.some((value, index) => !Object.is(value, known.current[index]));
    known.current = dependencies;
    if (hasChanged) action();
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what the action depends on
  }, dependencies);
}

/** Runs the action once the view has gone for good, and not when it is merely hidden. */
export function useOnceGone(action: () => void): void {
  const latest = useLatest(action);
  // React lets nothing be drawn anew at that moment.
  useInsertionEffect(() => () => void setTimeout(() => latest.current()), [latest]);
}

/** Tells whether the view is still there, for answers that come later. */
export function useIsMounted(): () => boolean {
  const isMounted = useRef(true);
  useEffect(() => {
    isMounted.current = true;
    return () => {
      isMounted.current = false;
    };
  }, []);
  return useCallback(() => isMounted.current, []);
}
