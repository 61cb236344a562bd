import {useCallback, useEffect, useRef, useState} from 'react';
import {AUDIO_STATE_TYPES, type AudioState} from './types';

/** Shorter waits are not worth showing. */
const LOADING_DELAY = 500;

const {INITIAL, LOADING, FAILED} = AUDIO_STATE_TYPES;

/** The state that views show, with "loading" held back for half a second. */
export function useAudioState() {
  const [audioState, setAudioState] = useState<AudioState>(INITIAL);
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);

  const stopWaiting = useCallback(() => clearTimeout(timer.current), []);

  const wait = useCallback(() => {
    stopWaiting();
    timer.current = setTimeout(
      () => setAudioState(state => (state === FAILED ? state : LOADING)),
      LOADING_DELAY,
    );
  }, [stopWaiting]);

  const settle = useCallback(
    (next: AudioState) => {
      stopWaiting();
      setAudioState(next);
    },
    [stopWaiting],
  );

  /** Changes the state only from the given one. */
  const replace = useCallback(
    (from: AudioState, to: AudioState) => setAudioState(state => (state === from ? to : state)),
    [],
  );

  useEffect(() => stopWaiting, [stopWaiting]);

  return {audioState, wait, stopWaiting, settle, replace, setAudioState};
}
