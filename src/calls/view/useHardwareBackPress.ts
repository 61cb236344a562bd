import {useEffect} from 'react';
import {hardwareBack} from '../../platform/input/hardwareBack';
import {useLatest} from '../../ui-foundation/contexts/hooks';

/** The phone's back button, or Escape. The handler answers whether it has taken the press. */
export function useHardwareBackPress(handler: () => boolean): void {
  const latest = useLatest(handler);
  useEffect(() => hardwareBack.subscribe(() => latest.current()), [latest]);
}
