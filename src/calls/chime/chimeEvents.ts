import {useEffect} from 'react';
import {hostEvents} from '../../platform/host/hostEvents';
import type {ChimeEvents} from '../../platform/host/hostModuleTypes';
import {useLatest} from '../../ui-foundation/contexts/hooks';

/** Listens to the host's module while `isListening`. */
export function useChimeEvents(
  isListening: boolean,
  handlers: {[Name in keyof ChimeEvents]: (payload: ChimeEvents[Name]) => void},
): void {
  const latest = useLatest(handlers);
  useEffect(() => {
    if (!isListening) return;
    const names = Object.keys(latest.current) as (keyof ChimeEvents)[];
    const subscriptions = names.map(name =>
      hostEvents.subscribe('QLRAmazonChime', name, payload => latest.current[name](payload as never)),
    );
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [isListening, latest]);
}
