import {createContext, useContext} from 'react';
import {AUDIO_STATE_TYPES, type TextToSpeechValue} from './types';

const doNothing = () => {};

/** Outside a provider the commands have no effect. */
export const TextToSpeechContext = createContext<TextToSpeechValue>({
  audioState: AUDIO_STATE_TYPES.INITIAL,
  onAction: doNothing,
  play: doNothing,
  stop: doNothing,
  seek: doNothing,
  setIsMuted: doNothing,
  duration: 0,
  currentProgress: 0,
  isMediaLoaded: false,
  isSavingAudio: false,
  setIsSavingAudio: doNothing,
});

export const useAudioContext = (): TextToSpeechValue => useContext(TextToSpeechContext);

export type SpeechValue = Pick<TextToSpeechValue, 'id' | 'audioState' | 'onAction'>;

/** The same without the position, which changes several times a second: every message reads this. */
export const SpeechContext = createContext<SpeechValue>({
  audioState: AUDIO_STATE_TYPES.INITIAL,
  onAction: doNothing,
});
