/*
 * Joins one hidden player to one visible state and hands both to the views below through two
 * contexts. A view claims the player with INIT and then sends LOAD and PLAY; apart from INIT,
 * actions for a message that is not active are dropped. From there the player's callbacks and its
 * paused flag move the state on, and losing the scene's focus pauses it. The smaller context value
 * is memoized apart, so progress events leave it unchanged.
 */
import {type ReactNode, useCallback, useEffect, useEffectEvent, useMemo, useRef, useState} from 'react';
import {useLatest} from '../../ui-foundation/contexts/hooks';
import {useIsSceneFocused} from '../../ui-foundation/contexts/NavigationContext';
import {SpeechContext, TextToSpeechContext} from './TextToSpeechContext';
import {AUDIO_STATE_TYPES, type AudioAction, type PlayRequest, type TextToSpeechValue} from './types';
import {useAudioPlayer} from './useAudioPlayer';
import {useAudioState} from './useAudioState';

const {INITIAL, LOADING, PLAYING, PAUSED, FAILED} = AUDIO_STATE_TYPES;

/** Shares one hidden player with all views below. At most one message is the active one. */
export function TextToSpeechProvider({children}: {children?: ReactNode}) {
  // INIT, LOAD and PLAY can arrive within one press. The ref shows them the new id at once, while
  // the state beside it changes only with the next render.
  const activeId = useRef<string>(undefined);
  const [id, setId] = useState<string>();
  const [isSavingAudio, setIsSavingAudio] = useState(false);
  const {audioState, wait, stopWaiting, settle, replace, setAudioState} = useAudioState();

  const player = useAudioPlayer({
    onLoadStart: wait,
    // It was an earlier try that has failed.
    onLoad: () => replace(FAILED, PAUSED),
    onEnd: () => settle(PAUSED),
    onError: () => settle(FAILED),
    // Silence was asked for during the load. The timer has to be cancelled as well, or it would
    // still turn the state to LOADING afterwards.
    onHeld() {
      stopWaiting();
      replace(LOADING, PAUSED);
    },
    onBuffer({isBuffering}) {
      if (isBuffering) {
        wait();
      } else {
        stopWaiting();
        // Only a LOADING that is already shown turns into PLAYING, so a paused or failed state
        // outlasts the end of buffering.
        replace(LOADING, PLAYING);
      }
    },
  });
  const {play, pause, seek, setIsMuted, paused, audioUrl, duration, currentProgress, isMediaLoaded} = player;

  // What opens over it may have a sound of its own, and a view that is merely hidden would play on.
  const isSceneFocused = useIsSceneFocused();
  useEffect(() => {
    if (!isSceneFocused) pause();
    return pause;
  }, [isSceneFocused, pause]);
  const isFocused = useLatest(isSceneFocused);

  const wasPaused = useRef(paused);
  // Acts only when paused really changes, so nothing happens on mount. A new pause becomes PAUSED
  // only from PLAYING; after an error the state is already FAILED and has to stay so.
  const followPlayer = useEffectEvent((isPaused: boolean) => {
    if (isPaused === wasPaused.current) return;
    wasPaused.current = isPaused;
    if (!isPaused) settle(PLAYING);
    else if (audioState === PLAYING) settle(PAUSED);
  });
  useEffect(() => followPlayer(paused), [paused]);

  const onAction = useCallback(
    (action: AudioAction, messageId: string, payload?: PlayRequest) => {
      if (action === 'INIT') {
        // INIT silences the player even for the message that is already active, but only a
        // different id resets the state.
        pause();
        if (messageId === activeId.current) return;
        activeId.current = messageId;
        setId(messageId);
        setAudioState(INITIAL);
        return;
      }
      if (messageId !== activeId.current) return;
      if (action === 'PAUSE') pause();
      if (action === 'LOAD') wait();
      // What was fetched in the meantime waits for the next press.
      if (action === 'PLAY' && payload && !isFocused.current) settle(INITIAL);
      else if (action === 'PLAY' && payload) play(payload);
      if (action === 'FAIL') settle(FAILED);
    },
    [pause, play, wait, settle, setAudioState, isFocused],
  );

  const value = useMemo<TextToSpeechValue>(
    () => ({
      id,
      audioState,
      onAction,
      play,
      stop: pause,
      seek,
      setIsMuted,
      audioUrl,
      duration,
      currentProgress,
      isMediaLoaded,
      isSavingAudio,
      setIsSavingAudio,
    }),
    [
      id,
      audioState,
      onAction,
      play,
      pause,
      seek,
      setIsMuted,
      audioUrl,
      duration,
      currentProgress,
      isMediaLoaded,
      isSavingAudio,
    ],
  );

  const speech = useMemo(() => ({id, audioState, onAction}), [id, audioState, onAction]);

  return (
    <TextToSpeechContext value={value}>
      {player.renderAudioComponent()}
      <SpeechContext value={speech}>{children}</SpeechContext>
    </TextToSpeechContext>
  );
}
