/*
 * Gives one message its own view of the shared player. Position and length are copied from the
 * player only while this message is active and its own media is loaded, and playAudio hands the
 * kept position back, so playback goes on from there. While another message is active, this one
 * reports the initial state.
 */
import {useEffect, useEffectEvent, useState} from 'react';
import {useAudioContext} from './TextToSpeechContext';
import {AUDIO_ACTION_TYPES, AUDIO_STATE_TYPES} from './types';

interface AudioMessage {
  audioUrl: string;
  messageId: string;
  isMuted?: boolean;
}

/** The shared player as one message sees it: it keeps its own position and length while others play. */
export function useAudioMessagePlayer({audioUrl, messageId, isMuted: isMutedAtFirst = false}: AudioMessage) {
  const shared = useAudioContext();
  const {onAction, isMediaLoaded, currentProgress} = shared;
  const [seek, setSeek] = useState(0);
  const [duration, setDuration] = useState<number>();
  const [isError, setIsError] = useState(false);
  const [isMuted, setIsMuted] = useState(isMutedAtFirst);

  const isActive = shared.id === messageId;
  const audioState = isActive ? shared.audioState : AUDIO_STATE_TYPES.INITIAL;
  const isOwnMediaLoaded = isActive && isMediaLoaded && shared.audioUrl === audioUrl;

  // A recording may have no finite length.
  const hasLength = shared.duration > 0 && Number.isFinite(shared.duration);
  // Setting state during render makes React render again at once. The undefined check ends that
  // loop and also keeps the first length found.
  if (duration === undefined && isOwnMediaLoaded && hasLength) setDuration(shared.duration);

  // Requires loaded media, so a load that never succeeded does not set the lasting isError. A
  // loaded length of 0 or NaN counts as a failure, an infinite one does not.
  const hasFailed =
    isActive && isMediaLoaded && (audioState === AUDIO_STATE_TYPES.FAILED || !(shared.duration > 0));
  useEffect(() => {
    if (hasFailed) setIsError(true);
  }, [hasFailed]);
  useEffect(() => {
    if (isError) onAction(AUDIO_ACTION_TYPES.PAUSE, messageId);
  }, [isError, onAction, messageId]);

  const follow = useEffectEvent((position: number) => {
    if (isOwnMediaLoaded && audioState !== AUDIO_STATE_TYPES.INITIAL) setSeek(position);
  });
  useEffect(() => follow(currentProgress), [currentProgress]);

  return {
    playAudio() {
      // INIT has to come first, because the provider ignores LOAD and PLAY from a message that is
      // not active.
      if (!isActive) onAction(AUDIO_ACTION_TYPES.INIT, messageId);
      onAction(AUDIO_ACTION_TYPES.LOAD, messageId);
      // With a duration of 30, a position of 30 starts again at 0, while 12 goes on at 12.
      const hasEnded = duration !== undefined && seek >= duration;
      onAction(AUDIO_ACTION_TYPES.PLAY, messageId, {audioUrl, seek: hasEnded ? 0 : seek, isMuted});
    },
    pauseAudio: () => onAction(AUDIO_ACTION_TYPES.PAUSE, messageId),
    onSeek(seconds: number) {
      if (isActive && duration !== undefined && seconds <= duration) shared.seek(seconds);
      setSeek(seconds);
    },
    toggleMute() {
      if (isActive) shared.setIsMuted(!isMuted);
      setIsMuted(!isMuted);
    },
    setIsMuted,
    seek,
    duration,
    isMuted,
    // What could not be loaded at all may be there at the next press.
    isError: isError || audioState === AUDIO_STATE_TYPES.FAILED,
    isPlaying: audioState === AUDIO_STATE_TYPES.PLAYING,
    isLoading: audioState === AUDIO_STATE_TYPES.LOADING,
    isSavingAudio: shared.isSavingAudio,
    setIsSavingAudio: shared.setIsSavingAudio,
  };
}
