/*
 * Plays media in the browser's video element behind the player interface that the app uses. The
 * source first becomes an address the element can load, then an effect starts or pauses playback,
 * and the element's events are translated into the callbacks of the props. Until an address is
 * ready the element has no source and playing is not attempted.
 */
import {useEffect, useEffectEvent, useImperativeHandle, useRef, useState} from 'react';
import {StyleSheet} from 'react-native';
import {browserAddress} from './browserFiles';
import type {VideoPlayerProps, VideoPlayerView} from './contracts';

/** Addresses of files and of protected media have to be fetched before the element can play them. */
function usePlayableAddress({uri, headers}: VideoPlayerProps['source'], onError?: (error: unknown) => void) {
  const [address, setAddress] = useState<string>();
  const report = useEffectEvent((error: unknown) => onError?.(error));
  // As text the headers can be a dependency of the effect: an equal object made anew in each
  // render does not start another fetch.
  const headerText = JSON.stringify(headers ?? {});
  useEffect(() => {
    let isCurrent = true;
    let made: string | undefined;
    const prepare = async () => {
      if (headerText === '{}') return browserAddress(uri);
      const response = await fetch(uri, {headers: JSON.parse(headerText)});
      if (!response.ok) throw new Error(`The media could not be loaded: ${response.status}`);
      return URL.createObjectURL(await response.blob());
    };
    prepare().then(
      ready => {
        // An address that differs from the uri was made for this effect and has to be revoked; the
        // caller's own is left alone.
        if (ready !== uri) made = ready;
        // If the source changed or the view went away in the meantime, the cleanup has already
        // run, so a late address is released here instead.
        if (isCurrent) setAddress(ready);
        else if (made) URL.revokeObjectURL(made);
      },
      error => {
        if (isCurrent) report(error);
      },
    );
    return () => {
      isCurrent = false;
      if (made) URL.revokeObjectURL(made);
    };
  }, [uri, headerText]);
  return address;
}

function BrowserVideo(props: VideoPlayerProps) {
  const {
    ref,
    source,
    paused = false,
    muted = false,
    controls = false,
    poster,
    resizeMode = 'contain',
    style,
  } = props;
  const element = useRef<HTMLVideoElement>(null);
  const address = usePlayableAddress(source, props.onError);

  useImperativeHandle(ref, () => ({
    seek(seconds) {
      if (element.current) element.current.currentTime = seconds;
    },
  }));

  const reportRefusal = useEffectEvent((error: {name?: string}) => {
    // A pause that comes before the playing has begun is no failure.
    if (error.name !== 'AbortError') props.onError?.(error);
  });
  useEffect(() => {
    const video = element.current;
    if (!video || !address) return;
    // Runs again for a new address, so a player that is not paused goes on with the new source by
    // itself.
    if (paused) video.pause();
    else video.play().catch(reportRefusal);
    // Pauses before each new run as well as on unmounting, which can interrupt a play() that is
    // still pending.
    return () => video.pause();
  }, [paused, address]);

  return (
    <video
      ref={element}
      src={address}
      poster={poster}
      muted={muted}
      controls={controls}
      playsInline
      preload="auto"
      style={{
        objectFit: resizeMode === 'stretch' ? 'fill' : resizeMode,
        ...(StyleSheet.flatten(style) as object),
      }}
      onLoadStart={() => address && props.onLoadStart?.()}
      onLoadedMetadata={event => {
        // The start position is in milliseconds and the element counts in seconds: 1500 becomes
        // 1.5. It waits for the metadata and is set before onLoad is called.
        if (source.startPosition) event.currentTarget.currentTime = source.startPosition / 1000;
        props.onLoad?.({duration: event.currentTarget.duration});
      }}
      onTimeUpdate={event => props.onProgress?.({currentTime: event.currentTarget.currentTime})}
      onWaiting={() => props.onBuffer?.({isBuffering: true})}
      onPlaying={() => props.onBuffer?.({isBuffering: false})}
      onSeeked={event => {
        // The event carries no requested time, so the position reached is reported as both values.
        const {currentTime} = event.currentTarget;
        props.onSeek?.({currentTime, seekTime: currentTime});
      }}
      onEnded={() => props.onEnd?.()}
      onError={event => props.onError?.(event.currentTarget.error)}
    />
  );
}

export const OptionalVideo: VideoPlayerView | undefined = BrowserVideo;

/**
 * The video element needs no registered native view, so there is nothing to look up.
 */
export const isVideoViewAvailable = (): boolean => true;
