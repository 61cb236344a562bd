import {type DependencyList, type RefObject, useCallback, useEffect, useRef} from 'react';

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
  const isFirst = useRef(true);
  useEffect(() => {
    if (isFirst.current) isFirst.current = false;
    else action();
    // biome-ignore lint/correctness/useExhaustiveDependencies: the caller names what the action depends on
  }, dependencies);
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
