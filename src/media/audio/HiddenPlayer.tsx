/*
 * Renders whichever video player component the platform supplies, or nothing when none is
 * available. A failed lookup is caught during render, then logged and passed to onError from an
 * effect.
 */
import {useEffect, useEffectEvent} from 'react';
import {Logger} from '../../core/logger/logger';
import type {VideoPlayerProps} from '../../platform/providers/contracts';
import {videoPlayerProvider} from '../../platform/providers/videoPlayer';

function findPlayer() {
  try {
    const View = videoPlayerProvider.getComponent();
    if (!videoPlayerProvider.isComponentAvailable()) throw new Error('The app was built without the player');
    return {View};
  } catch (error) {
    return {error};
  }
}

/** Plays without being seen. It is looked up only now that there is something to play. */
export function HiddenPlayer(props: VideoPlayerProps) {
  const {View, error} = findPlayer();
  const reportMissing = useEffectEvent(() => {
    if (!error) return;
    Logger.error('CONVERSATION_MESSAGES', 'Audio cannot be played', error);
    props.onError?.(error);
  });
  // The empty list reports a missing player once per mount; every render repeats the lookup and
  // makes a new error.
  useEffect(() => reportMissing(), []);
  return View && <View {...props} />;
}
