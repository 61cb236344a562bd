/*
 * Subscribes to the app's state and hands each real change, with the state before it, to the
 * newest handler. The handler sits in a ref, so a new function causes no new subscription.
 */
import {useEffect} from 'react';
import {appState} from '../../platform/device/appState';
import type {AppStateName} from '../../platform/services';
import {useLatest} from './hooks';

/** Tells when the app goes to the background or comes back. */
export function useAppStateChange(
  handleChange: (current: AppStateName, previous: AppStateName) => void,
): void {
  const latest = useLatest(handleChange);
  useEffect(() => {
    let known = appState.current();
    return appState.subscribe(current => {
      const previous = known;
      known = current;
      if (current !== previous) latest.current(current, previous);
    });
  }, [latest]);
}
