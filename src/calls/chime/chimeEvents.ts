/*
 * Names the events of the host's Chime module and subscribes a component to those it has handlers
 * for. Subscriptions last while listening is on, and an event is passed to the handler of the
 * latest render, so handlers may close over state.
 */
import {useEffect} from 'react';
import {namesOf} from '../../core/utils/names';
import {hostEvents} from '../../platform/host/hostEvents';
import type {ChimeEvents} from '../../platform/host/hostModuleTypes';
import {useLatest} from '../../ui-foundation/contexts/hooks';

/** All that the host's module tells of. */
export const MobileSDKEvent = namesOf(
  'OnMeetingStart',
  'OnMeetingEnd',
  'OnAddVideoTile',
  'OnRemoveVideoTile',
  'OnError',
  'OnAttendeesJoin',
  'OnAttendeesLeave',
  'OnAttendeesMute',
  'OnAttendeesUnmute',
  'OnAudioDevicesChange',
  'OnChimeLogEvent',
);

export const CHIME_LOG_LEVELS_VS_PRIORITY = {
  VERBOSE: 0,
  DEBUG: 1,
  INFO: 2,
  WARN: 3,
  ERROR: 4,
  OFF: 5,
} as const;

/** Listens to the host's module while `isListening`. */
export function useChimeEvents(
  isListening: boolean,
  handlers: {[Name in keyof ChimeEvents]: (payload: ChimeEvents[Name]) => void},
): void {
  // Reading the handlers through this ref spares a new subscription on each render, between which
  // events could be lost.
  const latest = useLatest(handlers);
  useEffect(() => {
    if (!isListening) return;
    // Decided when the subscription is made: a handler whose name is added later is not heard
    // until listening starts again.
    const isHandled = (name: string): name is keyof ChimeEvents => name in latest.current;
    const names = Object.values(MobileSDKEvent).filter(isHandled);
    const subscriptions = names.map(name =>
      hostEvents.subscribe('QLRAmazonChime', name, payload => latest.current[name](payload as never)),
    );
    return () => {
      for (const unsubscribe of subscriptions) unsubscribe();
    };
  }, [isListening, latest]);
}
