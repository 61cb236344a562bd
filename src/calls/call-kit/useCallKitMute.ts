/*
 * Passes mute changes from the call screen to onPress, for the running call only.
 */
import {useEffect} from 'react';
import type {CallKitEvents} from '../../platform/host/hostModuleTypes';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useRunningCall} from '../host/runningCall';
import {addCallKitEventListener, removeCallKitEventListener} from './callKit';

const MUTED = 'didPerformSetMutedCallAction';

/** The mute button of the system's call screen. */
export function useCallKitMute(onPress: (muted: boolean) => void): void {
  const {callUUID} = useRunningCall();
  const latest = useLatest(onPress);
  useEffect(() => {
    addCallKitEventListener(MUTED, ({muted, callUUID: id}: CallKitEvents[typeof MUTED]) => {
      // Events for another call are dropped. Reading latest.current lets onPress change without a
      // new subscription.
      if (id === callUUID) latest.current(muted);
    });
    // Removal goes by event name, whichever handler is registered.
    return () => removeCallKitEventListener(MUTED);
  }, [callUUID, latest]);
}
