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
  onLoad(): void;
  /** The source is there, but was silenced in the meantime. */
  onHeld(): void;
}

interface Source {
  uri: string;
  /** Milliseconds. */
  startPosition: number;
}

const hidden = {width: 0, height: 0};

/** One player without a picture, for whatever audio is asked of it. */
export function useAudioPlayer({onEnd, onError, onBuffer, onLoadStart, onLoad, onHeld}: AudioPlayerEvents) {
  const player = useRef<VideoPlayerHandle>(null);
  const currentUrl = useRef<string>(undefined);
  const pendingSeek = useRef(0);
  /** Nothing has asked for silence while the source was loading. */
  const mayPlay = useRef(false);
  const [source, setSource] = useState<Source>();
  const [loadCount, setLoadCount] = useState(0);
  const [paused, setPaused] = useState(true);
  const [muted, setIsMuted] = useState(false);
  const [duration, setDuration] = useState(0);
  const [isMediaLoaded, setIsMediaLoaded] = useState(false);
  const [currentProgress, setCurrentProgress] = useState(0);

  const seekInSource = useCallback((seconds: number) => player.current?.seek(seconds), []);
  const seek = useCallback(
    (seconds: number) => {
      mayPlay.current = true;
      seekInSource(seconds);
    },
    [seekInSource],
  );
  const pause = useCallback(() => {
    mayPlay.current = false;
    setPaused(true);
  }, []);
  const resume = useCallback(() => setPaused(!mayPlay.current), []);

  const play = useCallback(
    ({audioUrl, seek: position = 0, isMuted = false}: PlayRequest) => {
      setIsMuted(isMuted);
      mayPlay.current = true;
      pendingSeek.current = position;
      if (audioUrl === currentUrl.current) {
        seekInSource(position);
        if (platform.isIOS) resume();
        return;
      }
      currentUrl.current = audioUrl;
      setIsMediaLoaded(false);
      // Phones take the path of a file only as an address.
      setSource({uri: audioUrl.replace(/^\//, 'file:///'), startPosition: position * 1000});
      setLoadCount(count => count + 1);
    },
    [seekInSource, resume],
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
          seekInSource(pendingSeek.current);
          setIsMediaLoaded(true);
          onLoad();
          if (platform.isIOS) resume();
        }}
        onProgress={event => setCurrentProgress(event.currentTime)}
        // Android starts to play here, after a load as well as after a jump in what is loaded.
        onSeek={() => {
          resume();
          if (!mayPlay.current) onHeld();
        }}
        onEnd={() => {
          setCurrentProgress(Number.isFinite(duration) ? duration : 0);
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
