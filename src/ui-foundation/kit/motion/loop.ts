import {useEffect, useRef} from 'react';
import {Animated, Easing} from 'react-native';
import {platform} from '../../../platform/platform';
import {prefersStillness} from '../../animation/prefersStillness';

/** A value that runs from 0 to 1 again and again while the view is there, and rests at 0 for users who want no motion. */
export function useLoop(duration: number): Animated.Value {
  const progress = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    if (prefersStillness()) return;
    const turn = Animated.timing(progress, {
      toValue: 1,
      duration,
      easing: Easing.linear,
      useNativeDriver: platform.useNativeDriver,
      isInteraction: false,
    });
    const loop = Animated.loop(turn);
    loop.start();
    return () => loop.stop();
  }, [duration, progress]);
  return progress;
}
