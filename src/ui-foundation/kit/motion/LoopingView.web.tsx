/*
 * Turns loop frames into CSS keyframes that the browser plays without end, and pauses them while
 * the scene is out of focus or the user wants no motion.
 */
import {useMemo} from 'react';
import {StyleSheet, View} from 'react-native';
import {prefersStillness} from '../../animation/prefersStillness';
import {useIsSceneFocused} from '../../contexts/NavigationContext';
import type {LoopFrame, LoopingViewProps} from './loopFrames';

const toKeyframe = ({at, opacity, translateY = 0, scale = 1}: LoopFrame) => [
  `${at * 100}%`,
  {opacity, transform: `translateY(${translateY}px) scale(${scale})`},
];

/** Goes through its frames again and again. The browser sees to it even while the page is busy. */
export function LoopingView({frames, duration, start = 0, style, ...props}: LoopingViewProps) {
  const isSeen = useIsSceneFocused();
  // A negative delay starts the animation partway through: a `start` of 0.85 in 1200 ms gives
  // -1020 ms. Callers should keep `frames` the same array between renders, or the style is built
  // anew each time.
  const {loop} = useMemo(
    () =>
      StyleSheet.create({
        loop: {
          animationKeyframes: Object.fromEntries(frames.map(toKeyframe)),
          animationDuration: `${duration}ms`,
          animationDelay: `${-start * duration}ms`,
          animationIterationCount: 'infinite',
          animationTimingFunction: 'linear',
        } as object,
      }),
    [frames, duration, start],
  );
  const animationPlayState = isSeen && !prefersStillness() ? 'running' : 'paused';
  return <View {...props} style={[style, loop, {animationPlayState} as object]} />;
}
