import {type ReactNode, useCallback, useMemo, useState} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {Toast} from './Toast';
import {ToastContext, type ToastOptions} from './ToastContext';

/** Lets every screen inside show a short message that goes by itself. There is one toast at a time. */
export function ToastProvider({children}: {children?: ReactNode}) {
  const [options, setOptions] = useState<ToastOptions>();
  const latest = useLatest(options);

  const hideToast = useCallback(() => {
    const shown = latest.current;
    latest.current = undefined;
    setOptions(undefined);
    shown?.onHide?.();
  }, [latest]);
  const value = useMemo(() => ({showToast: setOptions, hideToast}), [hideToast]);

  return (
    <ToastContext value={value}>
      {children}
      {options && <Toast {...options} hide={hideToast} />}
    </ToastContext>
  );
}
