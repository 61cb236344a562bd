import {useMemo, useRef, useState} from 'react';
import {to} from '../../core/utils/to';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useRunningCall} from '../host/runningCall';
import {useTrackCallMuteState} from '../setup/trackCall';
import {setCallKitMute} from './callKit';
import {useCallKitMute} from './useCallKitMute';

/** Keeps the button, the phone's own call screen and the meeting in step. `send` tells the meeting. */
export function useMicrophone(send: (isMuted: boolean) => unknown) {
  const {callUUID} = useRunningCall();
  const trackMuteState = useTrackCallMuteState();
  const [isMuted, draw] = useState(true);
  /** Known at once: the phone answers to each change with an event. */
  const known = useRef(true);
  const latest = useLatest(send);

  const actions = useMemo(() => {
    const set = (value: boolean) => {
      known.current = value;
      draw(value);
      setCallKitMute(callUUID, value);
    };
    return {
      /** What the meeting says holds. */
      follow(value: boolean) {
        if (value !== known.current) set(value);
      },
      /** Fails, and leaves everything as it was, when the meeting refuses. */
      async setMuted(value: boolean) {
        const before = known.current;
        set(value);
        try {
          await latest.current(value);
        } catch (error) {
          set(before);
          throw error;
        }
      },
    };
  }, [callUUID, latest]);

  useCallKitMute(async muted => {
    if (muted === known.current) return;
    const [, error] = await to(actions.setMuted(muted));
    if (!error) trackMuteState({isMuted: !muted, fromCallKit: true});
  });

  return {isMuted, ...actions};
}
