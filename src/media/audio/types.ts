/** What a provider's player is doing with its active message. */
export const AUDIO_STATE_TYPES = {
  INITIAL: 'INITIAL',
  LOADING: 'LOADING',
  PLAYING: 'PLAYING',
  PAUSED: 'PAUSED',
  FAILED: 'FAILED',
} as const;
export type AudioState = keyof typeof AUDIO_STATE_TYPES;

/** What views ask of the player. */
export const AUDIO_ACTION_TYPES = {
  INIT: 'INIT',
  LOAD: 'LOAD',
  PLAY: 'PLAY',
  FAIL: 'FAIL',
  PAUSE: 'PAUSE',
} as const;
export type AudioAction = keyof typeof AUDIO_ACTION_TYPES;

export interface PlayRequest {
  /** A remote address or a local file. */
  audioUrl: string;
  /** Seconds. */
  seek?: number;
  isMuted?: boolean;
}

export interface TextToSpeechValue {
  /** The active message. */
  id?: string;
  audioState: AudioState;
  onAction(action: AudioAction, messageId: string, payload?: PlayRequest): void;
  play(request: PlayRequest): void;
  stop(): void;
  seek(seconds: number): void;
  setIsMuted(isMuted: boolean): void;
  audioUrl?: string;
  duration: number;
  currentProgress: number;
  isMediaLoaded: boolean;
  isSavingAudio: boolean;
  setIsSavingAudio(isSaving: boolean): void;
}
