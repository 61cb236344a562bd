import {useCallback, useRef, useState} from 'react';
import {platform} from '../../platform/platform';
import type {VideoPlayerHandle, VideoPlayerProps} from '../../platform/providers/contracts';
import {HiddenPlayer} from './HiddenPlayer';
import type {PlayRequest} from './types';

interface AudioPlayerEvents {
  onEnd(): void;
  onError(error: unknown): void;
  onBuffer(event: {isBuffering: boolean}): void;
  onLoadStart(): void;
}

interface Source {
  uri: string;
  /** Milliseconds. */
  startPosition: number;
}

const hidden = {width: 0, height: 0};

/** One player without a picture, for whatever audio is asked of it. */
export function useAudioPlayer({onEnd, onError, onBuffer, onLoadStart}: AudioPlayerEvents) {
  const player = useRef<VideoPlayerHandle>(null);
  const currentUrl = useRef<string>(undefined);
  const pendingSeek = useRef(0);
  const [source, setSource] = useState<Source>();
  const [loadCount, setLoadCount] = useState(0);
  const [paused, setPaused] = useState(true);
  const [muted, setIsMuted] = useState(false);
  const [duration, setDuration] = useState(0);
  const [isMediaLoaded, setIsMediaLoaded] = useState(false);
  const [currentProgress, setCurrentProgress] = useState(0);

  const seek = useCallback((seconds: number) => player.current?.seek(seconds), []);
  const pause = useCallback(() => setPaused(true), []);
  const resume = useCallback(() => setPaused(false), []);

  const play = useCallback(
    ({audioUrl, seek: position = 0, isMuted = false}: PlayRequest) => {
      setIsMuted(isMuted);
      pendingSeek.current = position;
      if (audioUrl === currentUrl.current) {
        seek(position);
        if (platform.isIOS) setPaused(false);
        return;
      }
      currentUrl.current = audioUrl;
      setIsMediaLoaded(false);
      setSource({uri: audioUrl, startPosition: position * 1000});
      setLoadCount(count => count + 1);
    },
    [seek],
  );

  const renderAudioComponent = (extraProps?: Partial<VideoPlayerProps>) =>
    source && (
      <HiddenPlayer
        key={loadCount}
        ref={player}
        source={source}
        paused={paused}
        muted={muted}
        controls={false}
        style={hidden}
        onLoadStart={onLoadStart}
        onLoad={event => {
          setDuration(event.duration);
          seek(pendingSeek.current);
          setIsMediaLoaded(true);
          if (platform.isIOS) setPaused(false);
        }}
        onProgress={event => setCurrentProgress(event.currentTime)}
        // Android starts to play here, after a load as well as after a jump in what is loaded.
        onSeek={resume}
        onEnd={() => {
          setCurrentProgress(duration);
          onEnd();
          setPaused(true);
        }}
        onBuffer={onBuffer}
        onError={error => {
          // The same address may well load at the next try, in a new player.
          currentUrl.current = undefined;
          setPaused(true);
          onError(error);
        }}
        {...extraProps}
      />
    );

  return {
    play,
    seek,
    pause,
    resume,
    setIsMuted,
    paused,
    duration,
    isMediaLoaded,
    currentProgress,
    audioUrl: source?.uri,
    renderAudioComponent,
  };
}
