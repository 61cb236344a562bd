/*
 * Plays a video through the view that the platform provides, and adds a loader, controls and a
 * failure text. The view is looked up after a short delay, and nothing is drawn until then. Its
 * events feed the state here, such as the time and the buffering, and that state goes back to it
 * as `paused` and on to the controls. Seeking goes past the state, straight to the device player
 * through its ref. A failure takes the view away, and the return of the connection brings it back.
 */
import {type Ref, useEffect, useImperativeHandle, useRef, useState} from 'react';
import {type StyleProp, View, type ViewStyle} from 'react-native';
import {LOG_GROUPS, Logger} from '../../core/logger/logger';
import type {VideoPlayerHandle as DevicePlayer, VideoPlayerView} from '../../platform/providers/contracts';
import {videoPlayerProvider} from '../../platform/providers/videoPlayer';
import {useIsSceneFocused} from '../../ui-foundation/contexts/NavigationContext';
import {useOnceOnlineAgain} from '../../ui-foundation/contexts/onlineAgain';
import {FormattedMessage} from '../../ui-foundation/intl/FormattedMessage';
import {Loader} from '../../ui-foundation/kit/motion/Loader';
import {StyleSheet} from '../../ui-foundation/kit/styles/StyleSheet';
import {mediaMessages} from '../views/MediaErrorView';
import {VideoControls} from './VideoControls';

export interface VideoPlayerHandle {
  /** Shows the controls, or hides them. */
  showControls(): void;
}

interface VideoPlayerProps {
  ref?: Ref<VideoPlayerHandle>;
  mediaUrl: string;
  headers?: Record<string, string>;
  /** Shown before the video plays. */
  previewUrl?: string;
  videoStyle?: StyleProp<ViewStyle>;
  /** The player is taken away then. */
  onVideoEnd: () => void;
}

/** A player that only passes by, as while pages are turned, loads nothing. */
const START_DELAY = 300;
const LOADER_SIZE = 42;

const styles = StyleSheet.generate(({colors, textTypes}) => ({
  video: {height: 170},
  overlay: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  waiting: {backgroundColor: 'rgba(0, 0, 0, 0.2)'},
  failure: {...textTypes.body_S_light, color: colors.textWhite, textAlign: 'center', padding: 16},
}));
const variables = StyleSheet.generateVariables(({colors}) => ({white: colors.white}));

/**
 * Gives undefined both where the platform has no player and where fetching it throws, but logs
 * only the second. The caller shows the failure text for either.
 */
function findVideoView(): VideoPlayerView | undefined {
  try {
    return videoPlayerProvider.isComponentAvailable() ? videoPlayerProvider.getComponent() : undefined;
  } catch (error) {
    Logger.error(LOG_GROUPS.CONVERSATION_MESSAGES, 'Videos cannot be played', error);
    return undefined;
  }
}

/** Browsers play nothing by themselves before the user has touched the page. */
const isRefusal = (error: unknown): boolean =>
  (error as {name?: string} | undefined)?.name === 'NotAllowedError';

/** Plays one video in its place, from the start on, with our own controls. */
export function VideoPlayer({
  ref,
  mediaUrl,
  headers,
  previewUrl,
  videoStyle = styles.video,
  onVideoEnd,
}: VideoPlayerProps) {
  // Null before the view is mounted and after a failure has removed it, so `seek` then does
  // nothing.
  const player = useRef<DevicePlayer>(null);
  const [VideoView, setVideoView] = useState<VideoPlayerView>();
  const [isLoaded, setIsLoaded] = useState(false);
  const [isBuffering, setIsBuffering] = useState(false);
  const [paused, setPaused] = useState(false);
  const [hasFailed, setHasFailed] = useState(false);
  const [currentTime, setCurrentTime] = useState(0);
  // Undefined until the video has loaded, and afterwards too if its length is not a finite number,
  // as with a live stream that reports Infinity.
  const [duration, setDuration] = useState<number>();
  const [hasControls, setHasControls] = useState(false);

  useEffect(() => {
    const timer = setTimeout(() => {
      const found = findVideoView();
      // React would call a function given to a setter as an updater. The view may itself be a
      // function component, so it is wrapped to be stored and not called.
      setVideoView(() => found);
      // A missing view counts as a failure, and one that the return of the connection doesn't
      // clear.
      setHasFailed(!found);
    }, START_DELAY);
    // A player unmounted within 300 ms cancels the lookup, so its view is never mounted and
    // requests nothing.
    return () => clearTimeout(timer);
  }, []);

  // What opens over it may have a sound of its own.
  const isSceneFocused = useIsSceneFocused();
  useEffect(() => {
    // Only the loss of the focus acts. When it comes back the video stays paused, with the
    // controls in sight for the user to go on.
    if (isSceneFocused) return;
    setPaused(true);
    setHasControls(true);
  }, [isSceneFocused]);
  // One that is merely hidden would play on.
  useEffect(() => (isLoaded ? () => setPaused(true) : undefined), [isLoaded]);

  useImperativeHandle(ref, () => ({showControls: () => setHasControls(isShown => !isShown)}));

  // Clearing the flag mounts the view anew, which asks for the address again. Without a view there
  // would be nothing to try again with.
  useOnceOnlineAgain(hasFailed && VideoView !== undefined, () => setHasFailed(false));

  const seek = (seconds: number) => player.current?.seek(seconds);

  if (hasFailed) {
    return (
      <View style={videoStyle}>
        <View style={styles.overlay}>
          <FormattedMessage {...mediaMessages.mediaLoadingFailed} style={styles.failure} />
        </View>
      </View>
    );
  }
  // Reached only while the delay runs: a lookup that finds nothing sets `hasFailed`, which has
  // returned above.
  if (!VideoView) return null;
  return (
    <>
      <VideoView
        ref={player}
        source={{uri: mediaUrl, headers}}
        poster={previewUrl}
        paused={paused}
        muted={false}
        controls={false}
        resizeMode="contain"
        style={videoStyle}
        onLoadStart={() => setIsBuffering(true)}
        onLoad={event => {
          setIsLoaded(true);
          setIsBuffering(false);
          setDuration(Number.isFinite(event.duration) ? event.duration : undefined);
          setHasControls(true);
        }}
        onBuffer={event => setIsBuffering(event.isBuffering)}
        onProgress={event => setCurrentTime(event.currentTime)}
        onSeek={event => event.seekTime === 0 && setPaused(false)}
        onEnd={onVideoEnd}
        onError={error => {
          // A refused start is no broken video. The view stays, paused, and a press on the play
          // control is the touch that the browser was waiting for.
          if (isRefusal(error)) setPaused(true);
          else setHasFailed(true);
        }}
      />
      {(!isLoaded || isBuffering) && (
        <View style={[styles.overlay, styles.waiting]}>
          <Loader size={LOADER_SIZE} color={variables.white} />
        </View>
      )}
      {hasControls && isLoaded && (
        <VideoControls
          paused={paused}
          currentTime={currentTime}
          duration={duration}
          seek={seek}
          onSlide={setCurrentTime}
          togglePaused={() => setPaused(isPaused => !isPaused)}
        />
      )}
    </>
  );
}
