import {useEffect} from 'react';
import {hostEvents} from '../../platform/host/hostEvents';
import type {ChimeAudioDevice} from '../../platform/host/hostModuleTypes';
import {useLatest} from '../../ui-foundation/contexts/hooks';

export interface ChimeVideoTile {
  tileId: number;
  /** The user's own camera. */
  isLocal: boolean;
}

export interface ChimeAttendee {
  attendeeId: string;
  /** The participant's id on the chat server. */
  externalUserId: string;
}

interface ChimeEvents {
  OnMeetingStart: unknown;
  OnMeetingEnd: unknown;
  OnError: unknown;
  OnChimeLogEvent: {logLevel: string; logMessage: string};
  OnAttendeesJoin: ChimeAttendee;
  OnAttendeesUnmute: unknown;
  OnAddVideoTile: ChimeVideoTile;
  OnRemoveVideoTile: ChimeVideoTile;
  OnAudioDevicesChange: ChimeAudioDevice[];
}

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
